import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Undo } from '@/framework/view/Lifetime';
import type { ConfirmRecord } from './popup/confirm/CommonTipView';

/**
 * Asks the player; true when he confirms. Refusing and leaving the question open are both false. A question that makes
 * no sense without the screen it is about goes with that.
 */
export async function confirm(question: ConfirmRecord, about?: { own(undo: Undo): Undo }): Promise<boolean> {
  const record = { isLeftBtnShow: true, ...question };
  let isAnswered = false;
  const end = about?.own(() => {
    if (!isAnswered) App.ViewManager.close(ViewConst.CommonTipView);
  });
  const answer = await App.ViewManager.prompt(ViewConst.CommonTipView, record);
  isAnswered = true;
  end?.();
  return answer === true;
}
