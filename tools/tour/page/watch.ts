import type { Container } from 'pixi.js';
import { resources } from '@/engine/loader/resources';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseController } from '@/framework/module/BaseController';
import type { ArgumentsOf, Callable, ResultOf } from '@/framework/module/functionTypes';
import { RequestQueue } from '@/framework/module/RequestQueue';
import { MessageCenter } from '@/framework/net/MessageCenter';
import type { MessageRecord } from '@/framework/net/message';
import { Socket } from '@/framework/net/Socket';
import { texts } from '@/framework/tr';
import type { Notes } from './Notes';
import { nameOf } from './names';
import { awaited } from './time';

/** What stands in a name or label where a value was missing. */
const HOLE = /undefined|NaN|\[object |(?<![a-z])null(?![a-z])/;
/** A placeholder that wasn't filled, and markup that is shown instead of followed. */
const RAW = /\{\d+\}|<\/?(font|b|i|u|br)\b|&(lt|gt|amp|quot|#39);/;
/** The stand-in server says so of a request that no module's file answers. */
const UNANSWERED = 'no module answers';

export const messages = new Map(Object.entries(ProtoType).map(([name, id]) => [id as number, name]));

/** Notes each text that is asked for and isn't there. To be called when the client has its texts. */
export function watchTexts(notes: Notes): void {
  const { lookup } = texts;
  texts.lookup = (id) => {
    const text = lookup(id);
    if (!text) notes.addHere(`no text ${id}`);
    return text;
  };
}

/** Notes each function that is applied to a module which is there and lacks it. */
export function watchFunctions(notes: Notes): void {
  const { prototype } = BaseController;
  const { applyFunc } = prototype;
  const told = new Set<number>();
  prototype.applyFunc = function <Id extends number>(
    this: BaseController,
    functionId: Callable<Id>,
    ...args: ArgumentsOf<Id>
  ): ResultOf<Id> | null {
    if (!this.hasFunc(functionId) && !told.has(functionId)) {
      told.add(functionId);
      const [module] = Object.entries(ControllerConst).find(([, id]) => id === this.id) ?? [];
      notes.addHere(`${module} has no row or function for ${messages.get(functionId) ?? functionId}`);
    }
    return Reflect.apply(applyFunc, this, [functionId, ...args]);
  };
}

/** Knows what is on its way, and notes names that can't be meant. */
export function watchResources(notes: Notes): void {
  const { getResAsync } = resources;
  resources.getResAsync = async <Value>(name: string, priority?: number) => {
    if (HOLE.test(name)) notes.addHere(`resource "${name}" can't be meant`);
    const load = getResAsync.call(resources, name, priority) as Promise<Value | undefined>;
    awaited.set(load, name);
    return load.finally(() => awaited.delete(load));
  };
}

/** Knows which replies are on their way, and notes those that don't come. */
export function watchRequests(notes: Notes): void {
  const queue = RequestQueue.getInstance();
  const { send } = queue;
  /** The requests that the open connection still has to answer. */
  const owed = new Set<unknown>();
  const settle = (waiting: unknown) => owed.delete(waiting) && awaited.delete(waiting);
  queue.send = (request, reply, waiting) => {
    const { take, lose } = waiting;
    const name = messages.get(Number(request.type)) ?? `message ${request.type}`;
    awaited.set(waiting, name);
    owed.add(waiting);
    waiting.take = (message) => {
      settle(waiting);
      take(message);
    };
    waiting.lose = () => {
      if (settle(waiting) && waiting.timeLeft <= 0) notes.add(`${name} got no reply`);
      lose();
    };
    send.call(queue, request, reply, waiting);
  };

  // Nobody waits for what a timer asked just before the player left.
  const socket = Socket.getInstance();
  const { close, drop } = socket;
  socket.close = () => {
    owed.forEach(settle);
    close.call(socket);
  };
  socket.drop = () => {
    const names = [...owed].map((waiting) => awaited.get(waiting));
    notes.add(`the connection is lost, without a reply to ${names.join(', ') || 'anything'}`);
    drop.call(socket);
  };

  const center = MessageCenter.getInstance();
  const { dispatch } = center;
  center.dispatch = (type, payload) => {
    const { message } = (payload as MessageRecord | undefined)?.body ?? {};
    if (String(message).startsWith(UNANSWERED)) notes.add(`${message} in sandbox/modules`);
    dispatch.call(center, type, payload);
  };
}

/** Names the labels below an object that show a value where there was none, or markup. */
export function holesIn(object: Container): string[] {
  if (!object.visible) return [];
  const { text } = object as { text?: unknown };
  const isBroken = typeof text === 'string' && (HOLE.test(text) || RAW.test(text));
  const own = isBroken ? [`${nameOf(object) || 'a label'} reads ${JSON.stringify(text)}`] : [];
  return [...own, ...object.children.flatMap(holesIn)];
}
