import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { TileLayout } from '@/engine/ui/layouts';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import { setShown } from '../display/setShown';
import { screenOf } from '../frame/screenOf';
import { say } from '../growth/wording';
import type { CommIconData } from '../item/CommIconRender';

const IN_A_ROW = 5;

export interface PrizeContent {
  title: string;
  prizes: readonly { id: number; item: ItemVo }[];
  /** The id of the one that the server has; it is marked at first, unless `marked` names another. */
  chosen?: number | undefined;
  marked?: number;
  note?: Words;
  /** What the button reads. */
  label: string;
  /** What a second button reads, which closes the popup. */
  closeLabel?: string;
  /** The player confirms the marked one. The popup closes, unless this answers false. */
  choose(id: number): unknown;
}

/** The prizes of which a player chooses the one that a draw is for. */
export class PrizePanel extends skinned(BasePart, 'PrizePanelSkin') {
  #content: PrizeContent | undefined;
  /** The one that the player has tapped. Until then the mark follows what the server says. */
  #tapped: number | undefined;
  #marked: number | undefined;

  constructor() {
    super();
    this.tap(this.chooseBtn, () => this.#choose());
    this.tap(this.closeBtn, () => screenOf(this)?.closeSelf());
    this.listen(this.prizeList, 'itemtap', ({ item }: ItemTap) => this.#mark((item as { id: number }).id));
  }

  show(content: PrizeContent): void {
    const { prizes, chosen, marked = chosen, note, label } = content;
    const wanted = this.#tapped ?? marked;
    const current = prizes.find(({ id }) => id === chosen);
    this.#content = content;
    this.#marked = (prizes.find(({ id }) => id === wanted) ?? prizes[0])?.id;
    this.chosenCell.data = { item: current?.item, showName: true };
    this.chosenCell.visible = current !== undefined;
    this.emptyGp.visible = current === undefined;
    const columns = Math.min(IN_A_ROW, prizes.length);
    this.prizeList.layout = new TileLayout({ gap: 10, padding: 14, columns, align: 'center' });
    const isMarked = ({ id }: { id: number }) => id === this.#marked;
    this.prizeList.items = prizes.map(
      (prize): CommIconData => ({
        ...prize,
        enable: true,
        isSel: isMarked(prize),
        isShowTick: isMarked(prize),
      }),
    );
    say(this.descLb, note);
    setShown(this.closeBtn, content.closeLabel !== undefined);
    this.closeBtn.label = content.closeLabel ?? '';
    this.chooseBtn.label = label;
    this.chooseBtn.setUsable(this.#marked !== undefined);
  }

  #mark(id: number): void {
    this.#tapped = id;
    if (this.#content) this.show(this.#content);
  }

  #choose(): void {
    if (this.#marked !== undefined && this.#content?.choose(this.#marked) !== false)
      screenOf(this)?.closeSelf();
  }
}
