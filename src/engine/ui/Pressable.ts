import { Component } from './Component';
import { addPressed, removePressed } from './press';

/** Looks pressed while a finger is on it (skin state "down"), until it lifts or drags something away. */
export class Pressable extends Component {
  #down = false;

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

  protected override updateState(): void {
    this.currentState = this.stateFor(this.#down);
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
