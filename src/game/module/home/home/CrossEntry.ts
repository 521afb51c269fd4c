import { ActivityIds } from '@/common/activity/ActivityIds';
import type { HomeActData } from '@/common/activity/HomeActItem';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

/** The state of the skin that tells what a contest or map is about. */
const states: Readonly<Record<number, string>> = {
  [ActivityIds.WARFARE]: 'warfare',
  [ActivityIds.CRUSADE]: 'crusade',
  [ActivityIds.CLIMB]: 'climb',
  [ActivityIds.Immmatch]: 'immmatch',
  [ActivityIds.WJBZ]: 'wjbz',
  [ActivityIds.XIANMO]: 'xianmo',
  [ActivityIds.GrandHunt]: 'hunt',
  [ActivityIds.Battlefield]: 'battlefield',
};

/** The entry of a contest or map in the list of all, and beside it what one does there. */
export class CrossEntry extends skinned(BaseCell<HomeActData>, 'CrossEntrySkin') {
  constructor() {
    super();
    this.listen(this.aboutLb, 'pointertap', () => this.data.backcall?.());
  }

  protected override dataChanged(): void {
    // The place of one that is over stays empty.
    this.visible = this.data.isShow === true;
    if (!this.visible) return;
    this.item.data = this.data;
    this.currentState = states[this.data.actId ?? 0] ?? '';
  }
}
