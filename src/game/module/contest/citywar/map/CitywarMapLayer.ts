/*
 * Draws roads and buildings from the configuration and the model, and walks the players' figures
 * along the paths that the server pushes. The ground is rebuilt by open, while figures live apart
 * in roleMgr and survive that. A pushed path is walked step by step: each glide starts the next
 * when it ends, until the path is empty and the figure is put to rest. The player's own walk also
 * steers the camera, the model's isMarching and the bubble over his building.
 */
import type { PointData } from 'pixi.js';
import { AvatarUtil } from '@/common/AvatarUtil';
import type { Mitsurugi } from '@/common/figure/Mitsurugi';
import { applyFunc } from '@/framework/module/applyFunc';
import '@/common/figure/Mitsurugi';
import { Figures } from '@/common/warmap/Figures';
import { glide, jump } from '@/common/warmap/glide';
import { WarMap } from '@/common/warmap/WarMap';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { angleBetween, distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { DragonadvConfig } from '@/game/module/adventure/dragonadv/DragonadvConfig';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarMapConst } from '../CitywarConst';
import { citywarModel, legionModel } from '../citywarAccess';
import type { CitywarBody, Dot, Role, RoleUpdate } from '../citywarRecords';
import { CitywarBuildItem } from './CitywarBuildItem';

const NO_GUILD = 11892;
const WALKING = 12019;
const REMOVED = 12052;

/** The map shows between the supplies and the chat, and can be pulled out from under the buttons. */
const WINDOW = { percentHeight: Number.NaN, top: 265, bottom: 192 };
const MARGIN = { bottom: 120 };

/** The buildings and roads of the city war. Figures show only while they walk. */
export class CitywarMapLayer extends WarMap {
  readonly roleMgr = new Figures<Mitsurugi>(this.lightGroup, 'Mitsurugi');
  /** The buildings by `mid`. */
  readonly buildUis = new Map<number, CitywarBuildItem>();
  /** The building over which the player's bubble hovers. */
  #home: number | undefined;

  constructor() {
    super(CitywarMapConst, MARGIN);
    // This comes after super so that these values replace what the base class has set for the same
    // properties.
    Object.assign(this, WINDOW);
    this.isDraggable = true;
    this.showBackground(...[1, 2, 3, 4].map((number) => `kfzk_img_bjt${number}_jpg`));
  }

  /** The player's figure is on its way. */
  get isMove(): boolean {
    return citywarModel().isMarching;
  }

  /** Draws what the model holds. Whoever is walking walks on. */
  open(): void {
    // Roads go in before the buildings, so they lie beneath them. Ground is cleared first because
    // a later load answer calls this again on a map that is already drawn.
    const model = citywarModel();
    this.#clearGround();
    for (const road of CitywarConfig.roads) this.#drawRoad(road);
    for (const [cell, { eventId, isMain }] of CitywarConfig.getMapDict().entries) {
      const dot = isMain && model.getDotVo(eventId);
      if (dot) this.updateBuild(dot, cell);
    }
    // Set even during a walk, so that the bubble can be taken from the right building on arrival.
    // The camera is left alone then, since it follows the figure.
    this.#home = model.mid;
    if (this.isMove) return;
    this.cameraTarget = this.#pointOf(model.mid);
    this.cameraFollow(true);
  }

  close(): void {
    const model = citywarModel();
    this.roleMgr.clear();
    model.removeAllRoleObj();
    model.removeMvo();
    model.removeOccObj();
    this.#clearGround();
    this.cameraTarget = undefined;
    ObjectPool.clearClass('Mitsurugi');
  }

  /**
   * Creates the building at its first call and afterwards only hands it the new record; the
   * position is set once. Does nothing without a record or a cell.
   */
  updateBuild(dot: Dot | undefined, cell = dot?.pos): void {
    if (!dot || !cell) return;
    let item = this.buildUis.get(dot.mid);
    if (!item) {
      item = new CitywarBuildItem(() => this.openCitywar(dot));
      item.position.copyFrom(this.grid.centreOf(cell));
      this.buildUis.set(dot.mid, item);
    }
    this.unitGroup.addChild(item).updateVo(dot);
  }

  openCitywar({ mid, tid }: Dot): void {
    // A revive point can be opened without a guild; other buildings cannot. No building opens
    // while the player walks.
    if (!CitywarConfig.isRevivePoint(tid) && !legionModel().legionVo) toast(NO_GUILD);
    else if (this.isMove) toast(WALKING);
    else applyFunc(ProtoType.CITYWAR_VIEW_REQ, mid);
  }

  /** Moves the player's bubble from one building to another. */
  setBuildDetaild(from: number | undefined, to: number): void {
    // The old bubble is hidden directly, but the new one appears through a redraw, in which the
    // building asks the model whether the player is inside.
    if (from !== undefined) this.buildUis.get(from)?.hideDetail(false);
    this.updateBuild(citywarModel().map.get(to));
  }

