import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CommRewardData } from '../../cell/CommRewardItem';
import { say } from '../../growth/wording';
import type { CommIconData } from '../../item/CommIconRender';

const TITLE = 9210;
const RANK = 10729;
const REWARD = 10728;

export interface RewardPreview {
  title?: string;
  /** The headings of both columns. */
  rankStr?: Words;
  rewardStr?: Words;
  /** A line below. */
  tipsStr?: Words;
  /** A row for each range of places, with item cells or the reward in words. */
  itemList?: readonly { rankStr: Words; rewardList: readonly CommIconData[] | string }[];
}

/** What each place in a ranking brings. */
export class CommRewardPreviewView extends skinned(BaseView, 'ClimbRankAwardSkin') {
  override open(preview: RewardPreview = {}): void {
    super.open(preview);
    const { title, rankStr = trRich(RANK), rewardStr = trRich(REWARD), tipsStr, itemList = [] } = preview;
    this.commDlg.title = title ?? tr(TITLE);
    this.rankLb.textFlow = rankStr;
    this.rewardLb.textFlow = rewardStr;
    say(this.tipsLb, tipsStr);
    this.list.items = itemList.map(
      (row): CommRewardData => ({ txt: row.rankStr, reward: row.rewardList, isStr: true }),
    );
  }
}
