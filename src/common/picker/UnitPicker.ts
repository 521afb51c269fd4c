import { Component, skinned } from '@/engine/ui/Component';
import { services } from '@/framework/services';
import type { SlotData } from '../growth/SlotIcon';
import { richOf, say, type Wording } from '../growth/wording';
import type { Unit, UnitTicks } from './UnitTicks';

interface UnitChoice {
  ticks: UnitTicks;
  /** How many can be ticked, and what a tap on one more says. */
  most?: number;
  tooMany?: Wording;
  /** Why the units of an item can't be ticked. */
  refusal?(item: number): Wording | false | undefined;
  /** How an item looks, where that is more than its icon. */
  look?(item: number): SlotData;
  /** The frame of the empty places that fill the page and the last row; without one `empty` says that there is nothing. */
  filler?: string;
  empty?: Wording;
  onChange(): void;
}

/** A slot and the gap beside it. */
const PITCH = 110;
const GAP = 10;
/** The room that the list keeps around its slots. */
const RIM = 16;

/** What the player holds, unit by unit, to be ticked. */
export class UnitPicker extends skinned(Component, 'UnitPickerSkin') {
  #choice: UnitChoice | undefined;

  show(choice: UnitChoice): void {
    this.#choice = choice;
    const { ticks, look, filler, empty = '空空如也' } = choice;
    const { units } = ticks;
    const slots = units.map(
      (unit): SlotData => ({ item: unit.item, ...look?.(unit.item), isTicked: ticks.has(unit) }),
    );
    const fillers = Array.from({ length: filler ? this.#emptyPlaces(slots.length) : 0 }, () => ({
      frame: filler,
    }));
    this.grid.show(
      [...slots, ...fillers],
      (_slot, index) => units[index] && this.#toggle(units[index], choice),
    );
    say(this.emptyLb, units.length || filler ? undefined : empty);
  }

  /** Ticks what may be ticked until there are the most; false when there isn't enough. */
  fill(): boolean {
    if (!this.#choice) return false;
    const { ticks, most = Number.POSITIVE_INFINITY, refusal, onChange } = this.#choice;
    const isFull = ticks.fill(most, (item) => !refusal?.(item));
    this.show(this.#choice);
    onChange();
    return isFull;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.on('resize', () => this.#choice && this.show(this.#choice));
  }

  #toggle(unit: Unit, choice: UnitChoice): void {
    const refusal = choice.refusal?.(unit.item);
    if (refusal) services.toast(richOf(refusal));
    else if (choice.ticks.toggle(unit, choice.most)) {
      this.show(choice);
      choice.onChange();
    } else if (choice.tooMany) services.toast(richOf(choice.tooMany));
  }

  #emptyPlaces(used: number): number {
    const columns = Math.max(1, Math.floor((this.width - RIM + GAP) / PITCH));
    const rows = Math.ceil((this.height - RIM + GAP) / PITCH);
    return Math.max(rows, Math.ceil(used / columns)) * columns - used;
  }
}
