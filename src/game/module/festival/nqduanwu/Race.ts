import { accAdd, accDiv } from '@/framework/helpers/decimals';
import { below, type Chance, takeAny } from '@/game/module/festival/shared/game/chance';

/** The props, in the order of their settings and buttons. */
export const NQDuanWuBuffType = { invincible: 0, bomb: 1, cheer: 2, reply: 3 } as const;

/** What comes down the river. */
export const NQDuanWuObstacleType = { zongzi: 0, barrel: 1, reef: 2, vortex: 3 } as const;

/** A part of the river: from and to, its mileage a second, and the objects of each kind in a stage of it. */
export type SpeedRow = readonly [from: number, to: number, refresh: number, ...objects: number[]];

/** What the settings say of a race. Times are ticks of a tenth of a second, but those of `skillData` seconds. */
export interface RaceRules {
  speedList: readonly SpeedRow[];
  maxMileage: number;
  /** The mileage of a stage. */
  baseUnit: number;
  boatLife: number;
  cutBlood: readonly number[];
  skillData: readonly number[];
  skillTimes: readonly number[];
  coolTime: number;
  cheerMultiple: number;
  maxItem: number;
}

/** An object that enters the river. */
export interface Arrival {
  kind: number;
  lane: number;
}

/** A race of the dragon boat in numbers: how far it is, what comes down the river, what the boat has and may use. */
export class Race {
  mileage = 0;
  /** The items collected, and those of them that the cheering brought. */
  collected = 0;
  extra = 0;
  hp: number;
  readonly usesLeft: number[];
  #ticks = 0;
  #row: SpeedRow | undefined;
  #stage = 0;
  /** The kinds that are still to enter in this stage, by mileage mark. */
  readonly #schedule = new Map<number, number[]>();
  /** The last tick of the props' cooldown, and the tick at which each buff ends. */
  #coolsUntil = 0;
  readonly #buffEnds: number[] = [];

  constructor(
    private readonly rules: RaceRules,
    private readonly lanes: number,
    private readonly chance?: Chance,
  ) {
    this.hp = rules.boatLife;
    this.usesLeft = [...rules.skillTimes];
    this.#row = this.#rowNow();
    this.#planStage();
  }

  /** Mileage a second. */
  get speed(): number {
    return this.#row?.[2] ?? 0;
  }

  get isFinished(): boolean {
    return this.mileage >= this.rules.maxMileage;
  }

  /** Ticks until a prop may be used. */
  get cooldown(): number {
    return Math.max(0, this.#coolsUntil + 1 - this.#ticks);
  }

  /** Goes on by a tick, and returns what enters the river. */
  tick(): Arrival[] {
    const { maxMileage, baseUnit } = this.rules;
    this.mileage = Math.min(accAdd(this.mileage, accDiv(this.speed, 10)), maxMileage);
    if (this.isFinished) return [];
    this.#row = this.#rowNow();
    const stage = Math.floor(this.mileage / baseUnit) * baseUnit;
    if (stage !== this.#stage) {
      if (this.#schedule.size) console.error('有道具未添加完', [...this.#schedule]);
      this.#stage = stage;
      this.#planStage();
    }
    this.#ticks++;
    const mark = Math.floor(this.mileage);
    const kinds = this.#schedule.get(mark) ?? [];
    const free = Array.from({ length: this.lanes }, (_, lane) => lane);
    this.#schedule.delete(mark);
    return kinds.map((kind) => ({ kind, lane: takeAny(free, this.chance)! }));
  }

  isBuff(prop: number): boolean {
    return this.#ticks < (this.#buffEnds[prop] ?? 0);
  }

  /** Uses a prop; false while they cool down, or when none of it is left. What the bomb does is the river's matter. */
  use(prop: number): boolean {
    const { coolTime, skillData, boatLife } = this.rules;
    const strength = skillData[prop] ?? 0;
    if (this.cooldown || !this.usesLeft[prop]) return false;
    this.#coolsUntil = this.#ticks + coolTime;
    this.usesLeft[prop]--;
    if (prop === NQDuanWuBuffType.reply) this.hp = Math.min(this.hp + strength, boatLife);
    else if (prop !== NQDuanWuBuffType.bomb)
      this.#buffEnds[prop] = Math.max(this.#buffEnds[prop] ?? 0, this.#ticks) + 10 * strength;
    return true;
  }

  /** Collects a zongzi, and returns the items that it has brought. */
  collect(): number {
    const { cheerMultiple, maxItem } = this.rules;
    const worth = this.isBuff(NQDuanWuBuffType.cheer) ? cheerMultiple : 1;
    const gain = Math.min(this.collected + worth, maxItem) - this.collected;
    this.collected += gain;
    this.extra += Math.max(gain - 1, 0);
    return gain;
  }

  /** The boat meets an object of this kind. Returns the hit points that it has lost. */
  meet(kind: number): number {
    const lost = this.isBuff(NQDuanWuBuffType.invincible)
      ? 0
      : Math.min(this.hp, this.rules.cutBlood[kind] ?? 0);
    this.hp -= lost;
    return lost;
  }

  /** A row holds until its end is reached; past them all, the last one does. */
  #rowNow(): SpeedRow | undefined {
    const { speedList } = this.rules;
    return speedList.find(([, to]) => this.mileage < to) ?? speedList.at(-1);
  }

  #planStage(): void {
    const { baseUnit } = this.rules;
    const capacity = baseUnit * this.lanes;
    const kinds = (this.#row?.slice(3) ?? []).flatMap((count, kind) => Array<number>(count).fill(kind));
    const at = (step: number) => this.#schedule.get(this.#stage + step) ?? [];
    this.#schedule.clear();
    if (kinds.length > capacity) console.error(`最多配置${capacity}个道具`);
    for (const kind of kinds.slice(0, capacity)) {
      let step = below(baseUnit, this.chance);
      while (at(step).length >= this.lanes) step = (step + 1) % baseUnit;
      this.#schedule.set(this.#stage + step, [...at(step), kind]);
    }
  }
}
