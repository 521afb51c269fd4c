import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { pair, text } from '@/common/activity/readers';
import { tierRows } from '@/common/activity/tiers';
import { rising } from '@/common/boxes/stages';
import { ItemUtils } from '@/common/ItemUtils';
import type { Cost } from '@/framework/helpers/rewards';
import type { ReplyBody } from '@/framework/module/rows';
import type { WinRecord } from '@/game/module/lottery/shared/prizes';
import { itemPacks, moneyPacks, packState } from './huntPacks';

export const libraryState = {
  ...packState,
  /** Free openings left. */
  fn: 0,
  /** What the stages go by, and the targets of those that the server has rewarded. */
  lt: 0,
  ex: [] as number[],
  /** A count that is only shown. */
  sn: 0,
  /** The oldest first. */
  rcos: [] as WinRecord[],
};

export const libraryTexts = {
  note: pair,
  reward: text,
  desc: rising(tierRows),
  rank: itemPacks,
  more: moneyPacks,
};

/** `isJoin`: the player has looked at the packs. */
export type TreasureLibEvent = ActivityBaseModel<
  typeof libraryState,
  typeof libraryTexts,
  undefined,
  { isJoin: boolean }
>;

export function getHuntRedEffect({ state, texts }: TreasureLibEvent, count: number): boolean {
  return state.fn >= count || ItemUtils.getItemCount(texts.note.k) >= count * texts.note.v;
}

export function getGiftRedEffect({ own, texts }: TreasureLibEvent): boolean {
  return !own.isJoin && texts.rank.some(({ price }) => ItemUtils.isItemEnough(price));
}

/** What the reply to an opening brings. */
export interface LibraryBody extends ReplyBody {
  /** What it brings besides the prizes. */
  ac?: Cost;
}
