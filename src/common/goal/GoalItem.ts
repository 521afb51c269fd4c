import type { Rich, Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { setShown } from '../display/setShown';
import { CommTaskItem, type CommTaskItemData } from '../label/CommTaskItem';

export interface GoalItemData extends CommTaskItemData {
  title: string;
  /** Stands beside the title, such as points that the goal gives. */
  note?: Words;
  /** A second way, as a text below the button. */
  link?: { text: Rich; callback(): void } | undefined;
}

/** The row of a goal in the lists of quests, daily tasks and achievements; `goalItem` makes its record. */
export class GoalItem extends skinned(CommTaskItem, 'GoalItemSkin') {
  constructor() {
    super();
    this.tap(this.linkLb, () => (this.data as GoalItemData).link?.callback());
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const { title, note, link, callback } = this.data as GoalItemData;
    if (!callback) this.getBtn.visible = false;
    this.titleLb.text = title;
    this.noteLb.textFlow = note;
    setShown(this.linkLb, link !== undefined);
    if (!link) return;
    this.linkLb.textFlow = link.text;
    this.getBtn.verticalCenter = -16;
  }
}
