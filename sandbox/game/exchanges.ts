import { randomUUID } from 'node:crypto';
import {
  appendFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Body, Reply } from '../module';

/**
 * A request as a client really sent it, and what the game server said to it: nothing where it needn't answer. A push has
 * no body but that of its reply.
 */
export interface Exchange {
  message: string;
  body?: Body;
  reply?: Reply | undefined;
}

const ROOT = fileURLToPath(new URL('../..', import.meta.url));

const came = new Map<string, Set<string>>();
const kept = new Map<string, Exchange | undefined>();
let folder: string | undefined;

/** Keeps the keys that came. */
export function noteReply(message: string, reply: Reply | undefined): void {
  if (reply?.body) noteKeys(message, reply.body);
  for (const [name, bodies] of Object.entries(reply?.pushes ?? {})) {
    for (const body of [bodies].flat()) noteKeys(name, body);
  }
}

/** Keeps the keys that came, and the exchange if it tells more than the one that is kept of the same message. */
export function noteExchange(exchange: Exchange): void {
  const { message, reply } = exchange;
  noteReply(message, reply);
  if (!kept.has(message)) kept.set(message, exchangeOf(message));
  const known = kept.get(message);
  if (known && !tellsMore(exchange, known)) return;
  kept.set(message, exchange);
  mkdirSync(recordings(), { recursive: true });
  // Others may read or write it at the same moment: they find the old one or the new one, whole.
  const whole = fileOf(message, randomUUID());
  writeFileSync(whole, JSON.stringify(exchange));
  renameSync(whole, fileOf(message));
}

export function exchangeOf(message: string): Exchange | undefined {
  const file = fileOf(message);
  return existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as Exchange) : undefined;
}

/** All keys that came with a message, with those above them: "records", "records.*", "records.*.cp". */
export function keysOf(message: string): string[] {
  const file = fileOf(message, 'keys');
  return existsSync(file) ? readFileSync(file, 'utf8').trim().split('\n') : [];
}

/** The name under which the keys of an event's records are kept. */
export function eventKeys(id: unknown): string {
  return `event-${id}`;
}

function noteKeys(message: string, body: object): void {
  // The push of an event is its record, or a part of it.
  if (message.startsWith('ACTIVITY_') && 'id' in body) noteKeys(eventKeys(body.id), body);
  const found = new Set<string>();
  collectKeys(body, '', found);
  const known = came.get(message) ?? new Set(keysOf(message));
  came.set(message, known);
  const added = [...found].filter((path) => !known.has(path));
  if (!added.length) return;
  for (const path of added) known.add(path);
  mkdirSync(recordings(), { recursive: true });
  appendFileSync(fileOf(message, 'keys'), added.map((path) => `${path}\n`).join(''));
}

/** Entries of lists, and of maps by number, are all alike. */
function collectKeys(value: unknown, path: string, found: Set<string>): void {
  if (typeof value !== 'object' || value === null) return;
  if ('atmp' in value && 'id' in value && path) noteKeys(eventKeys(value.id), value);
  for (const [key, part] of Object.entries(value)) {
    if (part === undefined) continue;
    const place = `${path}${Number.isNaN(Number(key)) ? key : '*'}`;
    found.add(place);
    collectKeys(part, `${place}.`, found);
  }
}

/** Where exchanges are kept. Those from before the client or its stand-ins last changed don't count any more. */
export function recordings(): string {
  folder ??= join(ROOT, '.cache/wire', String(Math.max(lastChange('src'), lastChange('sandbox'))));
  return folder;
}

function fileOf(message: string, kind = 'json'): string {
  return join(recordings(), `${message}.${kind}`);
}

function lastChange(sources: string): number {
  const times = readdirSync(join(ROOT, sources), { recursive: true, encoding: 'utf8' })
    .filter((path) => /(?<!\.test)\.ts$/.test(path))
    .map((path) => statSync(join(ROOT, sources, path)).mtimeMs);
  return Math.round(Math.max(...times));
}

/** First a request that was granted, then the one with more keys, sent and answered, then the shorter. */
function tellsMore(exchange: Exchange, known: Exchange): boolean {
  const [worth, other] = [worthOf(exchange), worthOf(known)];
  const decisive = worth.findIndex((value, place) => value !== other[place]);
  return decisive >= 0 && worth[decisive]! > other[decisive]!;
}

function worthOf({ body = {}, reply = {} }: Exchange): number[] {
  const isGranted = (reply.state ?? 200) === 200;
  return [Number(isGranted), keysIn(body), keysIn([reply.body, reply.pushes]), -JSON.stringify(reply).length];
}

function keysIn(value: object): number {
  return new Set(JSON.stringify(value).match(/"[a-z]\w*":/gi)).size;
}
