import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, number, once, pair, rows } from '@/common/activity/readers';
import { tierRows } from '@/common/activity/tiers';
import { ItemUtils } from '@/common/ItemUtils';
import { accMul } from '@/framework/helpers/decimals';
import { cutOffNum } from '@/framework/helpers/numberText';
import { Countdown } from '@/framework/module/Countdown';
import { tr } from '@/framework/tr';
import type { WinRecord } from '@/game/module/lottery/shared/prizes';
import { platform } from '@/platform/platforms';
import { itemPacks, moneyPacks, packState } from './huntPacks';

/** The key in the local storage that holds 1 from the login until the player has looked at the packs. */
export const PACKS_UNSEEN = 'Xbmb';
const ODDS = 11324;

export const huntState = {
  ...packState,
  /** The running total of draws, and an entry for each tier that it has brought. */
  lt: 0,
  ex: [] as unknown[],
  /** The server's count of draws, the free one among them. */
  num: 0,
  /** Until the next free draw. */
  cd: new Countdown(0, 'ms'),
  /** The oldest first. */
  rcos: [] as WinRecord[],
};

export const huntTexts = {
  note: once(
    fields(
      { childSkinId: number, drawItem: rows({ item: pair, isJiPin: number }, ';'), playTextTime: number },
      '|',
    ),
  ),
  rank: once(itemPacks),
  more: once(moneyPacks),
  desc: once(tierRows),
  paramVer: once(number),
};

export interface HuntOwn {
  /** A pack for the premium currency asks first. */
  buyTips: boolean;
  /** The first record has come. */
  isBegun: boolean;
}

export type XhmbEvent = ActivityBaseModel<typeof huntState, typeof huntTexts, undefined, HuntOwn>;

/** The draws that the player has besides the free one. */
export function getNum({ num, cd }: typeof huntState): number {
  return num > 0 && !cd.left() ? num - 1 : num;
}

export function getGiftRedPoint({ state, texts }: XhmbEvent): boolean {
  return texts.rank.some(
    ({ price, limit }, index) => ItemUtils.isItemEnough(price) && (state.cBuy[index] ?? 0) < limit,
  );
}

export function getAllRedPoint(event: XhmbEvent): boolean {
  const isUnseen = Number(platform.getLocalDataByKey(PACKS_UNSEEN)) === 1;
  return getNum(event.state) > 0 || (isUnseen && getGiftRedPoint(event));
}

/** The odds stand in a configured text. */
export function getGaiLvVo({ texts }: XhmbEvent) {
  const read = rows({ item: pair, share: number }, ';');
  return read(tr(ODDS + (texts.paramVer || 1))).map(({ item, share }) => ({
    item,
    weight: `${cutOffNum(accMul(share, 100), 0.1)}%`,
  }));
}
