/*
 * Shows one round of the bracket as a list of matches, with arrows to the neighbouring rounds and
 * a line for the time left. The model says which rounds can be looked at and which mode a round is
 * in; the view keeps only the round shown and the mode its cells were built with. A full refresh
 * comes from the model's news or from an arrow, while a timer looks each second for a change of
 * mode that no message announces.
 */
import { skinned } from '@/engine/ui/Component';
import { formatByType } from '@/framework/helpers/durationText';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { openRecords } from '@/game/module/contest/shared/openRecords';
import { FINAL, RoundMode } from './ImmmatchConst';
import type { ShownMatch } from './ImmmatchElimItem';
import type { ImmmatchModel } from './ImmmatchModel';
import { newestFirst, PRELIMINARY, RECORDS } from './records';
import { wearFrame } from './wearFrame';

/**
 * Text ids for the line of time and for the toast on a round that hasn't begun.
 */
const OVER = 13800;
const BETTING = 13827;
const FIGHTING = 13828;
const NOT_YET = 13829;

/** By round. */
const TITLES = [
  'xddh_fonts_32q_png',
  'xddh_fonts_16q_png',
  'xddh_fonts_8q_png',
  'xddh_fonts_bjs_png',
  'xddh_fonts_js_png',
];
/**
 * Indexed by the round that an arrow leads to, not by the one shown.
 */
const ARROWS = [
  'xddh_fonts_32qs_png',
  'xddh_fonts_16qs_png',
  'xddh_fonts_8qs_png',
  'xddh_fonts_bjs2_png',
  'xddh_fonts_js2_png',
];

/** The bracket, a round at a time. */
export class ImmmatchElimView extends skinned(BaseView<ImmmatchModel>, 'ImmmatchElimViewSkin') {
  /**
   * Replaced on opening by the model's last round.
   */
  #round = FINAL;
  /** What the cells offer, one of `RoundMode`. */
  #mode: number = RoundMode.replay;

  override open(): void {
    super.open();
    wearFrame(this.fullDlg);
    this.#round = this.model.lastRound;
    this.listScr.scrollY = 0;
    // Betting turns into fighting when the countdown runs out, without news from the server. The
    // cells are rebuilt only when the mode differs, so the effects of running fights aren't begun
    // anew each second.
    this.every(1000, () => {
      this.#showTime();
      if (this.model.modeOf(this.#round) !== this.#mode) this.#showMatches();
    });
  }

  /** News, as of the bets of others, leave the list where the player has scrolled it. */
  override refresh(): void {
    // The bracket also goes while the view is open, as when the next contest starts with its
    // preliminaries.
    if (!this.model.hasBracket) {
      this.closeSelf();
      return;
    }
    this.titleImg.source = TITLES[this.#round] ?? '';
    for (const [arrow, step] of [
      [this.lbtn, -1],
      [this.rbtn, 1],
    ] as const) {
      // Beyond either end there is no picture, which hides the arrow: in round 0 the left one asks
      // for index -1, in the last round the right one for index 5.
      const picture = ARROWS[this.#round + step];
      arrow.visible = picture !== undefined;
      if (picture) arrow.bgStr = picture;
    }
    this.#showTime();
    this.#showMatches();
  }

  /** What else changes doesn't begin the effects of the matches anew. */
  override updateByModel(model: BaseModel): void {
    if (model === this.model) this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.lbtn, () => this.#turnTo(this.#round - 1));
    // The right arrow stays visible for a round that hasn't begun, and a tap on it only says so.
    // If round 1 is being played, lastRound is 1 and the step to 2 is refused.
    this.tap(this.rbtn, () =>
      this.#round < this.model.lastRound ? this.#turnTo(this.#round + 1) : toast(NOT_YET),
    );
    this.tap(this.btn, () => {
      const { rs } = this.model;
      // The bracket's records are those of any type but the preliminary one.
      openRecords(RECORDS, newestFirst(rs.filter(({ t }) => t !== PRELIMINARY)), !rs.length);
    });
  }

  #turnTo(round: number): void {
    this.#round = round;
    this.refresh();
    // Another round begins at the top. The reset stands here because refresh itself has to leave
    // the scroll position alone.
    this.listScr.scrollY = 0;
  }

  #showTime(): void {
    const mode = this.model.modeOf(this.#round);
    // A round in replay mode also picks the time of the fights here, but the text below doesn't
    // use it.
    const [textId, time] =
      mode === RoundMode.betting ? [BETTING, this.model.bcd] : [FIGHTING, this.model.fcd];
    this.timeLb.textFlow =
      mode === RoundMode.replay ? trRich(OVER) : trRich(textId, formatByType(time.seconds() * 1000, 1));
  }

  #showMatches(): void {
    const mode = this.model.modeOf(this.#round);
    // Asked for the whole round, so one bet changes the button of each match in it.
    const hasBet = this.model.getForecastIsRd(this.#round);
    // Remembered for the timer, which compares the mode with it.
    this.#mode = mode;
    this.list.items.replaceAll(
      this.model.matchesOf(this.#round).map((match): ShownMatch => ({ match, mode, hasBet })),
    );
  }
}
