/*
 * Shows the library with its best prizes, the openings for one and for ten, and the stage bar. An
 * opening runs through the draw's rules: the check, the request, the animation that ends with the
 * lock hidden, then the prizes, whose closing brings the lock back. The stage bar, counters and
 * glows are refreshed from the state, while the best prizes are laid out once for each opening of
 * the page.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { playOnce } from '@/common/display/playOnce';
import { GameUtils } from '@/common/GameUtils';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { perDraw } from '@/common/lottery/drawPrice';
import { prizesOf, showDrawn } from '@/common/lottery/showDrawn';
import { openHelp } from '@/common/popup/help/openHelp';
import { prizeGroups } from '@/common/popup/reward/oddsCells';
import { skinned } from '@/engine/ui/Component';
import { LineLayout } from '@/engine/ui/layouts';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import { gainsOf, recordLines } from '@/game/module/lottery/shared/prizes';
import {
  getGiftRedEffect,
  getHuntRedEffect,
  type LibraryBody,
  type TreasureLibEvent,
} from './TreasureLibEvent';

const TEXTS = {
  time: 10502,
  records: 11479,
  record: 10528,
  enough: 12182,
  short: 12183,
  progress: 12191,
  free: 12193,
  offer: 12194,
  go: 309,
  help: 12195,
  skip: 711,
  animation: 9237,
};
const GLOW_SIZE = { conWidth: 239, conHeight: 74 };
const CELL = 100;
/** From so many best prizes on they stand close together and scroll. */
const CROWDED = 6;

/** The locked library, its best prizes and the stages of its openings. */
export class TreasureLibActMainView extends skinned(
  ActivityPage<TreasureLibEvent>,
  'TreasureLibActMainViewSkin',
) {
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) =>
      playOnce(scope, this.effectGp, 'xzbk_mc_kaimg', { completeFunc: () => this.#showLock(false) }),
    buttons: [this.oneBtn.btn, this.tenBtn.btn, this.recordBtn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    // The buttons get the same size as the glow that `refresh` passes to them.
    for (const { btn } of [this.oneBtn, this.tenBtn]) btn.setSize(GLOW_SIZE.conWidth, GLOW_SIZE.conHeight);
    this.countdown(this.timeLb, () => this.event.actData!.time, { textId: TEXTS.time, format: 5 });
    this.#showBest();
    this.tap(this.skipBtn, () => this.#draw.toggleSkip());
    this.tap(this.dlg.helpBtn, () => openHelp(TEXTS.help));
    this.tap(this.detailBtn, () =>
      App.ViewManager.open(ViewConst.CommRewardDetailView, this.event.texts.reward),
    );
    // The lines are made at the tap, so they hold the records known at that moment.
    this.tap(this.recordBtn, () => {
      const content = recordLines(this.event.state.rcos, TEXTS.record);
      App.ViewManager.open(ViewConst.CommRecord, { title: tr(TEXTS.records), content });
    });
  }

  /**
   * The free openings are named on the single button only.
   */
  override refresh(): void {
    const { fn } = this.event.state;
    this.oneBtn.data = {
      ...this.#draw.button(1),
      ...GLOW_SIZE,
      freeStr: fn > 0 ? trRich(TEXTS.free, fn) : '',
    };
    this.tenBtn.data = { ...this.#draw.button(10), ...GLOW_SIZE };
    this.skipBtn.data = { isShow: this.#draw.isSkipped, text: trRich(TEXTS.skip, trRich(TEXTS.animation)) };
    this.#showTotal();
  }

  #showTotal(): void {
    const { ex, lt, sn } = this.event.state;
    // A stage shows just the first of its rewards. It is reached when `lt` has come up to its
    // target, and claimed when that target is in `ex`.
    const stages = this.event.texts.desc.map(({ t, rw }) => ({
      t,
      prize: rw[0],
      isReached: lt >= t,
      isClaimed: ex.includes(t),
    }));
    this.stageBar.show(stages, lt);
    this.numLb.text = sn;
    this.tipLb.textFlow = trRich(TEXTS.progress, lt);
    const glow = { scale: 0.8, width: 88, height: 76 };
    // The glow of the gift button depends on `own.isJoin`, so it goes out after the packs have
    // been looked at.
    MCUtils.getInstance().setBtnEffect(this.giftBtn, jyan_mc_tx, getGiftRedEffect(this.event), glow);
  }

  #showBest(): void {
    const [best = []] = prizeGroups(this.event.texts.reward);
    // Spreads the cells evenly, with a gap before, between and after them: 4 cells in a width of
    // 600 leave 200 for 5 gaps, 40 each. The added 1 also keeps an empty list from dividing by
    // zero.
    const spread = Math.floor((this.bestScr.width - CELL * best.length) / (best.length + 1));
    // For a crowded row the spread could be tiny or negative, so a fixed gap is used.
    const gap = best.length < CROWDED ? spread : 8;
    this.bestList.layout = new LineLayout(false, { gap, paddingLeft: gap, paddingTop: 12 });
    this.bestList.items = best.flatMap(({ item }) => strToCommIconRenderData(item));
  }

  /**
   * Called when an animation or a prize window ends, by which time the page may no longer be
   * shown.
   */
  #showLock(isShut: boolean): void {
    if (this.isShow()) this.lockImg.visible = isShut;
  }

  /**
   * Built anew at each call, so the price takes in the free openings left by then.
   */
  #rules(): DrawRules<LibraryBody> {
    const { event } = this;
    return {
      price: perDraw(event.texts.note, undefined, event.state.fn),
      may: ({ isEnough }) => {
        // Whoever can't pay is offered the packs, without waiting for the answer: this opening is
        // refused either way. A bag without space also refuses it.
        if (!isEnough) void offerPacks();
        return isEnough && GameUtils.isBagSpace();
      },
      send: ({ count }) => event.applyFunc(ProtoType.XIANZUNTREASURE_LOTTERY_REQ, count),
      skipId: SettingIds.treasureLibAct,
      // The gains join the prizes with `ac`, what the opening brings besides them, by handing `ac`
      // over in the shape of a reply.
      result: (body) =>
        showDrawn(prizesOf(body), {
          gains: [...gainsOf(body), ...gainsOf({ ob: body.ac })],
          closed: () => this.#showLock(true),
        }),
      // Glows if either the free openings or the items in hand cover the whole count by
      // themselves.
      glows: ({ count }) => getHuntRedEffect(event, count),
      costTexts: [TEXTS.enough, TEXTS.short],
    };
  }
}

/**
 * Opens the packs only if the player agrees; otherwise nothing happens.
 */
async function offerPacks(): Promise<void> {
  if (await confirm({ contStr: trRich(TEXTS.offer), rightBtnStr: tr(TEXTS.go) }))
    App.ViewManager.open(ViewConst.TreasureLibActGiftView);
}
