import { AvatarUtil } from '@/common/AvatarUtil';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { type BlueMembership, isMember } from './membership';
import { QQGameConfig } from './QQGameConfig';
import type { QQGift } from './QQGiftItem';

/** The kinds of daily gift, as claims name them. */
export const QQBlueDailyType = { blue: 1, luxury: 2, year: 3 } as const;

const TEXTS = { claim: 13371, blue: 13372, luxury: 13373, year: 13374, growth: 13375 };

/** Which gifts are taken; `gifts` are the realm levels of the growth gifts. */
export const blueState = {
  novice: false,
  dailyGift: false,
  luxury: false,
  years: false,
  gifts: [] as number[],
};

export type BlueEvent = ActivityBaseModel<typeof blueState, Record<never, never>, undefined, BlueMembership>;

export function getNoviceRed({ own, state }: BlueEvent): boolean {
  return isMember(own) && !state.novice;
}

export function getDailyRed({ own, state }: BlueEvent): boolean {
  return Boolean(
    (isMember(own) && !state.dailyGift) || (own.isLuxury && !state.luxury) || (own.isYear && !state.years),
  );
}

export function getGrowRed({ own, state }: BlueEvent): boolean {
  return isMember(own) && hasLevelGift(QQGameConfig.bluelv.entries, state.gifts);
}

export function getAllRed(event: BlueEvent): boolean {
  return isMember(event.own) && [getNoviceRed, getDailyRed, getGrowRed].some((isRed) => isRed(event));
}

/** Whether the player has reached a level of a table whose gift he hasn't taken. */
export function hasLevelGift(
  entries: readonly (readonly [string, unknown])[],
  taken: readonly number[],
): boolean {
  return entries.some(([level]) => Number(level) <= AvatarUtil.getLv() && !taken.includes(Number(level)));
}

/** The gifts of the day. Who is no member sees that of the lowest level, who is beyond the table that of the highest. */
export function dailyGifts(event: BlueEvent): QQGift[] {
  const { own, state } = event;
  const { bluedaily, init } = QQGameConfig;
  const plain = isMember(own) ? (bluedaily.get(own.blueLv) ?? bluedaily.rows.at(-1)) : bluedaily.rows[0];
  const gift = (
    kind: keyof typeof QQBlueDailyType,
    reward: string | undefined,
    isGot: boolean,
    isEarned = false,
  ): QQGift => ({
    title: kind === 'blue' ? trRich(TEXTS.blue, plain?.bluelv ?? '') : trRich(TEXTS[kind]),
    reward,
    isGot: Boolean(isGot),
    isEarned,
    claimText: TEXTS.claim,
    claim: () => void event.applyFunc(ProtoType.BLUE_GETREWARD_REQ, QQBlueDailyType[kind]),
  });
  return [
    ...(plain ? [gift('blue', plain.reward, state.dailyGift, isMember(own))] : []),
    gift('luxury', init.value('blueLuxury'), state.luxury, own.isLuxury),
    gift('year', init.value('blueYear'), state.years, own.isYear),
  ];
}

/** The gifts for realm levels, the taken ones last. */
export function growthGifts(event: BlueEvent): QQGift[] {
  const gifts = QQGameConfig.bluelv.map(({ reward }, key): QQGift => {
    const level = Number(key);
    return {
      title: trRich(TEXTS.growth, CultivationConfig.getBoundaryName(level)),
      reward,
      isGot: event.state.gifts.includes(level),
      isEarned: isMember(event.own) && level <= AvatarUtil.getLv(),
      claimText: TEXTS.claim,
      claim: () => void event.applyFunc(ProtoType.BLUE_GIFTS_REQ, level),
    };
  });
  return gifts.sort((one, other) => Number(one.isGot) - Number(other.isGot));
}
