import type { ItemPair } from '@/framework/helpers/rewards';

/** One of several like things: the item, and which of them it is, from 0. */
export interface Unit {
  item: number;
  unit: number;
}

/** Which units of what the player holds are ticked. A tick stays with its item when others come and go. */
export class UnitTicks {
  readonly #ticks = new Map<number, Set<number>>();

  /** `owned` tells what there is to choose from, in the order in which it is shown. */
  constructor(private readonly owned: () => readonly ItemPair[]) {}

  /** All that there is, unit by unit. */
  get units(): Unit[] {
    return this.owned().flatMap(({ k, v }) => Array.from({ length: v }, (_, unit) => ({ item: k, unit })));
  }

  /** What is ticked, never more than is owned now. */
  get chosen(): ItemPair[] {
    const owned = this.owned();
    for (const [item, ticks] of this.#ticks) {
      const held = owned.find(({ k }) => k === item)?.v ?? 0;
      for (const unit of ticks) if (unit >= held) ticks.delete(unit);
    }
    return owned.map(({ k }) => ({ k, v: this.#ticks.get(k)?.size ?? 0 })).filter(({ v }) => v > 0);
  }

  get count(): number {
    return this.chosen.reduce((sum, { v }) => sum + v, 0);
  }

  /** As requests carry it: "6001:2;6003:1". */
  get text(): string {
    return this.chosen.map(({ k, v }) => `${k}:${v}`).join(';');
  }

  has({ item, unit }: Unit): boolean {
    return this.#ticks.get(item)?.has(unit) ?? false;
  }

  /** Ticks or unticks; false when the most are ticked already. */
  toggle({ item, unit }: Unit, most = Number.POSITIVE_INFINITY): boolean {
    const ticks = this.#ticks.get(item) ?? new Set<number>();
    if (ticks.delete(unit)) return true;
    if (this.count >= most) return false;
    this.#ticks.set(item, ticks.add(unit));
    return true;
  }

  /** Ticks from the front until there are enough; false when there aren't. */
  fill(need: number, accepts = (_item: number) => true): boolean {
    const free = this.units.filter((unit) => !this.has(unit) && accepts(unit.item));
    for (const unit of free.slice(0, Math.max(0, need - this.count))) this.toggle(unit);
    return this.count >= need;
  }

  clear(): void {
    this.#ticks.clear();
  }
}