  updatePlayerPush({ up = [], rp = [] }: CitywarBody): void {
    for (const update of up) {
      const role = citywarModel().updateRoleObj(update.mid, update.aid);
      const figure = role && (this.roleMgr.get(update.aid) ?? this.#createPlay(update.aid, role));
      if (!role || !figure) continue;
      if (update.path) {
        // Copied because the walk takes points off the front. With the path [4, 7, 9] the figure
        // jumps to 4, glides to 7 and then to 9, and the next shift finds nothing, which ends the
        // walk.
        role.path = [...update.path];
        jump(figure, this.#pointOf(role.path.shift()) ?? figure);
        this.#roleMove(figure, role, update);
      } else if (update.blood === 0) this.#updateMyPos(figure, role, update);
    }
    // When the player himself is among the removed, the map closes and the rest of the list no
    // longer matters.
    for (const aid of rp) {
      this.roleMgr.remove(aid);
      if (!AvatarUtil.isMe(aid)) continue;
      App.ViewManager.close(ViewConst.CitywarMainView);
      App.ViewManager.open(ViewConst.CommonTipView, { contStr: trRich(REMOVED) });
      return;
    }
  }

  #createPlay(aid: number, { vo }: Role): Mitsurugi | undefined {
    if (!vo) return undefined;
    const figure = this.roleMgr.add(aid);
    figure.open(vo);
    // Taps pass through the figure to the building under it.
    figure.eventMode = 'none';
    figure.visible = false;
    return figure;
  }

  /** The next step of a walk, or its end. */
  #roleMove(figure: Mitsurugi, role: Role, update: RoleUpdate): void {
    // An empty path and a mid that the model does not know both give no target, so either one ends
    // the walk. The final place comes from update.mid, not from the last point of the path.
    const target = this.#pointOf(role.path.shift());
    if (!target) {
      this.#updateMyPos(figure, role, update);
      if (role.isMe) applyFunc(ProtoType.CITYWAR_VIEW_REQ, update.mid);
      return;
    }
    figure.visible = true;
    figure.updateHeroAnimByAngle(angleBetween(figure, target));
    if (role.isMe) {
      this.cameraTarget = figure;
      citywarModel().isMarching = true;
      if (this.#home !== undefined) this.buildUis.get(this.#home)?.hideDetail(false);
    }
    glide(figure, target, DragonadvConfig.mapMoveTime, {
      onChange: role.isMe ? () => this.cameraFollow(true) : undefined,
      // The same role and update are handed on, so the steps share one path that shrinks by one
      // each time.
      onEnd: () => this.#roleMove(figure, role, update),
    });
  }

  /** Puts somebody to rest in his building. */
  #updateMyPos(figure: Mitsurugi, { isMe }: Role, { mid }: RoleUpdate): void {
    // For other players this hiding and placing is all; what follows concerns the player's own
    // camera, bubble and model.
    figure.visible = false;
    jump(figure, this.#pointOf(mid) ?? figure);
    if (!isMe) return;
    // Cleared before notify, so that whoever listens already finds the player at rest.
    citywarModel().isMarching = false;
    // The screen of this building may be open since he set out.
    citywarModel().notify();
    this.cameraTarget = figure;
    this.cameraFollow(true);
    // Needs the old home to hide its bubble, so #home may change only afterwards.
    this.setBuildDetaild(this.#home, mid);
    this.#home = mid;
  }

  /**
   * Gives nothing for an unknown mid; callers that jump then leave the figure where it stands.
   */
  #pointOf(mid: number | undefined): PointData | undefined {
    const dot = mid === undefined ? undefined : citywarModel().map.get(mid);
    return dot && this.grid.centreOf(dot.pos);
  }

  #drawRoad(ends: readonly number[]): void {
    // The ends are tids from the configuration, not mids. A road with an end that has no position
    // is left out.
    const [from, to] = ends.map((tid) => {
      const anchor = CitywarConfig.getMainBuildPos(tid);
      return anchor && this.grid.centreOf({ x: anchor.col, y: anchor.row });
    });
    if (!from || !to) return;
    const line = this.unitGroup.addChild(new Image('kfzk_img_lxd_png'));
    line.includeInLayout = false;
    line.fill = 'repeat';
    line.position.copyFrom(from);
    line.width = distanceBetween(from, to);
    line.angle = Math.floor(angleBetween(from, to));
  }

  #clearGround(): void {
    for (const old of this.unitGroup.removeChildren()) old.destroy({ children: true });
    // Must go together with the destroyed children, or updateBuild would put a destroyed building
    // back on the map.
    this.buildUis.clear();
  }
}
