import { trRich } from '@/framework/tr';
import type { TierData } from '../LegionAwardItem';
import { LegionConfig } from '../LegionConfig';
import type { LegionVo } from '../LegionVo';

const OR_MORE = 1038;
const BETWEEN = 1039;

/** What the group cultivation brings with those who take part; nothing without any. */
export function gatheringReward({ cMbs }: LegionVo): string | undefined {
  return cMbs.length ? LegionConfig.getRewardConf(cMbs.length)?.reward : undefined;
}

/** What it brings for how many. */
export function gatheringTiers(): TierData[] {
  return LegionConfig.getRewardList().map(({ condition, reward }) => {
    const counts = String(condition).split(',');
    return { heading: trRich(counts.length > 1 ? BETWEEN : OR_MORE, counts.join('-')), reward };
  });
}
