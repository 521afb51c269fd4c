/*
 * Holds the examples of the documentation against the client's code, so that neither can change
 * alone. Pages are read as text, and regular expressions take out their keys, frames and listings.
 * The values then go through the client's own cipher, decoder and form encryption, and the results
 * must match what is printed.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { type MessageName, ProtoType } from '@/framework/ids/ProtoType';
import { encryptForm } from '@/framework/module/encryptForm';
import { ByteArrayMsgByJson } from '@/framework/net/ByteArrayMsgByJson';
import { ReceiveBuffer } from '@/framework/net/ReceiveBuffer';
import { XxteaUtils } from '@/framework/net/XxteaUtils';

const read = (page: string) => readFileSync(new URL(`../../docs/${page}`, import.meta.url), 'utf8');
const hosting = read('hosting.md');
const wire = read('wire/README.md');

/** The blocks of a page that hold an example, each with what stands behind its labels. */
function examples(page: string): Record<string, string>[] {
  // A block counts only if it starts with `key `, and at least two spaces must part a label from
  // its value.
  return [...page.matchAll(/^```\n(key [\s\S]*?)^```/gm)].map(([, block]) =>
    Object.fromEntries([...block!.matchAll(/^(\w+) {2,}(.*)$/gm)].map(([, label, value]) => [label, value])),
  );
}

const bytes = (hex: string) => Uint8Array.from(Buffer.from(hex.replaceAll(' ', ''), 'hex'));

test('the cipher of the docs is the client’s', () => {
  const [, { key, text, bytes: encrypted } = {}] = examples(wire);
  const code = /```js\n(function encrypt[\s\S]*?)```/.exec(wire)![1]!;
  // Runs the listing printed on the page itself, so a mistake in the documentation fails the test.
  const encrypt = new Function(`${code}; return encrypt;`)() as (data: Buffer, key: Buffer) => number[];
  // Adds characters of several bytes and a long text to the printed example, which alone has
  // printed bytes to compare.
  for (const example of [text!, '名字', 'x'.repeat(300)]) {
    const expected = XxteaUtils.getInstance().encryptStrToByte(example, key!)!;
    expect(encrypt(Buffer.from(example), Buffer.from(key!))).toEqual([...expected]);
    if (example === text) expect(bytes(encrypted!)).toEqual(expected);
  }
});

test('the frames of the docs can be read', () => {
  const key = examples(wire)[0]!.key!;
  const codec = new ByteArrayMsgByJson(() => key);
  // A frame starts with a group of four hex digits; the message name and its JSON body follow on
  // the same line.
  const frames = [...wire.matchAll(/^([\da-f]{4}(?: [\da-f]+)+) +(\w+) (\{.*\})$/gm)];
  const messages = frames.map(([, frame]) => {
    const received = new ReceiveBuffer();
    received.append(bytes(frame!));
    return codec.decode(received);
  });
  // A frame that yields no message gives undefined here and fails the comparison instead of
  // throwing.
  expect(messages.map((message) => [message?.head.protoType, message?.body])).toEqual(
    frames.map(([, , name, json]) => [ProtoType[name as MessageName], JSON.parse(json!)]),
  );
  expect(messages.map((message) => message?.head.state)).toEqual([0, 200, 0, 404]);
});

test('the form of the docs is what the account server gets', () => {
  const { key, text, body } = examples(hosting)[0]!;
  const values = Object.fromEntries(new URLSearchParams(text));
  expect(encryptForm(values, key!)).toBe(body);
});
