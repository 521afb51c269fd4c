import { CommGiftItem, type CommGiftItemData } from '@/common/label/CommGiftItem';
import { skinned } from '@/engine/ui/Component';

export interface PicturedPack extends CommGiftItemData {
  icon?: string;
}

/** A pack that has a picture in place of a name. */
export class TwoYearGiftItem extends skinned(CommGiftItem, 'TwoYearGiftItemSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { icon = '' }: PicturedPack = this.data;
    this.iconImg.source = icon;
  }
}
