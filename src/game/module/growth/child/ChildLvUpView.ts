import { namedPrice } from '@/common/growth/costText';
import { gainPop } from '@/common/growth/effects';
import { buttonEff } from '@/framework/effects/descriptors';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { experienceGained, type Progress } from '@/game/module/growth/shared/experience';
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

  override refresh(): void {
    super.refresh();
    const { model } = this;
    const { lv, exp } = this.#progress;
    const next = model.advanceStep();
    const need = toNumber(ChildConfig.upgrade.get(lv)?.exp);
    const then = exp + ChildConfig.getInitNumber('evoExp');
    this.powerLb.text = String(model.attrToXianLi());
    this.panel.show({
      step: next,
      heading: 11245,
      now: model.getLvAttr(),
      next: then >= need ? ChildConfig.getUpgradeAttr(lv + 1, 0) : ChildConfig.getUpgradeAttr(lv, then),
      zeros: 'fill',
      bar: { value: exp, maximum: need, text: next.top ? 700 : `${exp}/${need}` },
      costText: (price) =>
        namedPrice(price, trRich(price.held >= price.v ? 11270 : 11269, price.held, `/${price.v}`)),
      button: {
        label: 754,
        glows: next.ready && buttonEff,
        short: TOO_FEW,
        run: () => void this.#advance(Advance.once),
      },
      twin: {
        label: 10832,
        glows: next.ready && buttonEff,
        short: TOO_FEW,
        run: () => void this.#advance(Advance.oneKey),
      },
      top: { text: 10853 },
    });
  }

  get #progress(): Progress {
    const { lv, exp } = this.model.ch;
    return { lv, exp: exp ?? 0 };
  }

  async #advance(type: number): Promise<void> {
    const before = this.#progress;
    if (!(await this.answerTo(this.applyFunc(ProtoType.CHILD_ADVANCE_REQ, type)))) return;
    // A row tells what leads on from its level.
    const gain = experienceGained(before, this.#progress, (lv) =>
      toNumber(ChildConfig.upgrade.get(lv - 1)?.exp),
    );
    this.clip(this.effectGp, 'stateUp', { x: -252.5, y: -112, playNum: 1 });
    gainPop(this.scope, this.gainLb, `+${gain}`);
  }
}
