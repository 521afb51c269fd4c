import { Rich } from '../../../engine/text/Rich';
import { skinned } from '../../../engine/ui/Component';
import { App } from '../../../framework/App';
import { tr } from '../../../framework/tr';
import { BaseView } from '../../../framework/view/BaseView';
import { addArrows } from '../addArrows';
import { fitFrame } from '../fitFrame';

const TITLE = 501;

/** The help text of a screen. It comes from the tables, so the markup of a plain string counts too. */
export class HelpDetailView extends skinned(BaseView, 'HelpDetailSkin') {
  override open(text: string | Rich, title = tr(TITLE)): void {
    super.open(text, title);
    this.contentLb.textFlow = text instanceof Rich ? text : new Rich(text);
    this.contentScr.scrollY = 0;
    this.commDlg.title = title;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    fitFrame(this.commDlg, this.contentScr);
    this.commDlg.setCloseHandler(() => App.ViewManager.closeView(this));
    addArrows(this, this.contentScr, this.contentLb);
  }
}
