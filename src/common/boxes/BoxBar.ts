import { Palette } from '@/engine/Palette';
import { rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { GameUtils } from '../GameUtils';
import { openItemDetail } from '../item/openItemDetail';
import { ArenaBoxView, type PlacedBox, type RewardBox } from './ArenaBoxView';
import { stageFill } from './stages';

/** A bar with reward boxes along it, each where it opens. Emits `boxtap` with the box. */
export class BoxBar extends skinned(Component, 'BoxBarSkin', {
  /** The text below a box, which gets its threshold; 0 for the number alone. */
  textId: 0,
  labelColor: Palette.brown,
  /** The boxes stand equally far apart, as stages, whatever their thresholds. */
  isEven: false,
  /** Each shows its first item in place of a box. */
  showsPrizes: false,
}) {
  /** Shows the boxes by rising threshold, and how far the player has come. */
  show(boxes: readonly RewardBox[], reached: number): void {
    const { isEven, labelColor, showsPrizes: showsPrize } = this;
    const thresholds = boxes.map(({ num }) => num);
    this.bar.maximum = isEven ? boxes.length : (thresholds.at(-1) ?? 0);
    const places = boxes.map((_, index) => index + 1);
    this.bar.value = isEven ? stageFill(thresholds, places, reached) : reached;
    while (this.#views.length > boxes.length) this.#views.at(-1)!.destroy({ children: true });
    while (this.#views.length < boxes.length) this.#addView();
    for (const [index, box] of boxes.entries()) {
      const label = this.textId ? trRich(this.textId, box.num) : rich(box.num);
      const isOpen = reached >= box.num && !box.isReceive && !box.isExpired;
      const view = this.#views[index]!;
      // Who taps on after a claim doesn't ask what the box held.
      if (view.data?.isOpen && box.isReceive) strayTaps.guard(view);
      view.data = { ...box, label, labelColor, showsPrize, isOpen };
    }
    this.#placeViews();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.boxesGp.on('resize', () => this.#placeViews());
  }

  get #views(): ArenaBoxView[] {
    return this.boxesGp.children as ArenaBoxView[];
  }

  #addView(): void {
    const view = this.boxesGp.addChild(new ArenaBoxView());
    view.includeInLayout = false;
    view.cursor = 'pointer';
    view.on('pointertap', () => this.#tapped(view.data));
  }

  #tapped(box: PlacedBox): void {
    const { claim, isOpen, reward } = box;
    if (!claim) this.emit('boxtap', box);
    else if (!isOpen) showReward(box);
    else if (!GameUtils.isFullBag(reward)) claim();
  }

  #placeViews(): void {
    const step = this.boxesGp.width / this.bar.maximum;
    for (const [index, view] of this.#views.entries()) {
      view.x = Math.floor(step * (this.isEven ? index + 1 : view.data.num) - view.width / 2);
    }
  }
}

function showReward({ reward }: RewardBox): void {
  if (reward.length === 1) openItemDetail(reward[0]!);
  else App.ViewManager.open(ViewConst.RewardShow, { renderData: strToCommIconRenderData(reward) });
}
