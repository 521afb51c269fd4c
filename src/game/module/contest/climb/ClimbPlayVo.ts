import type { FlyerLook } from '@/common/figure/Mitsurugi';
import { Countdown } from '@/framework/module/Countdown';

export interface Climber extends FlyerLook {
  aid: number;
}

export interface ClimberRecord {
  fv: Climber;
  /** The cell where he stands, and the one that he moves to. */
  sx?: number;
  sy?: number;
  ex?: number;
  ey?: number;
  /** The seconds for which nobody can attack him. */
  fcd?: number;
}

/** A player on the floor. */
export class ClimbPlayVo {
  fv: Climber;
  sx = 1;
  sy = 1;
  ex: number | undefined;
  ey: number | undefined;
  #fcd = new Countdown();

  constructor(record: ClimberRecord) {
    this.fv = record.fv;
    this.update(record);
  }

  update({ fv, sx, sy, ex, ey, fcd }: Partial<ClimberRecord>): void {
    this.fv = fv ?? this.fv;
    this.sx = sx ?? this.sx;
    this.sy = sy ?? this.sy;
    this.ex = ex ?? this.ex;
    this.ey = ey ?? this.ey;
    if (fcd !== undefined) this.#fcd = new Countdown(fcd);
  }

  getFcd(): number {
    return this.#fcd.seconds();
  }
}
