import { rich, type Words } from '@/engine/text/Rich';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Reward } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { AwardState, type AwardStateValue } from '../activity/AwardState';
import type { GoalItemData } from './GoalItem';

const CLAIM = 192;
const GO = 309;

/** What the server says of a goal: 1 when it is reached, and when its reward is taken. */
export interface GoalRecord {
  f?: number;
  g?: number;
}

export function goalState({ f, g }: GoalRecord): AwardStateValue {
  if (g) return AwardState.HAVE_GOT;
  return f ? AwardState.CAN_GET : AwardState.CANNOT_GET;
}

/** A goal with what its button does. */
interface Goal {
  title?: string;
  text: Words;
  reward?: Reward | undefined;
  state: AwardStateValue;
  claim(): void;
  /** Leads to where it is reached. Without such a place there is no button until then. */
  go: (() => void) | undefined;
}

/** A goal for `GoalItem` and `CommTaskItem`: its button claims what is reached, and leads on before. */
export function goalItem({ title = '', text, reward, state, claim, go }: Goal): GoalItemData {
  const isReached = state === AwardState.CAN_GET;
  const isTaken = state === AwardState.HAVE_GOT;
  return {
    title,
    event: rich(text),
    iconList: strToCommIconRenderData(reward),
    isReceive: isTaken,
    btnLb: tr(isReached ? CLAIM : GO),
    isClaimable: isReached,
    look: isReached ? 'gold' : 'jade',
    ...(!isTaken && { callback: isReached ? claim : go }),
  };
}
