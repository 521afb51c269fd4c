import type { ItemPair } from '@/framework/helpers/rewards';
import { below, takeAny } from '@/game/module/festival/shared/game/chance';
import type { CartSettings, Tier } from './CelebrateConfig';
import type { GroupKind } from './CelebrateConst';

/** The cart turns so far inside the field, and targets and stockings keep as far from its sides. */
export const CAR_MARGIN = 50;

/** Where a target stands for which there is no room. */
const NOWHERE: Slot = { k: -1000, v: 0 };

/** Room for one target: its left edge and its width. */
export type Slot = ItemPair;

/** The score by what has brought it. */
export type DropMap = Partial<Record<GroupKind, number>>;

/** The row that holds at a score. The first one also holds below its own. */
export function tierAt(tiers: readonly Tier[], score: number): Tier {
  const above = tiers.findIndex(([from = 0]) => from > score);
  return (above < 0 ? tiers.at(-1) : tiers[Math.max(0, above - 1)]) ?? [];
}

/** One game with the cart: its score and what follows from it, the room for targets, the times of drops and birds. */
export class CartRound {
  score = 0;
  readonly dropMap: DropMap = {};
  readonly #slots: Slot[];
  #nextDrop = 0;
  #birdTime: number | undefined;

  constructor(
    readonly settings: CartSettings,
    width: number,
  ) {
    const v = Math.floor((width - 2 * CAR_MARGIN) / settings.targetMax);
    this.#slots = Array.from({ length: settings.targetMax }, (_, place) => ({
      k: CAR_MARGIN + v * place,
      v,
    }));
  }

  get carSpeed(): number {
    return tierAt(this.settings.carSpeed, this.score)[1] ?? 0;
  }

  get targetCount(): number {
    return tierAt(this.settings.targetCount, this.score)[1] ?? 0;
  }

  /** Counts a hit, as far as the cap allows. Returns what it has brought. */
  credit(kind: GroupKind, value: number): number {
    const credited = Math.min(this.settings.sockMax.v - this.score, value);
    if (credited <= 0) return 0;
    this.score += credited;
    this.dropMap[kind] = (this.dropMap[kind] ?? 0) + credited;
    return credited;
  }

  /** Takes any free slot for a target of this width, and says where in it that stands. */
  place(width: number): { slot: Slot | undefined; x: number } {
    const slot = takeAny(this.#slots);
    if (!slot) console.error('没有位置可供使用');
    const { k, v } = slot ?? NOWHERE;
    return { slot, x: width >= v ? k + v / 2 : k + width / 2 + below(v - width) };
  }

  release(slot: Slot): void {
    this.#slots.push(slot);
  }

  /** Whether a tap drops a gift; if so the next one has to wait. */
  drops(now: number): boolean {
    if (now < this.#nextDrop) return false;
    this.#nextDrop = now + this.settings.click;
    return true;
  }

  /** Whether a bird comes. The time between two rolls begins with the first call. */
  rollsBird(now: number): boolean {
    const [, interval, percent = 0] = tierAt(this.settings.birdShow, this.score);
    this.#birdTime ??= now;
    if (interval === undefined || now < this.#birdTime + interval) return false;
    this.#birdTime = now;
    return below(100) < percent;
  }
}
