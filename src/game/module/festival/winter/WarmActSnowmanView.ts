/*
 * Sends the chosen material off, one piece or as many as are held, and draws the snowman, its
 * stage bar and the material list from the event's state. Tapping a material only moves the choice
 * and refreshes. Building checks first that the player can pay, then waits for the answer, and the
 * snowman bounces only if that succeeds.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommIconData } from '@/common/item/CommIconRender';
import { canPay, helps } from '@/common/shortage';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { MCUtils } from '@/framework/effects/MCUtils';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { WarmActConfig } from './WarmActConfig';
import { snowmanStages, type WinterEvent } from './WinterEvent';
import { getSnowmanData } from './winterRules';

/** The size of a snowman that is only begun; the finished one has 1. */
const SMALLEST = 0.55;

/** A snowman grows with the materials that the player gives; each of its stages brings a reward. */
export class WarmActSnowmanView extends skinned(ActivityPage<WinterEvent>, 'WarmActSnowmanSkin') {
  /** The place of the chosen material. */
  #chosen = 0;

  override open(...args: unknown[]): void {
    super.open(...args);
    // Chosen on opening only, so later refreshes keep what the player picked.
    this.#chosen = WarmActConfig.getIndex();
    this.tap(this.oneBtn, () => this.#build(1));
    // With none held this still asks for 1, so canPay meets a real shortage and not an amount of
    // 0.
    this.tap(this.allBtn, () => this.#build(Math.max(1, ItemUtils.getItemCount(this.#material))));
    this.tap(this.takeBtn, () => void this.applyFunc(ProtoType.WINTER_ONEALLS_REQ));
    this.listen(this.materialList, 'itemtap', ({ index }: ItemTap) => {
      this.#chosen = index;
      this.refresh();
    });
  }

  override refresh(): void {
    const { snowman } = this.event.state;
    const stages = snowmanStages(this.event);
    const [reached, , next] = getSnowmanData(stages, snowman);
    const waits = stages.some((stage) => stage.waits);
    // With 2 of 5 stages reached the scale is 0.55 + 0.45 * 2 / 5 = 0.73. The lower bound of 1
    // avoids dividing by zero when there are no stages.
    this.snowmanImg.scale.set(SMALLEST + ((1 - SMALLEST) * reached) / Math.max(1, stages.length));
    // Without a next target the count stands alone: 30/50 before, plain 120 after the last one.
    this.countLb.text = next === undefined ? snowman : `${snowman}/${next}`;
    this.boxBar.show(
      stages.map((stage) => ({
        ...stage,
        reward: toPairList(stage.reward ?? ''),
        claim: () => void this.applyFunc(ProtoType.WINTER_ALLS_REQ, stage.id),
      })),
      snowman,
    );
    // One waiting stage is enough to enable and light the button, whose request names no stage.
    this.takeBtn.setUsable(waits);
    MCUtils.getInstance().setLight(this.takeBtn, waits);
    this.#showMaterials();
  }

  get #material(): number {
    return Number(WarmActConfig.getSnowmanItemList()[this.#chosen]);
  }

  #showMaterials(): void {
    const about = WarmActConfig.getSnowmanI18Id(this.#material);
    this.materialList.items = WarmActConfig.getSnowmanItemList().map(
      (item, place): CommIconData => ({
        item: { i: Number(item), c: ItemUtils.getItemCount(item) },
        showNum: true,
        enable: true,
        isSel: place === this.#chosen,
      }),
    );
    // A material without a text id leaves the text as it was.
    if (about) this.aboutLb.textFlow = trRich(about);
  }

  /** A material stays chosen when the last of it is gone, so that who taps on gives no other away. */
  async #build(count: number): Promise<void> {
    const item = this.#material;
    if (!canPay({ k: item, v: count }, helps())) return;
    if (!(await this.answerTo(this.applyFunc(ProtoType.WINTER_SONWMAN_REQ, item, count)))) return;
    // A build during an earlier bounce replaces it, so two tweens don't pull at the same scale.
    removeTweens(this.snowmanGp);
    this.tween(this.snowmanGp).to({ scale: 1.1 }, 120).to({ scale: 1 }, 180);
  }
}
