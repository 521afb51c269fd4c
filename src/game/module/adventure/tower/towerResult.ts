import type { FightReport } from '@/common/fight/FightReport';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { joinRich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { TeavenlyTowerConfig } from './TeavenlyTowerConfig';
import { GameType, TeavenlyTowerConst } from './TeavenlyTowerConst';
import type { TeavenlyTowerModel } from './TeavenlyTowerModel';

const FIGHT_LOST = 10277;
const PASSED = 10278;
const SURPASSED = 10279;
const PUZZLE_LOST = 10304;

/** What replies bring besides the state. */
export interface TowerBody {
  rst?: FightReport;
  /** A figure that the text of a victory names. */
  p?: number;
  isFinish?: boolean;
  isOpen?: boolean;
}

export function openTowerResView(...attempt: Parameters<typeof towerResult>): void {
  App.ViewManager.open(ViewConst.CommResultView, towerResult(...attempt));
}

/** How the attempt at a tower's current floor has ended. After a victory the model has moved up already. */
export function towerResult(
  model: TeavenlyTowerModel,
  type: number,
  isWon: boolean,
  { p }: TowerBody = {},
): ResultRecord {
  const now = model.getTowerNow(type);
  const current = TeavenlyTowerConfig.getConfByType(type, now);
  if (!isWon) {
    const isPuzzle = model.isTeavenly(type) && Number(current?.type) !== GameType.FIGHT;
    return { isSucceed: false, failText: trRich(isPuzzle ? PUZZLE_LOST : FIGHT_LOST) };
  }
  // From the top floor there is none to move up to.
  const isAtTop = model.isTowerAll(type);
  const beaten = isAtTop ? current : (TeavenlyTowerConfig.getConfByType(type, now - 1) ?? current);
  return {
    isSucceed: true,
    succeedText: joinRich(
      [passedText(type, model.getFloorReached(type)), ...(p ? [trRich(SURPASSED, p)] : [])],
      '',
    ),
    rewardList: toPairList(beaten?.reward),
    closeClicked: () => isAtTop || model.notify(TeavenlyTowerConst.TOWER_CLOUD_EFF),
  };
}

export function passedText(type: number, floor: number) {
  return trRich(PASSED, `${TeavenlyTowerConfig.getName(type) ?? ''}${floor}`);
}
