/*
 * The main screen offers one draw or ten, and sets the player's running total against the grades
 * of a bar. open() wires the countdown and the taps, while refresh() repaints from the event's
 * state and reads its draw buttons from the same Draw object that #rules() and #flash() serve. A
 * tap on a stage of the bar leads to the popup of that grade, where its rewards are claimed.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemIds } from '@/common/config/ItemIds';
import { playOnce } from '@/common/display/playOnce';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { keyframesIn } from '@/common/lottery/drawEffects';
import { showDrawn } from '@/common/lottery/showDrawn';
import { openHelp } from '@/common/popup/help/openHelp';
import type { KeyframeRow } from '@/engine/motion/playKeyframes';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { coloredPrizes, counted } from '@/game/module/lottery/shared/prizes';
import type { ValuablesEvent } from './ValuablesEvent';

const TEXTS = {
  time: 12902,
  over: 3377,
  tip: 12903,
  one: 12906,
  ten: 12907,
  help: 12908,
  noDraws: 12915,
  records: 11479,
  record: 10528,
};

/**
 * The image starts at double scale, reaches full alpha in a short step and fades to 0 in a longer
 * one, so nothing of it is left on the screen. Its name is looked up on the view that #flash()
 * hands over.
 */
const FLASH = [
  ['flashImg', { alpha: 0.9, scale: 2, blendMode: 'add' }, [100, { alpha: 1 }], [600, { alpha: 0 }]],
] as const satisfies KeyframeRow[];

/** The bowl of treasures, the draws that the player has earned, and the grades of their running total. */
export class ValuablesActMainView extends skinned(ActivityPage<ValuablesEvent>, 'ValuablesActMainSkin') {
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => this.#flash(scope),
    buttons: [this.oneBtn.btn, this.tenBtn.btn, this.recordBtn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    // The end time is read through a function, so a later change of actData is seen without wiring
    // the countdown again.
    this.countdown(this.timeLb, () => this.event.actData!.time, {
      textId: TEXTS.time,
      endText: trRich(TEXTS.over),
    });
    this.tap(this.dlg.helpBtn, () => openHelp(TEXTS.help));
    this.tap(this.recordBtn, () => this.#showRecords());
    // The bar reports an index into the ranks, but the popup wants the threshold `t` of that
    // grade. The `?.` yields undefined for an index without a grade.
    this.listen(this.stageBar, 'stagetap', (place: number) =>
      App.ViewManager.open(ViewConst.ValuablesActSumTipView, this.event.texts.rank[place]?.t),
    );
  }

  override refresh(): void {
    const { state, texts } = this.event;
    this.tipLb.textFlow = trRich(TEXTS.tip, texts.cost.gold, 1);
    this.leftLb.text = state.t;
    this.oneBtn.data = this.#draw.button(1);
    this.tenBtn.data = this.#draw.button(10);
    // A grade counts as reached when the total equals its threshold. With a total of 30 and
    // thresholds 10, 30 and 50, the first two are reached, whether or not `g` lists them as
    // claimed.
    const grades = texts.rank.map(({ t }) => ({
      t,
      isReached: state.tt >= t,
      isClaimed: state.g.includes(t),
      line: state.tt >= t ? 'qzyb_bar_bszma_png' : 'qzyb_bar_bszmb_png',
    }));
    this.stageBar.show(grades, state.tt);
    this.totalLb.text = state.tt;
    this.goldLine.initItem(ItemIds.gold, rich(state.tx));
  }

  #flash(scope: Scope): Promise<unknown> {
    // Neither clip is awaited. The returned promise follows the keyframes alone, so a longer clip
    // doesn't hold up what waits for the effect.
    void playOnce(scope, this.effectGp, 'xulz_mc_zqybyb');
    void playOnce(scope, this.largeEffectGp, 'xulz_mc_zqyb', { scale: 1.5, blendMode: 'add' });
    return keyframesIn(scope, this, FLASH);
  }

  #showRecords(): void {
    // The records are copied first, because reverse() works in place and would turn the state's
    // own list round at each opening. A record with three prizes gives three lines under the same
    // name.
    const lines = [...this.event.state.r]
      .reverse()
      .flatMap(({ name, ob }) => ob.map((won) => trRich(TEXTS.record, name, counted(won))));
    App.ViewManager.open(ViewConst.CommRecord, { title: tr(TEXTS.records), content: joinRich(lines) });
  }

  #rules(): DrawRules {
    const { event } = this;
    return {
      // The price is empty because a draw is paid for with the earned draws in `t`, which may()
      // compares with the count.
      price: () => ({}),
      may: ({ count }) => {
        // The end of the activity is checked first, so a finished one never reports missing draws.
        // With 7 draws left, a single draw passes, while ten bring the toast and false.
        if (event.isEnd(true)) return false;
        if (event.state.t < count) toast(TEXTS.noDraws);
        return event.state.t >= count;
      },
      send: ({ count }) => event.applyFunc(ProtoType.YIBAO_LOTTERY_REQ, count),
      result: (body) => showDrawn(coloredPrizes(body)),
      label: ({ count }) => tr(count === 1 ? TEXTS.one : TEXTS.ten),
      // This repeats the test of may() without its toast, so asking for the glow has no side
      // effect.
      glows: ({ count }) => event.state.t >= count,
    };
  }
}
