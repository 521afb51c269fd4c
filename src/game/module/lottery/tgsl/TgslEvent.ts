import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, pair, pairs, parts, rows, text } from '@/common/activity/readers';
import { ItemUtils } from '@/common/ItemUtils';
import { toPairList } from '@/framework/helpers/rewards';
import type { WinRecord } from '@/game/module/lottery/shared/prizes';

/** What a draw is paid with. */
export const TOKEN = 60093;

export const furnaceState = {
  /** The draws made, and the free ones left. */
  num: 0,
  fNum: 0,
  /** The packs for money that are bought and claimed, by product. */
  sBuy: {} as Record<string, number>,
  tk: {} as Record<string, number>,
  /** The packs for items that are bought, and the exchanges made, by row. */
  cBuy: {} as Record<string, number>,
  ex: {} as Record<string, number>,
  rcos: [] as WinRecord[],
};

export const furnaceTexts = {
  note: parts({
    showcase: fields({ pieces: list(number, ','), items: list(number, ',') }, '|'),
    odds: fields({ names: number, shares: number }),
  }),
  rank: rows({ pid: text, oldPrice: number, limitCount: number, reward: pairs }),
  more: rows({ cost: pair, reward: pairs, limitCount: number }),
  desc: rows({ dedicate: text, reward: text, num: number }),
};

/** `isStoreTishi`: packs that the player can pay for light their button. */
export type TgslEvent = ActivityBaseModel<
  typeof furnaceState,
  typeof furnaceTexts,
  undefined,
  { isStoreTishi: boolean }
>;

/** Counts each cost that the player holds, of the rows that have a limit and haven't reached it. */
export function getShopRedPoint({ state, texts }: TgslEvent): number {
  return texts.desc
    .filter(({ num }, row) => (state.ex[row] ?? 0) < num)
    .flatMap(({ dedicate }) => toPairList(dedicate))
    .filter((cost) => ItemUtils.isItemEnough(cost)).length;
}

export function getNormalGiftRedPoint({ state, texts, own }: TgslEvent): number {
  if (!own.isStoreTishi) return 0;
  return texts.more.filter(
    ({ cost, limitCount }, row) => (state.cBuy[row] ?? 0) < limitCount && ItemUtils.isItemEnough(cost),
  ).length;
}
