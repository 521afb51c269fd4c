import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import type { TaskRecord } from '@/common/activity/tasks';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';

/** A red packet that is out: its row, who sent it, the shares left, and whether the player has one. */
export interface RedPacket {
  uid: Numeric;
  i: Numeric;
  n?: string;
  x?: number;
  y?: boolean;
}

/** A share of a packet: who took it, with gender, face and clothes, and when. */
export interface Grab {
  a: number;
  n: string;
  t: number;
  r: ItemPair;
  g?: number;
  i?: readonly Numeric[];
  cw?: number;
  hi?: number;
}

/** The looks of who sent a packet, and its shares. */
export interface PacketDetail {
  g?: number;
  ic?: readonly Numeric[];
  cw?: number;
  hi?: number;
  rvs?: readonly Grab[];
}

/** What the server says of the player in the spring wish event. */
export const wishState = {
  /** Today, from 1; the days on which the player was there, and those whose reward is taken. */
  nowDay: 1,
  logins: [] as Numeric[],
  loginTake: [] as Numeric[],
  /** The progress of the missions by id, and whether the reward for all day tasks is taken. */
  missions: {} as Record<string, TaskRecord>,
  big: false,
  /** The red packets that the player holds by their rows, and how many he has sent and grabbed. */
  rp: {} as Record<string, number | undefined>,
  sn: 0,
  rn: 0,
  redMap: {} as Record<string, RedPacket>,
  /** Of the packet asked for last. */
  rdts: undefined as PacketDetail | undefined,
  /** How often each pack and each row of the exchange was had. */
  gifts: {} as Record<string, Numeric>,
  sp: {} as Record<string, Numeric>,
  /** The prize pool, the draws towards the certain prize, and the last prize. */
  ps: [] as Numeric[],
  ts: 0,
  did: 0 as Numeric,
  /** The catch game: all scores together, the games played, the score on the board, the rewards taken. */
  t: 0,
  n: 0,
  ds: 0,
  gRids: [] as Numeric[],
};

export const wishOwn = {
  /** The pool is refreshed without a question. */
  isShowDraw: false,
  /** The home screen has led to a packet. */
  hasGreeted: false,
};

export type WishEvent = ActivityBaseModel<typeof wishState, Record<never, never>, undefined, typeof wishOwn>;

export function wishEvent(): WishEvent {
  return ActivityUtil.getActivityModelById(ActivityIds.WishSpring) as WishEvent;
}
