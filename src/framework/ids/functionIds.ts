import type { FunctionId } from '../module/functionTypes';
import { ProtoType } from './ProtoType';

type FunctionIds<Name extends string> = {
  readonly [Key in Name]: Key extends keyof typeof ProtoType ? (typeof ProtoType)[Key] : FunctionId<Key>;
};

const messages = new Map<string, number>(Object.entries(ProtoType));
let next = 100_000;

/**
 * The function ids of a module, by name. A name that is a message has that message's number, so one id serves
 * both; the others count up, so that no two modules share one.
 */
export function functionIds<const Name extends string>(names: readonly Name[]): FunctionIds<Name> {
  return Object.fromEntries(names.map((name) => [name, messages.get(name) ?? next++])) as FunctionIds<Name>;
}
