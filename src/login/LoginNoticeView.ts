/*
 * Shows a formatted text in a scrolling panel that the close button or a tap on the background
 * dismisses, both through `closeSelf`.
 */
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { showAuthorization } from './authorization';
import { LoginStageView } from './LoginStageView';
import { LoginUtil } from './LoginUtil';

/** The account server's notice, over a dimmed screen. */
export class LoginNoticeView extends skinned(LoginStageView, 'LoginNoticeSkin') {
  constructor(text = '') {
    super();
    this.panel.title = LoginUtil.tr(23);
    this.tap(this.panel.closeBtn, () => this.closeSelf());
    this.tap(this.bgShape, () => this.closeSelf());
    this.updateNotice(text);
  }

  /** Shows another text from its top. */
  updateNotice(text: string): void {
    this.contLb.textFlow = formatTextFlow(text);
    // A position left from a longer text would otherwise carry over.
    this.textScroller.scrollY = 0;
  }

  closeSelf(): void {
    LoginUtil.closeView('LoginNotice');
    // `LoginView` calls `hideAuthorization` before opening this screen, so closing has to undo
    // that.
    showAuthorization();
  }
}
