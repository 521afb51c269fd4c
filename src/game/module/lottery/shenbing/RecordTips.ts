import type { Group } from '@/engine/ui/Group';
import { Scope } from '@/framework/view/Scope';
import type { WeaponRecord } from './ShenbingEvent';
import { ShenbingToastTipView } from './ShenbingToastTipView';

const MOST_IN_WAVE = 10;
/** Of more new records than these only the latest are told. */
const MOST_NEW = 20;
const WAVE_TIME = 20_000;
const TIP_GAP = 2000;
const ROW_HEIGHT = 37;
/** How long a tip takes to cross, by its row, and where it is out of sight. */
const CROSSINGS = [8000, 9000, 10_000];
const FAR_EDGE = 659;

/** Lets records drift across a group in waves: first those that are new, then some of the others by chance. */
export class RecordTips {
  readonly #scope = new Scope();
  #queue: WeaponRecord[] = [];
  #row = -1;

  constructor(
    private readonly group: Group,
    /** None while a draw runs, whose prize they would tell. */
    private readonly records: () => readonly WeaponRecord[] | undefined,
  ) {
    this.#scope.end();
  }

  /** They come with the next wave. Those that the player doesn't want to see don't wait until he does. */
  add(records: readonly WeaponRecord[]): void {
    if (!this.#scope.isEnded) this.#queue = [...this.#queue, ...records].slice(-MOST_NEW);
  }

  start(): void {
    if (!this.#scope.isEnded) return;
    this.#scope.begin();
    this.#playWave();
  }

  stop(): void {
    this.#scope.end();
  }

  #playWave(): void {
    const records = this.records();
    const wave = records ? waveOf(this.#queue, records) : [];
    if (records) this.#queue = [];
    // The tips of two waves at once would lie on each other.
    this.#scope.every(Math.max(WAVE_TIME, TIP_GAP * wave.length), () => this.#playWave(), 1);
    for (const [turn, record] of wave.entries()) {
      const tip = this.group.addChild(new ShenbingToastTipView(record));
      const remove = this.#scope.own(() => tip.destroy({ children: true }));
      this.#row = anyBut(this.#row, CROSSINGS.length);
      tip.position.set(this.group.x - tip.width, ROW_HEIGHT * this.#row);
      tip
        .tween(tip)
        .wait(TIP_GAP * turn)
        .to({ x: FAR_EDGE + tip.width }, CROSSINGS[this.#row]!)
        .call(remove);
    }
  }
}

/** All that is queued, filled up to ten with records by chance, none of them twice in a row. */
export function waveOf<Entry>(queue: readonly Entry[], records: readonly Entry[]): Entry[] {
  const wave = [...queue];
  const length = Math.min(MOST_IN_WAVE, queue.length + records.length);
  let pick = -1;
  while (wave.length < length) {
    pick = anyBut(pick, records.length);
    wave.push(records[pick]!);
  }
  return wave;
}

/** A whole number below `count` by chance, but not the last one; that is -1 at first. */
function anyBut(last: number, count: number): number {
  const step = 1 + Math.floor(Math.random() * (last < 0 ? count : count - 1));
  return (last + step) % count;
}
