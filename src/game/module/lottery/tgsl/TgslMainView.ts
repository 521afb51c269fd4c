/*
 * Runs the furnace page: draws for tokens, the showcase of prizes and the ways to shop, packs,
 * records and odds. A draw goes through Draw, which asks #rules for price, check, request and
 * result and lights the fire through its effect. The fire has a scope of its own, because it must
 * outlive the effect and burn until the result closes or the page does. What depends on the state
 * is set in refresh, while the showcase and the reminder are done once in open.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { pause, skeletonIn } from '@/common/lottery/drawEffects';
import { perDraw } from '@/common/lottery/drawPrice';
import { showDrawn } from '@/common/lottery/showDrawn';
import { markSeen } from '@/common/markSeen';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { yuanBtnEff } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { Scope } from '@/framework/view/Scope';
import { PetEquipConfig } from '@/game/module/growth/petequip/PetEquipConfig';
import { namedPrizes } from '@/game/module/lottery/shared/prizes';
import { getNormalGiftRedPoint, getShopRedPoint, type TgslEvent, TOKEN } from './TgslEvent';

const TEXTS = {
  free: 11307,
  one: 11177,
  ten: 11178,
  enough: 102,
  short: 103,
  noTokens: 855,
  time: 11138,
  records: 11176,
};
const ODDS = { title: 11499, item: 3555, share: 3556 };
const REMINDER = { text: 11202, ok: 220, tick: 11203, seconds: 24 * 3600 };
const FIRING_TIME = 1350;

/** The furnace with its finest prizes around it. */
export class TgslMainView extends skinned(ActivityPage<TgslEvent>, 'TgslMainSkin') {
  /** The fire of a draw burns on behind its result. */
  readonly #fire = new Scope();
  /**
   * The effect counts as over after the pause of 1350 ms, not when the skeletons end. Only the
   * pause belongs to the scope of the draw; the skeletons belong to #fire.
   */
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => {
      this.#fire.begin();
      skeletonIn(this.#fire, this.ringGp, 'tgsl_db_hlxztx_001');
      skeletonIn(this.#fire, this.fireGp, 'tgsl_db_hytxxg_001');
      return pause(scope, FIRING_TIME);
    },
    buttons: [this.oneBtn.btn, this.tenBtn.btn, this.recordBtn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    // Puts the fire out if the page closes before the result has done so.
    this.own(() => this.#fire.end());
    this.tap(this.shopBtn, () => App.ViewManager.open(ViewConst.ExchangeView, ExchangeType.TgslAct));
    this.tap(this.recordBtn, () => this.#openRecords());
    this.tap(this.tipBtn, () => this.#openOdds());
    this.#showPrizes();
    // actData has to be there when the page opens, as it is read here and in #remind without a
    // check.
    this.countdown(this.timeLb, () => this.event.actData!.time, { textId: TEXTS.time, format: 7 });
    this.#remind();
  }

  override refresh(): void {
    for (const [button, count] of [
      [this.oneBtn, 1],
      [this.tenBtn, 10],
    ] as const) {
      const data = this.#draw.button(count);
      button.data = data;
      // Holding 7 tokens, the button for ten shows 7/10 in the text for too few and the button for
      // one shows 7/1 in the other. A button whose data names no item leaves its icon untouched.
      if (data.itemId)
        button.icon.initCount(TOKEN, (held) =>
          trRich(held < count ? TEXTS.short : TEXTS.enough, `${held}/${count}`),
        );
    }
    // Both counts serve only as a yes or no here: 0 removes the effect and anything above puts it
    // on.
    for (const [place, lit] of [
      [this.shopGp, getShopRedPoint(this.event)],
      [this.giftGp, getNormalGiftRedPoint(this.event)],
    ] as const) {
      if (lit) this.clip(place, yuanBtnEff.mc, { x: -23, y: -23 });
      else MCUtils.getInstance().removeBtnEffect(place, yuanBtnEff.mc);
    }
  }

  /**
   * The price is one token per draw, with the free draws left handed along. Draw settles the kind
   * from this, and the request and the label then go by that kind, so a free draw is sent with 1
   * as its second value and a paid one with 0.
   */
  #rules(): DrawRules {
    return {
      price: perDraw({ k: TOKEN, v: 1 }, undefined, this.event.state.fNum),
      may: ({ cost }) => canPay(cost, says(TEXTS.noTokens)),
      send: ({ count, kind }) =>
        this.applyFunc(ProtoType.ACT_TGSHENLU_LOTTERY_REQ, count, Number(kind === 'free')),
      // Closing the result is what ends the fire that the effect began.
      result: (body) => showDrawn(namedPrizes(body), { closed: () => this.#fire.end() }),
      label: ({ count, kind }) => tr(kind === 'free' ? TEXTS.free : count === 1 ? TEXTS.one : TEXTS.ten),
    };
  }

  #showPrizes(): void {
    const { pieces, items } = this.event.texts.note.showcase;
    const places = [
      [this.showGp0, this.showImg0],
      [this.showGp1, this.showImg1],
      [this.showGp2, this.showImg2],
      [this.showGp3, this.showImg3],
    ] as const;
    // There are four places, so further pieces in the texts are passed over. A piece without a
    // configuration leaves its image empty.
    for (const [index, [group, image]] of places.entries()) {
      image.source = PetEquipConfig.getEquip(pieces[index])?.icon2 ?? '';
      // Each group rises by 6 and fades a little, then comes back, in 1500 ms a round.
      this.tween(group, { loop: true })
        .set({ y: 0 })
        .to({ y: -6, alpha: 0.85 }, 750)
        .to({ y: 0, alpha: 1 }, 750);
      // Index 0 puts the clip behind the image in the same group.
      this.clip(group, 'tgsl_mc_djtx', { childIndex: 0 });
    }
    this.prizeRow.show(items.map((i) => ({ item: { i, c: 1 }, showNum: false })));
  }

  /** On the last day, tells those who have drawn that the shop is about to close. */
  #remind(): void {
    const seconds = this.event.actData!.getActivityLeftCD();
    // Nothing is shown with 24 hours or more left, to players without a draw, or once the setting
    // is there. With 7200 seconds left and one draw made, the dialog opens.
    if (seconds >= REMINDER.seconds || this.event.state.num <= 0 || services.hasSetting(SettingIds.tgslDraw))
      return;
    // The time left is in seconds and the formatter is given milliseconds, hence the factor of
    // 1000.
    App.ViewManager.open(ViewConst.CommonTipView, {
      contStr: trRich(REMINDER.text, formatByType(seconds * 1000, 7)),
      rightBtnStr: tr(REMINDER.ok),
      tipStr: trRich(REMINDER.tick),
      // Marks the reminder as seen, which makes the check above return early from then on.
      tipCallBack: () => void markSeen(SettingIds.tgslDraw),
    });
  }

  /**
   * The copy keeps reverse, which works in place, from turning round the list in the state.
   */
  #openRecords(): void {
    App.ViewManager.open(ViewConst.CommRecord, {
      title: tr(TEXTS.records),
      voList: [...this.event.state.rcos].reverse(),
    });
  }

  #openOdds(): void {
    const { names, shares } = this.event.texts.note.odds;
    App.ViewManager.open(ViewConst.CommTipsView, {
      title: tr(ODDS.title),
      itemLb: trRich(ODDS.item),
      perLb: trRich(ODDS.share),
      itemNameLb: trRich(names),
      itemPerLb: trRich(shares),
      bg: 'lb_img_tab_png',
    });
  }
}
