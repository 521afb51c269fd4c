/*
 * Shows the path given to open on its card and closes on a tap on the mark; the caller must pass
 * the type.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** Celebrates a new path. */
export class TurnjobSuccessView extends skinned(BaseView, 'TurnjobSuccessSkin') {
  override open(type: number): void {
    super.open(type);
    this.item.data = { type };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.mark, () => this.closeSelf());
  }
}
