/*
 * Shows the tree with its level, its growth and the ornaments in hand, and dresses it on a tap.
 * refresh draws all this from the event's state, while #dress sends the request and adds the
 * motions once it has been answered. The bar measures growth within the present level, but the
 * number of hung pictures follows treeProgress, which spans all levels.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { addLvUpEffect } from '@/common/display/motions';
import { ItemUtils } from '@/common/ItemUtils';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { ChristmasConfig, ChristmasTaskType } from './ChristmasConfig';
import type { ChristmasEvent } from './ChristmasEvent';
import {
  hasOrnament,
  isChristmasFull,
  isRewardBtnEff,
  isTreeEff,
  REWARD_GLOW,
  treeProgress,
} from './ChristmasEvent';

/** The tree, which grows by the ornaments that it is dressed with. */
export class ChristmasTreeView extends skinned(ActivityPage<ChristmasEvent>, 'ChristmasTreeViewSkin') {
  /** Whether the tree has been drawn: what comes after that is new. */
  #isDressed = false;

  override open(...args: unknown[]): void {
    super.open(...args);
    this.tap(this.rewardBtn, () =>
      App.ViewManager.open(ViewConst.ChristmasTreeRewardView, ChristmasTaskType.tree),
    );
    this.tap(this.dressBtn, () => void this.#dress());
  }

  override refresh(): void {
    const { event } = this;
    const { tl, te } = event.state;
    const [most, isFull] = [ChristmasConfig.getMaxExp(tl), isChristmasFull(event)];
    this.levelLb.text = `圣诞树 ${tl}级`;
    // At least 1, so that a level with an exp of 0 does not leave the bar without a range.
    this.expBar.maximum = Math.max(1, most);
    this.expBar.value = te;
    this.ornamentList.items = ChristmasConfig.ornaments.map((i) => ({
      item: { i, c: ItemUtils.getItemCount(i) },
      showName: true,
      nameColor: Palette.cream,
    }));
    this.dressBtn.label = isFull ? '已满级' : '装扮';
    this.dressBtn.setUsable(!isFull);
    this.#showHung();
    const effects = MCUtils.getInstance();
    effects.setLight(this.dressBtn, isTreeEff(event));
    effects.setBtnEffect(
      this.rewardBtn,
      jyan_mc_tx,
      isRewardBtnEff(event, ChristmasTaskType.tree),
      REWARD_GLOW,
    );
  }

  /** The first ornaments come quickly, the last with the highest level. */
  #showHung(): void {
    const places = this.hungGp.children.filter((part) => part instanceof Image);
    // The cube root lifts small values: with 20 places and an eighth of the growth it gives 0.5,
    // so 10 pictures hang already. All 20 hang only near the end.
    const count = Math.round(places.length * Math.cbrt(treeProgress(this.event)));
    const { ornaments } = ChristmasConfig;
    for (const [index, place] of places.entries()) {
      // Must be read before visible is set below, or no picture would count as new. On the first
      // drawing none does, so ornaments earned earlier appear without a motion.
      const isNew = index < count && !place.visible && this.#isDressed;
      // The kinds take turns over the places: with two of them, places 0, 2 and 4 get the first
      // and 1, 3 and 5 the second.
      place.source = ItemConfig.getItemIcon(ornaments[index % ornaments.length] ?? 0);
      place.visible = index < count;
      if (isNew) this.tween(place).set({ scale: 0 }).to({ scale: 1.3 }, 200).to({ scale: 1 }, 120);
    }
    this.#isDressed = true;
  }

  async #dress(): Promise<void> {
    if (!hasOrnament()) {
      services.toast('没有可用的装饰');
      return;
    }
    // The level is noted before the request, to be compared with the state after the answer.
    const { tl } = this.event.state;
    if (!(await this.answerTo(this.applyFunc(ProtoType.ACT_CHRISTMAS_TREE_REQ)))) return;
    this.tween(this.treeImg).to({ scale: 1.08 }, 150).to({ scale: 1 }, 250);
    if (this.event.state.tl > tl) addLvUpEffect(this.levelUpGp);
  }
}
