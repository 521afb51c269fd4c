/*
 * Shows the child's level and experience and feeds it, once or with one key. Both buttons share
 * one step and one request and differ in the type they send. The answer comes back through
 * updateByModel(), which plays the effect and shows the gain.
 */
import { namedPrice } from '@/common/growth/costText';
import { gainPop } from '@/common/growth/effects';
import { buttonEff } from '@/framework/effects/descriptors';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { ChildConfig } from './ChildConfig';
import { JubenId } from './ChildConst';
import { ChildRaisePage, TOO_FEW } from './ChildRaisePage';

const Advance = { once: 1, oneKey: 2 } as const;

/** Feeds the child, step by step or with one key. */
export class ChildLvUpView extends ChildRaisePage {
  override open(): void {
    super.open();
    this.figure.chat(JubenId.juben1);
  }

  override updateByModel(model: BaseModel, message?: unknown, gain?: number): void {
    super.updateByModel(model);
    // Other updates of the model pass through here too; only the answer to feeding carries a gain
    // to show.
    if (message !== ProtoType.CHILD_ADVANCE_RES) return;
    this.clip(this.effectGp, 'stateUp', { x: -252.5, y: -112, playNum: 1 });
    gainPop(this.scope, this.gainLb, `+${gain}`);
  }

  override refresh(): void {
    super.refresh();
    const { model } = this;
    const { lv, exp = 0 } = model.ch;
    const next = model.advanceStep();
    const need = toNumber(ChildConfig.upgrade.get(lv)?.exp);
    // The experience after one feeding, for the preview. With 100 needed and 10 a feeding, 40
    // leads to 50 on the same level, while 95 reaches 105 and previews the next level at 0
    // experience, without the 5 left over.
    const then = exp + ChildConfig.getInitNumber('evoExp');
    const advance = (label: number, type: number) => ({
      label,
      glows: next.ready && buttonEff,
      short: TOO_FEW,
      // The type is the only thing that tells the server one feeding from the one-key kind.
      run: () => this.applyFunc(ProtoType.CHILD_ADVANCE_REQ, type),
    });
    this.powerLb.text = String(model.attrToXianLi());
    this.panel.show({
      step: next,
      heading: 11245,
      now: model.getLvAttr(),
      next: then >= need ? ChildConfig.getUpgradeAttr(lv + 1, 0) : ChildConfig.getUpgradeAttr(lv, then),
      zeros: 'fill',
      bar: { value: exp, maximum: need, text: next.top ? 700 : `${exp}/${need}` },
      // Which text is used depends on whether the held items cover the price; holding exactly
      // enough counts as covered.
      costText: (price) =>
        namedPrice(price, trRich(price.held >= price.v ? 11270 : 11269, price.held, `/${price.v}`)),
      button: advance(754, Advance.once),
      twin: advance(10832, Advance.oneKey),
      top: { text: 10853 },
    });
  }
}
