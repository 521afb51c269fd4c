import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { cricketOf } from './crickets';
import type { QuQuVo } from './ShopBodies';
import { ShopConst } from './ShopConst';
import type { ShopModel } from './ShopModel';

const TIP = 3453;
const REWARD = 3447;
const TAKE = 3448;

/** How the fight ended, and what is said of it. */
const ENDS: Readonly<Record<number, readonly [result: number, description: number]>> = {
  1: [3438, 3444],
  [-1]: [3439, 3445],
  0: [3440, 3446],
};
export const endOf = ({ win = 0 }: QuQuVo) => ENDS[win] ?? ENDS[0]!;

/** How a cricket fight ended. Closing it hands out the reward and sets the game up anew. */
export class PlayQQResultView extends skinned(BaseView<ShopModel>, 'PlayQQResultSkin') {
  /** Kept here: after a lost connection the module no longer knows of the fight. */
  #gains: readonly ItemPair[] = [];

  override open(): void {
    super.open();
    const { avaQq, ob = [] } = this.model.qqVo;
    this.#gains = ob;
    const [result, description] = endOf(this.model.qqVo);
    this.commDlg.title = tr(result);
    this.descLb.textFlow = trRich(description);
    this.cricketLb.textFlow = trRich(cricketOf(avaQq).textId);
    this.cricket.setData(true, avaQq);

    const [reward] = ob;
    const name = reward ? ItemConfig.getItemName(reward.k) : '';
    setShown(this.rewardLb, Boolean(reward));
    if (reward) this.rewardLb.textFlow = trRich(REWARD, reward.v, name);
    this.takeBtn.label = reward ? tr(TAKE, name) : tr(3135);
  }

  override close(): void {
    super.close();
    if (this.#gains.length) ItemUtils.showItems(this.#gains);
    this.model.clearQuQuData();
    this.model.notify(ShopConst.PLAYQQ_AGAIN);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.takeBtn, () => this.closeSelf());
    this.tipLb.textFlow = trRich(TIP);
  }
}
