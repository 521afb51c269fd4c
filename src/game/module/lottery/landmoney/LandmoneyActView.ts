/*
 * Runs the bank's main page, where the player draws numbers and compares them with the winning
 * one. `open` writes the winning digits and sets up the taps, and `refresh` updates the draws
 * left, the buttons and the last drawn number. `#draw` takes its checks and request from `#rules`,
 * plays `#playDrawing`, and hands the reply to `#openResult`. That method ends the drawing state
 * and chooses how to show the prizes.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import { playOnce } from '@/common/display/playOnce';
import { GameUtils } from '@/common/GameUtils';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { prizesOf, showDrawn } from '@/common/lottery/showDrawn';
import { openHelp } from '@/common/popup/help/openHelp';
import { RankIds } from '@/common/rank/RankIds';
import { joinRich, rich } from '@/engine/text/Rich';
import { BitmapLabel } from '@/engine/ui/BitmapLabel';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ReplyBody } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { Scope } from '@/framework/view/Scope';
import { counted, gainsOf, rankPreview } from '@/game/module/lottery/shared/prizes';
import type { LandmoneyEvent } from './LandmoneyEvent';

const TEXTS = {
  help: 12269,
  draw: 12271,
  left: 12272,
  desc: 12273,
  rankValue: 12275,
  noDraws: 12276,
  blank: 12277,
  records: 12278,
  record: 12284,
  skip: 12215,
  animation: 9237,
  rewards: 1227,
};

/** The winning number, and below it the one that the player has drawn last. */
export class LandmoneyActView extends skinned(ActivityPage<LandmoneyEvent>, 'LandmoneyActViewSkin') {
  /** How many draws were asked for last. */
  #count = 1;
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => this.#playDrawing(scope),
    buttons: [this.oneBtn.btn, this.tenBtn.btn, this.recordBtn],
  });

  override open(activityId?: number): void {
    super.open(activityId);
    const { state, texts } = this.event;
    // Shows what remains of the configured amount: 1000 with a surplus of 300 gives 700.
    this.descLb.textFlow = trRich(TEXTS.desc, texts.note.amount.v - state.surplus);
    for (const [place, label] of [
      this.bitLb0,
      this.bitLb1,
      this.bitLb2,
      this.bitLb3,
      this.bitLb4,
    ].entries()) {
      // A place without a winning digit stays blank.
      label.text = String(state.luckNum[place] ?? '');
    }
    // The last drawn number stays hidden after opening, until `#openResult` brings it out at the
    // end of a draw.
    this.bitGp.visible = false;
    this.showTime(this.resTimeLb);
    this.tap(this.fullDlg.helpBtn, () => openHelp(TEXTS.help));
    this.tap(this.skipBtn, () => this.#draw.toggleSkip());
    this.tap(this.rankBtn, () => this.#openRanking());
    this.tap(this.recordBtn, () => this.#openRecords());
  }

  override refresh(): void {
    this.resLb.textFlow = trRich(TEXTS.left, this.event.state.times);
    this.oneBtn.data = this.#draw.button(1);
    this.tenBtn.data = this.#draw.button(10);
    this.skipBtn.data = { isShow: this.#draw.isSkipped, text: trRich(TEXTS.skip, trRich(TEXTS.animation)) };
    this.#showDrawn();
  }

  #rules(): DrawRules {
    const { event } = this;
    const { state } = event;
    return {
      // A draw costs no items. It is paid from `times`, which `may` checks instead.
      price: () => ({}),
      may: ({ count }) => {
        // A full bag refuses the draw first, so the message about missing draws does not appear
        // then.
        if (!GameUtils.isBagSpace()) return false;
        if (state.times < count) toast(TEXTS.noDraws);
        return state.times >= count;
      },
      send: ({ count }) => {
        // Remembered because `#openResult` gets only the reply, and must know whether one draw or
        // several were asked for.
        this.#count = count;
        return this.applyFunc(ProtoType.ACT_FAIRYLANDBANK_LOTTERY_REQ, count);
      },
      skipId: SettingIds.cfStore,
      result: (body) => this.#openResult(body),
      label: ({ count }) => tr(TEXTS.draw, NumberToChinese(count)),
      glows: ({ count }) => state.times >= count,
    };
  }

  #showDrawn(): void {
    const { lotteryList, luckNum } = this.event.state;
    const digits = lotteryList.at(-1)?.numGroup;
    // Before the first draw there is nothing to show, and the labels stay as they are.
    if (!digits) return;
    // Goes over a copy, since destroying a label can change the list of children during the loop.
    for (const label of [...this.bitGp.children]) label.destroy();
    for (const [place, digit] of digits.entries()) {
      // Red marks a digit that equals the winning one in the same place, as in the cells of the
      // result list.
      const font = digit === luckNum[place] ? 'landRed_num_fnt' : 'landWhite_num_fnt';
      const label = this.bitGp.addChild(new BitmapLabel(digit, font));
      // Takes the width of a winning digit's label, so that the digits of both numbers are spaced
      // alike.
      label.width = this.bitLb0.width;
      label.textAlign = 'center';
    }
  }

  #playDrawing(scope: Scope): Promise<void> {
    // Swaps the number for the drawing image. `#openResult` swaps them back, not this method.
    this.#setDrawing(true);
    return playOnce(scope, this.effectGp, 'landmoney_act', { centred: true });
  }

  #setDrawing(isDrawing: boolean): void {
    this.resImg.visible = isDrawing;
    this.resultImg.visible = !isDrawing;
    this.bitGp.visible = !isDrawing;
  }

  #openResult(body: ReplyBody): void {
    const { luckNum, lotteryList } = this.event.state;
    const prizes = prizesOf(body);
    // The page may have closed while the draw ran, and then its parts are left alone.
    if (this.isShow()) this.#setDrawing(false);
    // Without prizes there is only a message. A single draw, or a page that has closed, gets the
    // common prize display, and several draws get the view that lists their numbers.
    if (!prizes.length) toast(TEXTS.blank);
    else if (this.#count === 1 || !this.isShow()) showDrawn(prizes);
    else
      App.ViewManager.open(ViewConst.LandmoneyActResultView, {
        rewardList: prizes,
        backResult: luckNum,
        result: lotteryList,
        // Runs when the result view closes, so the gains do not cover the list of numbers.
        callback: () => services.showItems(gainsOf(body)),
      });
  }

  #openRanking(): void {
    const { texts } = this.event;
    const preview = rankPreview(texts.reward.map(({ ranks, reward }) => [ranks, reward]));
    App.ViewManager.open(ViewConst.CommRankView, {
      type: RankIds.Landmoney,
      tabName3: tr(TEXTS.rankValue),
      // A function, so the ranking reads the value as it is when asked, while the reward preview
      // is built once above.
      value: () => this.event.state.count,
      btnStr: tr(TEXTS.rewards),
      callFunc: () => App.ViewManager.open(ViewConst.CommRewardPreview, preview),
    });
  }

  #openRecords(): void {
    // The records come oldest first, and are reversed below to put the latest winner on top.
    const lines = this.event.state.rewardRecord.map(({ name, grade, ob }) =>
      trRich(TEXTS.record, name, NumberToChinese(Number(grade)), ob.map(counted).join(',')),
    );
    App.ViewManager.open(ViewConst.CommRecord, {
      title: tr(TEXTS.records),
      content: joinRich([...lines.reverse(), rich('')]),
    });
  }
}
