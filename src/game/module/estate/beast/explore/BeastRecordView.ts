/*
 * Asks for one team's records on opening and fills the list when the answer comes through the
 * model's update.
 */
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import type { BeastActModel } from '../BeastActModel';
import type { TeamEvent } from './BeastRecordItem';

/** What has happened to one team. */
export class BeastRecordView extends skinned(BaseView<BeastActModel>, 'BeastRecordViewSkin') {
  override open(teamId: number): void {
    super.open(teamId);
    void this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_RECORD_REQ, teamId);
    // Emptied at once, so lines of a team shown before don't stand there during the wait.
    this.list.items = [];
  }

  override updateByModel(_model: BaseModel, id?: number, records: readonly TeamEvent[] = []): void {
    if (id !== ProtoType.MACHINEPLAY_EXPLORE_RECORD_RES) return;
    const [first] = records;
    // An answer without records hides both list and title; otherwise the title takes its date from
    // the first record alone.
    this.itemScr.visible = this.titleLab.visible = Boolean(first);
    this.list.items = records;
    if (first) this.titleLab.text = DateUtils.getTimeStr(first.t).slice(0, 3).join('.');
  }
}
