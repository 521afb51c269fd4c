import { EventEmitter } from 'pixi.js';
import { ToggleButton } from './ToggleButton';

/** Keeps at most one of its buttons selected. Emits `change` when a tap selects another. */
export class RadioGroup extends EventEmitter<{ change: [value: string] }> {
  readonly #buttons: RadioButton[] = [];

  /** The value of the selected button, or undefined. */
  get value(): string | undefined {
    return this.#buttons.find((button) => button.selected)?.value;
  }
  set value(value: string | undefined) {
    for (const button of this.#buttons) button.selected = button.value === value;
  }

  add(button: RadioButton): void {
    this.#buttons.push(button);
  }

  remove(button: RadioButton): void {
    const index = this.#buttons.indexOf(button);
    if (index >= 0) this.#buttons.splice(index, 1);
  }

  tapped(button: RadioButton): void {
    if (button.selected) return;
    this.value = button.value;
    this.emit('change', button.value);
  }
}

/** One choice of several: buttons put into one `group` exclude each other. */
export class RadioButton extends ToggleButton {
  /** What the group's `value` is while this button is selected. */
  value = '';
  #group: RadioGroup | undefined;

  get group(): RadioGroup | undefined {
    return this.#group;
  }
  set group(group: RadioGroup | undefined) {
    this.#group?.remove(this);
    this.#group = group;
    group?.add(this);
  }

  protected override tapped(): void {
    this.#group?.tapped(this);
  }
}
