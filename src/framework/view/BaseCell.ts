import { Cell } from '../../engine/ui/Cell';
import { scoped } from './Scope';

/**
 * Base of the game's list cells. Parts are listened to in `childrenCreated`; what `dataChanged` starts ends with
 * the next record or when the cell leaves the stage.
 */
export class BaseCell<Data = unknown> extends scoped(Cell)<Data> {
  override get data(): Data {
    return super.data;
  }
  override set data(value: Data) {
    this.create();
    this.endScope();
    this.beginScope();
    super.data = value;
  }

  protected override leaveStage(): void {
    this.endScope();
  }
}
