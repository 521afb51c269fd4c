/*
 * Lets the player mark qualities of equipment, shows how many pieces would go and what they bring,
 * and sells them after a question. The marks live in the collection behind the list, and the sale
 * is worked out from them and the equipment model whenever it is read, so no total is stored that
 * could grow stale. Taps change the marks or the filter and then show the sale again. Selling
 * compares the sale before and after the question.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { Collection } from '@/engine/ui/Collection';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { equipmentSale } from './equipmentSale';
import type { QualityChoice } from './PackSaleBtn';

const TITLE = 3102;
const SELL = 3104;
const FIRST_QUALITY = 3105;
/**
 * The names are consecutive texts, 3105 to 3122; one more quality would run into the explanation
 * at 3123.
 */
const QUALITIES = 18;
const EXPLANATION = 3123;
const ALL = 3124;
const COUNT = 3125;
const GAIN = 3126;
const KEEP_SKILLED = 3140;
const NOTHING_TO_SELL = 6104;
const QUESTION = 6123;

/** Sells all equipment of the chosen qualities at once. */
export class PackSaleView extends skinned(BaseView, 'PackSaleSkin') {
  readonly #qualities = new Collection<QualityChoice>(
    Array.from({ length: QUALITIES }, (_, index) => ({
      text: trRich(FIRST_QUALITY + index),
      isChosen: false,
    })),
  );
  /**
   * Starts as the filter button does, whose `isShow` is set to true below; the two must agree.
   */
  #keepsSkilled = true;

  override refresh(): void {
    this.#showSale();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    this.tipLb.textFlow = trRich(EXPLANATION);
    this.sellBtn.label = tr(SELL);
    this.list.items = this.#qualities as Collection<unknown>;
    this.listen(this.list, 'itemtap', ({ item }: ItemTap<QualityChoice>) => {
      this.#choose([item], !item.isChosen);
    });
    this.allBtn.data = { text: trRich(ALL) };
    this.tap(this.allBtn, () => {
      // `isShow` is not set at first, so the first tap chooses all.
      const isAll = !this.allBtn.data.isShow;
      this.allBtn.setShow(isAll);
      this.#choose(this.#qualities.items, isAll);
    });
    this.filterBtn.data = { text: trRich(KEEP_SKILLED), isShow: true };
    this.tap(this.filterBtn, () => {
      this.#keepsSkilled = !this.#keepsSkilled;
      this.filterBtn.setShow(this.#keepsSkilled);
      this.#showSale();
    });
    this.tap(this.sellBtn, () => this.#sell());
  }

  /** The chosen qualities, from 1. */
  get #chosen(): number[] {
    // Places count from 0 and qualities from 1: marks on the first and third give [1, 3].
    return this.#qualities.items.flatMap(({ isChosen }, index) => (isChosen ? index + 1 : []));
  }

  /**
   * Reads the models anew at each access, so take both numbers from one read.
   */
  get #sale() {
    const equipment = App.ControllerManager.getControllerModel(ControllerConst.Equipment);
    const pieces = this.#chosen.flatMap((quality) => equipment.getEquipByQua(quality));
    return equipmentSale(pieces, this.#keepsSkilled);
  }

  #choose(qualities: readonly QualityChoice[], isChosen: boolean): void {
    for (const quality of qualities) {
      quality.isChosen = isChosen;
      // The mark is changed in place, which the collection can't notice by itself.
      this.#qualities.updated(quality);
    }
    this.#showSale();
  }

  #showSale(): void {
    const { count, gain } = this.#sale;
    this.countLb.textFlow = trRich(COUNT, count);
    this.gainLb.textFlow = trRich(GAIN, ItemConfig.getItemName(ItemIds.stone), gain);
  }

  async #sell(): Promise<void> {
    const { count, gain } = this.#sale;
    if (!count) {
      toast(NOTHING_TO_SELL);
      return;
    }
    // Taken before the wait, so the request names the qualities that were asked about, such as
    // "1,3", even if the marks change meanwhile.
    const chosen = this.#chosen.join(',');
    const keepsSkilled = Number(this.#keepsSkilled);
    const contStr = trRich(QUESTION, count, `${gain}${ItemConfig.getItemName(ItemIds.stone)}`);
    if (!(await confirm({ contStr }))) return;
    // The request names qualities, not pieces. If 10 pieces have become 11 during the question, it
    // is asked again with the new numbers instead of being sent.
    const now = this.#sale;
    // What has come into the bag since would be sold too.
    if (now.count !== count || now.gain !== gain) void this.#sell();
    else void applyFunc(ProtoType.EQUIP_SELLALL_REQ, chosen, keepsSkilled);
  }
}
