/*
 * Runs the page on which the player draws weapons. The shared Draw object asks #rules for the
 * price, the checks, the request and the result, and plays #flare as its effect, while this page
 * only fills the buttons and the scenery. Records of other draws reach the page twice over: the
 * state keeps the whole list, and each activity push hands the new ones to the running tips. The
 * tips and the draw are tied together, since the tips get no records to show while a draw is busy.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { showCloudEff } from '@/common/display/clouds';
import { ItemUtils } from '@/common/ItemUtils';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { skeletonIn } from '@/common/lottery/drawEffects';
import type { Payment } from '@/common/lottery/drawPrice';
import { showDrawn } from '@/common/lottery/showDrawn';
import { offerRecharge } from '@/common/offerRecharge';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { coloredPrizes } from '@/game/module/lottery/shared/prizes';
import { RecordTips } from './RecordTips';
import type { ShenbingEvent } from './ShenbingEvent';

const TEXTS = {
  bagFull: 10532,
  pay: 10533,
  mailed: 10535,
  price: 10576,
  tooDear: 103,
};
const LABELS = [10520, 10521, 10522];
/** What `bom` says when the gains have found no room. */
const MAILED = 2;
/** Where the cranes fly, on both sides of the altar. */
const CRANES = [30, 130, 400, 500, 580];
/**
 * Times are in milliseconds and the rest in pixels. With six cards a leg of the marquee takes 6 *
 * 8000 = 48000 ms.
 */
const MARQUEE = { delay: 500, aCard: 8000, edge: 244, gap: 290 };
/** A skeleton that can't be loaded never ends. */
const LONGEST_EFFECT = 4000;

/** The altar of the divine weapons. Its draws are counted by their kind, from 1. */
export class ShenbingDrawActView extends skinned(ActivityPage<ShenbingEvent>, 'ShenbingDrawActSkin') {
  readonly #buttons = [this.btn0, this.btn1, this.btn2];
  /**
   * The callback reads #draw, which is initialised by the next field, so it must not run while
   * this one is being constructed. It returns undefined during a draw instead of the records.
   */
  readonly #tips = new RecordTips(this.tipGp, () => (this.#draw.isBusy ? undefined : this.event.state.rvos));
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => this.#flare(scope),
    buttons: [...this.#buttons.map(({ btn }) => btn), this.recordBtn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    this.stageGp.mask = this.maskRect;
    this.showTime(this.timeLb);
    for (const list of [this.cardList, this.copyList]) list.items = this.event.texts.rank;
    this.after(MARQUEE.delay, () => this.#runMarquee());
    // Ties the tips to the life of the page, so that they don't run on after it has closed.
    this.own(() => this.#tips.stop());
    this.own(showCloudEff(this.yunGp));
    this.skeleton(this.idleGp, 'sbjl_mc_fz_001');
    // Odd places sit 30 lower, so the five cranes stand at y 0, 30, 0, 30, 0 and use the clips
    // numbered 1 to 5.
    for (const [place, x] of CRANES.entries())
      this.clip(this.craneGp, `zcj_mc_heniao${place + 1}`, { x, y: 30 * (place % 2), scale: 0.4 });
  }

  override updateByModel(model: BaseModel, messageId?: number, ...args: unknown[]): void {
    // newRp keeps its value until the next message replaces it. Adding it on any other update
    // would queue the same records again.
    if (model === this.event && messageId === ProtoType.ACTIVITY_REFRESH_PUSH)
      this.#tips.add(this.event.own.newRp);
    super.updateByModel(model, messageId, ...args);
  }

  override refresh(): void {
    for (const [place, button] of this.#buttons.entries()) {
      // Places count from 0 and kinds from 1. The item and its number are taken out of the data
      // because the icon shows them, and a button without an item leaves its icon as it was.
      const { itemId, needNum, ...data } = this.#draw.button(place + 1);
      button.data = { ...data, freeStr: place === 0 && this.event.state.ftu === 0 ? '本次免费' : '' };
      if (!itemId) continue;
      const isEnough = ItemUtils.getItemCount(itemId) >= Number(needNum);
      button.icon.initItem(itemId, trRich(isEnough ? TEXTS.price : TEXTS.tooDear, needNum));
    }
    // This runs on every refresh, so a change of the setting starts or stops the tips without the
    // page being reopened.
    if (services.hasSetting(SettingIds.WeaponDrawToast)) this.#tips.stop();
    else this.#tips.start();
  }

  #runMarquee(): void {
    const { aCard, edge, gap } = MARQUEE;
    // The list has to be laid out before its width is read, because both paths are computed from
    // it.
    this.cardList.validateNow();
    const { width } = this.cardList;
    const time = aCard * this.event.texts.rank.length;
    // Without cards the time is 0, and a loop of no length must not be started.
    if (!time) return;
    // The first leg leads from the resting place out to the left, the second comes in again from
    // the right. Together they last 2 * time, the same as the single run of the copy below, so the
    // two loops keep their phase. Changing one duration alone would let the lists drift over each
    // other.
    this.tween(this.cardList, { loop: true })
      .set({ x: edge })
      .to({ x: -width - edge }, time)
      .set({ x: width + gap })
      .to({ x: edge }, time);
    this.copyList.visible = true;
    this.tween(this.copyList, { loop: true })
      .set({ x: width + gap + edge })
      .to({ x: -width - edge }, 2 * time);
  }

  /**
   * Whichever comes first, the end of the skeleton or the timer, settles the promise. The later
   * call of resolve has no effect.
   */
  #flare(scope: Scope): Promise<void> {
    return new Promise((resolve) => {
      skeletonIn(scope, this.flareGp, 'sbjl_mc_fz_002_1', { playNum: 1, callBack: resolve });
      scope.every(LONGEST_EFFECT, resolve, 1);
    });
  }

