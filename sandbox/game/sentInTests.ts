import { appendFileSync, existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';

/** The requests that tests have sent, a line each. The tour names those that neither it nor a test sends. */
const FILE = fileURLToPath(new URL('../../.cache/sent.txt', import.meta.url));

export function noteSent(requests: Iterable<string>): void {
  mkdirSync(dirname(FILE), { recursive: true });
  appendFileSync(FILE, [...requests].map((name) => `${name}\n`).join(''));
}

export function forgetSent(): void {
  rmSync(FILE, { force: true });
}

export function sentInTests(): string[] {
  return existsSync(FILE) ? readFileSync(FILE, 'utf8').split('\n') : [];
}
