/*
 * Sums up a single fight and offers another against the same opponent. Both lines of losses come
 * from one phrase, which is rewritten for the enemy. Leaving through the button or the area behind
 * it may be followed by the news that the player has been sent home.
 */
import { setShown } from '@/common/display/setShown';
import { Palette } from '@/engine/Palette';
import { joinRich, Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { withoutNulls } from '@/framework/helpers/withoutNulls';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { CitywarType } from '../CitywarConst';
import type { CitywarModel } from '../CitywarModel';
import type { FightRecord } from '../citywarRecords';
import { showCost } from '../supplies';
import { attack, isWipedOut, lossesOf, PUPPET_MARK, tellSentHome } from './fights';

/**
 * Has to begin with two plain characters for the player, as the enemy's line cuts two off the
 * markup.
 */
const OWN_LOSSES = 12011;

/**
 * A change of 0 still gets the mark; just a missing one means that no puppet fought.
 */
const markOf = (puppetChange: number | undefined) => (puppetChange === undefined ? '' : trRich(PUPPET_MARK));

/** How a fight without a replay has ended. */
export class CitywarResultView extends skinned(BaseView<CitywarModel>, 'CitywarResultSkin') {
  override open(record: FightRecord): void {
    super.open(record);
    const { d, ab, apbc, dpbc, isAtkWin } = withoutNulls(record);
    const { own, enemy } = lossesOf(record);
    this.bgImg.source = isAtkWin ? 'jsjm_img_zdsl_png' : 'jsjm_img_zdsb_png';
    this.ownLb.textFlow = trRich(OWN_LOSSES, markOf(apbc), ...own);
    // The enemy's name takes the place of the two characters that stand for the player.
    const losses = trRich(OWN_LOSSES, markOf(dpbc), ...enemy).markup.slice(2);
    this.enemyLb.textFlow = joinRich([toHtmlStr(d.n, { color: Palette.brown }), new Rich(losses)], '');
    // own ends with the troops left, and with none left there is no further fight to offer.
    setShown(this.fightGp, !isWipedOut(own[1]));
    this.tap(this.fightBtn, () => attack(d.aid));
    for (const part of [this.okBtn, this.coverRect]) {
      this.tap(part, () => {
        this.closeSelf();
        // Looks at ab, his own troops, so a lost puppet alone doesn't send him home.
        if (isWipedOut(ab)) tellSentHome();
      });
    }
  }

  override refresh(): void {
    showCost(this.keyIT, CitywarType.battle, this.model.getBattleCost());
  }
}
