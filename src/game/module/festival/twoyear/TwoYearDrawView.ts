/*
 * Shows the lucky draw. `open` fills the six fixed slots once, while `refresh` updates the bar,
 * the glows and the chosen prize. The bar runs the draw itself and calls back for the balloon
 * effect, and a tap on the show area hurries a draw along. While a draw is running, the chosen
 * prize is left untouched.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { CommTap } from '@/common/button/CommTap';
import { playOnce } from '@/common/display/playOnce';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import type { TwoYearEvent } from './TwoYearEvent';
import { isDrawGiftRed, luckyDraw } from './twoYearDraw';
import { isDrawTaskRed } from './twoYearGoals';

const TIPS = 14595;
const ODDS_LINK = 14596;
const GLOW = { scale: 0.7, y: 42 };

/** The slots of the first prizes of each kind; slot 1 is that of the chosen one. */
const SLOTS = { good: [2, 3], normal: [4, 5, 6, 7] } as const;

/** The lucky draw: the chosen prize and six others around a bunch of balloons. */
export class TwoYearDrawView extends skinned(ActivityPage<TwoYearEvent>, 'TwoYearDrawViewSkin') {
  override open(): void {
    super.open();
    this.tipsLb.textFlow = trRich(TIPS);
    this.linkLb.textFlow = trRich(ODDS_LINK);
    const feedback = new CommTap(this.linkGp);
    // A new feedback object is made at each opening, so its clearing is handed over at once;
    // otherwise old ones would pile up on the same link.
    this.own(() => feedback.clear());
    for (const kind of ['good', 'normal'] as const) {
      const prizes = luckyDraw.prizesOf(this.event, kind);
      // Prizes take the slots in order. With a single good prize, slot 2 shows it and slot 3 is
      // hidden; a third good prize would have no slot and is not shown.
      for (const [place, slot] of SLOTS[kind].entries()) {
        const [cell, prize] = [this[`drawTYDP${slot}`], prizes[place]];
        cell.visible = prize !== undefined;
        if (prize) cell.data = luckyDraw.cellOf(prize);
      }
    }
  }

  override refresh(): void {
    const { event } = this;
    const effects = MCUtils.getInstance();
    this.frame.show(event);
    this.bar.show({
      event,
      prizeDraw: luckyDraw,
      // The effect is the same whatever was drawn, so the ids are ignored and only the scope is
      // passed on.
      effect: (_ids, scope) => this.#playEffect(scope),
    });
    effects.setBtnEffect(this.taskBtn, jyan_mc_tx, isDrawTaskRed(event), GLOW);
    effects.setBtnEffect(this.giftBtn, jyan_mc_tx, isDrawGiftRed(event), GLOW);
    // The bar has been shown above, so its draw can be asked. A refresh in the middle of a draw
    // would otherwise swap the prize before the effect is over.
    if (!this.bar.draw.isBusy) this.#showChosen();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.showGp, () => this.bar.draw.hurry());
    this.tap(this.linkGp, () => App.ViewManager.open<number>(ViewConst.TwoYearDrawShowView));
    for (const part of [this.selectGp, this.changeBtn]) this.tap(part, () => luckyDraw.openChoice());
  }

  /**
   * Either the invitation to choose is visible, or slot 1 with the button for changing, never
   * both. The cell gets data only when there is a prize, as an empty one is hidden anyway.
   */
  #showChosen(): void {
    const prize = luckyDraw.chosen(this.event);
    this.selectGp.visible = !prize;
    this.changeBtn.visible = this.drawTYDP1.visible = prize !== undefined;
    if (prize) this.drawTYDP1.data = luckyDraw.cellOf(prize);
  }

  #playEffect(scope: Scope): Promise<void> {
    this.currentState = 'drawing';
    // Registered before the effect starts, so the skin leaves its drawing state even when the
    // scope ends early.
    scope.own(() => {
      this.currentState = '';
    });
    return playOnce(scope, this.effectGp, 'znqd_mc_2zn_qq');
  }
}
