/*
 * Shows a unique skill or a secret art with its state and the cost of its next level, and sends
 * the request to raise it. Everything specific to the sort of art is asked of its kind object, so
 * one cell serves both.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, helps } from '@/common/shortage';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { type Art, rowOf } from './arts';

const SHORT_OF = 762;
const SHORT_COLOUR = 0xc8250b;

/** A unique skill or a secret art, learned or not. */
export class GongArtItem extends skinned(BaseCell<Art>, 'GongArtItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.raise.upBtn, () => this.#upgrade());
  }

  protected override dataChanged(): void {
    const { kind, id } = this.data;
    const lv = kind.levelOf(id);
    const cost = this.#cost;
    const color = ItemUtils.isItemEnough(cost) ? Palette.text : SHORT_COLOUR;
    this.face.show(this.data);
    this.unlearnedImg.visible = !lv;
    this.inUseImg.visible = kind.isInUse(id);
    this.raise.show({
      isLearned: Boolean(lv),
      isCapped: lv === kind.topLevel(id),
      cost: { itemId: cost.k, count: toHtmlStr(cost.v, { color }) },
      link: rowOf(this.data)?.link,
    });
  }

  get #cost(): ItemPair {
    const { kind, id } = this.data;
    // An art not yet learned is priced at level 1, and one at the top keeps the top row: with a
    // top of 5, level 5 gives min(6, 5) = 5.
    const next = Math.min((kind.levelOf(id) ?? 0) + 1, kind.topLevel(id) ?? 1);
    return toPair(kind.rowAt(id, next)?.dedicate);
  }

  #upgrade(): void {
    const { kind, id } = this.data;
    // The cost is worked out again at the tap, and the request goes out only if it can be paid.
    if (canPay(this.#cost, helps(SHORT_OF))) applyFunc(kind.raiseRequest, id);
  }
}
