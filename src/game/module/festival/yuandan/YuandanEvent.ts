import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, once, pair, pairs, rows } from '@/common/activity/readers';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import { initAwards2 } from '@/framework/helpers/awards';
import type { ReplyBody } from '@/framework/module/rows';
import type { FestivalOwn } from '@/game/module/festival/shared/template/FestivalRecord';
import type { FestivalRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { festivalState, festivalTexts } from '@/game/module/festival/shared/template/festivalTexts';

/** The tabs by their places in the template's `note`. */
export const YuandanChildAct = { login: 1, turntable: 2, task: 3 } as const;

export const yuandanState = {
  ...festivalState,
  /** Today, from 1, and the days whose rewards are taken. */
  day: 1,
  loginTake: [] as number[],
  /** The slots that the player has put on the turntable, and those of them that are drawn. */
  slots: [] as number[],
  drawn: [] as number[],
};

export const yuandanTexts = {
  note: festivalTexts.note,
  more: once(festivalTexts.more),
  desc: festivalTexts.desc,
  /** The rewards of the days. */
  cost: initAwards2,
  /** The groups of prizes, and how many of each may be chosen. */
  reward: once(list(pairs, '|')),
  rank: rows({ group: number, most: number }, ';'),
  param: fields({ ticket: pair }),
};

export interface YuandanLook extends TabbedLook {
  requests: Pick<FestivalRequests, 'task' | 'recharge' | 'consume'>;
}

export type YuandanEvent = ActivityBaseModel<
  typeof yuandanState,
  typeof yuandanTexts,
  YuandanLook,
  FestivalOwn
>;

/** What the reply to a turn brings. */
export interface TurntableBody extends ReplyBody {
  /** The id of the prize that is won. */
  slot?: number;
}
