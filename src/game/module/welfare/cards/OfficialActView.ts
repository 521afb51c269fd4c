/*
 * Shows the two cards with their price or as held, the time that the month card has left, the
 * salary to claim and the way to a further gift. A refresh draws all of this from the event's
 * cards, while a timer rewrites only the time each second. When the month card runs out, the timer
 * notifies the event. Purchases go through the products of the recharge model, and a claim is sent
 * only if the bag has space.
 */
import { ActivityConst } from '@/common/activity/ActivityConst';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import type { BaseButton } from '@/common/button/BaseButton';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { buyProduct, type Product, showPrice } from '@/common/products';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { OfficialActModel } from './OfficialActModel';
import { WelfareConfig } from './WelfareConfig';

const MONTH_TERM = 3326;
const PRICE = 3328;
const TIME_LEFT = 3329;
const HELD = 3335;
const CLAIM = 10632;
const CLAIMED = 3321;
const BAG_FULL = 3145;

/** Sells both cards, says what each grants, and pays their salary. */
export class OfficialActView extends skinned(ActivityPage<OfficialActModel>, 'OfficialActSkin') {
  override open(): void {
    super.open();
    this.monthTermLb.textFlow = trRich(MONTH_TERM, WelfareConfig.getInitValue('monDur'));
    this.foreverRow.show(cellsOf(toPairList(WelfareConfig.init.get('foreRew')?.value)));
    this.every(1000, () => this.#tick());
  }

  override refresh(): void {
    const { cards } = this.event;
    // The month card counts as held only while its time runs. One that has run out may still be
    // listed, yet it is offered for sale again.
    const isMonthHeld = cards.isMonthCardRunning();
    showCard(this.monthBtn, isMonthHeld, products().getMonthCard());
    showCard(this.foreverBtn, cards.isBuyForeverCard(), products().getForverCard());
    this.recommendImg.visible = !cards.isBuyForeverCard();
    this.timeLb.visible = isMonthHeld;
    this.#showTime();
    this.#showSalary();
    this.#showGift();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_officialAct');
    this.tap(this.monthBtn, () => buy(products().getMonthCard()));
    this.tap(this.foreverBtn, () => buy(products().getForverCard()));
    this.tap(this.salaryBtn, () => {
      if (ItemUtils.getIsHasSpace(WelfareConfig.salarys)) void this.applyFunc(ProtoType.ACT_WELFARE_REQ);
      else toast(BAG_FULL);
    });
  }

  /** When the month card runs out, all who show its privileges hear of it. */
  #tick(): void {
    // A visible timeLb means that the last refresh still saw the card running. Once a refresh has
    // hidden it, later ticks do nothing, so the end is not announced every second.
    if (this.event.cards.isMonthCardRunning()) this.#showTime();
    else if (this.timeLb.visible) this.event.notify(ActivityConst.CHOOSE_ACT_CHILD);
  }

  #showTime(): void {
    const seconds = this.event.cards.getMonthCardCd();
    this.timeLb.textFlow = trRich(TIME_LEFT, DateUtils.getFormatBySecond13(seconds));
  }

  #showSalary(): void {
    const { cards } = this.event;
    // With both shares taken and the month card then run out, the count is 1 - 2 = -1, which is
    // raised to 0 here.
    const left = Math.max(0, cards.getLeftRewardCount());
    // The row shows what is left to claim, else the whole salary of the held cards, else that of a
    // single card. At 50 a share, two cards with one share taken show 50, with both taken 100, and
    // no card at all shows 50.
    const shares = left || cards.getCount() || 1;
    this.salaryRow.show(cellsOf(WelfareConfig.salarys.map(({ k, v }) => ({ k, v: v * shares }))));
    // CLAIMED needs a paying card with no share left. Without a card the button reads CLAIM, but
    // the next line still locks it.
    this.salaryBtn.label = tr(cards.isGetReward() && !left ? CLAIMED : CLAIM);
    this.salaryBtn.setUsable(left > 0);
  }

  #showGift(): void {
    const { gift } = this.event;
    setShown(this.giftItem, gift !== undefined);
    if (!gift) return;
    const view = ActivityUtil.getActivityView(gift.id);
    this.giftItem.data = {
      img: 'ttxz_btn_ttzl_png',
      isCD: true,
      cd: gift.actData?.getActivityLeftCD() ?? 0,
      showEff: gift.getRedNum() > 0,
      showLoginEff: gift.getDayLoginRed() > 0,
      effectName: jyan_mc_tx,
      // The gift may have no view registered; a tap then does nothing.
      backcall: () => void (view && App.ViewManager.open(view.viewId)),
    };
  }
}

function products() {
  // The model is looked up at each use, so a tap buys the product as it is then, not as it was
  // when the page was built.
  return App.ControllerManager.getControllerModel(ControllerConst.Recharge);
}

function cellsOf(pairs: readonly ItemPair[]) {
  return strToCommIconRenderData(pairs, false, true, false, { bgStr: 'xnhd_img_wpk_png' });
}

function showCard(button: BaseButton, isHeld: boolean, product: Product | undefined): void {
  // A held card passes no product id, and neither does a product that is not known yet. The label
  // for a held card is written after showPrice, so that it is the one that stays.
  showPrice(button, isHeld ? undefined : product?.id, PRICE);
  if (isHeld) button.label = tr(HELD);
}

function buy(product: Product | undefined): void {
  if (product) void buyProduct(product.id);
}
