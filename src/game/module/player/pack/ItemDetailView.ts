import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { qualityName } from '@/common/item/qualityName';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const COLOURED = 6088;
const DESCRIPTION = 3002;

/** What an item is and where it comes from. */
export class ItemDetailView extends skinned(BaseView, 'ItemDetailNewSkin') {
  #item: Numeric | ItemPair = 0;

  /** Shows an item with a count, or by its id with how many the player has. */
  override open(item: Numeric | ItemPair): void {
    super.open(item);
    this.#item = item;
    const k = typeof item === 'object' ? item.k : Number(item);
    const { name = '', desc = '', quality, yhcolour } = ItemConfig.getItemData(k) ?? {};
    this.commDlg.title = name;
    this.nameLb.textFlow = yhcolour ? trRich(COLOURED, `0x${yhcolour}`, name) : qualityName(quality, name);
    this.descLb.textFlow = trRich(DESCRIPTION, new Rich(desc));
    this.descScr.scrollY = 0;
    this.sources.updateView(k);
    setShown(this.sourcesTitle, this.sources.visible);
  }

  override refresh(): void {
    const item = this.#item;
    const { k, v } = typeof item === 'object' ? item : { k: item, v: ItemUtils.getItemCount(item) };
    this.itemIcon.update({ i: Number(k), c: Number(v) });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.closeSelf());
    // A tap on the icon would open what is open already.
    this.itemIcon.eventMode = 'none';
  }
}
