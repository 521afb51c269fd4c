/*
 * Lets the player pick one side of a match and one cheer item, then hands both to the view that
 * asks for the count. The match id, the side and the item's index are the whole state; the match
 * itself is looked up in the model on each use. A refresh draws the sides, the shares of support
 * and the items from it, and no bet is sent from here.
 */
import type { CommIconData } from '@/common/item/CommIconRender';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { strArraytoItemVo } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { fullName } from '@/game/module/contest/shared/Contestant';
import { ImmmatchConfig } from './ImmmatchConfig';
import type { Match } from './ImmmatchConst';
import { TOO_FEW } from './ImmmatchConst';
import type { ImmmatchModel } from './ImmmatchModel';

/**
 * The length that the two sides share on the bar of support.
 */
const BAR = 551;

/** Chooses whom to back in a match, and with which item. */
export class ImmmatchPrelimPop extends skinned(BaseView<ImmmatchModel>, 'ImmmatchPrelimPopSkin') {
  /** Each with the most that can be staked. */
  readonly #items = strArraytoItemVo(ImmmatchConfig.getInitValue('cheerCost'));
  /**
   * The id is kept rather than the match, so that a refresh shows the bets and counts as the model
   * holds them now.
   */
  #matchId = 0;
  #index = 0;
  #side: 'lvo' | 'rvo' = 'lvo';

  get #match(): Match | undefined {
    return this.model.k?.find(({ id }) => id === this.#matchId);
  }

  override open(matchId: number): void {
    super.open(matchId);
    this.#matchId = matchId;
    this.#index = 0;
    // Each opening starts with the left side and the first item, whatever was chosen before.
    this.#back('lvo');
  }

  override refresh(): void {
    const match = this.#match;
    // The match is gone when the model drops the bracket for the next contest.
    if (!match) {
      this.closeSelf();
      return;
    }
    const { lvo, rvo, ln = 0, rn = 0 } = match;
    for (const [head, name, cvo] of [
      [this.ava0, this.nameLb0, lvo],
      [this.ava1, this.nameLb1, rvo],
    ] as const) {
      if (cvo) head.update({ cvo });
      else head.setDikuang();
      name.text = cvo ? fullName(cvo) : '';
    }
    // The left side's part of the bar. With 30 for the left and 10 for the right, the right has
    // 0.25, which leaves 551 - 137.75 = 413.25. Without any support the division would be 0 / 0,
    // so both get half, 275.5.
    const blue = BAR - (ln + rn ? rn / (ln + rn) : 0.5) * BAR;
    this.cheerBar.show(ln, rn, blue, blue + 2.5);
    this.itemList.items = this.#items.map(
      (item, index): CommIconData => ({ item, isSel: index === this.#index, enable: true, showNum: false }),
    );
    // A bet on either side closes the match to a second one. The button goes off when the model's
    // news brings the bet.
    this.btn.setUsable(!match.lb && !match.rb);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.gp0, () => this.#back('lvo'));
    this.tap(this.gp1, () => this.#back('rvo'));
    this.tap(this.btn, () => this.#stake());
    this.listen(this.itemList, 'itemtap', ({ index }: ItemTap) => {
      this.#index = index;
      // The items are built anew, which moves the mark to the chosen one.
      this.refresh();
    });
  }

  #back(side: 'lvo' | 'rvo'): void {
    this.#side = side;
    this.bb_img_dg.horizontalCenter = (side === 'lvo' ? this.gp0 : this.gp1).horizontalCenter;
  }

  #stake(): void {
    const match = this.#match;
    const item = this.#items[this.#index];
    const aid = match?.[this.#side]?.aid;
    // Checks for a single piece, enough to know that there is something to stake. The next view
    // checks the count that is really chosen.
    if (!match || !item || aid === undefined || !canPay({ k: item.i, v: 1 }, says(TOO_FEW))) return;
    App.ViewManager.open(ViewConst.ImmmatchPrelimTipsView, match, { item }, aid);
  }
}
