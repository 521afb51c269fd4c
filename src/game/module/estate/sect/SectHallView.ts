/*
 * Shows the sect's people, its log and a button for the salary. The list of people is set at
 * opening, while refresh renews only the log and the button's effect. getBtnNpc lets others reach
 * a button within a row.
 */
import type { BaseButton } from '@/common/button/BaseButton';
import { setList } from '@/common/list/setList';
import { LogType } from '@/common/log/LogType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { drawSalary, showBars } from './career';
import { SectHallItemRender } from './SectHallItemRender';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';

/** The people of the sect, its log and the salary. */
export class SectHallView extends skinned(BaseView<SectModel>, 'SectHallViewSkin') {
  override open(): void {
    super.open();
    showBars(this.fullDlg, ViewConst.Sect);
    this.logScroller.logType = LogType.SCHOOL;
    setList(this.list, SectsConfig.getNpcIdList(this.model.lid));
    // The effect put on by refresh is taken off again through own, so it does not outlast the
    // opening.
    this.own(() => App.MCUtils.removeBtnEffect(this.btnRw, jyan_mc_tx));
  }

  override refresh(): void {
    this.logScroller.updateLogs(App.ControllerManager.getControllerModel(ControllerConst.Log));
    // The button glows as long as the model's am is falsy.
    App.MCUtils.setBtnEffect(this.btnRw, jyan_mc_tx, !this.model.am, { scale: 0.9, y: 42 });
  }

  /** The button of a function in the row of the first who stands at a place. */
  getBtnNpc(position: number, func: number): BaseButton | undefined {
    const { lid } = this.model;
    // The index fits because open filled the list from the same getNpcIdList. If nobody holds the
    // place, 0 stands in for the id; an id not in the list gives -1, and the check below turns a
    // missing row into undefined.
    const row = this.list.cellAt(
      SectsConfig.getNpcIdList(lid).indexOf(SectsConfig.getSectNpc(lid, position) ?? 0),
    );
    return row instanceof SectHallItemRender ? row.grpBtn.getBtnById(func) : undefined;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btnRw, () => {
      // If several stand at the salary place, the last is taken. If nobody does, drawSalary
      // receives undefined.
      drawSalary(SectsConfig.getNpcsAt(this.model.lid, SectsConfig.getInitNumber('salaryNPC')).at(-1));
    });
  }
}
