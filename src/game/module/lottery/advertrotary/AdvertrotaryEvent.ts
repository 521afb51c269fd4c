import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, list, number, pair, rows } from '@/common/activity/readers';
import type { ReplyBody } from '@/framework/module/rows';

export const rotaryState = {
  /** Adverts watched, and draws made. */
  t: 0,
  dn: 0,
  /** The rewards that are won, by id. */
  rids: [] as number[],
  /** The event is offered while this is above 0. */
  c: 0,
};

export const rotaryTexts = {
  param: fields({ adverts: number, level: number }),
  reward: list(rows({ id: number, item: pair }, ';'), '|'),
};

export type AdvertrotaryEvent = ActivityBaseModel<typeof rotaryState, typeof rotaryTexts>;

/** The draws that the player has. */
export function getNum({ state }: AdvertrotaryEvent): number {
  return state.t - state.dn;
}

/** The adverts that are left. */
export function getLookNum({ state, texts }: AdvertrotaryEvent): number {
  return texts.param.adverts - state.t;
}

/** The rewards round the wheel, by id. Those of the first group are the best. */
export function getRewardList({ state, texts }: AdvertrotaryEvent) {
  return texts.reward
    .flatMap((group, place) =>
      group.map((reward) => ({ ...reward, isBest: place === 0, isGet: state.rids.includes(reward.id) })),
    )
    .sort((one, other) => one.id - other.id);
}

/** What the reply to a draw brings. */
export interface RotaryBody extends ReplyBody {
  /** The id of the prize that is won. */
  rid?: number;
}
