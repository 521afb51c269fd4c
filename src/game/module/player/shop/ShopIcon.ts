/*
 * Draws one cell of the store's list, either goods priced in a currency or a product sold for
 * money, and starts the purchase on a tap. New data first hides the optional parts and resets the
 * price's look; then one of two branches shows what it needs, chosen by whether the data is a
 * `ShopVo`. The images for sold out and learned are state as well as decoration, since a tap reads
 * their visibility to refuse. Goods lead on to the count dialog, products straight to
 * `buyProduct`.
 */
import { type StateLook, stateLooks } from '@/common/button/ButtonType';
import { CommTap } from '@/common/button/CommTap';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ShopBigType } from '@/common/config/ShopBigType';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { buyProduct, memberPrice, type Product } from '@/common/products';
import { Palette } from '@/engine/Palette';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { cutOffNum } from '@/framework/helpers/numberText';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { ShopVo } from './ShopVo';
import { isSale, priceNow, tenths } from './sale';

const NAME = 3002;
const SOLD_OUT = 6119;
const LEARNED = 127;
const PART_OF_PRICE = 10359;
const PRICE = 6144;
const MEMBERS_PRICE = 13357;
const MEMBERS_PAY = 13358;
const CENT = 0.01;

/** What not every cell shows. */
const PARTS = [
  'itemIcon',
  'productGp',
  'numGp',
  'bonusGp',
  'coinGp',
  'oldPriceGp',
  'discountGp',
  'soldOutImg',
  'learnedImg',
] as const;

/** What the store sells: goods for a currency, or a product for money. */
export class ShopIcon extends skinned(BaseCell<ShopVo | Product>, 'ShopIconSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.costs = true;
    this.tap(this, () => this.#buy());
  }

  protected override enterStage(): void {
    super.enterStage();
    new CommTap(this).setScaleRatio(0.96);
  }

  protected override dataChanged(): void {
    const { data } = this;
    const isFirst = Number(data.mainType) === ShopBigType.FS;
    this.bgImg.source = isFirst ? 'sc_img_spk_png' : 'sc_img_spk12_png';
    // A cell can be given other data later, so whatever a branch may show has to stand in `PARTS`;
    // a part left out would linger from the data before.
    for (const name of PARTS) setShown(this[name], false);
    // Has to come before the branches: `#showGoods` may turn the price red or grey afterwards, and
    // nothing else takes that back.
    this.#showPriceOn('gold');
    if (data instanceof ShopVo) this.#showGoods(data);
    else this.#showProduct(data);
  }

  #showGoods(goods: ShopVo): void {
    const { itemId, numm, price, discount } = goods;
    const name = ItemConfig.getItemName(itemId);
    // A `numm` of 5 puts `x5` behind the name; with 0 the name stands alone and the group with the
    // number stays hidden.
    this.nameLb.textFlow = trRich(NAME, numm ? `${name}x${numm}` : name);
    setShown(this.itemIcon, true);
    this.itemIcon.data = { item: { i: itemId, c: 1 }, showNum: false, showBg: false, isShowEffect: false };
    setShown(this.numGp, numm > 0);
    this.numLb.text = numm;
    setShown(this.coinGp, true);
    this.coinImg.source = this.oldCoinImg.source = ItemConfig.getItemIcon(goods.iconId);
    const cost = priceNow(goods);
    this.priceLb.text = cost;
    this.priceLb.size = 24;
    if (!ItemUtils.isItemEnough(goods.iconId, cost)) this.priceLb.color = Palette.red;

    // Both parts need a running sale and a discount on these goods. The old price is the plain
    // `price`, while `cost` is what is asked at present.
    const isLess = isSale() && discount > 0;
    setShown(this.oldPriceGp, isLess);
    setShown(this.discountGp, isLess);
    this.oldPriceLb.text = price;
    this.discountLb.textFlow = trRich(PART_OF_PRICE, tenths(discount));

    const isLearned = App.ControllerManager.getControllerModel(ControllerConst.Shop).isLearnById(itemId);
    setShown(this.learnedImg, isLearned);
    // Goods that are learned don't show as sold out too, so at most one of the two images is
    // visible and `#buy` has one clear message.
    setShown(this.soldOutImg, !isLearned && !goods.isCanBuy());
    // Comes last so that grey wins over the red of a price the player can't pay.
    if (isLearned || this.soldOutImg.visible) this.#showPriceOn('grey');
  }

  #showPriceOn(look: StateLook): void {
    const { bgStr, colour } = stateLooks[look];
    this.priceImg.source = bgStr;
    this.priceLb.color = colour;
  }

  #showProduct({ id, name, price, icon = '', fr, fm = '' }: Product): void {
    setShown(this.productGp, true);
    this.nameLb.textFlow = trRich(NAME, name);
    this.productImg.source = icon;
    const isForMembers = platform.enableFunc(FunctionID.BLUE_ICON_SHOW);
    this.priceLb.textFlow = isForMembers ? membersPrice(price) : trRich(PRICE, price);
    // Members' cells hold two prices, hence the smaller text. The size is set in either case,
    // because the cell may have shown the other kind before.
    this.priceLb.size = isForMembers ? 19 : 24;

    const role = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    // `fr` is the bonus text. The group stays hidden without it, and also once `isFirstCharge`
    // holds for this product.
    setShown(this.bonusGp, Boolean(fr) && !role.isFirstCharge(Number(id)));
    this.bonusLb.text = fr ?? '';
    this.bonusImg.source = fm;
  }

  #buy(): void {
    const { data } = this;
    // Only goods can be sold out or learned; a product skips both checks.
    if (!(data instanceof ShopVo)) void buyProduct(data.id);
    else if (this.soldOutImg.visible) toast(SOLD_OUT);
    else if (this.learnedImg.visible) toast(LEARNED);
    else App.ViewManager.open(ViewConst.ShopBuy, data);
  }
}

/** What everybody pays, and below it what members do. */
function membersPrice(price: Numeric): Rich {
  // With a price of 30 and a factor of 0.8 members pay 24. The helper multiplies as decimals
  // because plain floating point can leave tails, as in 0.1 * 3 = 0.30000000000000004.
  const less = cutOffNum(accMul(toNumber(price), memberPrice.factor()), CENT);
  return joinRich([trRich(MEMBERS_PRICE, price), trRich(MEMBERS_PAY, less)]);
}
