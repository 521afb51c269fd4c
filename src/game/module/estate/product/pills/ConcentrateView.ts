/*
 * Lists the tiers as foldable entries and shows the limit, the next limit and the cost for the
 * quality tapped last. A tap stores tier and fold state, `refresh` rebuilds the entries from these
 * two fields, and the button hands the price to a tip view that asks before the request goes out.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { revealCell } from '@/common/list/revealCell';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { ProductScreen } from '../ProductScreen';
import { ALL_PILLS, type TierEntry } from './ConcentrateItem';
import { limitOf, pillTiers, tierTitle } from './pillLimits';

const COST = 9074;

/** The page of the alchemy hall that lists the pills taken, and raises the limit of a quality. */
export class ConcentrateView extends skinned(ProductScreen, 'ConcentrateSkin') {
  /** The entry that was tapped last, and whether it is unfolded. */
  #tier: number | undefined;
  #isOpen = false;

  override refresh(): void {
    const entries = [ALL_PILLS, ...pillTiers()];
    setList(
      this.itemList,
      entries.map((tier): TierEntry => ({ tier, isOpen: this.#isOpen && tier === this.#tier })),
    );
    // No tier yet, `ALL_PILLS` (0) and `SPECIAL` (-1) all become 0, which hides both the bottom
    // group and the full label; quality 2 stays 2.
    const quality = Math.max(0, this.#tier ?? 0);
    const { now, next, isTop, price } = limitOf(quality);
    this.btmGp.visible = quality > 0 && !isTop;
    this.fullLvLb.visible = quality > 0 && isTop;
    if (!quality) return;
    this.nameLb.textFlow = tierTitle(quality);
    this.nowNumLb.text = String(now);
    this.nextNumLb.text = String(next);
    this.useLb.textFlow = trRich(COST, ItemConfig.getItemName(price.k), price.v);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_concentrate');
    this.listen(this.itemList, 'itemtap', ({ item: { tier, isOpen }, index }: ItemTap<TierEntry>) => {
      this.#tier = tier;
      // `isOpen` is the state the entry was drawn with, so a tap on the unfolded tier folds it and
      // a tap on another unfolds that one instead.
      this.#isOpen = !isOpen;
      this.refresh();
      revealCell(this.itemScr, this.itemList, index);
    });
    this.tap(this.concentrateBtn, () => {
      const lv = this.#tier ?? 0;
      const { v, held } = limitOf(lv).price;
      App.ViewManager.open(ViewConst.ConcentrateTip, { costNum: v, hasNum: held, lv });
    });
  }
}
