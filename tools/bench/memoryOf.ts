import type { CDPSession } from 'playwright-core';

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } };
  /** One row after the other, each with all fields. */
  nodes: number[];
}

/** What comes after the objects in a snapshot. */
const REST = ',\n"edges":[';

/**
 * The bytes of a page's objects, texts and lists, once those that nobody uses are gone. Left out is what the game doesn't
 * keep itself: the browser's own objects, and compiled code, of which there is more the more often a function has run.
 * That looks like a leak for some rounds and then ends.
 */
export async function memoryOf(tools: CDPSession): Promise<number> {
  const chunks: string[] = [];
  let isComplete = false;
  const take = ({ chunk }: { chunk: string }) => {
    if (isComplete) return;
    isComplete = `${chunks.at(-1)?.slice(-REST.length) ?? ''}${chunk}`.includes(REST);
    chunks.push(chunk);
  };
  tools.on('HeapProfiler.addHeapSnapshotChunk', take);
  await tools.send('HeapProfiler.collectGarbage');
  await tools.send('HeapProfiler.takeHeapSnapshot');
  tools.off('HeapProfiler.addHeapSnapshotChunk', take);

  const text = chunks.join('');
  const { snapshot, nodes }: Snapshot = JSON.parse(`${text.slice(0, text.indexOf(REST))}}`);
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const type = fields.indexOf('type');
  const size = fields.indexOf('self_size');
  const leftOut = ['code', 'native'].map((name) => types[0].indexOf(name));
  let sum = 0;
  for (let at = 0; at < nodes.length; at += fields.length) {
    if (!leftOut.includes(nodes[at + type]!)) sum += nodes[at + size]!;
  }
  return sum;
}
