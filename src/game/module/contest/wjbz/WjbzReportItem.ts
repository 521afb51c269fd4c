import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseCell } from '@/framework/view/BaseCell';
import { WjbzConfig } from './WjbzConfig';
import type { FightLine } from './WjbzConst';

/** The record of a fight; a tap replays it. */
export class WjbzReportItem extends skinned(BaseCell<FightLine>, 'WjbzReportItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.textLb, () => {
      App.ControllerManager.applyFunc(ControllerConst.Wjbz, ProtoType.OVERLORD_VIEW_RPT_REQ, this.data.fid);
    });
  }

  protected override dataChanged(): void {
    this.textLb.textFlow = WjbzConfig.getLogText(this.data);
  }
}
