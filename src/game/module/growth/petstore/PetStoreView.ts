/*
 * Shows the pet draw: the featured pet, the price on the two draw buttons, and what a draw has
 * brought. A refresh reads the model and the price settings anew and then redraws the featured
 * pet. The row of that pet is shared state: opening sets it to the first of the list and a tap on
 * the list replaces it, so a refresh keeps the player's choice. The draw itself runs through
 * `Draw`, which gets its price, checks, request and result display from the rules built here.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommIconData } from '@/common/item/CommIconRender';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { perDraw } from '@/common/lottery/drawPrice';
import { type DrawAgain, showDrawn } from '@/common/lottery/showDrawn';
import { canPay, says } from '@/common/shortage';
import { Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { lc_mc_txgx } from '@/framework/effects/descriptors';
import { toHtmlStr } from '@/framework/helpers/format';
import { type ItemPair, toNumber, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from '@/game/module/growth/pet/PetConfig';
import { PetEffect, PetNameStyle } from '@/game/module/growth/pet/PetConst';
import { PetStoreConfig, type ShowRow } from './PetStoreConfig';
import type { PetStoreBody, PetStoreModel } from './PetStoreModel';

const TOO_POOR = 132;
const SUPER = 1803;
const FREE = 12621;
const FREE_AGAIN = 1806;
const TEN = 1807;
const ONE = 1809;
const TEN_SURE = 1810;
const GOOD_PRIZE = 1812;
const RECORDS = 1813;
const ODDS = 1814;
const ODDS_NOTE = 1815;
const BAG_FULL = 1816;
const BONUS = 11714;

/** The pet draw, with the pets that it is known for. */
export class PetStoreView extends skinned(BaseView<PetStoreModel>, 'PetStoreViewSkin') {
  /**
   * The rules are handed over as a function, so that the price is worked out from the free draw as
   * it stands when they are asked for, not when the view was built.
   */
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    buttons: [this.freeBtn.btn, this.tenBtn.btn],
  });
  /**
   * Selection in the list goes by identity, so this has to be a row object from `getShowBySort`,
   * not a copy of one.
   */
  #featured: ShowRow | undefined;
  /**
   * The clip that was last started in `petEffectGrp`, needed to remove it before another one
   * starts.
   */
  #light: string | undefined;

  override open(): void {
    super.open();
    this.#featured = PetStoreConfig.getShowBySort()[0];
    // Without this, a view that opens again on a pet with the same effect would return early in
    // `#showFeatured` and not start the clip.
    this.#light = undefined;
  }

  override refresh(): void {
    const { dailyFree, drawsLeft } = this.model;
    this.desLb.text = String(drawsLeft);
    const ticket = price('lotteryItem');
    // A single ticket is enough to be shown, also where a draw takes more.
    const { k, v } = ItemUtils.getItemCount(ticket.k) > 0 ? ticket : price('lotteryCost');
    const single = dailyFree ? { btnLb: tr(FREE) } : { itemId: k, needNum: v };
    // `single` is spread after the helper's button data and so wins over it: a text while the free
    // draw waits, otherwise the item and the amount.
    this.freeBtn.data = { ...this.#draw.button(1), ...single, onlyCost: true };
    this.tenBtn.data = { ...this.#draw.button(10), onlyCost: true };
    this.#showFeatured();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.recordBtn, () => void this.#showRecords());
    this.tap(this.descBtn, () => {
      App.ViewManager.open(ViewConst.Probability, {
        title: tr(ODDS),
        dataList: PetStoreConfig.getRewardRadios(),
        tip: trRich(ODDS_NOTE),
      });
    });
    this.tap(this.tjBtnGp, () => {
      if (this.#featured)
        App.ViewManager.open(ViewConst.PetActivate, { petVo: { tid: this.#featured.petid }, justShow: true });
    });
  }

  async #showRecords(): Promise<void> {
    const body = await this.answerTo(this.applyFunc(ProtoType.PETSTORE_RECORD_REQ));
    if (!body) return;
    // The server's last record comes first on the screen. `map` has made a new array, so `reverse`
    // leaves the body as it came.
    const voList = (body.rcos ?? []).map(({ n, ob }) => ({ name: n, ob })).reverse();
    App.ViewManager.open(ViewConst.CommRecord, { title: tr(RECORDS), voList });
  }

  /**
   * Draws the list and the figure together. A tap in the list sets the row and runs this again,
   * which moves the selection frame.
   */
  #showFeatured(): void {
    const slots = PetStoreConfig.getShowBySort().map((conf) => {
      const { image, quality } = PetConfig.getBaseData(conf.petid) ?? {};
      return {
        conf,
        icon: image,
        frame: PetConfig.frameOf('qualityIcon', quality),
        isSelected: conf === this.#featured,
      };
    });
    this.petList.show(slots, ({ conf }) => {
      this.#featured = conf;
      this.#showFeatured();
    });
    const { petid, superitem, desc = '' } = this.#featured ?? {};
    const { name = '', model, quality = 0, skill } = PetConfig.getBaseData(petid) ?? {};
    this.figure.show(model);
    this.nameLb.textFlow = toHtmlStr(toNumber(superitem) ? new Rich(`${trRich(SUPER)}${rich(name)}`) : name, {
      color: PetNameStyle[quality],
    });
    this.infoLb.textFlow = new Rich(desc);
    this.skillImg.source = PetConfig.getSkillBase(skill)?.icon ?? '';
    const light = PetEffect[quality];
    // Going between pets with the same effect leaves the running clip alone instead of starting it
    // over.
    if (light === this.#light) return;
    if (this.#light) App.MCUtils.removeEffect(this.petEffectGrp, this.#light);
    if (light) this.clip(this.petEffectGrp, light);
    this.#light = light;
  }

  #rules(): DrawRules<PetStoreBody> {
    return {
      price: perDraw(price('lotteryItem'), price('lotteryCost'), this.model.dailyFree),
      may: ({ cost }) => canPay(cost, says(TOO_POOR)),
      // The bag is looked at last, after the price and the question.
      send: async ({ count }) => {
        // Only a draw of several asks the player. A no gives null, and no request is sent.
        if (count > 1 && !(await agreesOnce(SettingIds.petStore, trRich(TEN_SURE)))) return null;
        if (ItemUtils.getHasOneSpace()) return this.applyFunc(ProtoType.PETSTORE_LOTTERY_REQ, count);
        toast(BAG_FULL);
        return null;
      },
      announce: (body) => this.#showGoodPrizes(body),
      result: (body, again) => this.#showResult(body, again),
      again: [1, 10],
      // The count goes before the kind: ten draws are labelled as ten, and only a single draw can
      // carry the free label.
      label: ({ count, kind }) => tr(count > 1 ? TEN : kind === 'free' ? FREE_AGAIN : ONE),
    };
  }

  /**
   * Shows the good prizes one after another, waiting for each prompt. With `sp` [0, 3] these are
   * the first and the fourth entry of `ob`.
   */
  async #showGoodPrizes({ ob, sp = [] }: PetStoreBody): Promise<void> {
    for (const place of ob ? sp : []) {
      // Looked at before every prompt, so closing the view during one drops those that are left.
      if (!this.isShow()) return;
      await App.ViewManager.prompt(ViewConst.CommGet, {
        itemId: ob?.[place]?.k,
        descStr: trRich(GOOD_PRIZE),
        isBgEff: true,
      });
    }
  }

  #showResult(body: PetStoreBody, again: DrawAgain): void {
    const { ob, sp } = body;
    // A reply without `sp` shows no result at all, while an empty `sp` shows the prizes without
    // highlights.
    if (!ob || !sp) return;
    // The bonus grows with the number of prizes: 5 for a draw makes 50 for ten. `gainsOf` puts the
    // same bonus in front of the gains.
    const bonus = this.model.getOtherItem(ob.length);
    showDrawn(prizes(ob, sp), {
      ...again,
      gains: this.model.gainsOf(body),
      desLab: trRich(BONUS, `${bonus.v}${ItemConfig.getItemName(bonus.k)}`),
    });
  }
}

function price(key: 'lotteryItem' | 'lotteryCost'): ItemPair {
  return toPair(PetStoreConfig.getInitValue(key));
}

/**
 * Places count from 0, so `sp` [1] puts the effect on the second icon.
 */
function prizes(ob: readonly ItemPair[], sp: readonly number[]): CommIconData[] {
  return ob.map(({ k, v }, place) => ({
    item: { i: k, c: v },
    showName: true,
    showNum: true,
    nameColor: true,
    bgStr: 'com_img_wpkhong_png',
    effectData: sp.includes(place) ? lc_mc_txgx : undefined,
  }));
}
