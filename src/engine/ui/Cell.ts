import { Pressable } from './Pressable';

/**
 * Shows one record of a list. Override `dataChanged`; it runs for every new record, since cells are used again
 * for other rows. States that a skin may have: "down", "selected".
 */
export class Cell<Data = unknown> extends Pressable {
  #data: Data | undefined;
  #index = -1;
  #selected = false;

  /** The record shown; a cell in use always has one. */
  get data(): Data {
    return this.#data as Data;
  }
  set data(value: Data) {
    this.#data = value;
    this.create();
    if (value !== undefined && value !== null) this.dataChanged();
  }

  /** The record's place in the list. */
  get itemIndex(): number {
    return this.#index;
  }
  set itemIndex(value: number) {
    this.#index = value;
  }

  get selected(): boolean {
    return this.#selected;
  }
  set selected(value: boolean) {
    if (value === this.#selected) return;
    this.#selected = value;
    this.updateState();
  }

  /** Fills the parts from `data`. */
  protected dataChanged(): void {}

  protected override stateFor(down: boolean): string {
    const state = super.stateFor(down);
    return !state && this.#selected && this.hasState('selected') ? 'selected' : state;
  }
}
