/*
 * Serves two purposes, chosen by the argument of `open`: a round's result with a countdown, or the
 * final standings. Both read the model, the round from `rdsvo` and the standings from `cls`.
 * Leaving the round by tap or timeout goes through `closeSelf`, which opens the standings if `cls`
 * has arrived by then.
 */
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Countdown } from '@/framework/module/Countdown';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LegionDuelConfig } from '../LegionDuelConfig';
import { LegionDuelTeamType } from '../LegionDuelConst';
import type { LegionDuelModel } from '../LegionDuelModel';
import type { Marks } from '../LegionDuelSide';
import { SIDES } from '../match/staging';
import { peakTitle, roundTitle } from '../wordings';

const CLOSES_IN = 14328;
const OK = 220;
const LEADER = 14313;

const MARKS: Marks = ['com_fonts_sl_png', 'com_fonts_sb_png'];

/** How a round has ended, for some seconds; or the first three at the end of the contest. */
export class LegionDuelResultView extends skinned(BaseView<LegionDuelModel>, 'LegionDuelResultViewSkin') {
  #isPeak = false;

  override open(isPeak = false): void {
    super.open(isPeak);
    this.#isPeak = isPeak;
    setShown(this.roundGp, !isPeak);
    setShown(this.peakGp, isPeak);
    if (isPeak) this.#showStandings();
    else this.#showRound();
  }

  /** Standings that nobody sees after this round are over with it. */
  override close(): void {
    super.close();
    // Only the round's result drops `cls`; in the standings mode `close` leaves it alone.
    if (!this.#isPeak) this.model.cls = undefined;
  }

  /** Standings that have arrived meanwhile follow the last round. */
  override closeSelf(): void {
    if (!this.#isPeak && this.model.cls) App.ViewManager.open(ViewConst.LegionDuelResultView, true);
    else super.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_legionduel', 'release_warfare', 'legionFlag');
    this.tap(this.closeRect, () => this.closeSelf());
    this.tap(this.sureBtn, () => this.closeSelf());
  }

  #showRound(): void {
    // The defaults cover a missing result and an empty `upds`: the match is then an empty object,
    // which `peakTitle` words as a bye.
    const { type, r, upds: [match = {}] = [] } = this.model.rdsvo ?? {};
    this.titleLb.textFlow = type === LegionDuelTeamType.peak ? peakTitle(match) : roundTitle(type, r);
    for (const side of SIDES) this[`${side}Card`].showGuild(match, side, MARKS);
    const time = new Countdown(LegionDuelConfig.resultTime);
    const count = () => {
      // Zero seconds left ends the countdown through `closeSelf`, so a timeout leads to waiting
      // standings just as a tap does.
      const seconds = time.seconds();
      if (seconds) this.sureBtn.label = tr(CLOSES_IN, seconds);
      else this.closeSelf();
    };
    this.every(1000, count);
    // Called once directly so that the button has its label before the first second is over.
    count();
  }

  #showStandings(): void {
    const places = [
      [this.place1Gp, this.place1Card],
      [this.place2Gp, this.place2Card],
      [this.place3Gp, this.place3Card],
    ] as const;
    for (const [index, [row, card]] of places.entries()) {
      // `cls` is keyed by place from 1 while the loop counts from 0, so the first row reads
      // `cls[1]`. A place without a guild hides its row.
      const guild = this.model.cls?.[index + 1]?.fvo;
      setShown(row, guild !== undefined);
      if (guild) card.show({ flagId: guild.fid, name: guild.ln, lines: [trRich(LEADER, guild.n)] });
    }
    this.sureBtn.label = tr(OK);
    App.ViewManager.close(ViewConst.LegionDuelMainView);
    // Clearing must come after the loop above, which still reads the standings from the model.
    this.model.clearData();
  }
}
