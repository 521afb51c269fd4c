import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';

/** Chooses one of some items and how many of it. Emits `change`. */
export class LingBaoAmountPicker extends skinned(BasePart, 'LingBaoAmountPickerSkin') {
  #items: readonly ItemVo[] = [];
  #item: number | undefined;
  /** Its place: a thing may lie in several stacks. */
  #place = 0;
  #mostOf = ({ c }: ItemVo) => c;

  /** What is chosen; a count of 0 where there is none of it. */
  get chosen(): ItemVo | undefined {
    const item = this.#offer;
    return item && { i: item.i, c: Math.min(this.#mostOf(item), this.stepper.value) };
  }

  /**
   * Of each item all can be chosen, unless `mostOf` says less. The choice stays while its item is offered; what takes its
   * place begins at one, since nobody has counted it.
   */
  show(items: readonly ItemVo[], mostOf = this.#mostOf): void {
    this.#items = items;
    this.#mostOf = mostOf;
    const offer = this.#offer;
    const isOther = offer?.i !== this.#item;
    this.#item = offer?.i;
    this.#place = offer ? items.indexOf(offer) : 0;
    const slots = items.map((item) => ({
      item: item.i,
      corner: String(item.c),
      name: ItemConfig.getItemName(item.i),
      isSelected: item === offer,
    }));
    this.itemList.show(slots, ({ item }, place) => {
      this.#item = item;
      this.#place = place;
      this.show(this.#items);
      this.emit('change');
    });
    this.emptyLb.visible = !offer;
    this.stepper.most = offer ? mostOf(offer) : 1;
    if (isOther) this.stepper.value = 1;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.stepper, 'change', () => this.emit('change'));
  }

  get #offer(): ItemVo | undefined {
    const tapped = this.#items[this.#place];
    return [tapped, ...this.#items].find((item) => item?.i === this.#item) ?? this.#items[0];
  }
}
