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
import { showClip } from '@/game/module/festival/shared/game/clips';
import { AnniversaryConfig } from './AnniversaryConfig';
import type { AnniversaryEvent } from './AnniversaryEvent';
import type { HuntCell } from './AnniversaryHuntItem';
import { huntCells, isHuntPassRed } from './huntRules';

const BUYS_LEFT = 6115;
const FIREWORKS = 'znqd_mc_yh1';
/** How long a cleared stage is celebrated before its reward is shown. */
const TRIUMPH = 1500;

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
    if (this.#isHunting) return;
    const cells = this.#cells();
    this.stageLb.text = `第 ${Math.min(pass + 1, stages)} / ${stages} 关`;
    this.monstersLb.text = `还剩 ${cells.filter(({ isHave }) => isHave).length} 只年兽`;
    this.gridList.items = cells;
  }

  /** Ends the hunt that is shown; the grid is as the server has it again. */
  clearPlay(): void {
    this.#isHunting = false;
    if (this.isShow()) this.refresh();
  }

  #cells(): HuntCell[] {
    return huntCells(this.event.state).map((cell) => ({ ...cell, callFunc: () => void this.#hunt(cell) }));
  }

  async #hunt({ x, y, isHave }: HuntCell): Promise<void> {
    if (this.#isHunting || !isHave) return;
    const { hunts, pass } = this.event.state;
    if (hunts <= 0) return this.#buy();
    this.#isHunting = true;
    const shown = new Promise<void>((playFunc) => {
      this.gridList.items = this.#cells().map((cell) =>
        cell.x === x && cell.y === y ? { ...cell, isPlay: true, playFunc } : cell,
      );
    });
    const answer = await this.applyFunc(ProtoType.ANNIVERSARY_HUNT_REQ, x, y);
    if (answer?.ok) await shown;
    if (this.event.state.pass > pass) await this.#triumph();
    this.clearPlay();
  }

  /** A word over the empty grid, then the reward. */
  async #triumph(): Promise<void> {
    this.monstersLb.text = '年兽已尽数驱散';
    const { triumphGp } = this;
    const middle = { x: triumphGp.width / 2, y: triumphGp.height / 2 };
    const stopFireworks = showClip(this.scope, triumphGp, FIREWORKS, middle);
    triumphGp.visible = true;
    this.tween(triumphGp).set({ alpha: 0 }).to({ alpha: 1 }, 200);
    await this.wait(TRIUMPH);
    triumphGp.visible = false;
    stopFireworks();
    // Who has opened something else meanwhile is left to it.
    const isInFront = App.ViewManager.openViews.at(-1) === this;
    if (isInFront && isHuntPassRed(this.event)) App.ViewManager.open(ViewConst.AnniversaryHuntPassView);
  }

  /** How many hunts are still for sale. */
  get #left(): number {
    return Math.max(0, AnniversaryConfig.getInitNumber('huntingBuyNum') - this.event.state.buyHunts);
  }

  #buy(): void {
    if (!this.#left) {
      toast(BUYS_LEFT, 0);
      return;
    }
    App.ViewManager.open(ViewConst.AnniversaryHuntBuyView, () => ({
      itemvo: { i: 0, c: 0 },
      canUseNum: this.#left,
      cost: toPairList(AnniversaryConfig.getInitValue('huntingCost')),
      tipStr: trRich(BUYS_LEFT, this.#left),
      checkCost: true,
    }));
  }
}
