/*
 * Lets the player try flags before he settles on one. A tap changes only the selection and redraws
 * the list; the caller learns of it through `onSave` when the player saves, and closing without
 * saving drops it.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { LegionConfig } from '../LegionConfig';
import type { FlagData } from './LegionFlagRender';

/** All flags, for the choice of one. */
export class LegionFlagView extends skinned(BaseView, 'LegionFlagViewSkin') {
  #usedId = 0;
  #selectedId = 0;

  override open(flagId = 0, onSave?: (flagId: number) => void): void {
    super.open(flagId, onSave);
    // Both begin equal, so saving without a choice hands back the flag given at the opening.
    this.#usedId = this.#selectedId = flagId;
    this.tap(this.saveBtn, () => {
      onSave?.(this.#selectedId);
      this.closeSelf();
    });
  }

  override refresh(): void {
    const flags = LegionConfig.getSortLegionFlags().map((conf): FlagData => {
      // Made a number, because the strict comparisons below would fail against a text.
      const id = Number(conf.id);
      return {
        conf,
        isSelected: id === this.#selectedId,
        isUsed: id === this.#usedId,
        clickedCB: () => this.#select(id),
      };
    });
    setList(this.list, flags);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_lflag');
  }

  #select(flagId: number): void {
    this.#selectedId = flagId;
    this.refresh();
  }
}
