import { PlainButton } from './PlainButton';

/** Stays on or off; a tap turns it over and emits `change`. Skin states: "selected", "selectedDown". */
export class ToggleButton extends PlainButton {
  #selected = false;

  constructor() {
    super();
    this.on('pointertap', () => this.tapped());
  }

  get selected(): boolean {
    return this.#selected;
  }
  set selected(value: boolean) {
    if (value === this.#selected) return;
    this.#selected = value;
    this.updateState();
  }

  protected tapped(): void {
    this.selected = !this.selected;
    this.emit('change');
  }

  protected override stateFor(down: boolean): string {
    if (!this.#selected || !this.enabled) return super.stateFor(down);
    if (down && this.hasState('selectedDown')) return 'selectedDown';
    return this.hasState('selected') ? 'selected' : super.stateFor(down);
  }
}
