import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { number, once, rows, text } from '@/common/activity/readers';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import type { TaskRecord } from '@/common/activity/tasks';
import type { Look } from '@/common/figure/look';
import type { Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import type { HappyMapVo } from './hunt/HappyMapVo';

export type Somebody = Look & { aid: Numeric; n: string };

/** Somebody asks for a card. */
export interface CardRequest {
  uid: Numeric;
  fvo: Somebody;
  tid: number;
}

/** A share of a red bag, and the moment at which it was taken. */
export interface Share {
  taker: Somebody;
  num: number;
  time: number;
}

export interface RedBag {
  uid: Numeric;
  /** One of `RedBagType`. */
  type: number;
  /** The item that it was sent with. */
  tid: number;
  sender: Somebody;
  took?: Share[];
  total: number;
}

export const newyearState = {
  /** The days that are signed, and today, from 1. */
  days: [] as number[],
  now: 1,
  /** The points from tasks, how many each firework takes, and how many fireworks are claimed. */
  num: 0,
  xq: 0,
  take: 0,
  /** What was recharged and spent, and the tiers of both that are claimed. */
  recharge: 0,
  consume: 0,
  recGot: [] as number[],
  costGot: [] as number[],
  /** How often each pack, row of the shop and exchange of cards was had. */
  ab: {} as Record<string, number>,
  ae: {} as Record<string, number>,
  cs: {} as Record<string, number>,
  mapVo: undefined as HappyMapVo | undefined,
  /** The open requests for cards, the player's own among them. */
  cvo: [] as CardRequest[],
  /** The card that the player asks for, the time until he may withdraw, and how many he was given. */
  begTid: 0,
  begcd: new Countdown(),
  begNum: 0,
  moneyVos: [] as RedBag[],
};

export const newyearOwn = {
  /** What the server has said of each task. */
  tasks: [] as TaskRecord[],
  /** The red bags that are new and haven't fallen yet. */
  updateMoney: [] as RedBag[],
  /** A shield took effect since the last fight. */
  isHave: false,
  /** The dots of shop and cards stay out once the player has followed them. */
  hasSeenShop: false,
  hasSeenCards: false,
};

export const newyearTexts = {
  /** The days of the sign-in. */
  reward: rows({ index: number, item: text, img: text }),
  /** The tasks, where no table has them. */
  more: once(
    rows({ id: number, target: number, reward: text, happy: number, connect: number, textId: number }),
  ),
};

export type NewyearState = typeof newyearState;

export type NewyearEvent = ActivityBaseModel<
  NewyearState,
  typeof newyearTexts,
  TabbedLook,
  typeof newyearOwn
>;
