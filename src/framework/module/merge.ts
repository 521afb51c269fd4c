import { Countdown } from './Countdown';
import type { Rule } from './Rule';

export type Values = Record<string, unknown>;
export type Rules = Readonly<Record<string, Rule>>;

export interface MergeOptions {
  /** Lists and maps that the body carries start afresh instead of growing; for load replies. */
  replace?: boolean;
  /** Takes these keys of the body and leaves the rest of the state alone. */
  only?: readonly string[];
}

/** Names that reach the workings of an object instead of its data. */
const FORBIDDEN = new Set(['__proto__', 'constructor', 'prototype']);

/**
 * Takes a server body into the state. A key with a rule follows it; any other replaces the field of its name unless
 * it is null, and a field that holds a `Countdown` starts anew. An object of a class takes only the fields that it declares, a plain record takes every key. The class
 * may hold its rules itself, as `static rules`. Rules run in their order, then the rest.
 */
export function merge<State extends object>(
  state: State,
  body: object | null | undefined,
  rules: Rules = rulesOf(state),
  { replace, only }: MergeOptions = {},
): State {
  if (!body) return state;
  const from = body as Values;
  const to = state as Values;
  const fresh = replace ? new Set<string>() : undefined;
  const takesAll = isPlain(state);
  const isWanted = (key: string) => !only || only.includes(key);

  for (const key of Object.keys(rules)) {
    if (isWanted(key)) rules[key]!.apply(to, key, from, fresh);
  }
  for (const key of Object.keys(from)) {
    const value = from[key];
    if (value === null || value === undefined || Object.hasOwn(rules, key) || !isWanted(key)) continue;
    if (isData(to, key) && (takesAll || Object.hasOwn(to, key))) to[key] = like(to[key], value);
  }
  return state;
}

/** A field that holds a countdown takes the time left, in its unit. */
function like(held: unknown, value: unknown): unknown {
  return held instanceof Countdown ? new Countdown(Number(value) || 0, held.unit) : value;
}

/** Whether a server may write this field: never an operation, nor what an object inherits. */
export function isData(state: object, field: string): boolean {
  if (FORBIDDEN.has(field)) return false;
  return Object.hasOwn(state, field) ? typeof (state as Values)[field] !== 'function' : !(field in state);
}

function rulesOf(state: object): Rules {
  return Object.getPrototypeOf(state)?.constructor.rules ?? {};
}

function isPlain(state: object): boolean {
  const prototype = Object.getPrototypeOf(state);
  return prototype === Object.prototype || prototype === null;
}
