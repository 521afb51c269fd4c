import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { ProductScreen } from '../ProductScreen';
import type { TierEntry } from './ConcentrateItem';
import { limitOf, pillTiers, SPECIAL, tierTitle } from './pillLimits';

const LIMIT = 12993;
const COST = 12994;
const COST_SHORT = 12996;
const AT_TOP = 12995;
const SHORT_OF = 855;

/** The heights of a tier's title and of its unfolded body, and the room between tiers. */
const TITLE = 66;
const BODY = 259;
const GAP = 10;

/** The pills of the alchemy furnace by tier, one of which is unfolded and can have its limit raised. */
export class NingShenView extends skinned(ProductScreen, 'NingShenSkin') {
  #tier = SPECIAL;
  #isOpen = true;

  override open(): void {
    super.open();
    this.#tier = pillTiers()[0] ?? SPECIAL;
    this.#isOpen = true;
  }

  override refresh(): void {
    const entries = pillTiers().map(
      (tier): TierEntry => ({ tier, isOpen: this.#isOpen && tier === this.#tier }),
    );
    setList(this.list, entries);
    this.stepGp.visible = this.#tier !== SPECIAL;
    if (!this.stepGp.visible) return;
    const { now, next, isTop, price } = limitOf(this.#tier);
    this.limitlb.textFlow = trRich(LIMIT, tierTitle(this.#tier), now);
    this.nextlb.text = String(next);
    const name = ItemConfig.getItemName(price.k);
    this.nslb.textFlow = trRich(price.held >= price.v ? COST : COST_SHORT, name, price.held, price.v);
    this.nsbtn.setRefusal(() => {
      const limit = limitOf(this.#tier);
      return limit.isTop ? AT_TOP : shortOf(limit.price, SHORT_OF);
    });
    for (const part of [this.nextarrow, this.nextlb, this.nslb, this.nsbtn]) setShown(part, !isTop);
    setShown(this.maxlb, isTop);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item, index }: ItemTap<TierEntry>) => this.#toggle(item, index));
    this.tap(this.nsbtn, () => this.applyFunc(ProtoType.NING_SHEN_REQ, this.#tier));
  }

  #toggle({ tier, isOpen }: TierEntry, index: number): void {
    this.#tier = tier;
    this.#isOpen = !isOpen;
    this.refresh();
    const top = index * (TITLE + GAP);
    const beyond = top + TITLE + BODY - this.listgp.height;
    // The tier that has folded may have stood above, and taken this one up with it.
    this.listgp.scrollY = beyond > 0 ? beyond : Math.min(top, this.listgp.scrollY);
  }
}
