/*
 * Shows a panel with the power of each side's soul treasure and lets the script go on when the
 * deciding panel has finished. The side to wait for is chosen before anything is shown, so that
 * `goOn` is handed to one panel only.
 */
import { FightObjSide, type Side } from '@/common/fight/FightReport';
import type { Scope } from '@/framework/view/Scope';
import type { Battle } from '../Battle';
import { FightLingBaoView, LingBaoKind } from '../FightLingBaoView';
import { FightLookConfig } from '../FightLookConfig';
import { FightUtils } from '../FightUtils';
import type { Step } from '../script';
import type { FightScreen } from './FightScreen';

const { ATK, DEF } = FightObjSide;
/** Each panel stands by this slot, so far from it. */
const SLOT = 3;
const OFFSETS = { [ATK]: { x: -165, y: -220 }, [DEF]: { x: -175, y: -220 } };

/** The soul treasures measure their powers. It is over with the stronger one's panel; among equals, with the left. */
export function playLingBaoEffect(
  scope: Scope,
  { objGrp, labelLayer }: FightScreen,
  duel: NonNullable<Battle['duel']>,
): Step {
  // A side without a treasure ranks below any real power, so a lone treasure is the stronger one.
  const powerOf = (side: Side) => duel[side]?.power ?? Number.NEGATIVE_INFINITY;
  const last = powerOf(ATK) > powerOf(DEF) ? ATK : DEF;
  return (goOn) => {
    for (const side of [ATK, DEF]) {
      const treasure = duel[side];
      if (!treasure) continue;
      const panel = labelLayer.attach(objGrp.addChild(new FightLingBaoView()));
      // The panels outlast the step and go when the scope ends.
      scope.own(() => panel.destroy({ children: true }));
      const { x, y } = FightUtils.getBatFItemPos(side, SLOT);
      panel.position.set(x + OFFSETS[side].x, y + OFFSETS[side].y);
      const { plain, bright } = LingBaoKind;
      panel.init(side === ATK ? bright : plain, treasure.power, FightLookConfig.getLingBaoIcon(treasure.id));
      // Strictly greater: with 500 against 500, both panels play the plain effect.
      const isStronger = powerOf(side) > powerOf(FightUtils.getEnemySide(side));
      panel.playEffect(isStronger ? bright : plain, side === last ? goOn : undefined);
    }
    // Without any treasure no panel would call back, and the script would hang.
    if (!duel[last]) goOn();
  };
}
