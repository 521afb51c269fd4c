/*
 * Lists the bosses and tells the player when one of his was taken over or killed. Opening asks for
 * a full load and reports the window as open, and closing reports it as closed, which starts and
 * ends the server's pushes. Changes of the model redraw the list, apart from the two notices of
 * the controller, which become toasts.
 */
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { FIELD_BOSS_HELP, FieldBossConst, FieldBossWindow } from './FieldBossConst';
import type { FieldBossModel } from './FieldBossModel';

const TAKEN_OVER = 1731;
const KILLED = 1732;

/** All field bosses. The server pushes their changes while it knows that the list is open. */
export class FieldBossView extends skinned(BaseView<FieldBossModel>, 'FieldBossViewSkin') {
  override open(): void {
    super.open();
    void this.applyFunc(ProtoType.BOSS_FIELDLOAD_REQ);
    // The report is repeated on every new connection; otherwise the pushes would stop after a
    // reconnection while the list is still open.
    this.eachConnection(() => void this.applyFunc(ProtoType.BOSS_FIELDWIN_REQ, FieldBossWindow.opened));
  }

  override close(): void {
    super.close();
    void this.applyFunc(ProtoType.BOSS_FIELDWIN_REQ, FieldBossWindow.closed);
  }

  override refresh(): void {
    setList(this.list, this.model.getFielBossList());
  }

  override updateByModel(_model: BaseModel, changeId?: number): void {
    // The controller sends these notices after the one for the push itself, which has already
    // asked for a redraw, so a toast is enough here.
    if (changeId === FieldBossConst.BOSS_OCCUPY_BY_OTHER) toast(TAKEN_OVER);
    else if (changeId === FieldBossConst.BOSS_KILL_OVER_BY_ME) toast(KILLED);
    else this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.fullDlg.helpBtn, () => openHelp(FIELD_BOSS_HELP));
  }
}
