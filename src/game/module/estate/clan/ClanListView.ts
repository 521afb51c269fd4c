import type { FullDlg } from '@/common/frame/FullDlg';
import { openHelp } from '@/common/popup/help/openHelp';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from './ClanModel';

/** A full screen of the clan with a page of help. */
export class ClanListView<Model extends BaseModel = ClanModel> extends BaseView<Model> {
  declare readonly fullDlg: FullDlg;

  /** The text ids of the help and of its title. */
  protected readonly help: readonly [textId: number, titleId: number] = [0, 0];

  override open(): void {
    super.open();
    this.tap(this.fullDlg.helpBtn, () => openHelp(...this.help));
  }
}
