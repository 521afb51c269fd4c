import type { FederatedPointerEvent } from 'pixi.js';
import { DEFEAT, playThenResult } from '@/common/fight/playThenResult';
import { DaDHeroDir } from '@/common/figure/facing';
import { Mitsurugi } from '@/common/figure/Mitsurugi';
import type { Monster } from '@/common/figure/Monster';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { removeTweens } from '@/engine/motion/tween';
import { Component, skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { MovieName } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Answer } from '@/framework/module/rows';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { Scope } from '@/framework/view/Scope';
import { DragonadvConfig } from '@/game/module/adventure/dragonadv/DragonadvConfig';
import { StaggeredMap } from '@/game/module/adventure/shared/StaggeredMap';
import { ShenmoConfig } from './ShenmoConfig';
import {
  ApertrueType,
  EventType,
  ShenmoMapData,
  type ShenmoMapEvent,
  type ShenmoMonster,
  ShenmoPhase,
} from './ShenmoConst';
import { ShenmoIcon } from './ShenmoIcon';
import type { ShenmoMapView } from './ShenmoMapView';
import { shenmoLattice } from './ShenmoModel';

const OUT_OF_REACH = 11372;
const CELL_HEIGHT = 190;
const SPEECH_TIME = 2000;
/** Milliseconds between one monster's steps and the next one's. */
const MONSTER_PAUSE = 500;

