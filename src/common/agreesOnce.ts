import type { Words } from '@/engine/text/Rich';
import { services } from '@/framework/services';
import { confirm } from './confirm';
import { markSeen } from './markSeen';
import type { ConfirmRecord } from './popup/confirm/CommonTipView';

/**
 * Whether the player agrees. He is asked until he ticks not to be asked again: the answer is kept on the server as the
 * option of this id.
 */
export async function agreesOnce(
  settingId: string,
  contStr: Words,
  buttons: Pick<ConfirmRecord, 'isLeftBtnShow' | 'rightBtnStr'> = {},
): Promise<boolean> {
  return (
    services.hasSetting(settingId) === true ||
    confirm({ ...buttons, contStr, tipCallBack: () => void markSeen(settingId) })
  );
}
