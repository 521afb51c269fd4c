import { type MessageName, ProtoType } from '@/framework/ids/ProtoType';
import type { FestivalEvent } from './FestivalRecord';

/** A message, and the keys of its body in the order of the arguments. */
type Request = readonly [message: MessageName, ...keys: string[]];

/** What a festival asks the server. */
export type FestivalRequests = Readonly<
  Record<'draw' | 'target' | 'pack' | 'shop' | 'task' | 'recharge' | 'consume', Request>
>;

/** What the names of a festival's messages can begin with. */
export type MessagePrefix<Name = MessageName> = Name extends `${infer Prefix}_CONSUMEREWARD_REQ`
  ? `${Prefix}_${'DRAW' | 'GETTARGET' | 'GETGIFTS' | 'SHOP'}_REQ` extends MessageName
    ? Prefix
    : never
  : never;

/** The requests as most festivals name them, after a word of their own. */
export function usualRequests(prefix: MessagePrefix): FestivalRequests {
  return {
    draw: [`${prefix}_DRAW_REQ`, 'num'],
    target: [`${prefix}_GETTARGET_REQ`, 'num'],
    pack: [`${prefix}_GETGIFTS_REQ`, 'id'],
    shop: [`${prefix}_SHOP_REQ`, 'id', 'count'],
    task: [`${prefix}_MISSIONREWARD_REQ`, 'id'],
    recharge: [`${prefix}_RECHARGEREWARD_REQ`, 'tag'],
    consume: [`${prefix}_CONSUMEREWARD_REQ`, 'tag'],
  };
}

/** The requests of the divine pet and of Qingming, with the key that names a pack or a task. */
export function lotteryRequests(prefix: 'ACT_SHENCHONG' | 'ACT_QINGMING', key: string): FestivalRequests {
  return {
    draw: [`${prefix}_LOTTERY_REQ`, 'num'],
    target: [`${prefix}_LOTTERYREWARD_REQ`, 'num'],
    pack: [`${prefix}_BUYGIFT_REQ`, key],
    shop: [`${prefix}_EXCHANGE_REQ`, 'id', 'num'],
    task: [`${prefix}_MISSIONREWARD_REQ`, key],
    recharge: [`${prefix}_RECHARGEREWARD_REQ`, 'tag'],
    consume: [`${prefix}_CONSUMEREWARD_REQ`, 'tag'],
  };
}

/** An event that has these of a festival's requests. */
export interface Asking<Name extends keyof FestivalRequests> extends Pick<FestivalEvent, 'ask'> {
  look: { requests: Pick<FestivalRequests, Name> };
}

/** Sends one of a festival's requests. */
export function send<Name extends keyof FestivalRequests>(
  event: Asking<NoInfer<Name>>,
  request: Name,
  ...args: unknown[]
) {
  const [message] = event.look.requests[request];
  return event.ask(ProtoType[message], ...args);
}

/** The rows of a record's `requests` for these. */
export function rowsFor(requests: Partial<FestivalRequests>) {
  return Object.fromEntries(Object.values(requests).map(([message, ...body]) => [message, { body }]));
}
