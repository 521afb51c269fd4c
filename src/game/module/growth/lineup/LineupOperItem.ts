/*
 * Draws one slot of a line-up and answers a tap on it. The slot's data decides whether it looks
 * locked, filled or empty, and the entry in `systems` for its type supplies the wording, the
 * pieces and the screen to open.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { LineupSlot } from './LineupModel';
import { systems } from './systems';

const LOCKED = 12769;
const FILLED = 10003;
const EMPTY = 7096;
const UNLOCKS_AT = 12196;

/** A slot of a line-up. A tap opens the choice for it, or tells why not. */
export class LineupOperItem extends skinned(BaseCell<LineupSlot>, 'LineupOperItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this, () => this.#choose());
  }

  protected override dataChanged(): void {
    const { type, icon, name, imgSource, lockLevel } = this.data;
    this.iconItem.data = { icon, isLocked: lockLevel > 0 };
    this.addImg.visible = !icon && !lockLevel;
    this.pendantImg.source = imgSource;
    if (lockLevel) this.nameLb.textFlow = trRich(LOCKED, CultivationConfig.getBoundaryName(lockLevel));
    else this.nameLb.textFlow = icon ? trRich(FILLED, name) : trRich(systems[type].emptyText ?? EMPTY);
  }

  /**
   * The realm lock is checked first, then an empty choice, then a closed slot. Only an exact false
   * from `isSlotOpen` closes a slot, and even then the screen opens when `offerSlot` is absent or
   * returns false.
   */
  #choose(): void {
    const { id, type, slot, lockLevel } = this.data;
    const { view, nothingText, pieces, isSlotOpen, offerSlot } = systems[type];
    if (lockLevel) toast(UNLOCKS_AT, CultivationConfig.getBoundaryName(lockLevel));
    else if (nothingText && !pieces(slot).length) toast(nothingText);
    else if (isSlotOpen?.(slot) !== false || !offerSlot?.(slot)) App.ViewManager.open(view, id, type, slot);
  }
}
