import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, number, once, pair, rows, text } from '@/common/activity/readers';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { FestivalOwn } from '@/game/module/festival/shared/template/FestivalRecord';
import { festivalState, festivalTexts } from '@/game/module/festival/shared/template/festivalTexts';

export const swordState = {
  ...festivalState,
  /** Who has won what, the newest first. */
  rds: [] as { name: string; ob: ItemPair }[],
};

export const swordTexts = {
  /** The prices of one draw: in the event's item, and in what stands in for it. */
  param: fields({ ticket: pair, currency: pair }),
  cost: festivalTexts.cost,
  rank: rows({ id: number, item: text, price: text, limitType: number, limit: number }),
  more: once(festivalTexts.more),
  desc: festivalTexts.desc,
};

export const swordLook = {
  requests: {
    task: ['SWORD_MISSIONREWARD_REQ', 'id'],
    recharge: ['SWORD_RECHARGEREWARD_REQ', 'tag'],
    consume: ['SWORD_CONSUMEREWARD_REQ', 'tag'],
  },
} as const;

export interface SwordOwn extends FestivalOwn {
  /** The player has been in the shop, which puts its dot out. */
  firstOpen: boolean;
}

export type SwordEvent = ActivityBaseModel<typeof swordState, typeof swordTexts, typeof swordLook, SwordOwn>;
