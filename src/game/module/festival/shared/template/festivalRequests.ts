import type { Numeric } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import { requestId } from '@/framework/module/requestId';
import type { FestivalEvent } from './FestivalRecord';

type Request<Keys extends readonly string[]> = readonly [message: MessageName, ...keys: Keys];

/** What a festival asks the server: a message, and the keys of its body in the order of the arguments. */
export interface FestivalRequests {
  readonly draw: Request<[count: string]>;
  readonly target: Request<[total: string]>;
  readonly pack: Request<[id: string]>;
  readonly shop: Request<[id: string, count: string]>;
  readonly task: Request<[id: string]>;
  readonly recharge: Request<[tag: string]>;
  readonly consume: Request<[tag: string]>;
}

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
export interface Asking<Name extends keyof FestivalRequests> extends Pick<FestivalEvent, 'applyFunc'> {
  look: { requests: Pick<FestivalRequests, Name> };
}

const TAKES = { body: (target: Numeric, ...count: number[]) => ({ target, count }) };

/** Sends one of a festival's requests. */
export function send<Name extends keyof FestivalRequests>(
  event: Asking<NoInfer<Name>>,
  request: Name,
  target: Numeric,
  ...count: Name extends 'shop' ? [count: number] : []
) {
  const [message] = event.look.requests[request];
  return event.applyFunc(requestId(message, TAKES), target, ...count);
}

/** The rows of a record's `requests` for these. */
export function rowsFor(requests: Partial<FestivalRequests>) {
  const rows = Object.values(requests).map(([message, ...keys]) => {
    const body = (...values: Numeric[]) => Object.fromEntries(keys.map((key, index) => [key, values[index]]));
    return [message, { body }] as const;
  });
  return Object.fromEntries(rows);
}
