/*
 * Lets the player choose an amount of one supply and sends the request that fits its type. The
 * type given to open decides icon, limit, price and request alike. A step of the stepper or a
 * refresh works out the cost anew, and the buy button sends the amount and closes the screen
 * without waiting for the answer.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { Palette } from '@/engine/Palette';
import { joinRich, Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { NothingToShow } from '@/framework/view/NothingToShow';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarTime, CitywarType } from '../CitywarConst';
import type { CitywarModel } from '../CitywarModel';

const COUNT = 3003;
const OVER = 3377;
const ENOUGH = 0x2ba532;

/**
 * Has to cover each type that open can be given, since the buy button looks its request up here.
 */
const REQUESTS = {
  [CitywarType.food]: ProtoType.CITYWAR_BUYFOOD_REQ,
  [CitywarType.battle]: ProtoType.CITYWAR_BUYKEY_REQ,
  [CitywarType.troops]: ProtoType.CITYWAR_SUPPLEMENT_REQ,
};

/** Buys food or keys, or turns food into troops. The server says whether the player can pay. */
export class CitywarBuyView extends skinned(BaseView<CitywarModel>, 'CitywarBuySkin') {
  #type: CitywarType = CitywarType.food;

  override open(type: CitywarType): void {
    super.open(type);
    // Tasks and results stay open after the war, and lead here still.
    if (this.model.s === CitywarTime.end) {
      toast(OVER);
      // Leaves open before type, texts and amount are set.
      throw new NothingToShow();
    }
    this.#type = type;
    const { icon, name, desc } = CitywarConfig.getCostIcon(type);
    this.iconImg.source = icon;
    this.commDlg.title = this.nameLb.text = name;
    this.descLb.textFlow = new Rich(desc);
    this.stepper.value = 1;
  }

  override refresh(): void {
    // Keeps a purchase within the limit: with a limit of 100 and 70 held, at most 30 can be
    // chosen.
    this.stepper.most = CitywarConfig.getLimit(this.#type) - this.model.getRes(this.#type);
    this.#showCost();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.stepper, 'change', () => this.#showCost());
    typeOnPad(this, this.stepper);
    this.tap(this.buyBtn, () => {
      this.applyFunc(REQUESTS[this.#type], this.stepper.value);
      this.closeSelf();
    });
  }

  #showCost(): void {
    const { icon, held, price } = this.#payment();
    const total = price * this.stepper.value;
    // Held 30 at a price of 10 and an amount of 4 reads 30/40, with the 30 in red; from 40 held
    // upwards it is green.
    const parts = [
      toHtmlStr(held, { color: held >= total ? ENOUGH : Palette.red }),
      toHtmlStr(`/${total}`, { color: Palette.brown }),
    ];
    this.countLb.textFlow = trRich(COUNT, this.stepper.value);
    this.costIT.initData(icon, joinRich(parts, ''));
  }

  #payment(): { icon: string; held: number; price: number } {
    // Troops are paid for with food from the model, at hpCost apiece. Food and keys cost an item
    // from the bag, whose id and price come from the configuration.
    if (this.#type === CitywarType.troops) {
      const { icon } = CitywarConfig.getCostIcon(CitywarType.food);
      return { icon, held: this.model.food, price: CitywarConfig.getInitNumber('hpCost') };
    }
    const { k, v } = toPair(
      CitywarConfig.getInitValue(this.#type === CitywarType.food ? 'foodPrice' : 'fightPrice'),
    );
    return { icon: ItemConfig.getItemIcon(k), held: ItemUtils.getItemCount(k), price: v };
  }
}
