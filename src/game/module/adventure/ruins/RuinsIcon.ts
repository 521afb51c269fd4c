/*
 * Draws one cell from its type and state and decides what a tap on it does. `update` keeps the
 * cell for later taps and may itself open a game or an event, so redrawing a cell is not free of
 * side effects. `updateBg` is independent of that: it marks the cell as reachable and lets its
 * event bob.
 */
import type { GridPos } from '@/common/map/GridPos';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { RuinsConfig } from './RuinsConfig';
import { type RuinsCell, RuinsSeverType, RuinsType } from './RuinsConst';
import { RuinsUtil } from './RuinsUtil';

const BOB = 3;
const BOB_TIME = 600;

/** A cell of a floor. Showing an event that waits under the player, or one that runs, brings up its screen. */
export class RuinsIcon extends skinned(BasePart, 'RuinsIconSkin') {
  #cell: RuinsCell | undefined;
  /**
   * The resting place, read once before any bobbing, so that `updateBg` can put the event back
   * there.
   */
  readonly #btm = Number(this.eventGp.bottom);

  update(cell: RuinsCell | undefined): void {
    this.#cell = cell;
    this.currentState = `type${cell?.type ?? 4}`;
    this.eventGp.visible = false;
    this.finishImg.source = '';
    if (!cell) return;
    const { model } = RuinsUtil;
    const { type, state } = cell;
    const conf = RuinsConfig.getFloorConf(cell.event, model.fid);
    const isFound = state >= RuinsSeverType.two;
    // Set before the return below, so that it also holds for cells that have no event to show.
    this.iconImg.visible = !(type === RuinsType.end && isFound);
    if (!conf || type === RuinsType.start || !isFound) return;
    this.eventImg.source = conf.icon;
    this.eventGp.visible = state === RuinsSeverType.two || state === RuinsSeverType.three;
    if (state === RuinsSeverType.five) this.finishImg.source = conf.icon2;
    else if (state === RuinsSeverType.three) RuinsUtil.openGame(conf);
    else if (state === RuinsSeverType.two && cell === model.getMyPosEvent() && !model.state)
      RuinsUtil.openEventView(cell, true);
  }

  updateBg(isReachable: boolean): void {
    this.bgImg.source = isReachable ? 'mgyj_img_gz2_png' : 'mgyj_img_gz_png';
    // A cell may be highlighted again while it bobs. Without this the old loop would run on beside
    // the new one, or go on after the cell is out of reach.
    removeTweens(this.eventGp);
    this.eventGp.bottom = this.#btm;
    if (!isReachable) return;
    this.tween(this.eventGp, { loop: true })
      .to({ bottom: this.#btm - BOB }, BOB_TIME)
      .to({ bottom: this.#btm }, BOB_TIME);
  }

  xy({ x, y }: GridPos): void {
    this.lb.text = `${y},${x}`;
  }

  /**
   * Ignores taps during a move and on cells in state one. On the player's own cell it only
   * redraws, which may open the event again.
   */
  onClickEvent(): void {
    const cell = this.#cell;
    const { model } = RuinsUtil;
    const { isMove, state } = model;
    if (isMove || !cell || cell.state === RuinsSeverType.one) return;
    const own = model.getMyPosEvent();
    if (cell.key === own?.key) {
      // An event under the player whose screen has gone after a refused request comes up again.
      if (!state) this.update(own);
      return;
    }
    // While the run goes on, a cell that isn't in state five shows its event first. Any other tap
    // that gets this far asks for the move at once.
    if (cell.state !== RuinsSeverType.five && !state) RuinsUtil.openEventView(cell);
    else RuinsUtil.move(cell.key);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const part of [this.clickGp, this.eventGp]) this.tap(part, () => this.onClickEvent());
  }
}