  /**
   * Kinds are 1 to 3 while the rows of cost start at 0, so kind 2 reads cost[1]. A missing row
   * gives neither ticket nor currency. Only kind 1 can be free, and only while ftu is 0.
   */
  #rules(): DrawRules {
    const { state, texts } = this.event;
    return {
      price: (kind) => ({
        isFree: kind === 1 && state.ftu === 0,
        ticket: texts.cost[kind - 1]?.itemData,
        currency: texts.cost[kind - 1]?.rsData,
      }),
      may: () => {
        if (!ItemUtils.getHasOneSpace()) toast(TEXTS.bagFull);
        return ItemUtils.getHasOneSpace();
      },
      // A null instead of a request means that the player has declined or can't pay, and nothing
      // is sent.
      send: async (payment) =>
        (await agreesToPay(payment)) ? this.applyFunc(ProtoType.ACT_WEAPON_TURN_REQ, payment.count) : null,
      result: (body, again) =>
        showDrawn(coloredPrizes(body), {
          ...again,
          // bom is read when the result closes, not when it opens, so the notice follows the state
          // of that moment.
          closed: () => state.bom === MAILED && toast(TEXTS.mailed),
        }),
      again: [1, 2, 3],
      label: ({ count: kind }) => tr(LABELS[kind - 1]!),
    };
  }
}

/** Whether the currency suffices is only seen once the player has agreed to spend it. */
async function agreesToPay({ kind, cost }: Payment): Promise<boolean> {
  // Free draws and tickets pass without a question. Only spending the currency needs consent.
  if (kind !== 'currency' || !cost) return true;
  const question = trRich(TEXTS.pay, `${cost.v}${ItemConfig.getItemName(cost.k)}`);
  if (!(await agreesOnce(SettingIds.WeaponDrawTip, question))) return false;
  // The offer isn't awaited. The check after it therefore fails as a rule while the currency is
  // short, and the player has to press the button again after recharging.
  if (!ItemUtils.isItemEnough(cost)) void offerRecharge(cost.k);
  return ItemUtils.isItemEnough(cost);
}
