import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { list, text } from '@/common/activity/readers';
import type { ItemPair } from '@/framework/helpers/rewards';
import { platform } from '@/platform/platforms';
import { AttentionActView } from './AttentionActView';
import { AuthorizationView } from './AuthorizationView';
import { CollectGiftView } from './CollectGiftView';
import { ExchangeActView } from './ExchangeActView';
import { FbFabulousActView } from './FbFabulousActView';
import { FeedbackView } from './FeedbackView';
import { QGroupActView } from './QGroupActView';

/** 1 once the reward is taken. */
const once = { get: 0 };
/** 1 when the host says that the player follows the game's account; undefined until it answers. */
const following: { isAttention?: number } = {};
/** 1 once the reward for the like, and that for the share, is taken. */
const liked = { dzr: 0, sr: 0 };
/** Whether the player has been on the social page for each. */
const visited = { like: false, share: false };
const likeTexts = { reward: list(text, '|') };

type NoTexts = Record<never, never>;
export type OnceEvent = ActivityBaseModel<typeof once>;
export type AttentionEvent = ActivityBaseModel<typeof once, NoTexts, undefined, typeof following>;
export type LikeEvent = ActivityBaseModel<typeof liked, typeof likeTexts, undefined, typeof visited>;

/** Rewards and services that depend on what the player does outside the game, which only the channel can tell. */
export const hostRewards = [
  activity({
    name: 'AttentionAct',
    ids: [ActivityIds.ATTENTION_ACT],
    page: { AttentionAct: AttentionActView },
    state: once,
    own: following,
    requests: { ACT_ATTENTION_REQ: {} },
    red: ({ firstLoginRedNum, openState, own, state }) =>
      firstLoginRedNum + Number(openState && own.isAttention === 1 && !state.get),
    show: () => ({ showEff: false }),
  }),
  activity({
    name: 'Authorization',
    ids: [ActivityIds.AUTHORIZATION],
    popups: { AuthorizatioAct: AuthorizationView },
    state: once,
    requests: { ACT_GRANT_REQ: {} },
    red: ({ firstLoginRedNum, state }) => firstLoginRedNum + Number(!state.get),
    show: ({ state }) => ({ showEff: !state.get }),
  }),
  // It shows on the page of the real name.
  activity({
    name: 'BindAct',
    ids: [ActivityIds.BIND],
    state: { alGet: 0, rewards: [] as ItemPair[] },
    requests: { ACT_PHONE_AWARD_REQ: {} },
    red: ({ openState, state }) => openState && platform.getIsBind() && !state.alGet,
  }),
  activity({
    name: 'CollectGift',
    ids: [ActivityIds.COLLECTGIFT],
    page: { CollectGift: CollectGiftView },
    state: once,
    requests: { ACT_ADD_REQ: { body: (type: number) => ({ type }) } },
    red: (event) =>
      event.firstLoginRedNum + event.getDayLoginRed() + Number(event.openState && !event.state.get),
  }),
  activity({
    name: 'FbFabulousAct',
    ids: [ActivityIds.FBFABULOUS],
    page: { FbFabulousActView },
    state: liked,
    texts: likeTexts,
    own: visited,
    requests: { DIANZAN_DZREWARD_REQ: { merge: ['dzr'] }, DIANZAN_SHAREREWARD_REQ: { merge: ['sr'] } },
  }),
  activity({ name: 'Feedback', ids: [ActivityIds.FEEDBACK], page: { FeedbackView } }),
  activity({ name: 'ExchangeAct', ids: [ActivityIds.EXCHANGE], page: { ExchangeActView } }),
  activity({ name: 'QGroup', ids: [ActivityIds.QGROUP], page: { QGroupActView } }),
] as const;
