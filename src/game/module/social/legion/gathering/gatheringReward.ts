import { LegionConfig } from '../LegionConfig';
import type { LegionVo } from '../LegionVo';

/** What the group cultivation brings with those who take part; nothing without any. */
export function gatheringReward({ cMbs }: LegionVo): string | undefined {
  return cMbs.length ? LegionConfig.getRewardConf(cMbs.length)?.reward : undefined;
}
