/*
 * Mirrors the battlefield model on the map with pooled figures. open shows the own player at once
 * and starts a check that repeats every 200 ms, while update applies a body by reading the model
 * it has changed. What the model holds and the map lacks is added in batches by #addMissing; what
 * is gone leaves through forget or #removePlayer. Panels report back through PanelHost, which
 * keeps the camera and a chosen foe's buttons in step with movement.
 */
import type { PointData } from 'pixi.js';
import { playOnce } from '@/common/display/playOnce';
import { popGroup, pushGroup } from '@/common/display/pool';
import type { GridPos } from '@/common/map/GridPos';
import { Figures } from '@/common/warmap/Figures';
import { WarMap } from '@/common/warmap/WarMap';
import type { EffectOptions } from '@/framework/effects/EffectOptions';
import { accMul } from '@/framework/helpers/decimals';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { toast } from '@/framework/toast';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldItemType, NONE } from '../BattlefieldConst';
import { hasVanished } from '../BattlefieldGame';
import { battlefieldModel } from '../battlefieldAccess';
import type { BattlefieldBody, BattlefieldPlayer, MapObject } from '../battlefieldRecords';
import { BattlefieldActions } from './BattlefieldActions';
import { BattlefieldGroundItem, TRAP_ANCHOR } from './BattlefieldGroundItem';
import { BattlefieldMonsterPanel } from './BattlefieldMonsterPanel';
import { BattlefieldPlayerPanel, type PanelHost } from './BattlefieldPlayerPanel';
import { BuffClocks } from './BuffClocks';
import { Pursuits } from './Pursuits';

ObjectPool.register('BattlefieldPlayerPanel', () => new BattlefieldPlayerPanel());
ObjectPool.register('BattlefieldMonsterPanel', () => new BattlefieldMonsterPanel());
ObjectPool.register('BattlefieldGroundItem', () => new BattlefieldGroundItem());

const TRAPPED = 14095;

/** Room for the names above the figures of the first row. */
const MARGIN = { top: 60 };
const CLOUD_ANCHOR = 350;
const CLOUD_ALPHA = 0.5;

/** So many figures and things are put on the map at a time, so many milliseconds apart. */
const BATCH = 6;
const BATCH_PAUSE = 16;
const CHECK_PAUSE = 200;

/** The map of a game with all that stands and lies on it. */
export class BattlefieldMapLayer extends WarMap implements PanelHost {
  readonly players = new Figures<BattlefieldPlayerPanel>(this.lightGroup, 'BattlefieldPlayerPanel');
  readonly monsters = new Figures<BattlefieldMonsterPanel>(this.unitGroup, 'BattlefieldMonsterPanel');
  readonly items = new Figures<BattlefieldGroundItem>(this.unitGroup, 'BattlefieldGroundItem');
  /**
   * Fields are initialised from top to bottom, so players has to stand above this line.
   */
  readonly buffs = new BuffClocks(this.players);
  readonly actions: BattlefieldActions = new BattlefieldActions(this);
  /** The player whose buttons show. */
  #selectPanel: BattlefieldPlayerPanel | undefined;
  readonly #clouded = new Set<number>();
  #stopAdding: (() => void) | undefined;

  constructor() {
    super(BattlefieldConfig.mapParam, MARGIN);
    this.showBackground('wxzc_map_jpg');
  }

  get myPanel(): BattlefieldPlayerPanel | undefined {
    return this.players.get(battlefieldModel().myAid);
  }

  open(): void {
    const own = battlefieldModel().myVo;
    // The own player doesn't wait for the batches, so the camera has its target from the start;
    // #addMissing then finds his panel and passes him over.
    if (own) this.#addPlayer(own);
    this.#addMissing();
    const pursuits = new Pursuits(this);
    this.every(CHECK_PAUSE, () => {
      // The clocks go first, because checkRobot spares a player whose hiding is still among them.
      this.buffs.tick();
      pursuits.checkRobot();
      pursuits.checkChase();
      // forget takes the object out of the model too; left there, it would be put back by the next
      // #addMissing.
      for (const { vo } of this.items.all) if (hasVanished(vo)) this.forget(vo.uid);
      for (const item of this.items.all) item.giveWay(this.players.all);
    });
  }

