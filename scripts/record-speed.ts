import type { JsonApiDocument } from '../src/json-api/document';
import { RecordGraph } from '../src/json-api/record-graph';
import { RecordStore } from '../src/json-api/record-store';

/** The time that an answer takes to become records, as a multiple of the time that parsing its text takes. */
export function measureRecords(text: string): number {
  const document = JSON.parse(text) as JsonApiDocument;
  const records = usualTime(() => {
    const store = new RecordStore();
    store.take(document, 1);
    new RecordGraph(store, 1).read(document);
  });
  return records / usualTime(() => JSON.parse(text));
}

/** The median of enough runs for the compiler to warm up. */
function usualTime(work: () => unknown): number {
  const times = Array.from({ length: 41 }, () => {
    const start = performance.now();
    work();
    return performance.now() - start;
  });
  return times.sort((one, other) => one - other)[20]!;
}
