import { stagePopup } from '@/common/boxes/stagePopup';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { FestivalBoss } from './bossRules';

/** What the box of a stage holds, and the button that claims it. */
export class FestivalBossActStageView extends stagePopup(({ state, texts }: FestivalBoss) => ({
  stages: texts.reward,
  reached: state.tt,
  claimed: state.got,
  lineText: 13193,
  claimId: ProtoType.FESTIVALBOSS_TOTAL_REWARD_REQ,
})) {}