  close(): void {
    this.beginScope();
    this.onTap();
    for (const figures of [this.players, this.monsters, this.items]) figures.clear();
    this.buffs.clear();
    this.#clouded.clear();
    // A value left in #stopAdding would make the ??= in #addMissing skip its interval after the
    // next open.
    this.#stopAdding = this.cameraTarget = undefined;
  }

  /** Shows what a body has changed in the model. */
  update({ taid, m, um, rm, p, up, raid }: BattlefieldBody): void {
    const { game } = battlefieldModel();
    // The trap's panel gives the effect its place, so this comes before the lines that remove it.
    // The first uid of rm is taken for the trap.
    if (taid) this.#treadTrap(rm?.[0], taid);
    if (m) for (const figures of [this.monsters, this.items]) figures.clear();
    for (const { uid } of um ?? []) if (!game.m.has(uid)) this.forget(uid);
    for (const uid of rm ?? []) this.forget(uid);
    let isSomebodyNew = false;
    for (const { aid } of [...(p ?? []), ...(up ?? [])]) {
      const [panel, vo] = [this.players.get(aid), game.p.get(aid)];
      if (panel && vo) {
        panel.update(vo);
        // read takes the record from panel.vo, which update has just replaced.
        this.buffs.read(panel);
      } else isSomebodyNew = true;
    }
    // With up alone nobody is removed; p or raid is needed for this comparison with the model.
    if (p || raid) for (const { vo } of this.players.all) if (!game.p.has(vo.aid)) this.#removePlayer(vo.aid);
    if (m || um || isSomebodyNew) this.#addMissing();
  }

  /** An object is no longer there. */
  forget(uid: number): void {
    battlefieldModel().game.removeObject(uid);
    this.monsters.remove(uid);
    this.items.remove(uid);
  }

  /** Hangs clouds over those of the zones that have none yet. */
  showPoison(zones: readonly number[]): void {
    for (const zone of zones) {
      if (this.#clouded.has(zone)) continue;
      this.#clouded.add(zone);
      for (const point of BattlefieldConfig.poisonPos(zone)) {
        const cloud = this.topGroup.addChild(Object.assign(popGroup(), point, { eventMode: 'none' }));
        this.own(() => pushGroup(this.topGroup.removeChild(cloud)));
        this.clip(cloud, 'wxzc_mc_duwu', {
          offsetX: CLOUD_ANCHOR,
          offsetY: CLOUD_ANCHOR,
          alpha: CLOUD_ALPHA,
        });
      }
    }
  }

  override tapped(cell: GridPos): void {
    this.onTap();
    if (battlefieldModel().checkMove() && BattlefieldConfig.zoneOf(cell)) this.actions.walkTo(cell);
  }

  /** Any tap takes a player's buttons away. */
  onTap(): void {
    this.#selectPanel?.hideBtn();
    this.#selectPanel = undefined;
  }

  /** Either has left the other. */
  onGone(panel: BattlefieldPlayerPanel): void {
    // A foe who hides, jumps or is removed loses his buttons, and a jump or removal of the own
    // player closes those of the chosen foe.
    if (panel === this.#selectPanel || panel === this.cameraTarget) this.onTap();
  }

  onPlayer(panel: BattlefieldPlayerPanel): void {
    this.onTap();
    // Adding a child again moves it to the end of the group, so the chosen panel and its buttons
    // are drawn over the other players.
    this.#selectPanel = this.lightGroup.addChild(panel);
    panel.showBtn(this);
  }

  attackPlayer(panel: BattlefieldPlayerPanel): void {
    this.actions.attackPlayer(panel);
  }

  onMoved(panel: BattlefieldPlayerPanel): void {
    // The camera moves first, since holdBtn measures where the foe is in the window. If the own
    // walk shifts him there from x 300 to 290, his buttons move 10 to the right within the panel
    // and so stay in place on the screen.
    if (panel === this.cameraTarget) this.cameraFollow();
    if (panel === this.cameraTarget || panel === this.#selectPanel) this.#selectPanel?.holdBtn(this);
  }

  /** The server knows only where walks end, so it is told of a trap on the way. */
  walkCell(cell: GridPos, aid: number): void {
    const { game, myAid } = battlefieldModel();
    // A trap sends nothing for the one who laid it. The request carries NONE for the own player
    // and the aid for a robot.
    const trap = game.trapAt(cell);
    if (trap && trap.aid !== aid)
      void applyFunc(ProtoType.WAN_XIAN_ON_TRAP_REQ, trap.uid, aid === myAid ? NONE : aid);
  }

  /** Puts on the map what only the model has yet, a few each frame. */
  #addMissing(): void {
    // One interval serves overlapping calls: each run compares model and map afresh, so what
    // arrives meanwhile is picked up too.
    this.#stopAdding ??= this.every(BATCH_PAUSE, () => {
      const { p, m } = battlefieldModel().game;
      const players = [...p.values()].filter(({ aid }) => !this.players.get(aid));
      const objects = [...m.values()].filter(({ uid }) => !this.monsters.get(uid) && !this.items.get(uid));
      for (const player of players.slice(0, BATCH)) this.#addPlayer(player);
      for (const object of objects.slice(0, BATCH)) this.#addObject(object);
      // The counts are from before this run. With 14 players missing they read 14, 8 and 2: six,
      // six and two are added, and the third run stops the interval.
      if (players.length > BATCH || objects.length > BATCH) return;
      this.#stopAdding?.();
      this.#stopAdding = undefined;
    });
  }

