/*
 * Shows one prize as an icon with its count, and opens the item's details on a tap. `show` keeps
 * the prize that a later tap reads, and hides the panel when there is none; `highlight` lays a
 * flash over it as the draw's light comes by.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';
import { showClip } from '@/game/module/festival/shared/game/clips';

/** One of the prizes that stand around the draw's tree. */
export class CelebrateDrawPanel extends skinned(BasePart, 'CelebrateDrawPanelSkin') {
  #prize: ItemPair | undefined;
  #removeLight: (() => void) | undefined;

  constructor() {
    super();
    this.tap(this, () => this.#prize && openItemDetail(this.#prize));
  }

  show(prize: ItemPair | undefined): void {
    this.#prize = prize;
    this.visible = prize !== undefined;
    if (!prize) return;
    this.iconImg.source = ItemConfig.getItemIcon(prize.k);
    this.countLb.text = String(prize.v);
  }

  /** Flashes once, in place of the flash before, unless the scope ends first. */
  highlight(scope: Scope): void {
    // The flash before is taken off even when the panel is hidden, so two never lie over each
    // other.
    this.#removeLight?.();
    if (this.visible)
      this.#removeLight = showClip(scope, this.effectGp, 'hlsd_mc_shanguan', {
        playNum: 1,
        blendMode: 'add',
      });
  }
}
