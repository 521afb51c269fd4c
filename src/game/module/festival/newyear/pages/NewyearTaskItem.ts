import { CommTaskItem, type CommTaskItemData } from '@/common/label/CommTaskItem';
import { Palette } from '@/engine/Palette';
import { Label } from '@/engine/ui/Label';

export interface NewyearTaskData extends CommTaskItemData {
  /** The points that it brings towards the fireworks. */
  happy?: number;
}

/** A task with its points. */
export class NewyearTaskItem extends CommTaskItem {
  readonly happyLb = this.addChild(
    Object.assign(new Label(), { right: 212, verticalCenter: 18, size: 22, bold: true, color: Palette.red }),
  );

  protected override dataChanged(): void {
    super.dataChanged();
    const { happy }: NewyearTaskData = this.data;
    this.happyLb.text = happy ? `喜气 +${happy}` : '';
  }
}
