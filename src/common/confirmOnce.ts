import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { confirm } from './confirm';
import { markSeen } from './markSeen';
import type { ConfirmRecord } from './popup/confirm/CommonTipView';

/**
 * Asks before it acts, until the player ticks not to be asked again: the answer is kept on the server as the option of
 * this id, and from then on it acts at once.
 */
export function confirmOnce(
  settingId: string,
  text: string | Rich,
  action: () => void,
  buttons: Pick<ConfirmRecord, 'isLeftBtnShow' | 'rightBtnStr'> = {},
): void {
  if (services.hasSetting(settingId)) {
    action();
    return;
  }
  App.ViewManager.open(ViewConst.CommonTipView, {
    ...buttons,
    contStr: text,
    rightCallBack: action,
    tipCallBack: () => void markSeen(settingId),
  });
}

/** The same for who goes on by `await`: whether the player agrees. */
export async function agreesOnce(settingId: string, text: string | Rich): Promise<boolean> {
  return (
    services.hasSetting(settingId) === true ||
    confirm({ contStr: text, tipCallBack: () => void markSeen(settingId) })
  );
}
