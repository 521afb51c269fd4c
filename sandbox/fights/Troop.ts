import { type FightArmy, FightBodyType, type FightUnit, type Side } from '@/common/fight/FightReport';

/** How a unit stands in a made-up battle. */
export interface Soldier {
  readonly unit: FightUnit;
  readonly s: Side;
  readonly p: number;
  hp: number;
  shield: number;
  /** The blood that a boss will have left, where its page tells. */
  readonly keeps: number | undefined;
  /** What such a boss has been struck with. */
  readonly blows: { d: number }[];
  isStunned?: boolean;
  /** The effect that still hurts him. */
  ailment?: number | undefined;
  hasRevived?: boolean;
  hasRallied?: boolean;
}

export type Arts = Readonly<Record<number, readonly number[] | undefined>>;

/** An army while it fights. */
export class Troop {
  readonly soldiers = new Map<number, Soldier>();
  readonly #reserves: Map<number, FightUnit[]>;

  constructor(
    readonly army: FightArmy,
    readonly side: Side,
    /** The blood that its units will have left, where that is known. */
    private readonly keeps?: number,
    /** The skills that some use in turn, a round each, by their slots. */
    readonly arts: Arts = {},
  ) {
    this.#reserves = new Map(
      Object.entries(army.pus ?? {}).map(([slot, units]) => [Number(slot), [...units]]),
    );
    for (const unit of army.us) if (unit.ty !== FightBodyType.faBao) this.#place(unit);
    for (const slot of this.#reserves.keys()) if (!this.soldiers.has(slot)) this.fill(slot);
  }

  get living(): Soldier[] {
    return [...this.soldiers.values()].filter(({ hp }) => hp > 0);
  }

  /** The slots of the fallen for which a reserve waits. */
  get gaps(): number[] {
    return [...this.soldiers.values()].flatMap(({ hp, p }) =>
      !hp && this.#reserves.get(p)?.length ? [p] : [],
    );
  }

  get isBeaten(): boolean {
    return !this.living.length && !this.gaps.length;
  }

  fill(slot: number): void {
    const unit = this.#reserves.get(slot)?.shift();
    if (unit) this.#place(unit);
  }

  #place(unit: FightUnit): void {
    const { p = 0, hp = 0 } = unit;
    this.soldiers.set(p, { unit, s: this.side, p, hp, shield: 0, keeps: this.keeps, blows: [] });
  }
}
