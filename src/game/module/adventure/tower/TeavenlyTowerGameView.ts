/*
 * Runs one puzzle from the deal to the result. Opening asks the server for a board, and the phase
 * goes from waiting to playing when it agrees, then to solved when a reply or the model's progress
 * says so. A turn is not applied here: it goes to the server, and the board is redrawn from the
 * model. Leaving before the solved phase is reported to the server.
 */
import { confirm } from '@/common/confirm';
import { setList } from '@/common/list/setList';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { COLUMNS, traceFlow } from './board';
import { TeavenlyTowerConfig } from './TeavenlyTowerConfig';
import { MapType, Tower } from './TeavenlyTowerConst';
import { CELL_SIZE, type MapCellData } from './TeavenlyTowerMapItem';
import type { TeavenlyTowerModel } from './TeavenlyTowerModel';
import type { TowerBuffData } from './TowerBuffItem';
import { openTowerResView, passedText, type TowerBody } from './towerResult';

const FLOOR = 10270;
const CHANNELS = { straight: 'tdt_img_map1_png', bent: 'tdt_img_map2_png' };
/** Milliseconds for which the solved board stays. */
const ADMIRE = 900;
/** A board with more rows shrinks. */
const ROWS_AT_FULL_SIZE = 5;

/** A puzzle floor: the player turns channels until the flow runs from the entrance to the exit. */
export class TeavenlyTowerGameView extends skinned(BaseView<TeavenlyTowerModel>, 'TeavenlyTowerGameSkin') {
  #floorId = 0;
  /**
   * Taken once at opening: a first clear adds the floor to `pass`, so asking at the end would
   * mistake it for a replay.
   */
  #isReplay = false;
  /** Until the server has dealt the board, the model holds that of an earlier puzzle. */
  #phase: 'waiting' | 'playing' | 'solved' = 'waiting';
  /**
   * The tail of the queue of turns. It starts out resolved, so the first turn has nothing to wait
   * for.
   */
  #lastTurn: Promise<unknown> = Promise.resolve();

