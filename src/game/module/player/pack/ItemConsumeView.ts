/*
 * Shows one item stack and offers to use, sell, store or take it out. Opening stores the thing and
 * its config row, from which texts, buttons and limits are worked out; refresh recomputes what
 * depends on the count, the level and the stepper. The action buttons go through a common path
 * that reads the count, closes the view and then acts. A thing that cannot be used follows its
 * link instead.
 */
import type { HeldThing } from '@/common/bag/HeldThing';
import { moveThing } from '@/common/bag/moveThing';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig, type ItemRow } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { qualityName } from '@/common/item/qualityName';
import { readGoto } from '@/common/jumpTexts';
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { type ItemVo, type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { usedUp } from './effectiveUses';
import { isOwnedFashion } from './isOwnedFashion';
import { sellThing } from './sellThing';
import { isUsable, mostUses } from './usable';
import { followGoto, useItem } from './useItem';

const SELL = 3104;
const USE = 3128;
const DONE = 3135;
const STORE = 12677;
const TAKE_OUT = 12678;
const CALL_PET = 1652;
const SEE_FASHION = 12972;
const LEVEL_NEEDED = 12158;
const DESCRIPTION = 3002;
const CHAPTER = 259;

/** A thing of the bag or the warehouse, and what can be done with it. */
export class ItemConsumeView extends skinned(BaseView, 'ItemConsumeNewSkin') {
  #thing!: HeldThing;
  #row!: ItemRow;

  /** The place counts from 0; in the warehouse it is the key of the grid. */
  override open(
    item: ItemVo,
    place?: number,
    uid?: Numeric | null,
    isWarehouse = false,
    showDeposit = false,
  ): void {
    super.open(item, place, uid, isWarehouse, showDeposit);
    // The thing and its row must both be set before the calls below, which read them from the
    // fields.
    this.#thing = { item, place, uid, isWarehouse };
    // An id without a config row still gets a screen: the id serves as its name, and the absent
    // fields count as not set.
    this.#row = ItemConfig.getItemData(item.i) ?? ({ id: item.i, name: String(item.i), desc: '' } as ItemRow);
    this.#showItem();
    this.#showButtons(showDeposit);
    this.refresh();
    // A thing for sale starts with the whole stack selected, others with 1. For a stack of 20 that
    // is 20 against 1. The value is set after refresh, which has by then set the stepper's upper
    // bound for this thing.
    const isForSale = toNumber(this.#row.selltype) !== 0 && !this.#isPetPiece;
    this.stepper.value = isForSale ? item.c : 1;
  }

  override refresh(): void {
    const { item, isWarehouse } = this.#thing;
    this.itemIcon.update(item);
    // The bound depends on the row, the stack and the player's level; if it is 1 there is nothing
    // to choose and the stepper is hidden.
    this.stepper.most = mostUses(this.#row, item.c, this.#level);
    setShown(this.stepper, this.stepper.most > 1);
    this.useBtn.label = this.#caption();
    const used = usedUp(item.i, this.stepper.value);
    // The extra number appears only when it says something new: with 5 selected, a result of 3 is
    // shown, while 5 or 0 stays hidden.
    const isOther = used > 0 && used !== this.stepper.value;
    setShown(this.usedGp, isOther && !isWarehouse && this.#isUsable);
    this.usedLb.text = used;
  }

  override updateByModel(model: BaseModel, change?: number): void {
    super.updateByModel(model);
    // After a sale or a use the old selection no longer fits the stack, so the next action starts
    // from 1.
    if (change === ProtoType.ITEM_BACKPACKSELL_RES || change === ProtoType.ITEM_BACKPACK_USE_RES)
      this.stepper.value = 1;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    typeOnPad(this, this.stepper);
    // The number used up depends on the stepper, so each change has to lead to another refresh.
    this.listen(this.stepper, 'change', () => this.refreshSoon());
    this.itemIcon.eventMode = 'none';
    this.saleBtn.label = tr(SELL);
    this.depositBtn.label = tr(STORE);
    this.takeOutBtn.label = tr(TAKE_OUT);
    this.tap(this.useBtn, () => this.#use());
    this.tap(this.saleBtn, () => this.#closeWith((thing, count) => sellThing(thing, count)));
    // Storing and taking out pass the same function, which receives only the thing and the count.
    // The direction therefore has to come from the thing, so isWarehouse must be right when the
    // view opens.
    this.tap(this.depositBtn, () => this.#closeWith(moveThing));
    this.tap(this.takeOutBtn, () => this.#closeWith(moveThing));
  }

  get #isPetPiece(): boolean {
    return Number(this.#row.effecttype) === EffectType.PETPIECE;
  }

  /** Whether the button that uses the thing does something with it. */
  get #isUsable(): boolean {
    return isUsable(this.#row, App.ControllerManager.getControllerModel(ControllerConst.Pack).isTreasure);
  }

  get #level(): number {
    return App.ControllerManager.getControllerModel(ControllerConst.Avatar).getLv();
  }

  #showItem(): void {
    const { id, name, desc, quality, effecttype, useparam } = this.#row;
    this.commDlg.title = name;
    this.nameLb.textFlow = qualityName(quality, name);
    this.sources.updateView(id);
    setShown(this.sourcesTitle, this.sources.visible);
    const isMap = Number(effecttype) === EffectType.MAP;
    const chapter = isMap ? `<br/>${tr(CHAPTER, this.#chapterName())}` : '';
    this.descLb.textFlow = trRich(DESCRIPTION, new Rich(`${desc}${chapter}`));
    this.descScr.scrollY = 0;
    // The flag is fixed to true here, so the level notice does not depend on the bag's isTreasure,
    // unlike #isUsable. A thing that needs level 5 shows the notice at level 4, but not at 5.
    const isTooHigh = isUsable(this.#row, true) && toNumber(useparam) > this.#level;
    setShown(this.levelLb, isTooHigh);
    if (isTooHigh) {
      this.levelLb.textFlow = trRich(LEVEL_NEEDED, CultivationConfig.getBoundaryName(toNumber(useparam)));
    }
  }

  #chapterName(): string | undefined {
    const { uid, isWarehouse } = this.#thing;
    // The uid is looked up in the model of the place that holds the map, so a map in the warehouse
    // is not sought in the bag.
    const holder = isWarehouse ? ControllerConst.Warehouse : ControllerConst.Pack;
    const map = App.ControllerManager.getControllerModel(holder).getTreasureVo(uid);
    return DragonConfig.getDragonDataById(map?.did)?.name;
  }

  #showButtons(showDeposit: boolean): void {
    const { isWarehouse } = this.#thing;
    const { sell, selltype } = this.#row;
    // Selling needs a price and a sell type that are both not zero, and pet pieces are excluded
    // even then.
    setShown(this.saleBtn, toNumber(sell) !== 0 && toNumber(selltype) !== 0 && !this.#isPetPiece);
    setShown(this.depositBtn, showDeposit);
    setShown(this.takeOutBtn, isWarehouse);
    setShown(this.useBtn, !isWarehouse);
  }

  /**
   * The order of the checks decides: a pet piece keeps its own caption even if it has a link, and
   * a link wins over fashion. Only what is left depends on whether the thing can be used.
   */
  #caption(): string {
    const { goto, effecttype } = this.#row;
    if (this.#isPetPiece) return tr(CALL_PET);
    if (goto) return readGoto(goto)?.caption ?? '';
    if (Number(effecttype) === EffectType.FASHION) return tr(isOwnedFashion(this.#row) ? SEE_FASHION : USE);
    return tr(this.#isUsable ? USE : DONE);
  }

  #use(): void {
    // Anything not usable falls through to its link; the view closes either way.
    if (this.#isUsable) {
      this.#closeWith(useItem);
      return;
    }
    followGoto(this.#row);
    this.closeSelf();
  }

  #closeWith(act: (thing: HeldThing, count: number) => void): void {
    // The count is taken before closing, while the thing is read afterwards, so closing must not
    // clear #thing. The action comes last so that whatever it opens is not followed by this view's
    // closing.
    const { value } = this.stepper;
    this.closeSelf();
    act(this.#thing, value);
  }
}
