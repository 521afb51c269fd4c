import { Countdown } from '@/framework/module/Countdown';

export interface BoxRecord {
  /** The player who unlocks it. */
  ulk: number;
  /** The milliseconds that this still takes. */
  cd?: number;
  /** 1: the box is gone. */
  rm?: number;
}

/** The box of the top floor, while somebody unlocks it. */
export class ClimbBoxVo {
  #cd = new Countdown();

  constructor(record: BoxRecord) {
    this.update(record);
  }

  update({ cd }: BoxRecord): void {
    if (cd !== undefined) this.#cd = new Countdown(cd, 'ms');
  }

  /** The milliseconds left. */
  getCd(): number {
    return this.#cd.left();
  }
}
