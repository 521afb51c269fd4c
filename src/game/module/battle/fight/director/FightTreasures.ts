import { FaBaoHit, FightObjSide, FightSlot, FlyFontIds, type Side } from '@/common/fight/FightReport';
import { TimerManager } from '@/framework/timer/TimerManager';
import { Scope } from '@/framework/view/Scope';
import type { Target } from '../Battle';
import type { FightGameObject } from '../component/FightGameObject';
import { FightUtils } from '../FightUtils';
import type { FightEffects } from './FightEffects';
import type { FightField } from './FightField';
import type { FightShow } from './FightShow';

/** Milliseconds, at any speed, from a treasure's coming to the hit that has waited for it. */
const HELD_DELAY = 400;
const FLIGHT_FRAMES = 15;

/** The magic treasures: each side shows one a round. A hit on one whose round hasn't come waits for it. */
export class FightTreasures {
  readonly #scope = new Scope();
  /** By side and round: the hits that knock away, and those that leave an effect. */
  readonly #fabaoFly = new Map<string, Target>();
  readonly #fabaoEffect = new Map<string, Target>();
  #round = 1;

  constructor(
    private readonly field: FightField,
    private readonly show: FightShow,
    private readonly effects: FightEffects,
  ) {}

  /** Shows the treasures of a round, counted from 1. */
  setFaBaoObj(round: number): void {
    this.#round = FightUtils.getFaBaoIndexByRound(round);
    for (const side of Object.values(FightObjSide)) this.#bring(side);
  }

  /** Plays an attack's effect if its target is a treasure, and says whether it is. */
  fabaoHurt(target: Target): boolean {
    if (target.slot !== FightSlot.faBao) return false;
    const { side, effectId, round } = target;
    const unit = this.field.getGameObject(target);
    const flies = effectId === FaBaoHit.knockedAway;
    if (round !== this.#round && (flies || effectId === FaBaoHit.sealed)) {
      (flies ? this.#fabaoFly : this.#fabaoEffect).set(`${side}_${round}`, target);
    } else if (!unit) return true;
    else if (flies) this.#knockAway(unit);
    else if (effectId === FaBaoHit.dodged) this.show.showBloodFly(unit, FlyFontIds.dodge);
    else this.effects.playTargetEffect(target);
    return true;
  }

  /** Drops the hits that still wait. */
  clear(): void {
    this.#scope.end();
    this.#scope.begin();
    this.#fabaoFly.clear();
    this.#fabaoEffect.clear();
  }

  #bring(side: Side): void {
    const place = { side, slot: FightSlot.faBao };
    const treasure = this.field.armyOf(side)?.treasures.find(({ round }) => round === this.#round);
    const shown = this.field.getGameObject(place);
    if (treasure && shown?.fighter.round === treasure.round && shown?.figure.body.visible) return;
    this.field.removeGameObject(shown);
    if (!treasure) return;
    this.field.addFightGameObject({ ...treasure, ...place }, side);

    const key = `${side}_${this.#round}`;
    const held = this.#fabaoFly.has(key) ? this.#fabaoFly : this.#fabaoEffect;
    const hit = held.get(key);
    held.delete(key);
    if (!hit) return;
    const land = () => (held === this.#fabaoFly ? this.fabaoHurt(hit) : this.effects.playTargetEffect(hit));
    this.#scope.every(HELD_DELAY, land, 1);
  }

  /** It flies off faster with every frame, whatever the speed. */
  #knockAway({ side, shift, figure, scope }: FightGameObject): void {
    const timers = TimerManager.getInstance();
    let frame = 0;
    const fly = () => {
      const way = 2 * ++frame * FightUtils.outward(side);
      Object.assign(shift, { x: shift.x + way, y: shift.y + way });
    };
    const handle = timers.doFrame(1, FLIGHT_FRAMES, fly, this, () => {
      figure.body.visible = false;
      Object.assign(shift, { x: 0, y: 0 });
    });
    scope.own(() => timers.removeByHandler(handle));
  }
}
