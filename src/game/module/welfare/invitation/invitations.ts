import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { number, once, pairs, rows, type TextsOf } from '@/common/activity/readers';
import type { CommIconData } from '@/common/item/CommIconRender';
import { isAmong } from '@/framework/helpers/isAmong';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, toNumber } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';

/** The kinds of tiers: those of `reward`, and the three that `more` names by these numbers. */
export const MoreType = { invate: 0, leiYao: 1, zhuCe: 2, leiChong: 3 } as const;

/** The tabs of the extra tiers: their name, what a tier asks, and the server's counter for it. */
export const EXTRA_TABS = [
  { type: MoreType.leiYao, name: 11295, goal: 11298, counter: 'st' },
  { type: MoreType.zhuCe, name: 11296, goal: 11301, counter: 'rt' },
  { type: MoreType.leiChong, name: 11297, goal: 11302, counter: 're' },
] as const;

export const state = {
  /** The invitations that the server has counted, and the counts whose rewards are claimed. */
  num: 0,
  ns: [] as number[],
  time: new Countdown(),
  /** Invitations, registrations and recharge of friends in all. */
  st: 0,
  rt: 0,
  re: 0,
};

export const texts = {
  reward: rows({ num: number, reward: pairs }),
  more: once(rows({ type: number, allCount: number, reward: pairs })),
};

/** The extra tiers that were ever reported as claimed, by their place in `more`. */
export const own = { claimed: [] as number[] };

export type InviteEvent = ActivityBaseModel<typeof state, typeof texts, unknown, typeof own>;

/** As much of the event as its tiers follow from. */
export interface Invitations {
  state: typeof state;
  texts: TextsOf<typeof texts>;
  own: typeof own;
}

/** A reward for a count of invitations. */
export interface InviteTier {
  num: number;
  rewardList: CommIconData[];
  isReceive: boolean;
  isInvate: boolean;
}

/** A reward for one of the three further counters. */
export interface ExtraTier {
  type: number;
  allCount: number;
  curCount: number;
  isGet: number;
  reward: ItemPair[];
}

/** The invitations that are missing to the top target. */
export function getRemainNum({ state, texts }: Invitations): number {
  return Math.max(0, (texts.reward.at(-1)?.num ?? 0) - state.num);
}

export function getInvateList({ state, texts }: Invitations): InviteTier[] {
  return texts.reward.map(({ num, reward }) => ({
    num,
    rewardList: strToCommIconRenderData(reward),
    isReceive: isAmong(state.ns, num),
    isInvate: state.num >= num,
  }));
}

/** The tiers of a type by rising target, those that are claimed last. */
export function getMoreDataByType({ state, texts, own }: Invitations, type: number): ExtraTier[] {
  const tab = EXTRA_TABS.find((each) => each.type === type);
  const curCount = tab ? toNumber(state[tab.counter]) : 0;
  return texts.more
    .map((tier, place) => ({ ...tier, curCount, isGet: Number(own.claimed.includes(place)) }))
    .filter((tier) => tier.type === type)
    .sort((one, other) => one.isGet - other.isGet || one.allCount - other.allCount);
}

export function getTabRedPoint(event: Invitations, type: number): boolean {
  return getMoreDataByType(event, type).some(
    ({ curCount, allCount, isGet }) => curCount >= allCount && !isGet,
  );
}

/** Takes in `rw`, the claimed targets by type. A mark stays when later bodies leave it out. */
export function markClaimed({ texts, own }: Invitations, rw: unknown): void {
  for (const [key, targets] of Object.entries(rw ?? {})) {
    for (const target of Array.isArray(targets) ? targets : []) {
      const place = texts.more.findIndex(
        ({ type, allCount }) => type === Number(key) && allCount === Number(target),
      );
      if (place >= 0 && !own.claimed.includes(place)) own.claimed.push(place);
    }
  }
}

/** The channel whose host hands the launch query over as a record. */
const QUERY_AS_RECORD = '42';

/** Who has shared the link that the game was started from. It names an account, so it is never logged. */
export function inviterOf(query: unknown, channel: string): string | undefined {
  if (!query) return undefined;
  if (channel === QUERY_AS_RECORD) return (query as { key?: string }).key || undefined;
  // Elsewhere a record comes with the link of a campaign, which names nobody.
  if (typeof query === 'object') return undefined;
  try {
    return decodeURIComponent(String(query));
  } catch {
    return undefined;
  }
}
