/*
 * Redraws one panel from the model for the chosen type. While the type's main attribute is 0 the
 * panel offers activation, and above 0 it offers cultivation. Both taps end in the same request
 * and differ only in the number of props sent. Sending a type out is a request of its own.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { costText, heldCount } from '@/common/growth/costText';
import { stampBurst } from '@/common/growth/effects';
import { step } from '@/common/growth/step';
import type { Upgrade } from '@/common/growth/UpgradePanel';
import { Rich, rich } from '@/engine/text/Rich';
import { type AttributeMap, addAttr, attributeRows } from '@/framework/helpers/attributes';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { CircleConfig } from './CircleConfig';
import { CircleType } from './CircleConst';
import { CirclePage, PANEL } from './CirclePage';

/** Activates a type, cultivates it with its prop, and sends it out. */
export class CircleAuraView extends CirclePage {
  override refresh(): void {
    const { model, chosen } = this;
    const isActive = model.isActive(chosen);
    this.showTypes((type) => model.getAuraRedByType(type));
    this.goOutBtn.visible = isActive && model.t !== chosen;
    // The step has no cost and no top. The button glows only while no type is out, so swapping one
    // type for another is offered without a glow.
    this.goOutBtn.show(step({}), {
      label: 13305,
      glows: model.t === CircleType.none,
      run: () => void this.#goOut(),
    });
    this.panel.show(isActive ? this.#cultivation() : this.#activation());
  }

  /**
   * Requests from this page name a type by its main attribute, not by its own number.
   */
  get #mainId(): number {
    return CircleConfig.attrMap[this.chosen] ?? 0;
  }

  async #goOut(): Promise<void> {
    const isDone = await this.answerTo(this.applyFunc(ProtoType.CIRCLE_GOOUT_REQ, this.#mainId));
    if (isDone) stampBurst(this.effectGp, 'fz_fonts_cz_png');
  }

  #activation(): Upgrade {
    const { activeCost } = CircleConfig;
    const next = this.model.auraStep(this.chosen);
    return {
      step: next,
      // The count stands in place of the prop's name.
      costText: (price) => costText(price, [13303, 13302]),
      button: { label: 13304, glows: next.ready, run: () => this.#use(activeCost) },
    };
  }

  #cultivation(): Upgrade {
    const { model, chosen } = this;
    const raising = model.auraStep(chosen);
    const { maxAttr } = CircleConfig;
    const id = this.#mainId;
    const each = CircleConfig.getPropAttr(chosen);
    const gained = model.allAttrMap[chosen] ?? {};
    // Keeps just the attributes that a prop gives; one not gained yet starts at 0.
    const now: AttributeMap = Object.fromEntries(attributeRows(each).map(({ k }) => [k, gained[k] ?? 0]));
    const next = addAttr({ ...now }, each, model.propsToUse(chosen));
    // The number of props is rounded up, so the sum can pass the cap: at 90 of 100 with 4 a prop,
    // 3 props make 102, shown as 100.
    next[id] = Math.min(next[id] ?? 0, maxAttr);
    const value = gained[id] ?? 0;
    const text = new Rich(`${rich(AvatarConfig.getAttrNameById(id))} ${trRich(13286, value, maxAttr)}`);
    return {
      ...PANEL,
      step: raising,
      now,
      next,
      bar: { value, maximum: maxAttr, text },
      // Shows the price of one prop, though a tap may send more.
      costText: (price) => trRich(13306, ItemConfig.getItemName(price.k, true), 1, heldCount(price)),
      button: { label: 13307, glows: raising.ready, run: () => this.#use(model.propsToUse(chosen)) },
    };
  }

  #use(props: number): void {
    void this.applyFunc(ProtoType.CIRCLE_CULTIVATION_REQ, this.#mainId, props);
  }
}
