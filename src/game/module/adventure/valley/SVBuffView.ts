/*
 * Words the current weather and the gathered buffs as rich text, each in a good or a bad phrasing
 * chosen by the sign of its value. Refresh rebuilds both from the model.
 */
import { joinRich, Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SwordValleyConfig } from './SwordValleyConfig';
import type { SwordValleyModel } from './SwordValleyModel';
import { buffText, signedPercent } from './wording';

const WEATHER = { good: 12556, bad: 12517 };
const BUFF = { good: 12519, bad: 12557 };

/** What the weather does to the run, and the buffs gathered in it. */
export class SVBuffView extends skinned(BaseView<SwordValleyModel>, 'SVBuffSkin') {
  override refresh(): void {
    const { buffs } = this.model;
    this.weatherLb.textFlow = this.#weatherLine();
    // Only values below zero read as bad, so a buff of 0 takes the good wording.
    this.buffLb.textFlow = joinRich(
      buffs.map((buff) => trRich(buff.v < 0 ? BUFF.bad : BUFF.good, buffText(buff))),
    );
    this.emptyLb.visible = !buffs.length;
  }

  #weatherLine(): Rich {
    const weather = SwordValleyConfig.weather.get(this.model.w);
    // A weather that the config doesn't know leaves the line blank.
    if (!weather) return rich('');
    const { name, desc, num } = weather;
    return trRich(
      Number(num) < 0 ? WEATHER.bad : WEATHER.good,
      new Rich(name),
      new Rich(desc + signedPercent(num)),
    );
  }
}
