import { ItemIds } from '@/common/config/ItemIds';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { TreasureConfig } from './TreasureConfig';

const DIG = 1078;
const TOO_FEW_STONES = 9265;

/** The treasure map in use: dig where the marker stands, or give up. */
export class TreasureMapItem extends skinned(BasePart, 'TreasureMapItemSkin') {
  /** Whether the player may dig just now; the map says. */
  mayDig: () => boolean = () => true;
  #cost = 0;

  /** Shows the map with this item id; without one the slot hides. */
  show(itemId: number | undefined): void {
    this.visible = itemId !== undefined;
    if (itemId === undefined) return;
    this.#cost = toNumber(TreasureConfig.getConfVo(itemId)?.cost);
    this.item.data = { item: { i: itemId, c: 0 } };
    this.costText.initData(TreasureConfig.getInitValue('digImg'), trRich(DIG, this.#cost));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.closeBtn, () => void applyFunc(ProtoType.DRAGON_TREGIVEUP_REQ));
    this.tap(this.btn, () => {
      if (!this.mayDig()) return;
      if (ItemUtils.isItemEnough(ItemIds.stone, this.#cost)) applyFunc(ProtoType.DRAGON_TRE_REQ);
      else toast(TOO_FEW_STONES);
    });
  }
}
