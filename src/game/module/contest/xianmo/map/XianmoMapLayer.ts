import type { GridPos } from '@/common/map/GridPos';
import { keepNamesApart } from '@/common/warmap/keepNamesApart';
import { WarMap } from '@/common/warmap/WarMap';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { XianmoConfig } from '../XianmoConfig';
import { RoleState, XianmoMapConst } from '../XianmoConst';
import type { Gathering, XianmoPlayer } from '../XianmoData';
import { xianmoModel } from '../xianmoAccess';
import { XianmoBossItem } from './XianmoBossItem';
import { XianmoCollectItem } from './XianmoCollectItem';
import { XianmoHolderMark } from './XianmoHolderMark';
import { XianmoOverlay } from './XianmoOverlay';
import { XianmoPathFind } from './XianmoPathFind';
import { XianmoRoleEntity } from './XianmoRoleEntity';
import { world } from './XianmoWorld';

const BLOCKED = 12966;

const STRONGHOLD_PLACES = [
  [5, 1398, 380],
  [6, 304, 1176],
  [7, 1384, 2048],
  [8, 2468, 1179],
] as const;

/** The window onto the map begins below the title, so that the panels there cover no stronghold. */
const WINDOW = { top: 121, bottom: 110 };

/** In these states of the player's figure the camera follows it. */
const FOLLOWED: readonly RoleState[] = [
  RoleState.standing,
  RoleState.walking,
  RoleState.pursuing,
  RoleState.gathering,
  RoleState.dead,
];

/** The ground of the battle with its figures, points, strongholds and boss. */
export class XianmoMapLayer extends WarMap {
  myRole: XianmoRoleEntity | undefined;
  bossItem: XianmoBossItem | undefined;
  readonly overlay = this.addChild(new XianmoOverlay());
  readonly holderMarks = new Map<number, XianmoHolderMark>();

  constructor() {
    super(XianmoMapConst, { top: 90 });
    Object.assign(this, WINDOW);
    this.showBackground(...[1, 2, 3, 4].map((quarter) => `xmdz_bg_map${quarter}_jpg`));
    for (const [id, x, y] of STRONGHOLD_PLACES) {
      const mark = this.darkGroup.addChild(new XianmoHolderMark());
      Object.assign(mark, { includeInLayout: false, x, y });
      this.holderMarks.set(id, mark);
    }
  }

  /** Builds the map from the state. The player comes first, so that the others can compare their camp with his. */
  initMap(): void {
    const { data, me } = xianmoModel();
    for (const aid of world().roleEntity.keys()) world().removeRoleEntity(aid);
    this.myRole = undefined;
    this.cameraTarget = this.myRole = me ? this.addRole(me) : undefined;
    const others = data.players.filter((player) => player !== me).map((player) => this.addRole(player));
    for (const figure of others) {
      const pursuit = data.fs[figure.aid];
      if (pursuit) figure.updateTrack(pursuit);
    }
    this.collRefresh();
    this.cameraFollow();
  }

  addRole(player: XianmoPlayer): XianmoRoleEntity {
    const figure = new XianmoRoleEntity();
    figure.position.copyFrom(this.grid.centreOf(player.p));
    this.lightGroup.addChild(figure);
    // The player finds himself in any crowd.
    if (this.myRole) this.lightGroup.addChild(this.myRole);
    // His own name and bar lie over the others'.
    this.raise(figure, figure.signsGp, this.myRole ? this.signLayer : this.topLayer);
    this.raise(figure, figure.atkGp, this.topLayer);
    figure.updateData(player);
    world().addRoleEntity(figure);
    // The player's own figure passes taps on too: what he gathers often lies under it.
    figure.setRoleTouch(world().myRole?.country !== player.country);
    return figure;
  }

  /** Builds all points anew. What is being gathered goes on where it was. */
  collRefresh(): void {
    const { lvo, cig } = xianmoModel().data;
    world().allRemoveCollEntity();
    for (const entry of lvo) {
      const cell = XianmoConfig.getRefreshPoint(entry.i);
      if (!cell) continue;
      const point = new XianmoCollectItem();
      point.updateDate(entry);
      point.position.copyFrom(this.grid.centreOf(cell));
      world().addCollEntity(this.lightGroup.addChild(point));
    }
    for (const gathering of cig) this.startGathering(gathering);
    // After the points: the overlay repeats the time of one.
    world().addUpdateInterface(this);
  }

  startGathering(gathering: Gathering): void {
    const point = world().getCollEntity(gathering.r);
    if (!point) return;
    point.updateCollState(false);
    point.updateCollState(true, gathering);
    point.updateCollChildren();
    if (gathering.i === this.myRole?.aid) this.myRole.updateColl(gathering.r);
  }

  createBoss(): void {
    this.bossItem = this.lightGroup.addChild(new XianmoBossItem());
    this.raise(this.bossItem, this.bossItem.signsGp);
    this.raise(this.bossItem, this.bossItem.atkGp, this.topLayer);
    this.bossItem.createBoss();
    this.bossItem.position.copyFrom(this.grid.centreOf(XianmoConfig.bossSpot));
  }

  hideAtkGrpVis(): void {
    this.bossItem?.setAtkGrpVis(false);
    this.bossItem?.updateBossHierarchy();
  }

  updatePointRefresh(): void {
    for (const { i, c } of xianmoModel().data.avo)
      this.holderMarks.get(i)?.show(XianmoConfig.getHolder(c), Boolean(this.bossItem));
  }

  override tapped(cell: GridPos): void {
    if (XianmoPathFind.isEffectiveArea(cell)) applyFunc(ProtoType.FAIRYWAR_MOVE_REQ, cell);
    else toast(BLOCKED);
  }

  update(): void {
    const { myRole } = this;
    if (myRole && !world().getCollEntity(myRole.collId)?.isStart) myRole.updateColl();
    this.overlay.show(myRole);
    if (myRole && FOLLOWED.includes(myRole.roleState)) this.cameraFollow();
    // Whoever is chosen is read first, then the player himself.
    const rankOf = (role: XianmoRoleEntity) => (role.atkGp.visible ? 0 : role === myRole ? 1 : 2);
    keepNamesApart([...world().roleEntity.values()].sort((one, other) => rankOf(one) - rankOf(other)));
  }

  protected override enterStage(): void {
    super.enterStage();
    this.own(world().addUpdateInterface(this));
  }
}