  #addPlayer(vo: BattlefieldPlayer): void {
    const isMy = vo.aid === battlefieldModel().myAid;
    const panel = this.lightGroup.addChildAt(this.players.add(vo.aid), 0);
    // Set before open, because the panel's first update jumps to the player's cell and reports
    // onMoved, which moves the camera only for its target.
    if (isMy) this.cameraTarget = panel;
    panel.open(vo, this, isMy);
    this.buffs.read(panel);
  }

  #removePlayer(aid: number): void {
    const panel = this.players.get(aid);
    // onGone compares the panel with the camera target, so it has to run before that is cleared.
    if (panel) this.onGone(panel);
    if (panel === this.cameraTarget) this.cameraTarget = undefined;
    this.players.remove(aid);
    this.buffs.forget(aid);
  }

  #addObject(vo: MapObject): void {
    if (vo.t === BattlefieldItemType.npc) {
      const monster = this.monsters.add(vo.uid);
      monster.open(vo, () => this.actions.onMonster(monster));
      return;
    }
    const item = this.unitGroup.addChildAt(this.items.add(vo.uid), 0);
    item.open(vo, () => this.actions.onItem(item));
    if (vo.t !== BattlefieldItemType.trap || vo.aid !== battlefieldModel().myAid) return;
    // Only an own trap gets this far. Its effect plays inside the item, hence the zero point, and
    // the icon is switched on afterwards.
    void playOnce(item.scope, item, 'wxzc_mc_xjfz', trapEffect({ x: 0, y: 0 })).then(() => {
      item.iconImg.visible = true;
    });
  }

  #treadTrap(uid: number | undefined, aid: number): void {
    const trap = this.items.get(uid);
    if (!trap) return;
    const harm = Number(BattlefieldConfig.consumables.get(trap.vo.tid)?.value ?? 0);
    if (aid === battlefieldModel().myAid) toast(TRAPPED, accMul(harm, 100));
    // Played on the unit group in the map's scope, since update removes the trap's own panel right
    // after.
    void playOnce(this.scope, this.unitGroup, 'wxzc_mc_xjgs', trapEffect(trap));
  }
}

function trapEffect({ x, y }: PointData): EffectOptions {
  const scale = BattlefieldConfig.getInitNumber('trapSize');
  return { x, y, offsetX: TRAP_ANCHOR.x, offsetY: TRAP_ANCHOR.y, scale, childIndex: 0 };
}
