/*
 * Runs the hunting page: it shows the grid of the current stage, sends a hunt for a tapped monster
 * and offers more hunts when none are left. Refreshes may arrive at any moment, also while a
 * monster is still fading. The flag #isHunting therefore freezes the grid and blocks further taps
 * until clearPlay releases both.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { DrawLinks } from '@/common/lottery/DrawLinkItem';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { AnniversaryConfig } from './AnniversaryConfig';
import type { AnniversaryEvent } from './AnniversaryEvent';
import type { HuntCell } from './AnniversaryHuntItem';
import { huntCells, isHuntPassRed } from './huntRules';

const BUYS_LEFT = 6115;

/** Stage by stage, a grid of monsters: each takes one hunt. */
export class AnniversaryHuntView extends skinned(ActivityPage<AnniversaryEvent>, 'AnniversaryHuntViewSkin') {
  /** From the tap until the server has answered and the monster has gone. The grid stands still meanwhile. */
  #isHunting = false;

  override open(...args: unknown[]): void {
    super.open(...args);
    this.tap(this.buyBtn, () => this.#buy());
  }

  override refresh(): void {
    const { event } = this;
    const { pass, hunts } = event.state;
    const stages = AnniversaryConfig.huntMaxNum;
    // Held back during a hunt, so that it does not appear over the last monster while that is
    // still fading.
    this.doneLb.visible = pass >= stages && !this.#isHunting;
    // Behind the last stage there is nothing left to hunt.
    this.buyBtn.setUsable(pass < stages);
    this.huntsLb.text = String(hunts);
    this.huntsLb.color = hunts > 0 ? Palette.enoughOnInk : Palette.shortOnInk;
    this.linkList.items = [
      {
        icon: 'znqd_btn_tgjl_png',
        isLit: isHuntPassRed(event),
        open: () => App.ViewManager.open(ViewConst.AnniversaryHuntPassView),
      },
      { icon: DrawLinks.ranking, open: () => App.ViewManager.open(ViewConst.AnniversaryHuntRankRewardView) },
    ];
    // The counters and links above follow the server at once, but new cells would cut off the
    // clip, and playFunc might then not be called.
    if (this.#isHunting) return;
    const cells = this.#cells();
    // The stage shown is the one being hunted, capped at the last: with 3 stages, pass 1 shows 2
    // and pass 3 still shows 3.
    this.stageLb.text = `第 ${Math.min(pass + 1, stages)} / ${stages} 关`;
    this.monstersLb.text = `还剩 ${cells.filter(({ isHave }) => isHave).length} 只年兽`;
    this.gridList.items = cells;
  }

  /** Ends the hunt that is shown; the grid is as the server has it again. */
  clearPlay(): void {
    this.#isHunting = false;
    // Brings back the grid and the texts that refresh skipped during the hunt.
    this.refreshSoon();
  }

  #cells(): HuntCell[] {
    return huntCells(this.event.state).map((cell) => ({ ...cell, callFunc: () => void this.#hunt(cell) }));
  }

  async #hunt({ x, y, isHave }: HuntCell): Promise<void> {
    if (this.#isHunting || !isHave) return;
    // Reached before the flag is set, so the grid stays usable behind the purchase dialog.
    if (this.event.state.hunts <= 0) return this.#buy();
    this.#isHunting = true;
    // The promise's own resolver travels in the cell as playFunc. The executor runs at once, so
    // the clip starts before the request below is sent.
    const shown = new Promise<void>((playFunc) => {
      this.gridList.items = this.#cells().map((cell) =>
        cell.x === x && cell.y === y ? { ...cell, isPlay: true, playFunc } : cell,
      );
    });
    const answer = await this.applyFunc(ProtoType.ANNIVERSARY_HUNT_REQ, x, y);
    // Waits for the slower of answer and clip. After a refusal the clip is not awaited, and the
    // monster stands there again.
    if (answer?.ok) await shown;
    this.clearPlay();
  }

  /** How many hunts are still for sale. */
  get #left(): number {
    return Math.max(0, AnniversaryConfig.getInitNumber('huntingBuyNum') - this.event.state.buyHunts);
  }

  #buy(): void {
    // With nothing left to buy, the player gets the text with 0 instead of a dialog.
    if (!this.#left) {
      toast(BUYS_LEFT, 0);
      return;
    }
    // Passed as a function, so the dialog can ask again and follow a purchase that is answered
    // while it is open.
    App.ViewManager.open(ViewConst.AnniversaryHuntBuyView, () => ({
      itemvo: { i: 0, c: 0 },
      canUseNum: this.#left,
      cost: toPairList(AnniversaryConfig.getInitValue('huntingCost')),
      tipStr: trRich(BUYS_LEFT, this.#left),
      checkCost: true,
    }));
  }
}
