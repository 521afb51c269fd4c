/*
 * Draws one boss as a row of the list. `dataChanged` sets what belongs to the boss, such as its
 * picture, title and lock, and `#showNow` sets what depends on time, which is why it runs again
 * every second. The button sends no attack itself: it opens the detail window, where the costs and
 * the player's other holds are checked.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { escapeLine, nextLine, ownerLine, realmOf, titleOf } from './bossTexts';
import type { FieldBossVo } from './FieldBossVo';

const OPENS_AT = 1710;

/** Where the button stands below a cost, and alone. */
const BELOW_COST = 50;
const ALONE = 43;

/** A boss in the list: how long it stays, who holds it, and what an attack costs. */
export class FieldBossItem extends skinned(BaseCell<FieldBossVo>, 'FieldBossItemSkin') {
  readonly #figure = this.mcGp.addChild(new FigureClip());
  /**
   * The skin on display, kept to tell whether new data needs another figure.
   */
  #skinId: Numeric | undefined;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.doBtn, () => App.ViewManager.open(ViewConst.FieldBossD, this.data));
  }

  protected override dataChanged(): void {
    const boss = this.data;
    const isLocked = boss.isLock();
    this.lairImg.source = `ywys_img_row${boss.bid}_jpg`;
    this.#showFigure(boss.npc?.model);
    setGray(this.mcGp, boss.isDie());
    this.titleLb.textFlow = titleOf(boss);
    this.lockLb.textFlow = trRich(OPENS_AT, realmOf(boss));
    this.lockLb.visible = isLocked;
    this.doBtn.visible = !isLocked;
    this.#showNow();
    this.every(1000, () => this.#showNow());
  }

  /**
   * An unchanged skin returns early, so a refresh of the list doesn't tear down and rebuild the
   * same figure. The clearing comes before the check for a skin, so a boss without one doesn't
   * keep the figure of the row's former boss.
   */
  #showFigure(skinId: Numeric | undefined): void {
    if (skinId === this.#skinId) return;
    this.#skinId = skinId;
    this.#figure.clear();
    if (skinId) this.#figure.show(skinId);
  }

  #showNow(): void {
    // A boss held by somebody else still counts as standing, so its button stays usable while the
    // period is on.
    this.doBtn.setUsable(model().getIsStart() && this.data.isStanding());
    this.escapeLb.textFlow = escapeLine(model(), this.data);
    this.nextLb.textFlow = nextLine(model());
    this.owerLb.textFlow = ownerLine(model(), this.data);
    // An attack costs something again once the player's time with the boss is up.
    const cost = this.data.isLock() ? undefined : this.data.shownCost;
    // There is no cost to show for a locked boss, nor for one that the player holds with time
    // left. The button then moves from 50 to 43.
    this.costGp.visible = cost !== undefined;
    this.doBtn.y = cost ? BELOW_COST : ALONE;
    if (!cost) return;
    this.costNameLb.text = ItemConfig.getItemName(cost.k);
    this.costUi.setPrice(cost);
  }
}

const model = () => App.ControllerManager.getControllerModel(ControllerConst.FieldBoss);
