import { holdings } from '@/common/item/holdings';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { ItemChoice } from './ItemChoice';
import type { SwordValleyModel } from './SwordValleyModel';

const BAG_FULL = 3145;
const EMPTY = 12558;
const NONE_CHOSEN = 12559;
const LEAST_CELLS = 35;

/** The storage bag: what the valley has yielded waits here until the player takes it. */
export class SVCwdView extends skinned(BaseView<SwordValleyModel>, 'SVCwdSkin') {
  readonly items = new ItemChoice(this.list, LEAST_CELLS);
  /** What lay there when it was last drawn. */
  #held: readonly ItemPair[] = [];

  /** The choice stays as the player has made it until the chosen item is taken out. */
  override refresh(): void {
    const { b } = this.model;
    const { chosen } = this.items;
    const before = this.#held[chosen ?? 0];
    // One that lay before it may have gone.
    const places = [chosen ?? 0, (chosen ?? 0) + b.length - this.#held.length];
    const place = before && places.find((each) => b[each]?.k === before.k && b[each].v === before.v);
    const first = b.length ? 0 : undefined;
    this.#held = b;
    this.items.show(b, chosen === undefined && place !== undefined ? undefined : (place ?? first));
    for (const button of [this.takeBtn, this.allBtn]) button.setRefusal(() => this.#refusal);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.takeBtn, () => this.#takeChosen());
    this.tap(this.allBtn, () => this.applyFunc(ProtoType.SWORDVALLEY_BAG_ALL_REQ));
  }

  get #refusal(): number | undefined {
    if (holdings.bag.grids() <= 0) return BAG_FULL;
    return this.model.b.length ? undefined : EMPTY;
  }

  #takeChosen(): void {
    const { chosen } = this.items;
    if (chosen === undefined) toast(NONE_CHOSEN);
    else void this.applyFunc(ProtoType.SWORDVALLEY_BAG_TACK_REQ, chosen);
  }
}
