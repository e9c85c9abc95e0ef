import type { ChartOptions } from './chart-options';

/** Any part of a record of options. */
export type Changes<Value> = Value extends (...values: never[]) => unknown
  ? Value
  : Value extends readonly (infer Item)[]
    ? readonly Changes<Item>[]
    : Value extends object
      ? { [Name in keyof Value]?: Changes<Value[Name]> }
      : Value;

/**
 * A new record, in which the changes win. Records are merged name by name, and lists of records place by place, so that a
 * series keeps its name when only its figures are given. Lists of values are replaced.
 */
export function mergeOptions(options: ChartOptions, changes: Changes<ChartOptions>): ChartOptions {
  return merge(options, changes) as ChartOptions;
}

function merge(value: unknown, change: unknown): unknown {
  if (change === undefined) return value;
  if (Array.isArray(change)) return isRecord(change[0]) ? mergeLists(value, change) : [...(change as unknown[])];
  if (!isRecord(change)) return change;
  const merged = isRecord(value) ? { ...value } : {};
  for (const name of Object.keys(change)) merged[name] = merge(merged[name], change[name]);
  return merged;
}

function mergeLists(value: unknown, changes: readonly unknown[]): unknown[] {
  const list: readonly unknown[] = Array.isArray(value) ? value : [];
  return [...changes.map((change, place) => merge(list[place], change)), ...list.slice(changes.length)];
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
