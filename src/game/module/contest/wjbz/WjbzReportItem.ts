/*
 * Shows one record as text that the config builds from it, and asks the server for the replay when
 * the text is tapped.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { WjbzConfig } from './WjbzConfig';
import type { FightLine } from './WjbzConst';

/** A record. If it tells of a fight, a tap replays that. */
export class WjbzReportItem extends skinned(BaseCell<FightLine>, 'WjbzReportItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // Bound once for the cell; the record is read at the tap, so it is the one shown then.
    this.tap(this.textLb, () => {
      if (this.data.fid) applyFunc(ProtoType.OVERLORD_VIEW_RPT_REQ, this.data.fid);
    });
  }

  protected override dataChanged(): void {
    this.textLb.textFlow = WjbzConfig.getLogText(this.data);
  }
}
