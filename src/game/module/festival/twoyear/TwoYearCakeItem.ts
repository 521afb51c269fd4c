/*
 * Fills one material cell from an item id and its share of a cake. `show` can be called at every
 * refresh: it touches the tip only when its visibility has to change, so a running blink is not
 * restarted each time.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { accMul } from '@/framework/helpers/decimals';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';

const TEXTS = { value: 14582, none: 14625, some: 14626 };
const BLINK = 1200;

/** A material of the cake, with its value. Its tip blinks while the player has any. */
export class TwoYearCakeItem extends skinned(BasePart, 'TwoYearCakeItemSkin') {
  show({ k, v }: ItemPair, isChosen: boolean): void {
    const held = ItemUtils.getItemCount(k);
    this.itemCIR.data = {
      item: { i: k, c: held },
      enable: true,
      showNum: true,
      numStr: trRich(held < 1 ? TEXTS.none : TEXTS.some, held),
      showName: true,
      newName: ItemConfig.getItemName(k),
      nameSize: 22,
      nameVCenter: 69,
    };
    // The share is shown in percent, so 0.25 becomes 25. A plain product would show
    // 7.000000000000001 for 0.07.
    this.valueLb.textFlow = trRich(TEXTS.value, accMul(v, 100));
    this.selectImg.visible = isChosen;
    if (this.tipsImg.visible !== held > 0) this.#showTip(held > 0);
  }

  #showTip(isShown: boolean): void {
    this.beginScope();
    this.tipsImg.visible = isShown;
    // An earlier blink may have stopped half faded, so the tip starts from full. One round lasts
    // twice `BLINK`, 2400.
    this.tipsImg.alpha = 1;
    if (isShown) this.tween(this.tipsImg, { loop: true }).to({ alpha: 0 }, BLINK).to({ alpha: 1 }, BLINK);
  }
}
