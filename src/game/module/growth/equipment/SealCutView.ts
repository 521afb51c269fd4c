import { AvatarConfig } from '@/common/config/AvatarConfig';
import { step } from '@/common/growth/step';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { EntryPage } from './EntryPage';
import { type EngraveRow, EquipmentConfig } from './EquipmentConfig';
import { SealcutItemView } from './SealcutItemView';

/** Engraves one attribute of the chosen position. */
export class SealCutView extends EntryPage {
  override refresh(): void {
    const entries = EquipmentConfig.getEngravekindproList(this.chosen);
    const entry = this.showEntries(entries, ({ id }) => this.model.engraveStep(id));
    this.panel.show({
      step: entry ? this.model.engraveStep(entry.id) : step({ top: true }),
      note: entry && this.#nextLevel(entry),
      button: { label: '篆刻', run: () => entry && this.applyFunc(ProtoType.EQUIP_ENGRAVE_REQ, entry.id) },
      top: { text: 1011 },
    });
  }

  override updateByModel(_model: BaseModel, change?: number, id = 0, preLv = 0): void {
    this.refreshSoon();
    if (change !== ProtoType.EQUIP_ENGRAVE_RES) return;
    this.refresh();
    for (const row of this.list.children) {
      if (row instanceof SealcutItemView && row.data.id === id) row.celebrate(preLv);
    }
  }

  #nextLevel({ id, protype }: EngraveRow): string {
    const value = EquipmentConfig.getEngraveproValue(this.model.engraveLevel(id) + 1, protype);
    return `下一级：${AvatarConfig.getAttrNameById(protype)} +${Math.floor(value)}`;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.list.setCell(SealcutItemView);
  }
}
