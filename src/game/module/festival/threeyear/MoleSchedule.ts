import { below, type Chance } from '@/game/module/festival/shared/game/chance';
import type { ThreeYearGameType } from './ThreeYearConst';

/** A stretch of the game. Its ends and the gap between two creatures are ticks; `stand` is milliseconds. */
export interface MoleSlot {
  start: number;
  end: number;
  refresh: number;
  /** The weight of a mole, and that of both kinds. */
  hamsterweight: number;
  weight: number;
  stand: number;
}

export interface Creature {
  kind: ThreeYearGameType;
  stand: number;
}

/** When the next creature comes out, and which. It is drawn when the one before comes out. */
export class MoleSchedule {
  #showTime = 0;
  #next: Creature | undefined;

  constructor(
    private readonly slots: readonly MoleSlot[],
    private readonly chance: Chance = Math.random,
  ) {
    this.plan(0);
  }

  /** The creature whose time has come. There is none until a slot has covered a tick. */
  due(tick: number): Creature | undefined {
    if (!this.#next) {
      this.#showTime = tick;
      this.plan(tick);
      return undefined;
    }
    return tick >= this.#showTime ? this.#next : undefined;
  }

  /** Draws the next creature. Outside all slots the last one stays due. */
  plan(tick: number): void {
    const slot = this.slots.find(({ start, end }) => start <= tick && tick <= end);
    if (!slot) {
      console.log('未找到在此时间段的配置', tick / 10);
      return;
    }
    const isMole = below(slot.weight, this.chance) < slot.hamsterweight;
    this.#showTime += slot.refresh;
    this.#next = { kind: isMole ? 'hamster' : 'maroon', stand: slot.stand };
  }
}
