/*
 * Shows the money tree with its rates, its two draw buttons and the stages of the running total.
 * `Draw` runs a draw by the rules given here and plays `#shake` as its effect. While it is busy,
 * `refresh` leaves the total, the stages and the gold as they were, so the outcome isn't seen
 * early.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemIds } from '@/common/config/ItemIds';
import { SettingIds } from '@/common/config/SettingIds';
import { playOnce } from '@/common/display/playOnce';
import { GameUtils } from '@/common/GameUtils';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { keyframesIn } from '@/common/lottery/drawEffects';
import { perDraw } from '@/common/lottery/drawPrice';
import { openHelp } from '@/common/popup/help/openHelp';
import type { KeyframeRow } from '@/engine/motion/playKeyframes';
import { Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { type CashCowEvent, ratesLine } from './CashCowEvent';

const TEXTS = {
  time: 1045,
  records: 11321,
  help: 13269,
  skip: 9237,
  draws: 12209,
  enough: 11958,
  short: 11959,
};
const GLOW_SIZE = { conWidth: 239, conHeight: 74 };

/**
 * How long each step of a sway lasts, matched to the angles by place. A part can therefore have
 * five angles at most; a sixth would find no time here.
 */
const TIMES = [133, 134, 133, 133, 200];
/**
 * Builds the keyframes of one part, beginning upright. For `treeImg1` that is angle 0, then -1
 * over 133, 1 over 134, and so on until it is back at 0 over 200.
 */
const sway = <Part extends string>(part: Part, angles: readonly number[]) =>
  [part, { angle: 0 }, ...angles.map((angle, step) => [TIMES[step]!, { angle }] as const)] as const;

/**
 * Both parts share the same times and so swing together, the second one wider. Each ends at 0, so
 * that the tree stands upright again.
 */
const SHAKE = [
  sway('treeImg1', [-1, 1, -1, 1, 0]),
  sway('treeImg2', [-2, 1.5, -1.5, 1.5, 0]),
] as const satisfies KeyframeRow[];

/** The tree that is shaken for money, above the boxes of the running total. */
export class CashCowView extends skinned(ActivityPage<CashCowEvent>, 'CashCowSkin') {
  /**
   * Rules and effect are wrapped in functions, so the price and the event are read when a draw
   * needs them and not while the view is being built.
   */
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => this.#shake(scope),
    buttons: [this.oneBtn.btn, this.tenBtn.btn, this.recordBtn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    for (const { btn } of [this.oneBtn, this.tenBtn]) btn.setSize(GLOW_SIZE.conWidth, GLOW_SIZE.conHeight);
    const views = App.ViewManager;
    // Given as a function, so the end time is looked up from the event rather than fixed on
    // opening.
    this.countdown(this.timeLb, () => this.event.actData!.time, { textId: TEXTS.time, format: 7 });
    this.tap(this.skipBtn, () => this.#draw.toggleSkip());
    this.tap(this.helpBtn, () => openHelp(TEXTS.help));
    this.tap(this.rewardBtn, () => views.open(ViewConst.CommRewardDetailView, this.event.texts.reward.odds));
    // The records are read at the tap, so the popup gets the list as it stands then.
    this.tap(this.recordBtn, () =>
      views.open(ViewConst.CommRecord, { title: tr(TEXTS.records), voList: this.event.state.rds }),
    );
    // The bar reports the place of the tapped stage, which the stage view gets as its argument.
    this.listen(this.stageBar, 'stagetap', (place: number) => views.open(ViewConst.CashCowStageView, place));
  }

  override refresh(): void {
    const { state, texts } = this.event;
    this.rateLb.text = ratesLine(texts.rank);
    const text = new Rich(`<font color="0xffffff">${trRich(TEXTS.skip)}</font>`);
    // This mark and both buttons are set before the check for a running draw, so they stay current
    // during a shake.
    this.skipBtn.data = { isShow: this.#draw.isSkipped, text };
    this.oneBtn.data = { ...this.#draw.button(1), ...GLOW_SIZE };
    this.tenBtn.data = { ...this.#draw.button(10), ...GLOW_SIZE };
    // What is left in the tree would tell the prize while it is still being shaken.
    if (this.#draw.isBusy) return;
    // Reached and claimed are told apart: with a total of 30, stages at 10 and 30 are reached and
    // one at 50 is not, whichever of them `targets` holds.
    const { allTotal, targets } = state;
    const stages = texts.reward.stages.map(({ t }) => ({
      t,
      isReached: allTotal >= t,
      isClaimed: targets.includes(t),
    }));
    this.stageBar.show(stages, allTotal);
    this.totalLb.text = allTotal;
    this.goldLine.initItem(ItemIds.gold, rich(state.xians));
  }

  /**
   * The sway runs beside the effect and isn't waited for; the promise handed back is that of the
   * effect alone. The sway belongs to the view's scope, the effect to the one that the draw passes
   * in.
   */
  #shake(scope: Scope): Promise<void> {
    void keyframesIn(this.scope, this, SHAKE);
    return playOnce(scope, this.effectGp, 'CashCow', { scale: 1.25 });
  }

  #rules(): DrawRules {
    return {
      price: perDraw(this.event.texts.cost.price),
      // The view adds no condition of its own to a draw.
      may: () => true,
      // The number of draws is the whole request, as there is no pool to choose here.
      send: ({ count }) => this.applyFunc(ProtoType.MONEYTREE_DRAW_REQ, count),
      skipId: SettingIds.CashCow,
      label: ({ count }) => tr(TEXTS.draws, GameUtils.parseNumberToChinese(count)),
      // A button glows while there is enough to pay for its number of draws, so the one for a
      // single draw may glow alone.
      glows: ({ isEnough }) => isEnough,
      costTexts: [TEXTS.enough, TEXTS.short],
    };
  }
}
