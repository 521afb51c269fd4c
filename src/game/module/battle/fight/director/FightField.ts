import { FightBodyType, type Side } from '@/common/fight/FightReport';
import { Action } from '@/framework/effects/clipNames';
import type { Army, Fighter, Place } from '../Battle';
import { FightGameObject } from '../component/FightGameObject';
import { FightD } from '../FightD';
import { FightLookConfig, type FightSetting } from '../FightLookConfig';
import { FightT } from '../FightT';
import { FightUtils } from '../FightUtils';
import type { FightScreen } from './FightScreen';

/** The kinds whose dead don't stay lying. */
const FADING: readonly number[] = [FightBodyType.pet, FightBodyType.child, FightBodyType.god];
/** A reserve comes from so far outside its slot. */
const FILL_WAY = 50;

const keyOf = ({ side, slot }: Place) => `${side}_${slot}`;
const placeOf = ({ side, fighter }: FightGameObject): Place => ({ side, slot: fighter.slot });

/** Who stands where: the two armies, their reserves, and how units come and go. */
export class FightField {
  readonly #gameObjs = new Map<string, FightGameObject>();
  /** Those who have given up their slot and are still fading. */
  readonly #leaving = new Set<FightGameObject>();
  /** Who has stood in each slot last, for revivals of those who are gone. */
  readonly #fighters = new Map<string, Fighter>();
  readonly #armies = new Map<Side, { army: Army; reserves: Map<number, Fighter[]> }>();

  constructor(
    private readonly screen: FightScreen,
    private readonly setting: FightSetting,
  ) {}

  get units(): FightGameObject[] {
    return [...this.#gameObjs.values()];
  }

  armyOf(side: Side): Army | undefined {
    return this.#armies.get(side)?.army;
  }

  getGameObject(place: Place): FightGameObject | undefined {
    return this.#gameObjs.get(keyOf(place));
  }

  /** The same for a unit that the report names: a slot in which nobody has ever stood is logged. */
  find(place: Place): FightGameObject | undefined {
    if (!this.#fighters.has(keyOf(place)))
      console.warn(`battle: no unit in slot ${place.slot} of side ${place.side}`);
    return this.getGameObject(place);
  }

  /** Puts an army on a side in place of the one that stood there, and returns its units. */
  initFightItems(side: Side, army: Army, callsSwords: boolean): FightGameObject[] {
    for (const unit of this.units) if (unit.side === side) this.removeGameObject(unit);
    for (const key of this.#fighters.keys()) if (key.startsWith(`${side}_`)) this.#fighters.delete(key);
    const reserves = new Map([...army.reserves].map(([slot, fighters]) => [slot, [...fighters]]));
    this.#armies.set(side, { army, reserves });
    for (const fighter of army.fighters) this.addFightGameObject(fighter, side, callsSwords);
    for (const waiting of reserves.values()) {
      const [first] = waiting;
      if (!first || this.getGameObject({ side, slot: first.slot })) continue;
      waiting.shift();
      this.addFightGameObject(first, side, callsSwords);
    }
    return this.units.filter((unit) => unit.side === side);
  }

  /** Whoever stood in its slot goes. */
  addFightGameObject(fighter: Fighter, side: Side, callsSword = false): FightGameObject {
    const place = { side, slot: fighter.slot };
    this.removeGameObject(this.getGameObject(place));
    const unit: FightGameObject = new FightGameObject(fighter, side, {
      look: FightLookConfig.getLook(fighter, side, this.setting),
      layer: this.screen.objGrp,
      labelLayer: this.screen.labelLayer,
      // Who has come dead calls none, and a pet would have faded before its sword was there.
      callsSword: callsSword && fighter.blood > 0,
      onFallen: () => FADING.includes(fighter.kind) && this.#removeGameObjForDie(unit),
    });
    this.#gameObjs.set(keyOf(place), unit);
    this.#fighters.set(keyOf(place), fighter);
    return unit;
  }

  /** The unit of a slot; one that has faded or left comes back as it fell. */
  recall(place: Place): FightGameObject | undefined {
    const fighter = this.#fighters.get(keyOf(place));
    return this.find(place) ?? (fighter && this.addFightGameObject({ ...fighter, blood: 0 }, place.side));
  }

  /** Lets the next reserve of a slot walk in, if there is one. */
  doObjFill(place: Place): void {
    const fighter = this.#armies.get(place.side)?.reserves.get(place.slot)?.shift();
    if (!fighter) return;
    this.removeGameObject(this.getGameObject(place));
    const unit = this.addFightGameObject(fighter, place.side);
    unit.x = FightUtils.getPosForSiteMove(unit.side, FILL_WAY, unit.home).x;
    this.#walk(unit, unit.home.x, FightT.fillMoveTo, () => unit.act(Action.Stand));
  }

  /** A unit runs off the field and counts as dead. */
  onEscape(unit: FightGameObject): void {
    const { width } = unit.figure.body;
    unit.turnBack = !unit.turnBack;
    this.#walk(unit, FightUtils.ofHalf([-width, FightD.WIDTH + width], unit.side), FightT.escapeCd, () => {
      unit.figure.setVisible(false);
      unit.fall();
    });
  }

  removeDieGameObj(): void {
    for (const unit of this.units) if (!unit.isAlive) this.removeGameObject(unit);
  }

  /** Frees a unit's slot while it is still shown, and gives the tween of its box; `removeGameObject` ends it. */
  fadeOut(unit: FightGameObject) {
    this.#removeGameObjectRef(unit);
    this.#leaving.add(unit);
    return unit.scope.tween(unit.figure.body);
  }

  removeGameObject(unit: FightGameObject | undefined): void {
    if (!unit) return;
    this.#removeGameObjectRef(unit);
    this.#leaving.delete(unit);
    unit.destory();
  }

  removeAllGameObject(): void {
    for (const unit of [...this.units, ...this.#leaving]) this.removeGameObject(unit);
  }

  #removeGameObjectRef(unit: FightGameObject): void {
    const key = keyOf(placeOf(unit));
    if (this.#gameObjs.get(key) === unit) this.#gameObjs.delete(key);
  }

  #removeGameObjForDie(unit: FightGameObject): void {
    const { getTime } = FightD;
    this.fadeOut(unit)
      .to({ alpha: 1 }, getTime(FightT.dieTiem1))
      .to({ alpha: 0 }, getTime(FightT.dieTiem2))
      .to({ alpha: 0.5 }, getTime(FightT.dieTiem3))
      .to({ alpha: 0 }, getTime(FightT.dieTiem4))
      .call(() => this.removeGameObject(unit));
  }

  #walk(unit: FightGameObject, x: number, time: number, onArrival: () => void): void {
    unit.batMoving = true;
    unit.act(Action.Move);
    unit.scope.tween(unit).to({ x }, FightD.getTime(time)).set({ batMoving: false }).call(onArrival);
  }
}
