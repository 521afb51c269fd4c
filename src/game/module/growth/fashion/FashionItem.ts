/*
 * Draws one piece of fashion as a cell and sends what the player asks for. New data redraws the
 * whole cell, including which buttons are visible; the tap handlers read the data at the time of
 * the tap, so they act on the piece the cell holds then. The cell doesn't change the piece itself:
 * wearing and buying go out as requests, and upgrading is left to a popup.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { setShown } from '@/common/display/setShown';
import { heldCount } from '@/common/growth/costText';
import { say } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, says } from '@/common/shortage';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { attributeRows } from '@/framework/helpers/attributes';
import { formatTextFlow } from '@/framework/helpers/format';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { Countdown } from '@/framework/module/Countdown';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { FASHION_KINDS, FashionType, PERMANENT, SHORT_OF_ITEM } from './FashionConst';
import { type FashionVo, fashionAttributes, isAtTop } from './FashionVo';

const ATTRIBUTES = 3470;
const TIME_LEFT = 3475;
const EXCHANGE = 3485;
const AT_THE_TOP = 3493;
const GO = 309;
const SURE = 3135;

/** A piece of fashion with the action that fits it: find, exchange, wear or upgrade. */
export class FashionItem extends skinned(BaseCell<FashionVo>, 'FashionItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.getBtn, () => this.#tellSource());
    this.tap(this.exchangeBtn, () => this.#exchange());
    // Piece id 0 takes off. A worn mask 7 sends 0, an unworn one sends 7; clothes have no
    // `takeOff`, so 0 is never sent for them.
    this.tap(this.wearBtn, () => {
      const { type, id, wearing } = this.data;
      const { wear, takeOff } = FASHION_KINDS[type];
      send(wear, wearing && takeOff ? 0 : id);
    });
    this.tap(this.upBtn, () => App.ViewManager.open(ViewConst.FashionUpView, this.data));
  }

  protected override dataChanged(): void {
    const { id, type, icon, name, describe = '', has, lv, isUp, isSelect = false } = this.data;
    const model = App.ControllerManager.getControllerModel(ControllerConst.Fashion);
    // The other kinds don't expire and count as permanent, which also keeps their upgrade button
    // available below.
    const timeLeft = type === FashionType.TITLE ? model.getTitleCd(id) : PERMANENT;
    this.bgImg.visible = !isSelect;
    this.selectImg.visible = isSelect;
    this.slot.data = { icon, stars: has && isUp ? 1 : 0, corner: has && isUp ? String(lv) : undefined };
    this.nameLb.textFlow = new Rich(name);
    this.descLb.textFlow = new Rich(describe);
    say(this.attrLb, this.#attributeLine());
    // Both `PERMANENT` (-1) and 0 for a title that has run out fail this test, so neither shows a
    // time.
    setShown(this.timeLb, timeLeft > 0);
    if (timeLeft > 0)
      this.countdown(this.timeLb, new Countdown(timeLeft, 'ms'), { format: 7, textId: TIME_LEFT });
    this.#showActions(timeLeft === PERMANENT);
  }

  #attributeLine(): Rich | undefined {
    const { attr, has, lv } = this.data;
    if (!attr) return undefined;
    // The text has room for two attributes, each a name and a value. With one attribute the second
    // pair is filled with empty strings; a third would be dropped. A piece not owned shows its
    // values at level 0.
    const [first = [], second = ['', '']] = attributeRows(fashionAttributes(this.data, has ? lv : 0)).map(
      ({ k, v }) => [AvatarConfig.getAttrNameById(k), ` +${AvatarConfig.getValueStr(k, v)}`],
    );
    return trRich(ATTRIBUTES, ...first, ...second);
  }

  /**
   * For a piece of the other sex just the sex label remains. Otherwise an unowned piece offers
   * either its source or, with `sell`, its price and exchange, and an owned one its wear button,
   * or the worn mark if it can't be taken off. A title with a time limit can't be upgraded.
   */
  #showActions(isPermanent: boolean): void {
    const { type, sell, has, sameSex, wearing, isUp } = this.data;
    const { putOn, takeOff } = FASHION_KINDS[type];
    const isOwned = sameSex && has;
    const isFixed = wearing && !takeOff;
    setShown(this.sexLb, !sameSex);
    setShown(this.getBtn, sameSex && !has && !sell);
    for (const part of [this.price, this.exchangeBtn]) setShown(part, sameSex && !has && Boolean(sell));
    setShown(this.wornImg, isOwned && isFixed);
    setShown(this.wearBtn, isOwned && !isFixed);
    setShown(this.upBtn, isOwned && isUp && isPermanent);
    this.upBtn.setRefusal(() => (isAtTop(this.data) ? AT_THE_TOP : undefined));
    // A worn mask gets 3487, an unworn one 3484. Worn clothes would fall back to `putOn`, but
    // their button is hidden.
    this.wearBtn.label = tr((wearing && takeOff) || putOn);
    // Without a price the price display was hidden above, so what it last held doesn't matter.
    if (!sell) return;
    this.price.setPrice(toPair(sell));
  }

  #tellSource(): void {
    // `go` decides both the label of the right button and whether it jumps anywhere.
    const { get = '', target, go } = this.data;
    App.ViewManager.open(ViewConst.CommonTipNewView, {
      title: tr(3491),
      contStr: trRich(3492, formatTextFlow(get, target ?? '')),
      rightBtnStr: tr(go ? GO : SURE),
      strHeight: 100,
      rightCallBack: go ? () => ViewMapUtils.jumpToDlg(go) : undefined,
    });
  }

  async #exchange(): Promise<void> {
    // Read before the dialog is awaited: the cell may hold another piece by the time the player
    // answers, and the purchase must be for the one asked about.
    const { id, type, name, sell = '' } = this.data;
    const { k, v } = toPair(sell);
    const question = trRich(3471, `${v}${ItemConfig.getItemName(k)}`, new Rich(name));
    const held = heldCount({ held: ItemUtils.getItemCount(k), v });
    const agrees = await confirm({
      title: tr(EXCHANGE),
      contStr: new Rich(`${question}<br/>${trRich(3474, held, v)}`),
      strHeight: 80,
    });
    const { buy } = FASHION_KINDS[type];
    // Payment is checked after consent, so a player who declines isn't told of a shortage. Titles
    // have no `buy` and send nothing.
    if (agrees && canPay({ k, v }, says(SHORT_OF_ITEM)) && buy) void applyFunc(buy, id);
  }
}

/**
 * The type admits requests that take exactly one number, which the wear requests of all four kinds
 * do.
 */
function send(request: RequestTaking<[pieceId: number]>, pieceId: number): void {
  void applyFunc(request, pieceId);
}
