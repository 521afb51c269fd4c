/*
 * Hosts two tabs, the list of companions and the residence, and changes the background and the
 * visibility of the log with the tab. Messages of the model end in a refresh, and the release of
 * the last resident also in a toast.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { type PageRow, TabHost } from '@/common/growth/TabHost';
import { LogType } from '@/common/log/LogType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { LoversListView } from './LoversListView';
import type { LoversModel } from './LoversModel';
import { LoversRoomView } from './LoversRoomView';

const LIST = 45;
const RESIDENCE = 46;
const NOBODY_AT_HOME = 49;
const LAST_ONE_LEFT = 58;

/** The companions in the world, with what has happened to them, and those in the residence. */
export class LoversView extends skinned(TabHost<LoversModel>, 'LoversViewSkin') {
  override open(pageId?: number): void {
    super.open(pageId);
    this.logScroller.logType = LogType.LOVER;
  }

  override refresh(): void {
    super.refresh();
    const isList = this.pageId === ViewConst.LoversList;
    this.fullDlg.bgImgStr = isList ? 'df_bg_xld_jpg' : 'df_bg_sxd_jpg';
    this.logGp.visible = isList;
    // The log is fed on both tabs, also while `logGp` is hidden, so it is current when the player
    // comes back to the list.
    this.logScroller.updateLogs(App.ControllerManager.getControllerModel(ControllerConst.Log));
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    // Needs both the answer to a release and an empty residence: releasing one of two residents
    // brings no toast here.
    if (messageId === ProtoType.LOVER_FORGET_RES && !this.model.getHasLoverInRoom()) toast(LAST_ONE_LEFT);
    this.refreshSoon();
  }

  protected override pages(): PageRow[] {
    // Either false or the id of the text that says why the tab can't be entered.
    const blocked = !this.model.getHasLoverInRoom() && NOBODY_AT_HOME;
    return [
      { id: ViewConst.LoversList, view: LoversListView, caption: LIST },
      { id: ViewConst.LoversRoom, view: LoversRoomView, caption: RESIDENCE, blocked },
    ];
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_lovers');
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.exp]);
  }
}