/** The map of a chapter. It plays the steps that the server tells of, one after another, and takes the player's moves. */
export class ShenmoMapLayer extends skinned(Component, 'ShenmoMapLayerSkin') {
  readonly map: StaggeredMap<ShenmoIcon> = new StaggeredMap<ShenmoIcon>(this, {
    lattice: shenmoLattice,
    cell: 'ShenmoIcon',
    highlight: (icon, isReachable, cell) => {
      const kind = isSameCell(cell, this.#screen.model.nowPos) ? ApertrueType.yellow : ApertrueType.blue;
      icon.showLattice(isReachable ? kind : undefined);
    },
  });
  readonly monsterObj = new Map<string, Monster>();
  readonly #mitsurugi = this.lightGroup.addChild(new Mitsurugi());
  /** What belongs to the map that is shown: its exit, and the playback on it. */
  readonly #shown = new Scope();
  #screen!: ShenmoMapView;
  #bossUid: string | undefined;
  #steps: ShenmoMapEvent[] = [];
  /** What the map waits for. After a request that failed it is stalled, and the next tap asks again. */
  #state: 'tap' | 'server' | 'steps' | 'stalled' = 'server';

  get takesMoves(): boolean {
    return this.#state === 'tap';
  }

  /** The player is on his way out of this map; the next one shows when he is there. */
  get isLeaving(): boolean {
    return this.#steps.some(({ action }) => action === EventType.exit);
  }

  /** Shows the map until the screen closes. */
  open(screen: ShenmoMapView): void {
    const { bgWidth, bgHeight, gWidth, gHight, colMax, rowMax, deviation } = ShenmoMapData;
    this.#screen = screen;
    screen.listen(this.unitGroup, 'pointertap', (event: FederatedPointerEvent) =>
      this.tapCell(shenmoLattice.cellAt(this.unitGroup.toLocal(event.global))),
    );
    screen.own(() => this.#cleanData());
    this.#mitsurugi.open();
    this.#mitsurugi.scale.set(DragonadvConfig.getInitNumber('flightSize') || 1);
    this.containGroup.setSize(bgWidth, bgHeight);
    for (const group of [this.bgGroup, this.unitGroup, this.lightGroup])
      group.setSize(gWidth * colMax + deviation, gHight * rowMax);
    this.loadDots();
  }

  loadDots(): void {
    const { model } = this.#screen;
    this.#cleanData();
    this.#shown.begin();
    for (const [cell, { mons }] of model.mapDict.entries) {
      this.map.addCell(cell, CELL_HEIGHT).update(model.now, cell);
      if (mons) this.#addMonster(mons, cell);
    }
    if (model.isBossOver()) this.#showExit();
    this.map.place(this.#mitsurugi, model.nowPos);
    this.map.cameraFollow(this.#mitsurugi);
    this.updateHp(model.thp, model.hp);
    this.updateData();
  }

  updateHp(thp: number, hp: number): void {
    this.#mitsurugi.updateHp(thp, hp);
  }

  /** Applies the phase. While steps are played that waits for the last of them. */
  updateData(): void {
    if (this.#state === 'steps') return;
    const { model, attackersImg } = this.#screen;
    const isOwnTurn = model.ps === ShenmoPhase.player;
    attackersImg.source = model.getPVPRes(model.ps);
    this.#state = isOwnTurn ? 'tap' : 'server';
    this.map.highlight(isOwnTurn ? model.getMoveLattice() : []);
    if (isOwnTurn) this.map.cameraFollow(this.#mitsurugi);
    else void this.follow(model.toDoSth());
  }

  /** Keeps the map going where a request fails, or its reply brings nothing to play. */
  async follow(request: Promise<Answer> | null): Promise<void> {
    const { model } = this.#screen;
    const phase = model.ps;
    await request;
    if (this.#state !== 'server' || this.#shown.isEnded) return;
    if (model.ps === phase && phase !== ShenmoPhase.player) this.#state = 'stalled';
    else this.updateData();
  }

  /** A buff was chosen. Until the server has answered, a tap on the map doesn't ask for the offer again. */
  async awaitChoice(request: Promise<Answer> | null): Promise<void> {
    if (this.#state !== 'stalled') return;
    this.#state = 'server';
    const answer = await request;
    if (!answer?.ok && this.#state === 'server') this.#state = 'stalled';
  }

  tapCell({ x, y }: GridPos): void {
    const { model } = this.#screen;
    if (this.#state === 'stalled') this.updateData();
    else if (this.#state !== 'tap' || isSameCell(model.nowPos, { x, y })) return;
    else if (!model.removeRepetition(x, y)) toast(OUT_OF_REACH);
    else {
      this.#state = 'server';
      void this.follow(this.#screen.applyFunc(ProtoType.SHENMO_MOVE_REQ, x, y));
    }
  }

  /** Plays steps after those that wait. Monsters act one by one, each with all of its steps. */
  setRoleMove(steps: readonly ShenmoMapEvent[], areMonsters = false): void {
    const actors = [...new Set(steps.map(({ uid }) => uid))];
    this.#steps.push(
      ...(areMonsters ? actors.flatMap((actor) => steps.filter(({ uid }) => uid === actor)) : steps),
    );
    this.map.highlight([]);
    if (this.#state !== 'steps') void this.#playSteps();
  }

  async #playSteps(): Promise<void> {
    // A new map has a new list, which ends this playback.
    const steps = this.#steps;
    this.#state = 'steps';
    for (let step = steps.shift(); step; step = steps.shift()) {
      await this.#play(step);
      if (steps !== this.#steps || step.action === EventType.fail) return;
    }
    this.#state = 'server';
    this.updateData();
  }

  async #play(step: ShenmoMapEvent): Promise<void> {
    const screen = this.#screen;
    const { model } = screen;
    const monster = this.monsterObj.get(step.uid ?? '');
    this.map.cameraTarget = monster ?? this.#mitsurugi;
    switch (step.action) {
      case EventType.move:
        return this.#walk(step, monster);
      case EventType.fight:
        await playThenResult(step.rst);
        return this.updateHp(model.thp, model.hp);
      case EventType.explosion:
        if (monster) await new Promise<void>((onEnd) => monster.showExplosionEff(onEnd, step.cut));
        return this.updateHp(model.thp, model.hp);
      case EventType.hide:
        return this.#hide(step.uid ?? '');
      case EventType.speak:
        return monster && this.#speak(monster, step.txt);
      case EventType.fail:
        model.buffs = [];
        App.ViewManager.open(ViewConst.CommResultView, {
          isSucceed: false,
          failText: trRich(DEFEAT),
          closeClicked: () => screen.closeSelf(),
        });
        return;
      case EventType.exit:
        model.buffs = [];
        this.loadDots();
        return screen.refresh();
    }
  }

  async #walk({ uid, pos }: ShenmoMapEvent, monster: Monster | undefined): Promise<void> {
    const { model } = this.#screen;
    if (!pos || (uid && !monster)) return;
    const hasArrived = await this.map.walk(monster ?? this.#mitsurugi, pos, ShenmoConfig.mapMoveTime);
    if (!hasArrived || !uid) return;
    // Only where it stops is noted: a cell that it crosses may be another monster's.
    const walksOn = this.#steps.some((next) => next.uid === uid && next.action === EventType.move);
    if (!walksOn) model.updateMonsterPos(uid, pos);
    if (this.#steps[0]?.uid === uid) return;
    monster?.updateHeroAnim(model.nowPos.x > pos.x ? DaDHeroDir.rSand : DaDHeroDir.lSand);
    await this.#screen.wait(MONSTER_PAUSE);
  }

  async #hide(uid: string): Promise<void> {
    const { model } = this.#screen;
    this.#removeFigure(uid);
    // On the way out the model may hold the next map by now, with monsters of the same ids.
    if (!this.isLeaving) model.removeMapDictMons(uid);
    if (uid !== this.#bossUid) return;
    this.#showExit();
    const rewardList = model.takeRewards();
    if (rewardList?.length) await playThenResult(undefined, { result: { isSucceed: true, rewardList } });
  }

  async #speak(monster: Monster, line: number | undefined): Promise<void> {
    this.txtItem.setTxt(ShenmoConfig.txt.get(line)?.test ?? '');
    // At the right edge of the map its words stand to its left.
    const hasRoom = monster.x + 20 + this.txtItem.width <= ShenmoMapData.bgWidth - this.bgGroup.x;
    const x = hasRoom ? monster.x + 20 : monster.x - 20 - this.txtItem.width;
    this.lightGroup.addChild(this.txtItem).position.set(x, monster.y - 50);
    this.txtItem.visible = true;
    this.map.cameraFollow();
    await this.#screen.wait(SPEECH_TIME);
    this.txtItem.visible = false;
  }

  #addMonster({ npcId, uid, isBoss, isBoomer }: ShenmoMonster, cell: GridPos): void {
    const looksRight = (this.#screen.model.vo?.map.entrance.x ?? 0) >= ShenmoMapData.colMax / 2;
    // Behind the own figure, which goes up to a monster to attack it.
    const monster = this.lightGroup.addChildAt(ObjectPool.pop<Monster>('Monster'), 0);
    this.map.place(monster, cell);
    monster.open(
      npcId,
      isBoss ? MovieName.Stand : MovieName.MOVE2,
      looksRight ? DaDHeroDir.rSand : DaDHeroDir.lSand,
    );
    if (isBoomer) monster.showEff('shenmoFaZhen2');
    else if (isBoss) {
      monster.showEff('shenmoFaZhen');
      this.#bossUid = uid;
    }
    monster.showN(uid);
    this.monsterObj.set(uid, monster);
  }

  #removeFigure(uid: string): void {
    const monster = this.monsterObj.get(uid);
    if (!monster) return;
    monster.close();
    this.map.release(monster);
    this.monsterObj.delete(uid);
  }

  #showExit(): void {
    const exit = this.#screen.model.vo?.map.exit;
    if (!exit) return;
    const effects = MCUtils.getInstance();
    const clip = effects.addUIEffectS(this.effGp, 'shenmoExit', {
      centred: true,
      ...shenmoLattice.centreOf(exit),
    });
    this.#shown.own(() => effects.removeMc(clip));
  }

  /** Only the figures go: the model may hold the next map by now. */
  #cleanData(): void {
    this.#shown.end();
    this.map.clear();
    for (const uid of [...this.monsterObj.keys()]) this.#removeFigure(uid);
    removeTweens(this.#mitsurugi);
    this.map.cameraTarget = this.#bossUid = undefined;
    this.txtItem.visible = false;
    this.#steps = [];
    this.#state = 'server';
  }
}

ObjectPool.register('ShenmoIcon', () => new ShenmoIcon());
