import { Component } from './Component';
import { addPressed, removePressed } from './press';

/**
 * Shows one record of a list. Override `dataChanged`; it runs for every new record, since cells are used again
 * for other rows. States that a skin may have: "down", "selected".
 */
export class Cell<Data = unknown> extends Component {
  #data: Data | undefined;
  #index = -1;
  #selected = false;
  #down = false;

  constructor() {
    super();
    this.eventMode = 'static';
    this.on('pointerdown', () => this.#press(true));
    this.on('pointerup', () => this.#press(false));
    this.on('pointerupoutside', () => this.#press(false));
    this.on('pointercancel', () => this.#press(false));
  }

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

  release(): void {
    this.#press(false);
  }

  /** Fills the parts from `data`. */
  protected dataChanged(): void {}

  protected override updateState(): void {
    if (!this.enabled && this.hasState('disabled')) this.currentState = 'disabled';
    else if (this.#down && this.hasState('down')) this.currentState = 'down';
    else this.currentState = this.#selected && this.hasState('selected') ? 'selected' : '';
  }

  #press(down: boolean): void {
    if (down === this.#down) return;
    this.#down = down;
    if (down) addPressed(this);
    else removePressed(this);
    this.updateState();
  }
}
