import { rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { ArenaBoxView, type RewardBox } from './ArenaBoxView';

/** A bar with reward boxes along it, each where it opens. Emits `boxtap` with the box. */
export class BoxBar extends skinned(Component, 'BoxBarSkin', {
  /** The text below a box, which gets its threshold; 0 for the number alone. */
  textId: 0,
}) {
  /** Shows the boxes by rising threshold, and how far the player has come. */
  show(boxes: readonly RewardBox[], reached: number): void {
    this.bar.maximum = boxes.at(-1)?.num ?? 0;
    this.bar.value = reached;
    while (this.#views.length > boxes.length) this.#views.at(-1)!.destroy({ children: true });
    while (this.#views.length < boxes.length) this.#addView();
    for (const [index, box] of boxes.entries()) {
      const label = this.textId ? trRich(this.textId, box.num) : rich(box.num);
      this.#views[index]!.data = { ...box, label, isOpen: reached >= box.num && !box.isReceive };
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
    view.on('pointertap', () => this.emit('boxtap', view.data));
  }

  #placeViews(): void {
    const step = this.boxesGp.width / this.bar.maximum;
    for (const view of this.#views) view.x = Math.floor(step * view.data.num - view.width / 2);
  }
}
