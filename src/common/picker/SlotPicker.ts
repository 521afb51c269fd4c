import { Component, skinned } from '@/engine/ui/Component';
import { services } from '@/framework/services';
import { richOf, type Wording } from '../growth/wording';
import type { OneChoice } from './OnePicker';
import type { Slots } from './Slots';

export interface SlotChoice<Id> extends Omit<OneChoice<Id>, 'onPick'> {
  slots: Slots<Id>;
  /** What a pick says when all places are taken. */
  full?: Wording;
  /** What a tap on a place says that isn't open yet. */
  locked?(place: number): Wording;
  onChange?(): void;
}

const PLUS = 'com_btn_jia_png';

/** A row of places over the list that they are filled from. A tap on a place empties it. */
export class SlotPicker extends skinned(Component, 'SlotPickerSkin') {
  /** What is no candidate any more leaves its place. */
  show<Id>(choice: SlotChoice<Id>): void {
    const { slots, candidates, locked, full = '位置已满' } = choice;
    slots.keep(candidates.map(({ id }) => id));
    const toggle = (id: Id) => {
      if (!slots.toggle(id)) return services.toast(richOf(full));
      this.show(choice);
      choice.onChange?.();
    };
    const places = slots.ids.map((id, place) => {
      const empty = place < slots.open ? { empty: PLUS } : { isLocked: true };
      return candidates.find((candidate) => candidate.id === id)?.slot ?? empty;
    });
    this.placeList.show(places, (_slot, place) => {
      const id = slots.ids[place];
      if (id !== undefined) toggle(id);
      else if (place >= slots.open && locked) services.toast(richOf(locked(place)));
    });
    this.picker.show({
      ...choice,
      candidates: candidates.map((one) =>
        slots.has(one.id) ? { ...one, isChosen: true, refusal: false } : one,
      ),
      onPick: toggle,
    });
  }
}
