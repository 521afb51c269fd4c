import { Component } from './Component';
import { addPressed, removePressed } from './press';

/** Looks pressed while a finger is on it (skin state "down"), until it lifts or drags something away. */
export class Pressable extends Component {
  /** A tap on it pays, or chooses what to pay for: for two seconds it takes none that only go on from something else. */
  costs = false;
  #down = false;
  /** The state that the finger or the list has chosen last. */
  #chosen = '';

  constructor() {
    super();
    this.eventMode = 'static';
    this.on('pointerdown', () => this.#press(true));
    for (const event of ['pointerup', 'pointerupoutside', 'pointercancel'])
      this.on(event, this.release, this);
  }

  /** True while a finger holds it. */
  get isDown(): boolean {
    return this.#down;
  }

  release(): void {
    this.#press(false);
  }

  /** A finger lifted after this is nobody's to hear of. */
  protected override leaveStage(): void {
    super.leaveStage();
    this.release();
  }

  /** States that a subclass shows for reasons of its own outlast a touch, and so do the buttons in them. */
  protected override updateState(): void {
    const state = this.stateFor(this.#down);
    if (state === this.#chosen) return;
    this.#chosen = state;
    this.currentState = state;
  }

  /** The skin state to show; those that the skin lacks are passed over. */
  protected stateFor(down: boolean): string {
    if (!this.enabled && this.hasState('disabled')) return 'disabled';
    return down && this.hasState('down') ? 'down' : '';
  }

  #press(down: boolean): void {
    if (down === this.#down) return;
    this.#down = down;
    if (down) addPressed(this);
    else removePressed(this);
    this.updateState();
  }
}
