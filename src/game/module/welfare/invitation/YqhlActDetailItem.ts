/*
 * Shows one extra tier and claims it. The cell's data decides between three looks, and a tap sends
 * type and target, which together name the tier.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { EXTRA_TABS, type ExtraTier } from './invitations';

const REACHED = 11299;
const BELOW = 11300;
const BAG_FULL = 3145;

/** The reward for friends invited, friends registered or their recharge. */
export class YqhlActDetailItem extends skinned(BaseCell<ExtraTier>, 'YqhlActDetailItemSkin') {
  constructor() {
    super();
    this.tap(this.getBtn, () => this.#claim());
  }

  /**
   * With a target of 5, a count of 3 shows a disabled button, 5 enables it with a glow, and a
   * taken reward at 5 puts the image in its place.
   */
  protected override dataChanged(): void {
    const { type, allCount, curCount, isGet, reward } = this.data;
    const isReached = curCount >= allCount;
    const isClaimable = isReached && !isGet;
    // Each type of tier must have an entry in EXTRA_TABS, or the lookup fails here.
    this.desLab.textFlow = trRich(EXTRA_TABS.find((tab) => tab.type === type)!.goal, allCount);
    this.jinduLab.textFlow = trRich(isReached ? REACHED : BELOW, curCount, `/${allCount}`);
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.getImg.visible = isReached && !isClaimable;
    this.getBtn.visible = !this.getImg.visible;
    this.getBtn.setUsable(isClaimable);
    App.MCUtils.setBtnEffect(this.getBtn, buttonEff, isClaimable);
  }

  #claim(): void {
    const { type, allCount, reward } = this.data;
    // Room in the bag is checked first; without it a toast appears and no request is sent, so the
    // tier stays claimable.
    if (!ItemUtils.getIsHasSpace(reward)) toast(BAG_FULL);
    else void applyFunc(ProtoType.ACT_SHARE_REWARD_REQ, type, allCount);
  }
}
