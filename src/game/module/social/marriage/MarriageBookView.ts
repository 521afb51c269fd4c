import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import type { BookEntry } from './MarriageBookItem';
import type { Partner } from './MarriageCardVo';
import type { MarriageModel } from './MarriageModel';

/** The book of those who look for a partner, to choose one from. */
export class MarriageBookView extends skinned(BaseView<MarriageModel>, 'MarriageBookSkin') {
  /** Nobody until the book has arrived. */
  #players: readonly Partner[] = [];
  #chosen: Partner | undefined;

  override open(): void {
    super.open();
    this.eachConnection(() => void this.applyFunc(ProtoType.MARRIAGE_LOADAPPLIES_REQ));
  }

  override refresh(): void {
    this.list.items = this.#players.map(
      (player): BookEntry => ({ mFashionSeverVo: player, isSeclect: player === this.#chosen }),
    );
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    if (messageId !== ProtoType.MARRIAGE_LOADAPPLIES_RES) return;
    this.#players = this.model.rebuildFvs;
    // After a lost connection the book may come twice, and the player has chosen somebody by then.
    this.#chosen = this.#players.find(({ aid }) => aid === this.#chosen?.aid) ?? this.#players[0];
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<BookEntry>) => {
      this.#chosen = item.mFashionSeverVo;
      this.refresh();
    });
    this.tap(this.okBtn, () => {
      if (this.#chosen) {
        this.model.curMarriageObj = this.#chosen;
        this.model.notify();
        App.ViewManager.close(ViewConst.MarriageProposeView);
      }
      this.closeSelf();
    });
  }
}
