import { AttrId } from '@/common/config/AttrId';
import { SkillConfig, type SkillEffectRow } from '@/common/config/SkillConfig';
import { FightFonts } from '@/common/fight/FightPopup';
import { FlyFontIds } from '@/common/fight/FightReport';
import { Action } from '@/framework/effects/clipNames';
import type { Counterattack, Effect, Revival, Target } from '../Battle';
import type { FightGameObject } from '../component/FightGameObject';
import { FightUtils } from '../FightUtils';
import type { FightField } from './FightField';
import type { FightShow } from './FightShow';

/** What the effects of a report do to units: shields, blood, lasting clips, revivals, escapes, reserves. */
export class FightEffects {
  /** Counterattacks take time, so they wait here for the attack loop. */
  readonly counterattacks: Counterattack[] = [];
  /** Whose turn it is. He alone stands up where he fell, and walks home from there. */
  actor: FightGameObject | undefined;
  /** A revival counts when its unit falls, and not again when its list is played. */
  readonly #usedRevivals = new WeakSet<Revival>();

  constructor(
    private readonly field: FightField,
    private readonly show: FightShow,
  ) {}

  /** `takesOver` may play a target in a way of its own, and says whether it has. */
  playEffectByT(effects: readonly Effect[], takesOver?: (target: Target) => boolean): void {
    for (const { passive, targets, deed } of effects) {
      const owner = passive?.owner ?? targets[0];
      if (passive && owner) this.show.showSkillName(this.field.find(owner), passive.skill);
      for (const target of targets) {
        if (takesOver?.(target)) continue;
        this.playTargetEffect(target);
        this.playEffectByT(target.nested);
      }
      if (!targets.length) this.#playEffect(deed);
    }
  }

  playTargetEffect(target: Target): void {
    const unit = this.field.find(target);
    if (!unit) return;
    const { effectId: id, shield } = target;
    if (shield !== undefined) unit.setShield(shield);
    const row = effectRow(id);
    if (!row || id === undefined) return;
    if (target.removes || (id === FlyFontIds.shield && shield !== undefined && shield <= 0)) {
      unit.removeEffect(id);
      return;
    }
    this.show.playEffectClips(unit, id, row, target.clipSuffix);
    if (row.effectname && (id === FlyFontIds.vertigo || id === FlyFontIds.confusion))
      this.show.showBloodFly(unit, id);
    this.show.showEffectFly(unit, row, this.#changeBlood(unit, target));
  }

  /** Revivals among the effects catch a unit that falls of it. */
  lossBlood(unit: FightGameObject, amount: number, effects: readonly Effect[]): void {
    unit.lossBlood(amount);
    if (unit.isAlive) return;
    for (const { deed } of effects) if (deed?.kind === 'revive') this.#revive(deed, unit);
  }

  /** Gives the number to show; other attributes than blood have none. */
  #changeBlood(unit: FightGameObject, { change, effectId, rescues }: Target) {
    if (change?.attribute !== AttrId.QIXUE) return undefined;
    const { attribute, value } = change;
    if (value > 0) unit.addBlood(value);
    else {
      unit.act(Action.Attacked);
      this.lossBlood(unit, -value, rescues);
    }
    const usual = value > 0 ? FightFonts.heal : FightFonts.hurt;
    const font = effectId === FlyFontIds.frozen ? FightFonts.frozen : usual;
    return { font, text: FightUtils.getShowNumber(attribute, value) };
  }

  #playEffect(deed: Effect['deed']): void {
    if (!deed) return;
    if (deed.kind === 'revive') this.#revive(deed);
    else if (deed.kind === 'counterattack') this.counterattacks.push(deed);
    else if (deed.kind === 'fill') this.field.doObjFill(deed.place);
    else {
      const unit = this.field.find(deed.place);
      if (unit?.isAlive) this.field.onEscape(unit);
    }
  }

  #revive(revival: Revival, fallen?: FightGameObject): void {
    if (this.#usedRevivals.has(revival)) return;
    this.#usedRevivals.add(revival);
    for (const { place, blood } of revival.units) {
      const unit = place ? this.field.recall(place) : fallen;
      unit?.revive(blood ?? unit.fighter.maxBlood, () => this.#rise(unit, revival));
    }
  }

  #rise(unit: FightGameObject, { effectId }: Revival): void {
    if (unit !== this.actor) Object.assign(unit, unit.home, { turnBack: false });
    unit.figure.setVisible(true);
    const row = effectRow(effectId);
    if (!row || effectId === undefined) return;
    this.show.playEffectClips(unit, effectId, row);
    this.show.showEffectFly(unit, row);
  }
}

function effectRow(id: number | undefined): SkillEffectRow | undefined {
  const row = SkillConfig.getEffect(id);
  if (id && !row) console.warn(`battle: no effect ${id}`);
  return row;
}
