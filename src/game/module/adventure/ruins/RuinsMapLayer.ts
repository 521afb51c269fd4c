/*
 * Builds a floor from the model and plays out what each reply changes on it. `open` sets up
 * marker, camera and cells. After a move, `roleMove` walks the marker and hands over to
 * `stateUpdate`, which plays the fight or the gains and then lets `updateMapView` redraw the
 * changed cells. A sprung trap enters at `stateUpdate` without a walk. The layer reads positions
 * and cells from the shared model, so the model must hold the reply before these methods run.
 */
import type { PointData } from 'pixi.js';
import { playThenResult } from '@/common/fight/playThenResult';
import type { Mitsurugi } from '@/common/figure/Mitsurugi';
import { Component, skinned } from '@/engine/ui/Component';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import type { BaseView } from '@/framework/view/BaseView';
import { Lattice } from '@/game/module/adventure/shared/Lattice';
import { StaggeredMap } from '@/game/module/adventure/shared/StaggeredMap';
import { ShenmoConfig } from '@/game/module/adventure/shenmo/ShenmoConfig';
import { LineupSkipId } from '@/game/module/growth/lineup/LineupConst';
import { playDecorations } from './playDecorations';
import { RuinsConfig } from './RuinsConfig';
import { cellOfKey, type RuinsBody, RuinsMapData } from './RuinsConst';
import { RuinsIcon } from './RuinsIcon';
import { RuinsUtil } from './RuinsUtil';

const MARKER_SCALE = 0.7;
/** Where the cells begin on the background of each floor. */
const OFFSETS: Readonly<Record<number, PointData>> = {
  1: { x: 222, y: 407 },
  2: { x: 163, y: 560 },
  3: { x: -55, y: 415 },
};
const lattice = new Lattice(RuinsMapData, 1);

/** The background and the cells of a floor, and the player on them. */
export class RuinsMapLayer extends skinned(Component, 'RuinsMapLayerSkin') {
  readonly map: StaggeredMap<RuinsIcon> = new StaggeredMap<RuinsIcon>(this, {
    lattice,
    cell: 'RuinsIcon',
    highlight: (icon, isReachable) => icon.updateBg(isReachable),
  });
  #screen!: BaseView;
  #marker!: Mitsurugi;

  /** Shows the floor until the screen closes. */
  open(screen: BaseView): void {
    const { model } = RuinsUtil;
    const { fid } = model;
    // A move cut off by an earlier closing may have left this set, and the cells ignore taps as
    // long as it is.
    model.isMove = false;
    this.#screen = screen;
    this.#marker = this.lightGroup.addChild(ObjectPool.pop<Mitsurugi>('Mitsurugi'));
    this.#marker.open(undefined, undefined, false, undefined, LineupSkipId.ruins);
    this.#marker.scale.set(MARKER_SCALE);
    screen.own(() => this.#close());
    this.map.cameraOffset = OFFSETS[fid] ?? { x: 0, y: 0 };
    // The cells get the same offset as the camera; if the two differed, the view would not match
    // where the cells lie.
    this.contentGp.position.copyFrom(this.map.cameraOffset);
    this.initMap();
    [this.floor1EffGp, this.floor2EffGp, this.floor3EffGp].forEach((group, index) => {
      group.visible = index + 1 === fid;
    });
    playDecorations(screen, this, fid);
    this.map.cameraFollow(this.#marker);
    // Comes after the cells are drawn, because drawing a cell in state three opens its game, and
    // an open game holds the result back.
    this.#showEnd();
  }

  initMap(): void {
    const { bgWidth, bgHeight, colMax, rowMax, gWidth, gHight } = RuinsMapData;
    const pictures = RuinsConfig.floor.get(RuinsUtil.model.fid)?.map.split(';') ?? [];
    this.containGroup.setSize(bgWidth, bgHeight);
    [this.bgImg1, this.bgImg2, this.bgImg3, this.bgImg4].forEach((image, index) => {
      image.source = pictures[index] ?? '';
    });
    this.gridImg.setSize(colMax * gWidth, rowMax * gHight);
    this.loadDots();
  }

  loadDots(): void {
    const { fid, mapData, nowPos } = RuinsUtil.model;
    // Drops the old icons first, so that loading the dots again doesn't lay a second set over
    // them.
    this.map.clear();
    for (const cell of RuinsConfig.getMapDict(fid)) {
      const icon = this.map.addCell(cell);
      icon.update(mapData.get(cell));
      icon.xy(cell);
    }
    // Marks the cells diagonal to the player as the ones in reach.
    this.map.highlight(lattice.diagonalsOf(nowPos));
    this.map.place(this.#marker, nowPos);
  }

  async roleMove(body: RuinsBody): Promise<void> {
    const { model } = RuinsUtil;
    model.isMove = true;
    // Goes to the cell of the last move if there is one. An empty `gid` means that no move has
    // been made, and the marker stays with `nowPos`.
    const target = model.gid ? cellOfKey(model.gid) : model.nowPos;
    // If the walk was cut short, `isMove` stays set, for the newer walk is still on its way and
    // clears it at its own end.
    if (await this.map.walk(this.#marker, target, ShenmoConfig.mapMoveTime)) model.isMove = false;
    // A walk that another one has cut short still owes its cells and its gains.
    await this.stateUpdate(body);
  }

  /** What happens at the end of a move: a trap springs or a boss fights, gains fly up, the cells change. */
  async stateUpdate(body: RuinsBody, isTrapSprung = false): Promise<void> {
    // Held across the waiting below, so that the check at the end asks about the screen on which
    // the move began.
    const screen = this.#screen;
    if (isTrapSprung) {
      // Nobody walks when a trap springs, so no walk will clear this. The effect plays on the
      // trap's cell, `gid`, not on the player's.
      RuinsUtil.model.isMove = false;
      this.map.place(this.effGp, cellOfKey(RuinsUtil.model.gid));
      screen.clip(this.effGp, 'ruinsJiGuan', { centred: true, playNum: 1 });
    }
    const { rst, ob } = body;
    const result = (isSucceed: boolean) => ({ isSucceed, rewardList: ob });
    // With `rst` there is a fight, and the gains go into its result. Without it they are shown by
    // themselves.
    await playThenResult(rst, rst ? { result } : { gains: ob });
    if (screen.isShow()) this.updateMapView(body);
  }

  updateMapView({ upGrids }: RuinsBody): void {
    const { model } = RuinsUtil;
    for (const cell of (upGrids ?? []).map(({ key }) => cellOfKey(key))) {
      const icon = this.map.icons.get(cell);
      if (icon) icon.update(model.mapData.get(cell));
      else console.debug('前后端数据不一致，请进行核对');
    }
    // Only the changed cells are drawn anew, but the player may stand elsewhere now, so the reach
    // is worked out afresh for the whole floor.
    this.map.highlight(lattice.diagonalsOf(model.nowPos));
    this.#showEnd();
  }

  /** The screen of a game shows the end itself, when it closes. */
  #showEnd(): void {
    if (!RuinsUtil.isGameOpen) RuinsUtil.model.openResultView();
  }

  #close(): void {
    // Undoes `open`. The marker came from a shared pool, so its scale goes back to 1 before it is
    // released.
    this.#marker.close();
    this.#marker.scale.set(1);
    this.map.release(this.#marker);
    this.map.cameraTarget = undefined;
    this.map.clear();
  }
}

// The name must match the `cell` option of the map above.
ObjectPool.register('RuinsIcon', () => new RuinsIcon());
