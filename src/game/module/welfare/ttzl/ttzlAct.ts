import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { list, number, once, pair, parts } from '@/common/activity/readers';
import { registerComponents } from '@/engine/ui/registry';
import { TtzlActItem } from './TtzlActItem';
import { TtzlActView } from './TtzlActView';

registerComponents('ttzl', { TtzlActItem });

/** The tiers that the server lets the player claim, and those that he has taken. */
const state = { ca: [] as number[], dr: [] as number[] };
const texts = { reward: once(list(parts({ type: number, reward: pair }), '|')) };
/** What has once been said of a tier stays until the gift is offered again. */
const own = [1, 2].map((type) => ({ type, canGet: false, hasGet: false }));

export type TtzlEvent = ActivityBaseModel<typeof state, typeof texts, undefined, typeof own>;

/** A gift of two tiers, entered from the cards. */
export const ttzlAct = activity({
  name: 'TtzlAct',
  ids: [ActivityIds.TtzlAct],
  popups: { TtzlActView },
  state,
  texts,
  own,
  requests: { ACT_TIANTINGGIFT_REWARD_REQ: { body: (type: number) => ({ type }) } },
  taken({ state: { ca, dr }, own: tiers }) {
    for (const tier of tiers.filter(({ type }) => ca.includes(type))) {
      tier.canGet = true;
      tier.hasGet ||= dr.includes(tier.type);
    }
  },
  red: (event) => event.own.some(({ canGet, hasGet }) => canGet && !hasGet),
  isNewsworthy: true,
  show: (event) => ({ isShow: !event.own.every(({ hasGet }) => hasGet) }),
});
