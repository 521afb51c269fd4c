import type { Words } from '@/engine/text/Rich';
import type { Numeric } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { GameUtils } from '../GameUtils';
import type { CommGiftItemData } from '../label/CommGiftItem';
import { buyProduct } from '../products';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { checked, isFree, type Limited, limitLine, type OfferStyle, type Stock } from './offers';

const CLAIM = 1029;

/** A pack that is paid with an item, or with money. */
export interface Pack extends Limited, Stock {
  name: Words;
  reward: string;
  /** 1 for an item, "1001:5", and 2 for a product, by its id. Without a price, or with "-1", it is free. */
  type: Numeric;
  dedicate: string;
}

/** How the packs of one list are worded and checked. */
export interface PackStyle extends OfferStyle<Pack> {
  /** The text that a price in money is filled into. */
  priceText?: number;
  /** What is sold out has a stamp in place of its button, unless that only turns gray. */
  soldOut?: 'stamp' | 'gray';
  /** The event whose end refuses taps. */
  event?: Pick<ActivityBaseModel, 'isEnd' | 'isDark'> | undefined;
  /** False where a tap doesn't ask for room in the bag. */
  checksBag?: boolean;
}

/** A pack for `CommGiftItem`. What is free or paid with items, `take` asks the server for. */
export function packRow(pack: Pack, take: () => void, style: PackStyle = {}): CommGiftItemData {
  const { name, reward, dedicate, left, isSoldOut } = pack;
  const { limit = limitLine, check = checked, priceText, freeText = CLAIM, soldOut = 'stamp' } = style;
  const { event, checksBag = true } = style;
  const type = Number(pack.type);
  return {
    name,
    reward,
    type: type === 1 ? 1 : 2,
    dedicate,
    priceText,
    btnLb: isFree(dedicate) ? tr(freeText) : undefined,
    limit: limit(pack),
    limitNum: left,
    isReward: isSoldOut && soldOut === 'stamp',
    glows: style.glows?.(pack) && !event?.isDark,
    callback: () => {
      if (event?.isEnd(true) || (checksBag && GameUtils.isFullBag(reward))) return;
      if (isFree(dedicate) || (type === 1 && check(dedicate))) take();
      else if (type === 2) void buyProduct(dedicate);
    },
  };
}
