/*
 * Shows one difficulty with its picture and, while `lock` is set, the lock and an unusable button.
 * The tap reads `data` afresh, so a cell given other data enters the right difficulty.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface DifficultyData {
  type: number;
  bgstr: string;
  lock: boolean;
  enter(): void;
}

/** A difficulty, open or locked. */
export class SVDiffcultySelectItem extends skinned(BaseCell<DifficultyData>, 'SVDiffcultySelectItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => this.data.enter());
  }

  protected override dataChanged(): void {
    const { bgstr, lock } = this.data;
    this.bgImg.source = bgstr;
    this.lockGp.visible = lock;
    this.btn.setUsable(!lock);
  }
}
