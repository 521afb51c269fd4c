import { ItemIds } from '@/common/config/ItemIds';
import type { FullDlg } from '@/common/frame/FullDlg';
import { canPay, says } from '@/common/shortage';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';

const SALARY_DRAWN = 191;
const SHORT_OF = 119;

export const sectModel = () => App.ControllerManager.getControllerModel(ControllerConst.Sect);

/** Asks for today's salary; false, with a toast, when it is drawn. */
export function drawSalary(npcId?: number): boolean {
  if (sectModel().am) toast(SALARY_DRAWN);
  else applyFunc(ProtoType.SECTS_SALARY_REQ, npcId);
  return !sectModel().am;
}

/** Rises into a job, or tells what is missing. */
export function rise(job: number, cost: ItemPair): void {
  if (canPay(cost, says(SHORT_OF))) applyFunc(ProtoType.SECTS_UPPOS_REQ, job);
}

/** Lets the bars show the currencies of the sect and mark its button. */
export function showBars(frame: FullDlg, viewId: number): void {
  frame.addHomeHeadIds([undefined, ItemIds.prestige, ItemIds.contribute]);
  frame.addHomeBottomIds(viewId);
}
