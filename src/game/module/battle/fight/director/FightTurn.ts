/*
 * Plays one order of the battle as a script that yields wherever the show has to wait. Each attack
 * runs through walking out, striking and showing the hurt, and the walk home comes after the last
 * one. Effects can queue counterattacks in the shared crew, and the turn drains that queue before
 * the first attack and after each hurt. The actor may die on the way, so the turn asks again and
 * again whether he can still act.
 */
import type { PointData } from 'pixi.js';
import type { SkillRow } from '@/common/config/SkillConfig';
import { FightBodyType, FlyFontIds } from '@/common/fight/FightReport';
import { Action } from '@/framework/effects/clipNames';
import type { Scope } from '@/framework/view/Scope';
import type { Attack, Blow, Counterattack, Order } from '../Battle';
import type { FightCompPlayCtrl } from '../component/FightCompPlayCtrl';
import type { FightGameObject } from '../component/FightGameObject';
import { FightD } from '../FightD';
import { FightT } from '../FightT';
import { FightUtils } from '../FightUtils';
import { pause, type Script, until } from '../script';
import type { FightEffects } from './FightEffects';
import type { FightField } from './FightField';
import type { FightShow } from './FightShow';
import type { FightTreasures } from './FightTreasures';

/** What the parts of the director share. */
export interface FightCrew {
  /** Ends with the battle. */
  scope: Scope;
  ctr: FightCompPlayCtrl;
  field: FightField;
  show: FightShow;
  effects: FightEffects;
  treasures: FightTreasures;
}

/** Values of `attackrage` and of a figure's `attacktype`. */
const FROM_AFAR = 2;
const RANGED_FIGURE = 1;

/**
 * A blow with one of these fonts shakes the ground.
 */
const CRITICAL: readonly number[] = [FlyFontIds.baoji, FlyFontIds.baojiAndCross];

/** One unit's turn: it walks out, strikes as often as its order says, is perhaps struck back, and walks home. */
export class FightTurn {
  constructor(
    private readonly crew: FightCrew,
    private readonly order: Order,
    private readonly actor: FightGameObject,
  ) {}

  *play(): Script {
    const { crew, order, actor } = this;
    const { effects, field } = crew;
    // The effects are shared by the whole crew, so the actor must be set before the first effect
    // of the turn plays, and turns must not overlap.
    effects.actor = actor;
    effects.playEffectByT(order.before);
    yield* this.#counterattacks();
    for (const attack of order.attacks) {
      const involved = [actor, ...attack.defenders.map((place) => field.getGameObject(place))];
      // Nobody involved may still be moving from an earlier blow. A place without a unit doesn't
      // hold up the turn.
      yield* until(crew.scope, () => !involved.some((unit) => unit?.isBusy));
      // Leaves the loop but not the method, so that the actor is still cleared from the effects
      // below.
      if (!this.#canAct) break;
      effects.playEffectByT(attack.before);
      yield* this.#moveToAtkPos(attack);
      yield* this.#attack(attack);
      yield* this.#playHurtAni(attack);
    }
    if (order.attacks.length) yield* this.#backToTeamPos();
    effects.actor = undefined;
  }

  get #canAct(): boolean {
    return this.actor.isAlive && !this.actor.scope.isEnded;
  }

  *#moveToAtkPos(attack: Attack): Script {
    const { actor } = this;
    const point = this.#getObjAtkPos(attack);
    // An actor who strikes from afar gets his own position as the point, so he neither walks nor
    // pauses here. The same holds for a second attack from the spot he already stands on.
    if (!this.#canAct || this.#standsAt(point)) return;
    actor.figure.setToTop();
    yield* this.#walk(point, actor.isTreasure ? FightT.fabaoAtkMoveTo : FightT.atkMoveTo);
    yield pause(this.crew.scope, FightD.getTime(actor.isTreasure ? FightT.waitFaBaoAtk : FightT.waitAtk));
    actor.turnBack = point.isMySide ?? false;
    actor.act(Action.Stand);
  }

