/*
 * Shows what the runes of the chosen position give and offers two bulk actions on them. A refresh
 * reads slots, sums and both button states from the model. Setting just sends its request, while
 * levelling also waits for the answer and then flashes the slots that the model noted as changed.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { passes } from '@/common/gates';
import { GrowthPage } from '@/common/growth/GrowthPage';
import { step } from '@/common/growth/step';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { attributeRows } from '@/framework/helpers/attributes';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { EquipmentConfig } from './EquipmentConfig';
import type { EquipmentModel } from './EquipmentModel';
import { Flash, flashSlot } from './flashSlot';

/** So many attributes fit beside each other: a line that is too long would break within a name. */
const IN_A_LINE = 3;

/** The rune slots of the chosen position, which are filled and levelled with one tap each. */
export class EquipmentRuneView extends skinned(GrowthPage<EquipmentModel>, 'EquipmentRuneSkin') {
  override refresh(): void {
    const { model, chosen } = this;
    // A locked slot hides whatever rune the model holds for it, and a rune id of 0 counts as an
    // empty slot.
    const slots = EquipmentConfig.runetype.rows.map(({ type, name, openlv }) => {
      const isLocked = !model.isSlotOpen(type);
      const item = isLocked ? undefined : model.runes[chosen]?.[type] || undefined;
      return { item, isLocked, openlv, name: item ? ItemConfig.getItemName(item) : name };
    });
    this.slotList.show(slots, ({ item, isLocked, openlv }) => {
      if (item) openItemDetail(item);
      else if (isLocked) passes({ level: openlv }, true);
      else App.ViewManager.open(ViewConst.EquipmentHcView);
    });
    const sums = attributeRows(model.getRuneAttrData(chosen)).map(
      ({ k, v }) => `${AvatarConfig.getAttrNameById(k)} +${AvatarConfig.getValueStr(k, v)}`,
    );
    // With four attributes, indexes 0 and 3 get a line break and 1 and 2 a wide space, so three
    // stand above one.
    const lines = sums.map((sum, index) => (index % IN_A_LINE ? '　' : '\n') + sum);
    // The trim drops the break before the first attribute; without attributes the text is empty
    // and the hint takes its place.
    this.attrLb.text = lines.join('').trim() || '尚未镶嵌符文';
    this.setBtn.show(step({ blocked: !model.canSetRunes(chosen) && '没有更好的符文可镶嵌' }), {
      label: '一键镶嵌',
      run: () => this.applyFunc(ProtoType.EQUIP_ONEUPRUNE_REQ, chosen),
    });
    this.levelBtn.show(step({ blocked: !model.canLevelRunes(chosen) && '没有可升级的符文' }), {
      label: '一键升级',
      run: () => void this.#levelAll(),
    });
  }

  async #levelAll(): Promise<void> {
    // Without a good answer nothing may flash, since upgradePos would still hold the slots of an
    // earlier levelling.
    if (!(await this.answerTo(this.applyFunc(ProtoType.EQUIP_ONELVRUNE_REQ, this.chosen)))) return;
    for (const slot of this.model.upgradePos) flashSlot(this, this.slotList.list, slot - 1, Flash.rune);
  }
}
