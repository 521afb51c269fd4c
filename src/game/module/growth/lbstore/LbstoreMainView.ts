/*
 * Lets the player draw once or ten times and shows what came of it. Both buttons hand a count to
 * the shared Draw, which takes its price, request, check, announcement and result from the rules
 * given here and its effect from the wheel. The reply carries the prizes in `ob` and the whole
 * treasures in `sp`: the greeting uses the latter, the result cells and the bonus line the former.
 * A refresh reads the free draws, the cycle and the prices from the model again.
 */
import { ColorUtils } from '@/common/color/ColorUtils';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { ShopType } from '@/common/config/ShopType';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommIconData } from '@/common/item/CommIconRender';
import type { IconText } from '@/common/label/IconText';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { paymentFor } from '@/common/lottery/drawPrice';
import { showDrawn } from '@/common/lottery/showDrawn';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { type ItemPair, pairToItemVo, type Reward, strArraytoPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LingBaoConfig } from '@/game/module/growth/lingbao/LingBaoConfig';
import { LingBaoResultType } from '@/game/module/growth/lingbao/LingBaoConst';
import { type LbstoreBody, LbstoreConfig } from './LbstoreConfig';
import type { LbstoreModel } from './LbstoreModel';

const LABEL = { one: 11462, ten: 11463, free: 12621, freeAgain: 11307 };
const COST = { enough: 11541, short: 11540 };
const BONUS = { each: 11715, gained: 11714 };
const BAG_FULL = 3145;
const RECHARGE = 11531;
const SKIP = 9237;
const RECORDS = { title: 11460, line: 11304 };

/**
 * The prizes alone, without the bonus item that LbstoreConfig.gainsOf puts in front of them. The
 * result relies on this: the length of this list is the number of draws for which the bonus is
 * reckoned.
 */
const gainsOf = (body: LbstoreBody) => strArraytoPair(body.ob as Reward | undefined);
/** The whole treasures among them. */
const treasuresOf = ({ sp }: LbstoreBody) => (Array.isArray(sp) ? sp.map(Number) : []);
const named = ({ k, v }: ItemPair) => `${v}${ItemConfig.getItemName(k)}`;
/** A whole treasure counts its quality otherwise than items do, as which its pieces are counted. */
const colourOf = (id: number) =>
  ColorUtils.getColorByQuaily(ItemConfig.getItemQua(LingBaoConfig.base.get(id)?.pieceid ?? id));

/** Draws for soul treasures, once or ten times. */
export class LbstoreMainView extends skinned(BaseView<LbstoreModel>, 'LbstoreMainSkin') {
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => this.wheel.spin(scope),
    buttons: [this.oneBtn, this.tenBtn, this.fullDlg.backBtn, this.recordBtn],
  });

  override open(): void {
    super.open();
    this.desLab1.textFlow = trRich(BONUS.each, named(LbstoreConfig.getOtherItem()));
    this.avatarBody.update(App.ControllerManager.getControllerModel(ControllerConst.Avatar));
    this.wheel.show(LbstoreConfig.getShowItem());
  }

  override refresh(): void {
    this.desLab.text = this.model.getLeftCount();
    this.oneBtn.textId = this.model.dailyFree > 0 ? LABEL.free : LABEL.one;
    this.#showCost(this.oneIcon, 1);
    this.#showCost(this.tenIcon, 10);
    this.skipBtn.data = { isShow: this.#draw.isSkipped, text: trRich(SKIP) };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.oneBtn, () => this.#draw.start(1));
    this.tap(this.tenBtn, () => this.#draw.start(10));
    this.tap(this.skipBtn, () => this.#draw.toggleSkip());
    this.tap(this.recordBtn, () => void this.#showRecords());
    this.tap(this.showBtn, () =>
      App.ViewManager.open(ViewConst.CommTipsView, {
        title: tr(11461),
        itemLb: trRich(11470),
        perLb: trRich(11471),
        itemNameLb: trRich(11472),
        itemPerLb: trRich(11473),
        bg: 'dw_img_yeqianct_png',
      }),
    );
  }

  #rules(): DrawRules<LbstoreBody> {
    return {
      price: (count) => this.model.price(count),
      send: ({ count }) => this.applyFunc(ProtoType.LBSTORE_LOTTERY_REQ, count),
      // Room in the bag is checked first, so a full bag gives only the toast, and the store is
      // offered when there is room but too little to pay with. The offer is not waited for: this
      // draw is refused at once, and the player has to start another after a purchase.
      may: ({ isEnough }) => {
        const hasRoom = ItemUtils.getHasOneSpace();
        if (!hasRoom) toast(BAG_FULL);
        else if (!isEnough) void offerStore();
        return hasRoom && isEnough;
      },
      skipId: SettingIds.lbstore,
      announce: (body) => this.#greet(treasuresOf(body)),
      result: (body, again) =>
        showDrawn(cellsOf(body), {
          ...again,
          gains: LbstoreConfig.gainsOf(body),
          desLab: trRich(BONUS.gained, named(LbstoreConfig.getOtherItem(gainsOf(body).length))),
        }),
      again: [1, 10],
      // The kind outweighs the count, so a free draw gets its own label whatever its number.
      // Otherwise 1 gives LABEL.one and 10 gives LABEL.ten.
      label: ({ count, kind }) => tr(kind === 'free' ? LABEL.freeAgain : count === 1 ? LABEL.one : LABEL.ten),
    };
  }

  /**
   * Takes the payment that paymentFor picks for this count, and hides the line when that has no
   * cost. The text depends on the amount held: at a cost of 20, holding 35 gives the COST.enough
   * text with 35 and "/20", and holding 12 gives the COST.short text with 12 and "/20".
   */
  #showCost(line: IconText, count: number): void {
    const { cost } = paymentFor(count, this.model.price(count));
    line.visible = cost !== undefined;
    if (!cost) return;
    const { k, v } = cost;
    line.initCount(k, (held) => trRich(held >= v ? COST.enough : COST.short, held, `/${v}`));
  }

  /** Shows the whole treasures that were drawn, one after another. */
  async #greet(treasures: readonly number[]): Promise<void> {
    // Ids without a row in the base table are dropped before the loop. Each prompt is awaited
    // before the next one opens, and the view is checked again before each, so closing it in the
    // meantime ends the series.
    for (const tid of treasures.filter((id) => LingBaoConfig.base.get(id))) {
      if (!this.isShow()) return;
      const vo = App.ControllerManager.getControllerModel(ControllerConst.LingBao).getLingBaoVoById(tid);
      await App.ViewManager.prompt(ViewConst.LingBaoGetAndStarView, { type: LingBaoResultType.obtained, vo });
    }
  }

  async #showRecords(): Promise<void> {
    // The model's records are read only after the answer has come; without one no list opens.
    if (!(await this.answerTo(this.applyFunc(ProtoType.LBSTORE_RECORD_REQ)))) return;
    const voList = this.model.rcos.map(({ n, ob }) => ({ name: n, ob }));
    App.ViewManager.open(ViewConst.CommRecord, { title: tr(RECORDS.title), voList, lineText: RECORDS.line });
  }
}

async function offerStore(): Promise<void> {
  if (await confirm({ contStr: trRich(RECHARGE) })) App.ViewManager.open(ViewConst.Shop, ShopType.CZ);
}

function cellsOf(body: LbstoreBody): CommIconData[] {
  return pairToItemVo(gainsOf(body)).map((item) => ({
    item,
    showName: true,
    showNum: true,
    nameColor: colourOf(Number(item.i)),
    bgStr: 'com_img_wpkhong_png',
  }));
}
