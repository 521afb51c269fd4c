import type { BaseButton } from '@/common/button/BaseButton';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommIconData } from '@/common/item/CommIconRender';
import { type Rich, rich } from '@/engine/text/Rich';
import type { Label } from '@/engine/ui/Label';
import type { List } from '@/engine/ui/List';
import { CollectType } from '@/framework/helpers/CollectType';
import { strArraytoItemVo, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { askHowMany } from '../askHowMany';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';

const ENOUGH = 11848;
const SHORT = 11930;
const NO_LIMIT = 11907;
const LIMITS: Readonly<Record<number, readonly [left: number, usedUp: number]>> = {
  [CollectType.Day]: [11904, 11927],
  [CollectType.Week]: [11905, 11928],
  [CollectType.Forever]: [11906, 11929],
};

/** Where an exchange stands on the screen. */
export const CollectShow = { top: 1, list: 2 } as const;

/** Cards for a reward. */
export interface CollectVo {
  event: NewyearEvent;
  tid: number;
  /** One of `CollectType`. */
  type: number;
  reward: string;
  dedicate: string;
  /** How often it can be had in its period, and how often still. */
  allExchangeNum: number;
  left: number;
}

/** The exchanges of one place; those that are used up come last, in reverse order. */
export function getCollectData(event: NewyearEvent, show: number): CollectVo[] {
  const all = NewyearConfig.card.entries
    .filter(([, row]) => toNumber(row.show) === show)
    .map(([key, { type, reward, dedicate, num }]) => ({
      event,
      reward,
      dedicate,
      tid: Number(key),
      type: toNumber(type),
      allExchangeNum: toNumber(num),
      left: toNumber(num) - (event.state.cs[key] ?? 0),
    }));
  const isUsedUp = ({ type, left }: CollectVo) => type !== CollectType.Never && left <= 0;
  return [...all.filter((each) => !isUsedUp(each)), ...all.filter(isUsedUp).reverse()];
}

/** Whether the player holds the cards for an exchange and hasn't looked yet. */
export function collectRedPoint(event: NewyearEvent): boolean {
  if (event.own.hasSeenCards || event.isDark) return false;
  const all = Object.values(CollectShow).flatMap((show) => getCollectData(event, show));
  return all.some(({ left, dedicate }) => left > 0 && ItemUtils.isAllItemsEnough(dedicate));
}

export function getI18String({ type, left, allExchangeNum }: CollectVo): Rich {
  if (type === CollectType.Never) return trRich(NO_LIMIT);
  const textId = LIMITS[type]?.[left > 0 ? 0 : 1];
  return textId ? trRich(textId, left, allExchangeNum) : rich('');
}

/** Shows the cards, the limit and the button of an exchange. */
export function showExchange(
  { cardList, limitLb, exchangeBtn }: { cardList: List; limitLb: Label; exchangeBtn: BaseButton },
  exchange: CollectVo,
): void {
  cardList.items = strArraytoItemVo(exchange.dedicate).map((item): CommIconData => {
    const held = ItemUtils.getItemCount(item.i);
    return { item, showNum: false, des: trRich(held >= item.c ? ENOUGH : SHORT, held, item.c) };
  });
  limitLb.textFlow = getI18String(exchange);
  exchangeBtn.setUsable(exchange.left > 0);
}

export function exchangeCards(exchange: CollectVo): void {
  const { event, tid, type, allExchangeNum, left } = exchange;
  askHowMany(exchange, type === CollectType.Never ? allExchangeNum : left, (count) => {
    if (allExchangeNum > (event.state.cs[tid] ?? 0))
      void event.applyFunc(ProtoType.ACT_HAPPY_CARDSHOP_REQ, tid, count);
  });
}

/** The cards that can be asked for. */
export function askableCards(): number[] {
  return NewyearConfig.getInitList('fontCard').map(Number);
}