  #getObjAtkPos({ defenders: [first] }: Attack): PointData & { isMySide?: boolean } {
    const { actor } = this;
    if (actor.isTreasure) return FightUtils.ofHalf(FightD.FABAO_ATK_POS, actor.side);
    // An order without a skill counts as close, so the actor walks up to the first defender. If
    // there is none on the field, he stays where he is.
    const isClose = this.order.skill?.attackrage !== FROM_AFAR;
    const target = isClose && first && this.crew.field.getGameObject(first);
    return target ? FightUtils.getAtkPos(actor, target) : actor;
  }

  *#attack({ defenders, during }: Attack): Script {
    const { field, show, effects, treasures, ctr } = this.crew;
    const { actor } = this;
    const { skill = {} } = this.order;
    // Takes the order's own skill, not the empty default: with `{}` the figure's `attacktype`
    // would no longer be asked, and every such attack would look close.
    actor.act(getAttackAct(actor, this.order.skill));
    show.showSkillName(actor, skill);
    effects.playEffectByT(during, (target) => treasures.fabaoHurt(target));

    if (skill.bullet) {
      const [first, ...others] = defenders.map((place) => field.getGameObject(place));
      // The bullets to the others fly without being waited for. The first defender's starts last,
      // and its arrival lets the script go on: with three defenders, two fly freely and one is
      // awaited.
      for (const other of others) if (other) show.playBullet(skill, actor, other);
      if (first) yield (onArrival) => show.playBullet(skill, actor, first, onArrival);
    }
    // A skill's clips play on the enemy's side, whomever it strikes.
    const side = FightUtils.getEnemySide(actor.side);
    // Only the slot of a defender counts here: one in slot 3 of the actor's own half stands for
    // slot 3 of the enemy's. Slots with nobody in them drop out.
    const enemies = defenders.flatMap(({ slot }) => field.getGameObject({ side, slot }) ?? []);
    for (const point of FightUtils.getSkillPos(skill, side, enemies)) show.playOneSkill(skill, point);
    // A skill from afar without a bullet gets a wait of its own; one with a bullet has already
    // waited for the flight above.
    const isSpell = skill.attackrage === FROM_AFAR && !skill.bullet;
    yield ctr.wait(isSpell ? FightT.skillToHurtH : FightT.skillToHurtN);
  }

  *#playHurtAni({ defenders }: Attack): Script {
    const { field, show, effects, ctr } = this.crew;
    const { skill } = this.order;
    const isTurned = skill?.skillbelongto === FightBodyType.pet && skill.attackrage === FROM_AFAR;
    let isCritical = false;
    for (const defender of defenders) {
      const unit = field.find(defender);
      // Skipped before the font is looked at, so a critical blow on a dead or missing unit shakes
      // nothing.
      if (!unit?.isAlive) continue;
      isCritical ||= CRITICAL.includes(defender.font);
      this.#hurt(unit, defender);
      show.playHit(unit, skill, isTurned);
      effects.playEffectByT(defender.effects);
    }
    // One shock for the whole attack, however many critical blows it holds.
    if (isCritical) show.shockGround();
    // A counterattack brings its own waits before and after the blow, so it takes the place of the
    // usual pause.
    if (effects.counterattacks.length) yield* this.#counterattacks();
    else yield ctr.wait(timeAfterHurt(skill));
  }

  #hurt(unit: FightGameObject, { font, damage, knocksBack, effects }: Blow): void {
    this.crew.show.showBloodFly(unit, font, damage);
    // A dodged blow shows its text only: no step back and no loss of blood.
    if (font === FlyFontIds.dodge) return;
    unit.stepBackward(knocksBack);
    this.crew.effects.lossBlood(unit, damage, effects);
  }

  *#counterattacks(): Script {
    // Empties the queue before the first one plays. Whatever is queued meanwhile is left for the
    // next call and doesn't lengthen this loop.
    for (const counterattack of this.crew.effects.counterattacks.splice(0)) {
      yield* this.#playCounterattack(counterattack);
    }
  }

  *#playCounterattack({ striker: place, skill, blow }: Counterattack): Script {
    const { field, show, ctr } = this.crew;
    const { actor } = this;
    const { getTime } = FightD;
    // The longer of the two times, so that neither a step back and forth nor the rest after a hurt
    // is cut short.
    const recovery = Math.max(getTime(2 * FightT.hurtBackword), getTime(FightT.hurtToEndAtk));
    yield ctr.wait(recovery + getTime(FightT.counterAtkWait));
    const striker = field.find(place);
    // Without a skill passed, the figure's own `attacktype` picks the movement. If the striker is
    // gone, the waits and the blow still follow.
    striker?.act(getAttackAct(striker));
    show.showSkillName(striker, skill);
    yield ctr.wait(getTime(FightT.atkToSkill) + getTime(FightT.skillToHurtN));
    if (blow && this.#canAct) {
      // Unlike an attack, it pushes back even the one who dodges it.
      if (blow.font === FlyFontIds.dodge && blow.knocksBack) actor.stepBackward(true);
      this.#hurt(actor, blow);
      if (CRITICAL.includes(blow.font)) show.shockGround();
    }
    // Asked again, because the blow just shown may have killed the actor.
    if (this.#canAct) show.playHit(actor, this.order.skill);
    yield ctr.wait(getTime(FightT.hurtToEndAtk));
  }

  /** Who has died away from home stays where he fell. */
  *#backToTeamPos(): Script {
    const { actor } = this;
    yield* until(this.crew.scope, () => !actor.isBusy);
    if (!this.#canAct || this.#standsAt(actor.home)) return;
    // Turned only for the walk, and reset on arrival together with the drawing order that
    // `setToTop` changed on the way out.
    actor.turnBack = true;
    yield* this.#walk(actor.home, actor.isTreasure ? FightT.faBaoEndAtkToBack : FightT.endAtkToBack);
    actor.act(Action.Stand);
    actor.turnBack = false;
    actor.figure.setBack();
    const rest = actor.isTreasure ? FightT.faBaoBackAndWaitAtk : FightT.backAndWaitAtk;
    yield pause(this.crew.scope, FightD.getTime(rest));
  }

  /** The battle's own tween, so that it goes on even if the walker is taken off the field. */
  *#walk({ x, y }: PointData, time: number): Script {
    const { actor } = this;
    const way = { x: actor.x, y: actor.y };
    actor.act(Action.Move);
    // The tween moves a plain copy of the position, and each change is written to the actor. The
    // script goes on once the tween has reached its end.
    yield (goOn) =>
      this.crew.scope
        .tween(way, { onChange: () => Object.assign(actor, way) })
        .to({ x, y }, FightD.getTime(time))
        .call(goOn);
  }

  #standsAt({ x, y }: PointData): boolean {
    return this.actor.x === x && this.actor.y === y;
  }
}

function getAttackAct(unit: FightGameObject, skill?: SkillRow): string {
  if (unit.isTreasure) return Action.Attack;
  const isFromAfar = skill ? skill.attackrage === FROM_AFAR : unit.body?.attacktype === RANGED_FIGURE;
  return isFromAfar ? Action.Attack2 : Action.Attack1;
}

function timeAfterHurt(skill: SkillRow | undefined): number {
  // A `staytime` of 0 counts as missing and gives way to the default.
  if (skill?.skillbelongto === FightBodyType.faBao) return skill.staytime || FightT.faBaoHurtToEndAtk;
  return FightD.getTime(skill?.attackrage === FROM_AFAR ? FightT.hurtToEndAtk2 : FightT.hurtToEndAtk);
}