  override open(floorId: number): void {
    super.open(floorId);
    this.#floorId = floorId;
    this.#isReplay = this.model.pass.includes(floorId);
    this.#phase = 'waiting';
    this.floorLb.textFlow = trRich(FLOOR, NumberToChinese(floorId));
    this.timeLb.text = formatByType(0, 3);
    this.fullDlg.setBackHandler(() => void this.#giveUp());
    void this.#start();
  }

  override close(): void {
    super.close();
    // A solved board needs no exit request; one that is waiting or being played sends it, replays
    // included.
    if (this.#phase !== 'solved') void this.applyFunc(ProtoType.TOWER_EXIT_REQ);
  }

  /** The board may be solved though the reply to the last turn was lost. */
  override comeBack(): void {
    // A replay is left out because its floor is in `pass` from the start, so coming back would end
    // it at once as won. No reply is at hand, hence the empty body.
    if (this.#phase === 'playing' && !this.#isReplay && this.model.pass.includes(this.#floorId))
      this.#finish({});
  }

  override refresh(): void {
    this.#showBoard();
    // A buff gets the brighter state's colour once the floor named in its `needVal` is among those
    // passed.
    const buffs = TeavenlyTowerConfig.buff.rows.map(
      (row): TowerBuffData => ({
        ...row,
        color: this.model.pass.includes(Number(row.needVal)) ? Palette.enoughOnInk : Palette.noteOnInk,
      }),
    );
    setList(this.buffList, buffs);
  }

  override updateByModel(_model: BaseModel, changeId?: number, body?: TowerBody): void {
    // The check of the phase lets a puzzle finish only once, as `#finish` leaves the playing
    // phase.
    if (changeId === ProtoType.TOWER_SWITCH_RES && body?.isFinish && this.#phase === 'playing')
      this.#finish(body);
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_tower');
    this.tap(this.giveUpBtn, () => this.#giveUp());
  }

  async #start(): Promise<void> {
    const answer = await this.applyFunc(ProtoType.TOWER_START_GAME_REQ, this.#floorId);
    // The player may have left during the wait, and a closed screen must not go on to the playing
    // phase.
    if (!this.isShow()) return;
    if (!answer?.ok) return this.closeSelf();
    // Must come before the refresh, since `#cellAt` gives out blank cells for as long as the phase
    // is waiting.
    this.#phase = 'playing';
    this.refresh();
    // Nobody can play before he sees the channels.
    await resources.loadAll(Object.values(CHANNELS));
    // Loading time stays out of the clock. The clock is for display only: no request from here
    // carries it.
    const start = clock.now();
    this.every(1000, () => {
      this.timeLb.text = formatByType(clock.now() - start, 3);
    });
  }

  #showBoard(): void {
    // The config's row numbers for this floor decide what is drawn, five cells to a row, in one
    // flat list.
    const rows = TeavenlyTowerConfig.getRowNumbers(this.#floorId);
    const { entrance = 0, exit = 0 } = TeavenlyTowerConfig.getInwardAndOutward(this.#floorId) ?? {};
    // Traced anew at each redraw, so the lit cells follow the latest board. While waiting,
    // `#cellAt` ignores the result.
    const lit = traceFlow(this.model.map.map ?? [], entrance).cells;
    const cells = rows.flatMap((y) =>
      Array.from({ length: COLUMNS }, (_, column) => {
        const x = column + 1;
        return this.#cellAt(
          x,
          y,
          lit.some((cell) => cell.x === x && cell.y === y),
        );
      }),
    );
    setList(this.mapList, cells);
    // Up to five rows keep their full size; six are scaled by 5 / 6, about 0.83.
    this.boardGp.scale.set(Math.min(1, ROWS_AT_FULL_SIZE / rows.length));
    // The entrance is a row number, and its index in `rows` gives the offset: with rows 1 to 4,
    // entrance 2 has index 1 and lies at 120.
    this.inGp.y = rows.indexOf(entrance) * CELL_SIZE;
    this.outGp.y = rows.indexOf(exit) * CELL_SIZE;
  }

  #cellAt(x: number, y: number, isLit: boolean): MapCellData {
    const channel = this.#phase === 'waiting' ? undefined : this.model.getMapByPoint(x, y);
    // A blank cell still needs a `turn` that does nothing, because the cell's tap handler calls it
    // without asking.
    if (!channel) return { resource: '', rotation: 0, type: 0, isLit: false, turn: () => {} };
    return {
      resource: channel.k === MapType.map1 ? CHANNELS.straight : CHANNELS.bent,
      rotation: this.model.getRotation(channel.v) ?? 0,
      type: channel.k,
      isLit,
      turn: () => this.#turn(x, y),
    };
  }

  /** Each turn waits for the reply to the one before, which may have solved the board. */
  #turn(x: number, y: number): void {
    // The phase is tested when the turn's place in the queue comes up, not at the tap. A tap made
    // while the winning turn is under way is thus dropped instead of sent.
    this.#lastTurn = this.#lastTurn.then(async () => {
      const isPlaying = this.isShow() && this.#phase === 'playing';
      if (isPlaying) await this.applyFunc(ProtoType.TOWER_SWITCH_REQ, x, y);
    });
  }

  /** The result comes when the screen closes, by itself or before that. */
  #finish(body: TowerBody): void {
    // Set at once, so that further replies cannot finish the puzzle again and `close` sends no
    // exit request.
    this.#phase = 'solved';
    this.after(ADMIRE, () => this.closeSelf());
    this.own(() => {
      // A first clear passes the server's body on to the result; a replay shows the success text
      // alone and hands over no reward.
      if (!this.#isReplay) openTowerResView(this.model, Tower.TDTower, true, body);
      else
        App.ViewManager.open(ViewConst.CommResultView, {
          isSucceed: true,
          succeedText: passedText(Tower.TDTower, this.#floorId),
        });
    });
  }

  async #giveUp(): Promise<void> {
    const isPlaying = this.#phase === 'playing';
    // Only a puzzle in play asks for confirmation; while waiting or solved, the screen closes
    // straight away.
    if (isPlaying && !(await confirm({ contStr: '灵脉尚未贯通，确定离开吗？' }))) return;
    // The phase is read again after the question, as the reply to the last turn may have solved
    // the board while the dialog was open. Then it counts as won, and no defeat is shown.
    const isLost = this.#phase === 'playing' && !this.#isReplay;
    this.closeSelf();
    if (isLost) openTowerResView(this.model, Tower.TDTower, false);
  }
}
