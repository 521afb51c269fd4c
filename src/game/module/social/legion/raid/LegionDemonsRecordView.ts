/*
 * Writes the records of the raid as lines of text. Each `LEGION_LOADBOSSRED_RES` rebuilds all
 * lines from the model's records, and a note shows instead when there are none.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';

/** The lines are narrower than their group by so much. */
const MARGIN = 40;

/** What has happened in the raid, the newest first. */
export class LegionDemonsRecordView extends skinned(GuildScreen, 'LegionDemonsRecordViewSkin') {
  protected override readonly listRequest = ProtoType.LEGION_LOADBOSSRED_REQ;

  override updateByModel(_model: BaseModel, messageId?: number): void {
    if (messageId !== ProtoType.LEGION_LOADBOSSRED_RES) return;
    // Sorted in a copy, because `sort` works in place and would reorder the model's own array.
    const records = [...this.model.brvs].sort((one, other) => other.st - one.st);
    // New labels are made on each answer, so the old ones are destroyed and not just taken out of
    // the group.
    for (const line of this.recordGp.removeChildren()) line.destroy();
    for (const { tid, fills } of records) {
      const look = { width: this.recordGp.width - MARGIN, size: 22, lineSpacing: 5, color: Palette.text };
      const line = this.recordGp.addChild(Object.assign(new Label(), look));
      line.textFlow = formatTextFlow(LegionConfig.getRecordById(tid), ...(fills ?? []));
    }
    this.emptyLb.visible = !records.length;
  }
}
