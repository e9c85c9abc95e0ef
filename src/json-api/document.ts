export type Attributes = Record<string, unknown>;

export interface Identifier {
  type: string;
  id: string;
}

/** What a relationship points to. */
export type Linkage = Identifier | Identifier[] | null;

export interface ResourceObject {
  type: string;
  /** Absent while the server does not know the record. */
  id?: string;
  attributes?: Attributes;
  relationships?: Record<string, { data?: Linkage }>;
}

/** What the server says about a whole list. */
export interface Meta {
  page?: Record<string, number>;
  [name: string]: unknown;
}

export interface JsonApiDocument {
  data?: ResourceObject | ResourceObject[] | null;
  included?: ResourceObject[];
  meta?: Meta;
}

/** Whole records that travel inside their owner's attributes and are saved with it. */
export type Nested = Record<string, { data: ResourceObject | ResourceObject[] | null }>;

export function nestedIn(attributes: Attributes = {}): Nested {
  return (attributes['relationships'] ?? {}) as Nested;
}

/** Without data the name goes, and the whole map with its last name. */
export function setNested(attributes: Attributes, name: string, data?: Nested[string]['data']): void {
  const nested = { ...nestedIn(attributes) };
  if (data === undefined) delete nested[name];
  else nested[name] = { data };
  if (Object.keys(nested).length) attributes['relationships'] = nested;
  else delete attributes['relationships'];
}
