/*
 * Lists the tempered attributes and offers three buttons, the middle one of which turns into the
 * breakthrough once every attribute is at the cap. Drawing and tapping take the price from the
 * same #costOf, so the cost on show is the one that is checked. A tap sends either a tempering or
 * a break request. The reply returns through updateByModel, which shows the gains before the list
 * takes the new values.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { namedPrice } from '@/common/growth/costText';
import { ItemUtils } from '@/common/ItemUtils';
import { setList } from '@/common/list/setList';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DemonsAttrItem } from './DemonsAttrItem';
import { DemonsConfig } from './DemonsConfig';
import type { DemonsModel } from './DemonsModel';

const SHORT_OF = 6075;
const BODY_TOO_LOW = 10117;
const HELD_AND_NEEDED = 10118;
const AT_THE_TOP = 10119;
const ENOUGH = 10002;
const SHORT = 10001;

/** The button that also breaks through. */
const MIDDLE = 1;
/** So many items are used at once by who holds them. */
const HANDFUL = 10;

/** The tempered attributes, the three items that raise them, and the break to the next level. */
export class DemonsMeatView extends skinned(BaseView<DemonsModel>, 'DemonsMeatSkin') {
  /** Each tempering tells what it has brought beyond the values that are shown. */
  override updateByModel(model: BaseModel, message?: unknown): void {
    // The cells still hold the values from before the reply, and the difference to the model tells
    // which attributes rose. After the redraw no difference would be left, so this loop must
    // precede the super call. Other messages loop over nothing.
    for (const cell of message === ProtoType.DEMONS_FLESH_RES ? this.list.cells : []) {
      if (!(cell instanceof DemonsAttrItem)) continue;
      const { id, value } = cell.data;
      // The model keeps the gains of attributes that have not risen again.
      if (this.model.tempered(id) !== value) cell.showGain(this.model.addAttrs[id]);
    }
    super.updateByModel(model);
  }

  override refresh(): void {
    const { model } = this;
    const { cap, fleshState, fleshLv } = model;
    setList(
      this.list,
      DemonsConfig.getAttrIds().map((id) => ({ id, value: model.tempered(id), cap })),
    );
    this.levelLb.text = `第${model.flv}重`;
    this.m_Btn1.label = fleshState === 'break' ? '突破' : '中级淬炼';
    this.#choices.forEach(([button, line], index) => {
      const { k, v } = this.#costOf(index);
      const held = ItemUtils.getItemCount(k);
      // `fleshLv` is set only while the body level is too low, so its absence allows the break.
      // The other buttons count as useful only while some attribute is below the cap.
      const isUseful = this.#breaks(index) ? !fleshLv : fleshState === 'temper';
      button.look = isUseful && held >= v ? 'gold' : 'grey';
      const amounts = trRich(HELD_AND_NEEDED, trRich(held >= v ? ENOUGH : SHORT, held), v);
      line.initItem(k, namedPrice({ k }, amounts));
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.#choices.forEach(([button], index) => {
      this.tap(button, () => this.#use(index));
    });
  }

  get #choices() {
    return [
      [this.m_Btn0, this.cost0],
      [this.m_Btn1, this.cost1],
      [this.m_Btn2, this.cost2],
    ] as const;
  }

  #breaks(index: number): boolean {
    return index === MIDDLE && this.model.fleshState === 'break';
  }

  #costOf(index: number): ItemPair {
    // While a break is due the middle button costs what the level's row asks; in all other cases a
    // button costs one of its own item.
    return this.#breaks(index) ? this.model.breakCost : { k: DemonsConfig.getItems()[index] ?? 0, v: 1 };
  }

  #use(index: number): void {
    const { fleshState, fleshLv } = this.model;
    const cost = this.#costOf(index);
    // It is ten or one, nothing between: a player with 7 items uses 1, one with 25 uses 10. A
    // break ignores this count.
    const count = ItemUtils.isItemEnough(cost.k, HANDFUL) ? HANDFUL : 1;
    const use = () => {
      // The body level is looked at only after the cost has passed, so a player short of items
      // hears of that first.
      if (!this.#breaks(index)) this.applyFunc(ProtoType.DEMONS_FLESH_REQ, cost.k, count);
      else if (fleshLv) toast(BODY_TOO_LOW, CultivationConfig.getBodyName(fleshLv));
      else this.applyFunc(ProtoType.DEMONS_BREAK_REQ);
    };
    // At the top level nothing is left to buy, so this comes before the check of the cost.
    if (fleshState === 'done') toast(AT_THE_TOP);
    else if (canPay(cost, helps(SHORT_OF))) use();
  }
}
