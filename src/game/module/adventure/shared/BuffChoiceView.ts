import { resultLooks } from '@/common/popup/result/looks';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import type { Table } from '@/framework/config/Table';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { BuffEntry, BuffRow } from './DiGongBuffSelectItem';

export interface BuffOffer {
  ids: readonly number[];
  buffs: Pick<Table<BuffRow>, 'get'>;
  /** Tells the server of the choice; places count from 0. */
  choose(id: number, place: number): void;
}

/** Base of the screens on which one of some buffs is chosen. Who leaves without choosing gets one by chance. */
export class BuffChoiceView extends skinned(BaseView, 'DiGongBuffSelectViewSkin') {
  #offer: BuffOffer | undefined;
  #place: number | undefined;

  override closeSelf(): void {
    const offer = this.#offer;
    this.#offer = undefined;
    const place = this.#place ?? Math.floor(Math.random() * (offer?.ids.length ?? 0));
    const id = offer?.ids[place];
    if (id !== undefined) offer?.choose(id, place);
    super.closeSelf();
  }

  /** To be called in `open`. The choice stays where the same buffs are offered again, as after a lost connection. */
  protected offer(offer: BuffOffer): void {
    if (String(offer.ids) !== String(this.#offer?.ids)) this.#place = undefined;
    this.#offer = offer;
    this.resultView.data = { ...resultLooks.victory };
    this.#showBuffs();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.sureBtn, () => this.closeSelf());
    this.listen(this.buffGp, 'itemtap', ({ index, item }: ItemTap<BuffEntry>) => {
      if (index === this.#place) App.ViewManager.open(ViewConst.DiGongBuffDetailView, item);
      this.#place = index;
      this.#showBuffs();
    });
  }

  #showBuffs(): void {
    const { ids = [], buffs } = this.#offer ?? {};
    this.buffGp.items = ids.map((id, place) => ({
      vo: buffs?.get(id),
      showName: true,
      showSelect: place === this.#place,
    }));
  }
}
