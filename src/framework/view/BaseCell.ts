import { Cell } from '@/engine/ui/Cell';
import { scoped } from './Scope';

/**
 * Base of the game's list cells. Parts are listened to in `childrenCreated`; what `dataChanged` starts ends with
 * the next record or when the cell leaves the stage.
 */
export class BaseCell<Data = unknown> extends scoped(Cell)<Data> {
  /** It left the stage with its record, so what that had started is over. */
  #isStale = false;

  override get data(): Data {
    return super.data;
  }
  override set data(value: Data) {
    this.create();
    this.beginScope();
    this.#isStale = false;
    super.data = value;
  }

  protected override enterStage(): void {
    super.enterStage();
    if (this.#isStale) this.data = super.data;
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.endScope();
    this.#isStale = true;
  }
}
