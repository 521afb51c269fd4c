/*
 * Shows the odds and the gain of refining a weapon, and sends the spare weapons ticked for it. The
 * page owns the ticks and lends them to the popup that fills them; back here their count decides
 * which of the two buttons glows. They are dropped when the chosen weapon's attempt is answered
 * and when the page turns to another weapon.
 */
import { GrowthPage } from '@/common/growth/GrowthPage';
import { step } from '@/common/growth/step';
import { UnitTicks } from '@/common/picker/UnitTicks';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accAdd, accMul, accSub } from '@/framework/helpers/decimals';
import { formatTextFlow } from '@/framework/helpers/format';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { bestAttributes } from './WeaponAttrItem';
import { WeaponConfig } from './WeaponConfig';
import type { WeaponModel } from './WeaponModel';
import { chosenText } from './weaponLooks';

const TOO_FEW = 14023;

/** Refines a weapon to its next grade with spare weapons, which may fail. */
export class WeaponGradeView extends skinned(GrowthPage<WeaponModel>, 'WeaponGradeViewSkin') {
  readonly #ticks = new UnitTicks(() => this.model.spares);

  override updateByModel(model: BaseModel, change?: unknown, tid?: number): void {
    // Another weapon's attempt may still have been on its way when the player turned to this one.
    if (change === ProtoType.WEAPON_REFINE_RES && tid === this.chosen) this.#ticks.clear();
    super.updateByModel(model);
  }

  override refresh(): void {
    const weapon = this.model.weapon(this.chosen);
    const grade = WeaponConfig.refinecost.get(weapon.rLv);
    if (!grade) return;
    const { addition, baserate, riserate, restore } = grade;
    const next = WeaponConfig.refinecost.get(weapon.rLv + 1);
    // Each failed attempt adds `riserate` to the chance, up to certainty: a base of 0.3 with 0.05
    // for each of 4 failures gives 0.5.
    const chance = Math.min(1, accAdd(baserate, accMul(riserate, weapon.rn)));
    const odds = [
      formatTextFlow('成功率 {0}%', percent(10465, chance)),
      percent(10467, riserate),
      trRich(10466, restore),
    ];
    const refining = this.model.gradeStep(this.chosen);
    const cost = this.model.refineCost(this.chosen);
    // The glow moves from choosing to refining as soon as enough is ticked.
    const isChosen = this.#ticks.count >= cost;
    this.bestList.items = bestAttributes(weapon);
    // At the last grade there is no next attempt, so no odds are shown.
    this.oddsLb.textFlow = new Rich(next ? odds.join('<br/>') : '');
    this.panel.show({
      step: refining,
      now: percent(10448, addition),
      next: next && percent(10463, accSub(next.addition, addition)),
      note: chosenText(this.#ticks.count, cost),
      twin: {
        label: 10468,
        needs: step({}),
        glows: refining.ready && !isChosen,
        run: () => this.#choose(),
      },
      button: {
        label: 14029,
        needs: step({ blocked: !isChosen && TOO_FEW }),
        glows: refining.ready && isChosen,
        run: () => this.applyFunc(ProtoType.WEAPON_REFINE_REQ, this.chosen, this.#ticks.text),
      },
      top: { text: 14021 },
    });
  }

  protected override thingChanged(): void {
    this.#ticks.clear();
  }

  async #choose(): Promise<void> {
    // A function, since an answer that arrives while the popup is open may raise the grade and
    // with it the cost.
    const needed = () => this.model.refineCost(this.chosen);
    await App.ViewManager.prompt(ViewConst.WeaponGradeSelectView, this.#ticks, needed);
    // The ticks may have changed in the popup, and the note and buttons here show their count.
    this.refreshSoon();
  }
}

/**
 * Turns a share into the number shown: 0.25 becomes 25.
 */
function percent(textId: number, share: number): Rich {
  return trRich(textId, accMul(share, 100));
}
