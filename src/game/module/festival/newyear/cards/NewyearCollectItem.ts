/*
 * Shows one exchange as a cell of a list: the reward is drawn here, while `showExchange` and
 * `exchangeCards` do the rest, shared with the top set of NewyearCollectView.
 */
import { skinned } from '@/engine/ui/Component';
import { toItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { type CollectVo, exchangeCards, showExchange } from './cards';

/** Some cards for a reward. */
export class NewyearCollectItem extends skinned(BaseCell<CollectVo>, 'NewyearCollectItemSkin') {
  constructor() {
    super();
    this.tap(this.exchangeBtn, () => exchangeCards(this.data));
  }

  protected override dataChanged(): void {
    this.rewardCell.update(toItemVo(this.data.reward));
    showExchange(this, this.data);
  }
}
