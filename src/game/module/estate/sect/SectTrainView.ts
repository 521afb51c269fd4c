/*
 * Shows how far the two trainings have run, and starts the one that the player pays for. Each
 * refresh draws both bars and then sets a timer for the earlier end, which calls the next refresh,
 * so the view follows the clock without waiting for a message. A tap has to pass the checks of
 * `#train` before anything is sent.
 */
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';
import { PriviledgeType } from '@/game/module/welfare/cards/WelfareConst';
import { SectJobType, SectTrainType } from './SectConst';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';
import type { SectsTimeVo } from './SectsTimeVo';

const ENOUGH = 138;
const SHORT = 139;
const JOB_LACKING = 144;
const USED = 147;
const SHORT_OF = 148;

/**
 * Past its end a training counts as none: SectTimeBar hides only for undefined, and the buttons
 * become usable again.
 */
const running = (training: SectsTimeVo | undefined) => (training?.getCd() ? training : undefined);
const price = () => toPair(SectsConfig.getInitValue('normalPrice'));

/** The training room: alone for a price, or under the leader. */
export class SectTrainView extends skinned(BaseView<SectModel>, 'SectTrainViewSkin') {
  #stopWaiting: (() => void) | undefined;

  override refresh(): void {
    const [normal, leader] = [running(this.model.nv), running(this.model.bv)];
    const normalTime = this.model.pos === SectJobType.LEADER ? 'normalExTime' : 'normalTime';
    this.bar1.show(leader, SectsConfig.getInitNumber('masterTime'));
    this.bar2.show(normal, SectsConfig.getInitNumber(normalTime));
    this.leaderBtn.setUsable(!leader);
    this.normalBtn.setUsable(!normal);
    this.costIconText.setCommCost(price().k, price().v, ENOUGH, SHORT);
    this.costIconText.visible = !normal;

    // Refreshes don't come from the timer alone, so the former one must go first, or each refresh
    // would start a chain of its own.
    this.#stopWaiting?.();
    const ends = [normal, leader].flatMap((training) => training?.getCd() ?? []);
    // With 5000 and 8000 ms left the wait is 5001: the extra millisecond puts the refresh past the
    // end. With nothing running no timer is set.
    if (ends.length) this.#stopWaiting = this.after(Math.min(...ends) + 1, () => this.refresh());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_sectrain');
    this.tap(this.normalBtn, () => this.#train());
  }

  /**
   * The order decides which refusal is heard: the right to train, then the day's use, then the
   * price. The right comes from the job or, failing that, from the privilege of a card.
   */
  #train(): void {
    const job = SectsConfig.getInitNumber('openPos');
    const mayTrain = this.model.getIsPosEnough(job) || WelfareConfig.getBuffAddByType(PriviledgeType.SECTPOS);
    if (!mayTrain) toast(JOB_LACKING, SectsConfig.getJobName(job));
    else if (this.model.nic) toast(USED);
    else if (canPay(price(), says(SHORT_OF))) applyFunc(ProtoType.SECTS_CUL_REQ, SectTrainType.normal);
  }
}
