import { Cell } from '@/engine/ui/Cell';
import { Reading } from '../module/hearing';
import { noteFor } from './noteFor';
import { scoped } from './Scope';

/**
 * Base of the game's list cells. Parts are listened to in `childrenCreated`; what a cell starts ends with the next
 * record or when it leaves the stage. Given the same record again, it runs `dataChanged` in place of the last time, and
 * what taps and replies have started goes on.
 */
export class BaseCell<Data = unknown> extends scoped(Cell)<Data> {
  /** It left the stage with its record, so what that had started is over. */
  #isStale = false;
  /** What it was filled from. Lists fill a cell before they take it in, so its screen hears of that once it is there. */
  readonly #reading = new Reading();

  override get data(): Data {
    return super.data;
  }
  override set data(value: Data) {
    this.create();
    const shown = super.data;
    const goesOn = !this.scope.isEnded && shown != null && value != null && this.isSameRecord(shown, value);
    const draw = () => {
      super.data = value;
    };
    this.#isStale = false;
    this.#reading.note(() => (goesOn ? this.scope.redraw(draw) : this.scope.begin(draw)));
    this.#tellScreen();
  }

  /** Cells whose records are made anew for every `refresh` compare their ids here. */
  protected isSameRecord(shown: Data, next: Data): boolean {
    return shown === next;
  }

  protected override enterStage(): void {
    super.enterStage();
    if (this.#isStale) this.data = super.data;
    else this.#tellScreen();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.endScope();
    this.#isStale = true;
  }

  #tellScreen(): void {
    noteFor(this, () => this.#reading.passOn());
  }
}
