import { ActivityPage } from '@/common/activity/ActivityPage';
import { toStore } from '@/common/activity/toStore';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { Draw } from '@/common/lottery/Draw';
import { keyframesIn } from '@/common/lottery/drawEffects';
import type { KeyframeRow } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { drawsLeft, getRecharge, getReward, type WelfareRechargeEvent } from './WelfareRechargeEvent';

/** The bag of fortune is shaken, and flashes. */
const SHAKE = [
  [
    'heroImg',
    {},
    [120, { angle: -10 }],
    [200, { angle: 10 }],
    [200, { angle: -12 }],
    [200, { angle: 12 }],
    [120, { angle: 0 }],
  ],
  ['flashImg', { alpha: 0, scale: 0.5 }, 600, [240, { alpha: 1, scale: 1 }], [260, { alpha: 0, scale: 2 }]],
] as const satisfies KeyframeRow[];

/** A lottery gives a grade. The player claims its gift, or gives it up for another lottery. */
export class WelfareRechargeMainView extends skinned(
  ActivityPage<WelfareRechargeEvent>,
  'WelfareRechargeMainSkin',
) {
  readonly #draw = new Draw(this, {
    rules: () => ({
      price: () => ({}),
      may: () => this.#mayDraw(),
      send: () => this.applyFunc(ProtoType.WELFARE_CHARGE_LOTTERY_REQ),
      // The screen shows the grade; what a reply brings besides flies up at once.
      result: () => {},
    }),
    effect: (_body, scope) => keyframesIn(scope, this, SHAKE),
  });

  override open(activityId?: number): void {
    super.open(activityId);
    this.showTime(this.timeLb);
    this.tap(this.lotteryBtn, () => this.#draw.start(1));
    this.tap(this.rechargeBtn, () => toStore(this.event));
    this.tap(this.resetBtn, () => void this.#reset());
    this.tap(this.getBtn, () => {
      if (GameUtils.isBagSpace()) void this.applyFunc(ProtoType.WELFARE_CHARGE_DRAW_REQ);
    });
  }

  override refresh(): void {
    const { event } = this;
    // The grade stays hidden while the bag is shaken.
    const reward = this.#draw.isBusy ? undefined : getReward(event);
    const { g } = event.state;
    this.leftLb.text = drawsLeft(event);
    this.gradeLb.text = reward ? `${g} 档福利 · 已充值 ${getRecharge(event, g)}` : '抽取一档福利';
    this.rewardRow.show(strToCommIconRenderData(reward ?? event.texts.reward.at(-1)?.rwt));
    this.lotteryBtn.enabled = !this.#draw.isBusy;
    setShown(this.lotteryBtn, !reward);
    for (const button of [this.resetBtn, this.rechargeBtn, this.getBtn])
      setShown(button, reward !== undefined);
  }

  #mayDraw(): boolean {
    const isLeft = drawsLeft(this.event) > 0;
    if (!isLeft) services.toast('抽取次数已用完');
    return isLeft;
  }

  /** Nobody gives his grade up for a lottery that he hasn't got. */
  async #reset(): Promise<void> {
    if (!this.#mayDraw()) return;
    const isSure = await confirm({ contStr: '放弃当前档位，重新抽取？' });
    // Its gift may have been claimed while the question stood there.
    if (isSure && getReward(this.event)) void this.applyFunc(ProtoType.WELFARE_CHARGE_RESET_REQ);
  }
}
