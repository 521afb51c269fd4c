import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const TITLE = 501;

/**
 * The help text of a screen, or its text id. It comes from the tables, so the markup of a plain string counts too.
 */
export class HelpDetailView extends skinned(BaseView, 'HelpDetailSkin') {
  override open(text: number | string | Rich, title: string = tr(TITLE)): void {
    super.open(text, title);
    const content = typeof text === 'number' ? trRich(text) : text;
    this.contentLb.textFlow = content instanceof Rich ? content : new Rich(content);
    this.contentScr.scrollY = 0;
    this.commDlg.title = title;
  }
}
