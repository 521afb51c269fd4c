/*
 * Draws a tier as a title that changes image and colour when unfolded, with its known pills listed
 * beneath. The fold state arrives with the entry; the cell doesn't change it, but is drawn anew
 * when it gets other data.
 */
import type { FederatedPointerEvent } from 'pixi.js';
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { TierEntry } from './ConcentrateItem';
import { knownPills, tierTitle } from './pillLimits';

const FOLDED = { image: 'df_img_jz2_png', colour: 0x3a4e51 };
const UNFOLDED = { image: 'df_img_jz2xz_png', colour: 0x6e3c00 };

/** A tier of pills: its title, and unfolded each pill with how often it was taken. */
export class NingShenOutItem extends skinned(BaseCell<TierEntry>, 'NingShenOutItemSkin') {
  protected override dataChanged(): void {
    const { tier, isOpen } = this.data;
    const { image, colour } = isOpen ? UNFOLDED : FOLDED;
    this.titleimg.source = image;
    this.titlename.color = colour;
    this.titlename.textFlow = tierTitle(tier);
    setShown(this.ctgp, isOpen);
    // A folded tier gets an empty list, which saves looking up its pills.
    const pills = isOpen ? knownPills(tier) : [];
    setList(
      this.list,
      pills.map(({ name, used, limit }) => rich(`${name}（${used}/${limit}）`)),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Only the title folds it.
    this.ctgp.eventMode = 'static';
    // Stopped here, a tap on the body doesn't bubble up to the cell and the list around it.
    this.listen(this.ctgp, 'pointertap', (event: FederatedPointerEvent) => event.stopPropagation());
  }
}
