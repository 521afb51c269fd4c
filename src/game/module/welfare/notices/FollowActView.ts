import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Reward } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';

export type FollowState = {
  /** The notice: its text in markup, and the rewards that it promises. */
  av: { txt?: string; aw?: Reward };
};

const TITLE = 12398;

/** How the server writes a line break. */
const LINE_BREAK = '\\n ';

/** Says how to follow the public account, and what that brings. */
export class FollowActView extends skinned(ActivityPage<ActivityBaseModel<FollowState>>, 'FollowActSkin') {
  override refresh(): void {
    const { txt = '', aw } = this.event.state.av;
    this.textLb.textFlow = new Rich(txt.replaceAll(LINE_BREAK, '\n'));
    this.itemList.show(strToCommIconRenderData(aw));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_1095');
    this.dlg.title = tr(TITLE);
  }
}
