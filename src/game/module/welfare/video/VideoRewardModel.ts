import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { fields, number, pairs, range, rows, text } from '@/common/activity/readers';
import type { CommIconData } from '@/common/item/CommIconRender';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';

export const state = {
  /** The rewards collected. */
  t: 0,
  c: 0,
};
export const texts = {
  param: fields({ limit: number, unused: text, threshold: number }),
  reward: rows({ levels: range, items: pairs }),
};

export class VideoRewardModel extends ActivityBaseModel<typeof state, typeof texts> {
  /** How many rewards are left. */
  getNum(): number {
    return this.actData ? this.texts.param.limit - this.state.t : 0;
  }

  /** The reward of the last band that holds the role's level. */
  getRewardList(): CommIconData[] {
    const level = AvatarUtil.getLv();
    const band = this.texts.reward.findLast(
      ({ levels: [lowest, highest] }) => lowest <= level && level <= highest,
    );
    return strToCommIconRenderData(band?.items);
  }

  /** Who has recharged enough needn't watch. */
  isRecharged(): boolean {
    const { threshold } = this.texts.param;
    return threshold !== 0 && AvatarUtil.isRecharge(threshold);
  }
}
