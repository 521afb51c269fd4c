/*
 * Asks for the number of items to stake on one player and sends the bet. The match, the item and
 * the player's id come as arguments of open, and the stepper holds the only value that changes
 * afterwards. Its change event keeps the text in step with it, and the tap on the button reads it
 * once more.
 */
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { goWithScreen } from '@/common/popup/goWithScreen';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { Match } from './ImmmatchConst';
import { TOO_FEW } from './ImmmatchConst';

const COUNT = 3003;

/** Asks how many to stake, and places the bet. */
export class ImmmatchPrelimTipsView extends skinned(BaseView, 'ImmmatchPrelimTipsViewSkin') {
  /** The item's count is the most that can be staked. */
  override open(match: Pick<Match, 'id'>, { item }: { item: ItemVo }, aid: number): void {
    super.open(match, { item }, aid);
    void goWithScreen(this);
    this.item.data = { item, showNum: false };
    // The stepper starts at its upper limit: an item with a count of 10 opens with 10 chosen, and
    // the player can only go down.
    this.stepper.most = item.c;
    this.stepper.value = item.c;
    // Fills in the text for the starting value, without relying on a change event.
    this.#showCount();
    // Bound here rather than in childrenCreated, since it needs the match, the item and the player
    // of this opening.
    this.tap(this.buyBtn, () => {
      const count = this.stepper.value;
      // The starting count is what may be staked, not what the player owns, so his stock is
      // checked before the request goes out.
      if (canPay({ k: item.i, v: count }, says(TOO_FEW)))
        void this.applyFunc(ProtoType.FAIRY_MATCH_BET_REQ, match.id, aid, item.i, count);
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    typeOnPad(this, this.stepper);
    this.listen(this.stepper, 'change', () => this.#showCount());
  }

  #showCount(): void {
    this.numLb.textFlow = trRich(COUNT, this.stepper.value);
  }
}
