import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ConfirmRecord } from './popup/confirm/CommonTipView';

/**
 * Asks the player; true when he confirms. Refusing, leaving the question open and the end of the screen on which it is
 * asked are all false.
 */
export async function confirm(question: ConfirmRecord): Promise<boolean> {
  // What follows tells a question from mere news, also where the only button confirms.
  const record = { isLeftBtnShow: true, rightCallBack() {}, ...question };
  return (await App.ViewManager.prompt(ViewConst.CommonTipView, record)) === true;
}
