import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CommIconData } from '../item/CommIconRender';
import { RewardStrip } from '../popup/reward/RewardStrip';

export interface CommRewardData {
  /** A place, or a range such as "4-10". */
  txt: number | Words;
  /** Item cells, or the reward in words. */
  reward: readonly CommIconData[] | string;
  /** The first three places are written too, instead of shown as medals. */
  isStr?: boolean;
}

/** What a place in a ranking brings. */
export class CommRewardItem extends skinned(BaseCell<CommRewardData>, 'CrossmacthRankRewardItemSkin') {
  readonly #rewards = new RewardStrip(this.rewardScr, this.list);

  protected override dataChanged(): void {
    const { txt, reward, isStr = false } = this.data;
    const hasMedal = !isStr && ['1', '2', '3'].includes(String(txt));
    this.rankImg.source = hasMedal ? `txzz_img_pm${txt}_png` : '';
    this.rankLb.textFlow = hasMedal ? '' : typeof txt === 'number' ? String(txt) : txt;
    const isText = typeof reward === 'string';
    this.#rewards.show(isText ? [] : reward);
    this.rewardLb.text = isText ? reward : '';
  }
}
