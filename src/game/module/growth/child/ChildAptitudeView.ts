/*
 * Shows the three aptitudes against their cap, the attributes and power that they give, and the
 * prices of one wash and of ten. `refresh` draws all of this from the model, while `#wash` sends
 * the request and afterwards shows how far each bar has moved.
 */
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { heldCount, namedPrice } from '@/common/growth/costText';
import { step } from '@/common/growth/step';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ChildConfig } from './ChildConfig';
import { JubenId } from './ChildConst';
import { APTITUDES } from './ChildModel';
import { ChildRaisePage } from './ChildRaisePage';

const NAMES = { a: 13866, d: 13867, b: 13868 } as const;

/** Washes the child's three aptitudes, once or ten times. */
export class ChildAptitudeView extends ChildRaisePage {
  override open(): void {
    super.open();
    this.figure.chat(JubenId.juben2);
  }

  override refresh(): void {
    super.refresh();
    const { model } = this;
    // The cap follows the child's level: the last quality row that starts at or below it holds.
    const limit = ChildConfig.getZiZhiLimit(model.ch.lv);
    // Both prices are worked out, as the panel lists the costs of one wash and of ten side by
    // side.
    const [once, ten] = [model.washStep(), model.washStep(10)];
    const wash = (times: number) => ({
      label: tr(13865, times),
      needs: step({}),
      run: () => void this.#wash(times),
    });
    setShown(this.barsGp, true);
    for (const key of APTITUDES) this[`${key}Bar`].show(NAMES[key], model[key], limit);
    this.descLb.text = GameUtils.attrMapToData(model.getZiZhiAttr())
      .map(({ name, value }) => `${name}+${value}`)
      .join('　');
    this.powerLb.text = String(model.getZizhiPower());
    this.panel.show({
      step: once,
      heading: 13870,
      items: [...once.cost, ...ten.cost].map((price) => ({
        item: { i: price.k, c: price.held },
        showNum: false,
        caption: namedPrice(price, trRich(11270, heldCount(price), `/${price.v}`)),
      })),
      twin: wash(1),
      button: wash(10),
      top: { text: 13895 },
    });
  }

  async #wash(times: number): Promise<void> {
    // The changes are read after the reply, since `risen` tells of a wash that is done; a failed
    // request shows none.
    if (!(await this.answerTo(this.applyFunc(ProtoType.CHILD_WASH_REQ, times)))) return;
    for (const key of APTITUDES) this[`${key}Bar`].showRise(this.model.risen[key]);
  }
}
