import { ItemIds } from '@/common/config/ItemIds';
import type { FullDlg } from '@/common/frame/FullDlg';
import { ViewConst } from '@/framework/ids/ViewConst';

/** The bars above and below the full screens of the immortal match. */
export function wearFrame(frame: FullDlg): void {
  frame.addHomeHeadIds([ItemIds.gold, ItemIds.stone, ItemIds.XD]);
  frame.addHomeBottomIds(ViewConst.CrossmacthView);
}
