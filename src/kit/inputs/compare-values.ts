/** A record as far as the inputs need to know it. */
export interface RecordLike {
  id: string;
  attributes?: Record<string, unknown>;
}

export function isRecord(value: unknown): value is RecordLike {
  return typeof value === 'object' && value !== null && 'id' in value && !!value.id;
}

/** Two copies of one record are the same choice; anything else has to be the very same value. */
export function compareValues(a: unknown, b: unknown): boolean {
  return isRecord(a) && isRecord(b) ? a.id === b.id : a === b;
}
