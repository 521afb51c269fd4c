/*
 * Shows the daily salary beside the gift that waits, and sends the claim. `refresh` keeps the gift
 * from which `#claim` takes the day and the items for the space check, so the request fits what
 * the screen shows.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { MaidConfig } from './MaidConfig';
import { MaidType } from './MaidConst';
import type { MaidGift } from './MaidModel';
import { MaidScreen } from './MaidScreen';

const BAG_FULL = 3145;

/** The day's salary, and the gift that waits with it. */
export class MaidRewardView extends skinned(MaidScreen, 'MaidRewardSkin') {
  #gift: MaidGift | undefined;

  override open(): void {
    super.open();
    this.headImg.source = MaidConfig.getInitValue('maid') ?? '';
    this.descLb.textFlow = formatTextFlow(MaidConfig.getConfVo(MaidType.REWARD_DESC));
    this.salaryRow.show(strToCommIconRenderData(MaidConfig.salary));
    this.tap(this.claimBtn, () => this.#claim());
  }

  override refresh(): void {
    // When nothing waits any more the last gift stays, so it doesn't vanish from a screen that is
    // still open.
    this.#gift = this.model.getShowData() ?? this.#gift;
    // Only the first item is drawn, though `#claim` looks for space for all of `ob`.
    this.giftRow.show(strToCommIconRenderData(this.#gift?.ob.slice(0, 1)));
    this.noGiftLb.visible = !this.#gift;
  }

  #claim(): void {
    // Without a gift the current day is sent, and only the salary has to fit.
    const { day = this.model.day, ob = [] } = this.#gift ?? {};
    if (!ItemUtils.getIsHasSpace([...MaidConfig.salary, ...ob])) {
      toast(BAG_FULL);
      return;
    }
    void this.applyFunc(ProtoType.WAITRESS_REWARD_REQ, day);
    this.closeSelf();
  }
}
