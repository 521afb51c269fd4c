import { ItemConfig } from '@/common/config/ItemConfig';
import { SlotIcon } from '@/common/growth/SlotIcon';

/** A place for one of the runes of a merge: the rune with its name, or a lock while it is missing. */
export class EquipmentHcIcon extends SlotIcon {
  update(rune?: { id: number }): void {
    this.data = rune ? { item: rune.id, name: ItemConfig.getItemName(rune.id) } : { isLocked: true };
  }
}
