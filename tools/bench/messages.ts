/*
 * Measures how many messages a second `ByteArrayMsgByJson` encodes and decodes, next to
 * `JSON.stringify` and `JSON.parse` on the same bodies. The bodies and their JSON texts are made
 * once on loading, and the frames before any timing, so that decoding doesn't pay for encoding.
 */
import { ProtoType } from '@/framework/ids/ProtoType';
import { ByteArrayMsgByJson } from '@/framework/net/ByteArrayMsgByJson';
import { ReceiveBuffer } from '@/framework/net/ReceiveBuffer';
import type { Figure } from './BenchPage';
import { compare } from './compare';

/**
 * Also the number of messages in one timed call, on which the rates rely. The lists in the bodies
 * hold 0 to 49 entries, each length four times.
 */
const COUNT = 200;
const type = ProtoType.ITEM_LOAD_DATA_REQ;

/** From the word that an option was chosen to the news of a whole bag. */
const bodies = Array.from({ length: COUNT }, (_, index) => ({
  id: index,
  cs: Array.from({ length: index % 50 }, (_, place) => ({ tid: 1001 + place, num: place * 7, type: 1 })),
  name: '云中客',
}));
const texts = bodies.map((body) => JSON.stringify(body));

/** Frames made and read in a second, against the bare JSON of the same bodies. */
export async function messages(): Promise<Record<string, Figure>> {
  const codec = new ByteArrayMsgByJson(() => '0123456789abcdef');
  const frames = bodies.map((body) => codec.encode({ type, body }));
  return {
    'messages encoded': await perSecond(
      () => bodies.map((body) => codec.encode({ type, body })),
      () => bodies.map((body) => JSON.stringify(body)),
    ),
    'messages decoded': await perSecond(
      () => frames.map((frame) => read(codec, frame)),
      () => texts.map((text) => JSON.parse(text)),
    ),
  };
}

/**
 * A new buffer for each frame, so that nothing left from one can reach the next.
 */
function read(codec: ByteArrayMsgByJson, frame: Uint8Array): unknown {
  const buffer = new ReceiveBuffer();
  buffer.append(frame);
  return codec.decode(buffer);
}

/**
 * The ratio is passed on as `compare` gave it; only the two times become rates. A call of 4 ms
 * gives 200 * 1000 / 4 = 50,000 a second.
 */
async function perSecond(ours: () => unknown, yardstick: () => unknown): Promise<Figure> {
  const { ratio, ...spent } = await compare(time(ours), time(yardstick));
  const rate = (milliseconds: number) => Math.round((COUNT * 1000) / milliseconds);
  return { ratio, ours: rate(spent.ours), yardstick: rate(spent.yardstick), unit: 'a second' };
}

function time(call: () => unknown): () => number {
  return () => {
    const start = performance.now();
    call();
    return performance.now() - start;
  };
}
