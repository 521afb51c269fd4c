import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { list, once, text } from '@/common/activity/readers';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import type { Look } from '@/common/figure/look';
import { drawRow } from '@/common/lottery/drawRow';
import { prizeGroups } from '@/common/popup/reward/oddsCells';
import { type ItemPair, toNumber, toPair } from '@/framework/helpers/rewards';
import type { ViewName } from '@/framework/ids/ViewConst';
import type { FestivalOwn } from '@/game/module/festival/shared/template/FestivalRecord';
import type { FestivalRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { festivalState, festivalTexts } from '@/game/module/festival/shared/template/festivalTexts';

/** The tabs by their places in the template's `note`. */
export const WomanActType = { luckDraw: 1, gift: 2, task: 3 } as const;

/** The requests of a wish and of a draw; either event has messages of its own. */
export const WISH = { body: (idx: number) => ({ idx }) } as const;
export const LOTTERY = { body: (num: number) => ({ num }), ...drawRow } as const;

export const equinoxState = {
  ...festivalState,
  /** The place of the player's wish in the wish list; negative until he has made one. */
  hidx: -1,
  /** Who drew what, the oldest first. */
  rcos: [] as { name: string; ob: ItemPair }[],
};

export const equinoxTexts = {
  note: festivalTexts.note,
  more: once(festivalTexts.more),
  desc: festivalTexts.desc,
  reward: festivalTexts.reward,
  /** The wish list, and the other prizes with their weights. */
  cost: prizeGroups,
  param: (value: string) => {
    const param = list(text, ',')(value);
    return {
      ticket: toPair(param[0]),
      currency: toPair(param[1]),
      /** How many seconds the blessing is held at most, and for how many of them its holder earns one of an item. */
      allTime: toNumber(param[9]),
      rewardTime: toNumber(param[10]),
      earned: toPair(param[11]).k,
      /** The weight of the wished prize. */
      wishWeight: toNumber(param[12]),
    };
  },
};

/** The player who holds the blessing. */
export interface Holder {
  fv: Look & { n: string };
  /** Since when, by the client's clock. */
  since: number;
}

export interface EquinoxOwn extends FestivalOwn {
  holder: Holder | undefined;
}

/** What tells the spring equinox and the goddess's blessing apart. */
export interface EquinoxLook extends TabbedLook {
  prefix: 'SPRINGEQUINOX' | 'GODDESSBLESS';
  views: Record<'main' | keyof typeof WomanActType | 'wish' | 'reward', ViewName>;
  banners: { gift: string; task: string };
  /** The text below the preview of the prizes. */
  rewardNote: number;
  requests: Pick<FestivalRequests, 'task' | 'recharge' | 'consume' | 'pack'>;
}

export type EquinoxEvent = ActivityBaseModel<
  typeof equinoxState,
  typeof equinoxTexts,
  EquinoxLook,
  EquinoxOwn
>;
