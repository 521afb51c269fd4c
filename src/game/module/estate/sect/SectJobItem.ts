/*
 * Draws one rung of the promotion ladder and handles a tap on it. What a rung shows and what a tap
 * does both follow from its distance to the player's job in `sectModel()`. The price comes from
 * SectsConfig and is compared with what the player holds; a confirmed promotion goes to `rise`.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { rise, sectModel } from './career';
import { SectsConfig } from './SectsConfig';

const HELD = 117;
const TOO_HIGH = 120;
const RISE = 121;
const ENOUGH = 115;
const SHORT = 116;

/** A step of the ladder of jobs. */
export class SectJobItem extends skinned(BaseCell<number>, 'SectJobItemSkin') {
  constructor() {
    super();
    this.tap(this, () => this.#choose());
  }

  protected override dataChanged(): void {
    const steps = this.#steps;
    this.iconImg.source = SectsConfig.getJobBadge(this.data);
    this.nameLb.text = SectsConfig.getJobName(this.data);
    this.currLb.visible = steps === 0;
    this.needGp.visible = steps === 1;
    this.iconText.initItem(this.#cost.k, this.#costText, true);
    // Grey is only a look here: the tap sits on the whole cell, so with too few items `#choose`
    // still opens the dialog, where `#costText` picks SHORT.
    this.riseBtn.setGrey(!ItemUtils.isItemEnough(this.#cost));
  }

  /** How far above the player's job this one is. */
  get #steps(): number {
    return SectsConfig.getDiffInSectJob(this.data, sectModel().pos);
  }

  get #cost(): ItemPair {
    // The price is filed under the job that is left, not the one that is reached, hence the step
    // down.
    return SectsConfig.getRiseCost(SectsConfig.getJobBelow(this.data));
  }

  get #costText(): Rich {
    return trRich(ItemUtils.isItemEnough(this.#cost) ? ENOUGH : SHORT, this.#cost.v);
  }

  async #choose(): Promise<void> {
    const steps = this.#steps;
    if (steps === 0) toast(HELD);
    else if (steps > 1) toast(TOO_HIGH);
    // A job below the player's has negative steps and ends here without a word.
    if (steps !== 1) return;
    // Taken before the wait, since the cell's data may change while the dialog is open; `rise`
    // then gets the job and price that the dialog was opened for.
    const [job, cost] = [this.data, this.#cost];
    const agrees = await confirm({
      contStr: trRich(RISE, SectsConfig.getJobName(job)),
      isLeftBtnShow: false,
      line: { icon: ItemConfig.getItemIcon(cost.k), text: this.#costText },
    });
    if (agrees) rise(job, cost);
  }
}
