/*
 * Runs the furnace screen: the unfolding list of prizes, the prices of one and of five draws, and
 * the log. A tap on a draw button goes to the shared Draw, which works by the rules given here:
 * #price tells the cost, and agreesToPay must say yes before the request is sent. The items of the
 * reply then go to the furnace effect and to the result window. A refresh redraws the labels from
 * the model, but leaves the log alone while a draw is busy.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { NewShopType } from '@/common/config/NewShopType';
import { SettingIds } from '@/common/config/SettingIds';
import { ItemUtils } from '@/common/ItemUtils';
import { LogType } from '@/common/log/LogType';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { type DrawPrice, type Payment, paymentFor } from '@/common/lottery/drawPrice';
import { offerRecharge } from '@/common/offerRecharge';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { yuanBtnEff } from '@/framework/effects/descriptors';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import { SmeltTreasureConfig } from './SmeltTreasureConfig';
import type { SmeltBody, SmeltTreasureModel } from './SmeltTreasureModel';

const TEXTS = {
  price: 3490,
  one: 3551,
  bonus: 3553,
  standsIn: 3568,
  skip: 9237,
  short: 11530,
  got: 11714,
  free: 12621,
};
const DrawType = { FREE: 0, PAID: 1 };

/** The list of prizes: cells in a row, the most rows that it unfolds to, their size, and its scale. */
const [IN_A_ROW, MOST_ROWS, CELL, GAP, SCALE] = [6, 3, 100, 10, 0.84];
const FOLDED_PANEL = 149;

/** The furnace with its prizes, prices and log. */
export class SmeltTreasureView extends skinned(BaseView<SmeltTreasureModel>, 'SmeltTreasureSkin') {
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: ({ ob = [] }: SmeltBody, scope) =>
      this.furnace.play(ob, trRich(TEXTS.got, amountOf(SmeltTreasureConfig.getOtherItem(ob.length))), scope),
  });

  override open(): void {
    super.open();
    const prizes = strToCommIconRenderData(SmeltTreasureConfig.getInitValue('show'));
    // Eight prizes need two rows; twenty would need four and are held to three, the rest being
    // reached by scrolling.
    const rows = Math.min(MOST_ROWS, Math.ceil(prizes.length / IN_A_ROW));
    this.itemList.items = prizes;
    this.arrowGp.visible = rows > 1;
    this.#showRows(1);
    // The height itself is the state of the list: it equals CELL only while one row shows, so a
    // tap then unfolds to all rows, and otherwise folds back to one.
    this.tap(this.arrowGp, () => this.#showRows(this.itemGp.height === CELL ? rows : 1));
    this.logScroller.logType = LogType.SMELTTREASURE;
  }

  override refresh(): void {
    // The log would tell what the furnace is still melting.
    if (!this.#draw.isBusy)
      this.logScroller.updateLogs(App.ControllerManager.getControllerModel(ControllerConst.Log));
    for (const [count, line] of [
      [1, this.oneCost],
      [5, this.fiveCost],
    ] as const) {
      // Goes through the same paymentFor and #price as the draw rules, so the price shown follows
      // the free draw as well. A payment without a cost hides its line.
      const { cost } = paymentFor(count, this.#price(count));
      line.visible = cost !== undefined;
      if (cost) line.initItem(cost.k, trRich(TEXTS.price, cost.v));
    }
    this.oneBtn.label = tr(this.model.dailyFree > 0 ? TEXTS.free : TEXTS.one);
    this.costLb.textFlow = trRich(TEXTS.bonus, amountOf(SmeltTreasureConfig.getOtherItem()));
    this.skipBtn.data = { isShow: this.#draw.isSkipped, text: trRich(TEXTS.skip) };
    for (const button of [this.bagBtn, this.smeltBagBtn]) {
      // Both buttons glow as long as the smelting bag holds something.
      App.MCUtils.setBtnEffect(button, yuanBtnEff, this.model.getBagLen(), { y: 42 });
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_smeltTreasure');
    this.fullDlg.addHomeHeadIds([undefined, ItemIds.Smelt, ItemIds.gold]);
    this.tap(this.oneBtn, () => this.#draw.start(1));
    this.tap(this.fiveBtn, () => this.#draw.start(5));
    this.tap(this.skipBtn, () => this.#draw.toggleSkip());
    this.tap(this.bagBtn, () => App.ViewManager.open(ViewConst.FaBaoBag, true));
    this.tap(this.exchangeBtn, () => {
      const shopId = NewShopType.FABAO;
      App.ViewManager.open(ViewConst.DragonStore, { shopId });
    });
  }

  #price(count: number): DrawPrice {
    // Only a single draw can be free; five are paid for even when free draws are left. isFree
    // stands after the spread so that it wins over a field of the same name.
    return { ...SmeltTreasureConfig.priceOf(count), isFree: count === 1 && this.model.dailyFree > 0 };
  }

  #rules(): DrawRules<SmeltBody> {
    return {
      price: (count) => this.#price(count),
      may: () => true,
      // The request carries two things: whether it is for five draws, and whether it is free or
      // paid. If agreesToPay says no, null is returned and nothing is sent.
      send: async (payment) =>
        (await agreesToPay(payment))
          ? this.applyFunc(
              ProtoType.LIANBAO_DRAW_REQ,
              payment.count === 5,
              payment.kind === 'free' ? DrawType.FREE : DrawType.PAID,
            )
          : null,
      skipId: SettingIds.Skip,
      result: (body) => services.showItems(SmeltTreasureConfig.gainsOf(body)),
    };
  }

  #showRows(rows: number): void {
    // The gaps lie between rows only: three rows take 3 * 100 + 2 * 10 = 320, one row takes 100.
    const height = CELL * rows + GAP * (rows - 1);
    this.itemGp.height = height;
    this.itemGp.scrollY = 0;
    this.itemGp.verticalPolicy = rows > 1 ? 'auto' : 'off';
    // The panel grows by the scaled growth of the list: folded it stays at 149, and with three
    // rows it is 149 + 0.84 * 220 = 333.8.
    this.prizeGp.height = FOLDED_PANEL + SCALE * (height - CELL);
    this.arrowImg.scale.y = rows > 1 ? -1 : 1;
  }
}

/** The question about the currency comes before it is counted. */
async function agreesToPay({ kind, cost }: Payment): Promise<boolean> {
  // A payment without a cost needs neither a question nor a look at what is held.
  if (!cost) return true;
  const question = trRich(TEXTS.standsIn, amountOf(cost));
  // Only a payment in currency is asked about, and a refusal ends here, before any message about a
  // shortage.
  if (kind === 'currency' && !(await agreesOnce(SettingIds.lianbao, question))) return false;
  if (ItemUtils.isItemEnough(cost)) return true;
  // Where this feature is on, a shortage is only told; elsewhere a recharge is offered for what is
  // missing. The offer is not awaited: both ways return false, so this draw is not sent and the
  // player has to tap again.
  if (services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER)) toast(TEXTS.short);
  else void offerRecharge(cost.k);
  return false;
}

function amountOf({ k, v }: ItemPair): string {
  return `${v}${ItemConfig.getItemName(k)}`;
}
