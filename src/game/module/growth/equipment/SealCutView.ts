/*
 * Lists the engravings of the chosen position and sends the request for the selected one. The
 * levels and steps come from the model; after a good answer, the row of that engraving plays its
 * own celebration.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { step } from '@/common/growth/step';
import { ProtoType } from '@/framework/ids/ProtoType';
import { EntryPage } from './EntryPage';
import { type EngraveRow, EquipmentConfig } from './EquipmentConfig';
import { SealcutItemView } from './SealcutItemView';

/** Engraves one attribute of the chosen position. */
export class SealCutView extends EntryPage {
  override refresh(): void {
    const entries = EquipmentConfig.getEngravekindproList(this.chosen);
    const entry = this.showEntries(entries, ({ id }) => this.model.engraveStep(id));
    // Without a selected entry the panel gets a step marked as top, no note, and a button that
    // does nothing.
    this.panel.show({
      step: entry ? this.model.engraveStep(entry.id) : step({ top: true }),
      note: entry && this.#nextLevel(entry),
      button: { label: '篆刻', run: () => entry && void this.#engrave(entry.id) },
      top: { text: 1011 },
    });
  }

  async #engrave(id: number): Promise<void> {
    // Read before the request goes out, because the reply may already have put the new level into
    // the model.
    const before = this.model.engraveLevel(id);
    if (!(await this.answerTo(this.applyFunc(ProtoType.EQUIP_ENGRAVE_REQ, id)))) return;
    for (const row of this.list.children)
      if (row instanceof SealcutItemView && row.data.id === id) row.celebrate(before);
  }

  #nextLevel({ id, protype }: EngraveRow): string {
    // Rounded down as in the rows, so 12.8 reads +12 in both.
    const value = EquipmentConfig.getEngraveproValue(this.model.engraveLevel(id) + 1, protype);
    return `下一级：${AvatarConfig.getAttrNameById(protype)} +${Math.floor(value)}`;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.list.setCell(SealcutItemView);
  }
}
