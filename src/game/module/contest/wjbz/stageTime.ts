import type { Rich } from '@/engine/text/Rich';
import { formatByType } from '@/framework/helpers/durationText';
import { trRich } from '@/framework/tr';
import { TimerState, WjbzStage } from './WjbzConst';
import type { WjbzModel } from './WjbzModel';

const OVER = 11599;
const CHEERING = 11606;
const FIGHTING = 11605;
/** The name of a group round has this id less its stage. */
const ROUND_NAMES = 11618;
const OTHER_NAMES: Readonly<Record<number, string>> = {
  [WjbzStage.seats]: '席位争夺',
  [WjbzStage.semiFinal]: '半决赛',
  [WjbzStage.final]: '决赛',
};

/** What goes on in a stage, and for how long. */
export function stageTime(model: WjbzModel, stage: number): Rich {
  const { State, leftCD } = model.getLeftCD(stage);
  if (State === TimerState.over) return trRich(OVER);
  const time = formatByType(leftCD * 1000, 7);
  return State === TimerState.cheering
    ? trRich(CHEERING, time)
    : trRich(FIGHTING, OTHER_NAMES[stage] ?? trRich(ROUND_NAMES - stage), time);
}
