/*
 * Fills a list cell from one `SpringTask` and sends the claim for it. New data sets every label
 * and flag afresh, so nothing of a former task stays behind when a cell is reused.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { SpringTask } from './springState';

const MONEY = 13618;
const LIMIT = 13631;

/** A task with its red packet. */
export class QQSpringTaskItem extends skinned(BaseCell<SpringTask>, 'QQSpringTaskItemSkin') {
  constructor() {
    super();
    this.tap(this.getBtn, () => {
      void applyFunc(ProtoType.QQSPRING_MISSIONREWARD_REQ, toNumber(this.data.cfg.id));
    });
  }

  protected override dataChanged(): void {
    const { cfg, isComplete, isGot, isHave } = this.data;
    this.taskLb.textFlow = new Rich(cfg.describe);
    this.moneyLb.textFlow = trRich(MONEY, cfg.money);
    this.limitLb.textFlow = trRich(LIMIT, cfg.limit);
    // A finished, unclaimed task shows only the button while claims are left, and only `soldOutLb`
    // once they are used up.
    this.unfinishedLb.visible = !isComplete && isHave;
    this.getBtn.visible = isComplete && !isGot && isHave;
    this.gotImg.visible = isGot;
    this.soldOutLb.visible = !isGot && !isHave;
  }
}
