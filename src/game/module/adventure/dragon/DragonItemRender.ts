import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { ChapterCard, ChapterItem } from './ChapterItem';

/** A row of the list: up to three chapters, or the ascension alone. */
export class DragonItemRender extends skinned(BaseCell<readonly ChapterCard[]>, 'DragonItemRenderSkin') {
  get cards(): ChapterItem[] {
    return [this.card1, this.card2, this.card3];
  }

  protected override dataChanged(): void {
    this.cards.forEach((item, position) => {
      const card = this.data[position];
      setShown(item, Boolean(card));
      if (card) item.data = card;
    });
  }
}
