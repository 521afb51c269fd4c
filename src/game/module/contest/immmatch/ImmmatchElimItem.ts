/*
 * Draws one match of the bracket as a list cell: two players, the winner, the lines that join them
 * and one button. The data carries the match together with the mode of its round and whether the
 * player has bet in it, and dataChanged sets the parts anew from these. The round decides how
 * large the players appear, the outcome decides which side is lit or grey, and the mode decides
 * what the button looks like and what a tap does. The button's look and its tap read the same two
 * values, so they have to change together.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { fullName } from '@/game/module/contest/shared/Contestant';
import { showFighting } from '@/game/module/contest/shared/fightingClip';
import { FINAL, type Match, RoundMode } from './ImmmatchConst';
import { hasLeftWon, winnerOf } from './winnerOf';

/**
 * Text ids: the first stands in the winner's place before the fight, the second is the toast for a
 * second bet in a round.
 */
const UNDECIDED = 13830;
const HAS_BET = 13831;

/** The looks of the final and the semi-final, by round. */
const STATES: Readonly<Record<number, string>> = { [FINAL]: '2', [FINAL - 1]: '4' };

export interface ShownMatch {
  match: Match;
  /** One of `RoundMode`. */
  mode: number;
  /** The player has bet in its round. */
  hasBet: boolean;
}

/** Two players and the winner above them. The later the round, the more of them stand there as whole figures. */
export class ImmmatchElimItem extends skinned(BaseCell<ShownMatch>, 'ImmmatchElimItemSkin') {
  /** Left, right, winner. */
  readonly #places = [
    { head: this.avac0, figure: this.ava0, name: this.nameLb0, ownMark: this.xddh_fonts_w0 },
    { head: this.avac1, figure: this.ava1, name: this.nameLb1, ownMark: this.xddh_fonts_w1 },
    { head: this.avac2, figure: this.ava2, name: this.nameLb2, ownMark: this.xddh_fonts_w2 },
  ];

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Bound once and reads the data at the tap, so it follows the match that the cell shows by
    // then. A replay comes first, since a finished round can also have a bet in it.
    this.tap(this.btn, () => {
      const { match, mode, hasBet } = this.data;
      if (mode === RoundMode.replay) {
        applyFunc(ProtoType.FAIRY_MATCH_REPLAY_REQ, match.frst);
      } else if (hasBet) toast(HAS_BET);
      else App.ViewManager.open(ViewConst.ImmmatchPrelimPop, match.id);
    });
  }

  protected override dataChanged(): void {
    const { match } = this.data;
    // Has three values: true, false, and undefined before the fight. That is why the lines below
    // compare with === instead of testing for truth; otherwise an open match would count as won by
    // the right player.
    const isLeft = hasLeftWon(match);
    this.currentState = STATES[match.r] ?? '8';
    this.#showPlayers(match, isLeft);
    this.tdzz_img_sq0.visible = isLeft === true;
    this.tdzz_img_sq1.visible = isLeft === false;
    // Relies on #showPlayers having run, which sets the visibility of the winner's figure: the
    // mark shows in the final only once there is a winner.
    this.xddh_fonts_gj.visible = match.r === FINAL && this.ava2.visible;
    this.xddh_fonts_yu0.visible = Boolean(match.lb);
    this.xddh_fonts_yu1.visible = Boolean(match.rb);
    const line = (isLit: boolean) => (isLit ? 'xddh_img_lx_png' : 'xddh_img_hx_png');
    // The first two pieces light up for the left player, the next two for the right, and the last
    // for either outcome. Before the fight none is lit.
    this.img0.source = this.img1.source = line(isLeft === true);
    this.img2.source = this.img3.source = line(isLeft === false);
    this.img4.source = line(isLeft !== undefined);
    this.#showMode(this.data);
  }

  #showPlayers(match: Match, isLeft: boolean | undefined): void {
    const players = [match.lvo, match.rvo, winnerOf(match)];
    // Both entries stay false while the match is open, so nobody is grey before there is a loser.
    // The winner's place never is.
    const losers = [isLeft === false, isLeft === true, false];
    for (const [index, { head, figure, name, ownMark }] of this.#places.entries()) {
      const player = players[index];
      const isOfWinner = figure === this.ava2;
      // The winner is whole from the semi-final on, the two players only in the final. In the
      // semi-final the cell therefore mixes two heads with one figure.
      const isWhole = match.r >= (isOfWinner ? FINAL - 1 : FINAL);
      // A whole winner who isn't known yet leaves the head visible without a player, so that the
      // place isn't blank.
      head.visible = !isWhole || (isOfWinner && !player);
      if (player && !isWhole) head.update({ cvo: player });
      else head.setDikuang();
      figure.visible = isWhole && Boolean(player);
      // Clears what the place wore before, also when the figure stays hidden for this match.
      figure.clearClothesId();
      if (isWhole) figure.updatePeople(player);
      for (const part of [head, figure]) setGray(part, losers[index] === true);
      // Only the winner's place says that the match is undecided. A side without a player gets an
      // empty name.
      const nobody = isOfWinner && isLeft === undefined ? tr(UNDECIDED) : '';
      name.text = player ? fullName(player) : nobody;
      ownMark.visible = AvatarUtil.isMe(player?.aid);
    }
  }

  #showMode({ match, mode, hasBet }: ShownMatch): void {
    this.btn.visible = mode !== RoundMode.fighting;
    this.btn.bgStr = mode === RoundMode.replay ? 'tdzz_btn_lxhf_png' : 'tdzz_img_mb_png';
    // Grey, but still open to taps: a tap then explains by a toast that the player has already bet
    // in this round.
    setGray(this.btn, mode === RoundMode.betting && hasBet);
    if (mode !== RoundMode.fighting) return;
    showFighting(this, this.battleGp);
    // The two extra effects belong to the rounds before the final.
    if (match.r === FINAL) return;
    for (const place of [this.effGp0, this.effGp1])
      this.skeleton(place, 'wjbz_db_zdtxhy_01', { x: 0, y: -17 });
  }
}
