import { AvatarUtil } from '@/common/AvatarUtil';
import { Mitsurugi } from '@/common/figure/Mitsurugi';
import type { GridPos } from '@/common/map/GridPos';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { showFighting } from '@/game/module/contest/shared/fightingClip';
import { XianmoConfig } from '../XianmoConfig';
import { RoleState } from '../XianmoConst';
import type { XianmoPlayer } from '../XianmoData';
import { XianmoUtils } from '../XianmoUtils';
import { xianmoModel } from '../xianmoAccess';
import type { Pursuit } from '../xianmoRecords';
import { FramePart } from './FramePart';
import { XianmoPathFind } from './XianmoPathFind';
import { XianmoRoleAction } from './XianmoRoleAction';
import { world } from './XianmoWorld';

const FIGHTING = 'qxzb_mc_qjxz';
const GATHERING = 'qxzb_mc_kbx';
const STREAK = 'xmdz_mc_lianji';
/** Milliseconds for which a fight shows on those who were in it. */
const FIGHT_TIME = 2000;
/** From so many kills on their number burns. */
const STREAK_KILLS = 3;
/** How much is seen of one who has fallen. */
export const GHOST_ALPHA = 0.4;

/** The figure of a role on the battle map, and what he is doing. Its own point is its middle. */
export class XianmoRoleEntity extends skinned(FramePart, 'XianmoRoleSkin') {
  aid = 0;
  country = 0;
  roleState: RoleState = RoleState.standing;
  /** The states that follow this one. After the last he stands. */
  stateList: RoleState[] = [];
  /** Whom he pursues, and the point that he gathers. */
  trackAid: number | undefined;
  collId: number | undefined;
  /** The milliseconds for which he has been dead, and for which he stays so. */
  cumTime = 0;
  dieTime = 0;
  readonly roleAction = new XianmoRoleAction(this);
  readonly mitsurugi = this.roleGrp.addChild(new Mitsurugi());
  /** Where he revives. */
  #home: GridPos | undefined;
  #endFight: (() => void) | undefined;

  constructor() {
    super();
    this.includeInLayout = this.mitsurugi.includeInLayout = false;
    this.roleGrp.scale.set(XianmoConfig.getInitNumber('modelSize') || 1);
    this.tap(this.touchGp, () => this.onRectClick());
    this.tap(this.atkGp.attackBtn, () => this.onAttackClick());
    this.tap(this.atkGp.cancelBtn, () => this.setAtkGrpVis(false));
  }

  get isMine(): boolean {
    return this === world().myRole;
  }

  get cell(): GridPos {
    return XianmoPathFind.grid.cellAt(this);
  }

  updateData(player: XianmoPlayer): void {
    const { aid, country, vo } = player;
    this.aid = aid;
    this.name = `role${aid}`;
    this.country = country;
    this.mitsurugi.open(vo);
    this.setAtkGrpVis(false);
    const isOwn = AvatarUtil.isMe(aid);
    this.ownRing.visible = isOwn;
    const isFoe = country !== xianmoModel().me?.country;
    const allyColour = isOwn ? Palette.lime : Palette.cream;
    this.nameLb.color = isFoe ? Palette.shortOnInk : allyColour;
    this.hpBar.fullImg = isFoe ? 'com_bar_red_png' : 'com_bar_jade_png';
    this.nameLb.text = `${vo.alias ?? ''} · ${vo.n ?? ''}`;
    this.campImg.source = XianmoUtils.getRoleCampSource(country);
    this.updateCondition(player);
  }

  /** Shows what fights change: his blood, his kills, and that he is dead. */
  updateCondition({ thp, hp, k, lcd, p }: XianmoPlayer): void {
    // Nobody is told of a revival: who has waited his time is whole again.
    this.updateHp(thp, hp > 0 || lcd.left() ? hp : thp);
    this.updateKillNum(k);
    if (lcd.left()) this.updateDie(lcd.left(), p);
  }

  override update(ms: number): void {
    this.dieLb.visible = this.roleState === RoleState.dead;
    // Whoever is chosen is read apart from the names beside him.
    this.plateRect.visible = this.atkGp.visible;
    this.roleAction.isShow();
    switch (this.roleState) {
      case RoleState.walking:
        if (!this.roleAction.move(ms)) this.updateNextRoleState();
        break;
      case RoleState.pursuing:
        this.roleAction.track(ms);
        break;
      case RoleState.attackingRole:
        this.#attackPursued();
        this.updateNextRoleState();
        break;
      case RoleState.startingToGather:
        this.startColl();
        this.updateNextRoleState();
        break;
      case RoleState.attackingBoss:
        this.atkBoss();
        this.updateNextRoleState();
        break;
      case RoleState.dead:
        this.cumTime += ms;
        this.updateDieTime();
        if (this.cumTime > this.dieTime) this.updateNextRoleState();
        break;
    }
  }

  /** Goes on to the next state; with a list, to the first of those instead. */
  updateNextRoleState(list?: readonly RoleState[]): void {
    if (this.roleState === RoleState.dead) this.#revive();
    if (this.roleState === RoleState.gathering) this.#stopGathering();
    if (list) this.stateList = [...list];
    this.roleState = this.stateList.shift() ?? RoleState.standing;
    if (this.roleState !== RoleState.attackingRole) this.trackAid = undefined;
  }

  /** Walks to a cell, then does what follows. */
  walkTo(cell: GridPos, ...following: RoleState[]): void {
    this.updateNextRoleState([RoleState.walking, ...following]);
    this.roleAction.updateMovePoints(XianmoPathFind.findPath(this, cell));
  }

  /** Only the player's own pursuit ends in an attack: the others send theirs themselves. */
  updateTrack({ t }: Pursuit): void {
    this.updateNextRoleState([
      RoleState.pursuing,
      this.isMine ? RoleState.attackingRole : RoleState.standing,
    ]);
    this.resetTrack();
    this.trackAid = t;
  }

  resetTrack(): void {
    this.roleAction.updateMovePoints();
    this.roleAction.resetTrackData();
  }

  /** Begins to gather a point; without one he ends it. */
  updateColl(pointId?: number): void {
    if (pointId === undefined) {
      if (this.roleState === RoleState.gathering) this.updateNextRoleState();
      return;
    }
    this.updateNextRoleState([RoleState.gathering]);
    this.collId = pointId;
    this.clip(this.effectGp, GATHERING, { x: -100, y: -109.5 });
  }

  updateDie(ms: number, home: GridPos): void {
    if (this.roleState !== RoleState.dead) this.updateNextRoleState([RoleState.dead]);
    this.cumTime = 0;
    this.dieTime = ms;
    this.#home = home;
    this.roleGrp.alpha = GHOST_ALPHA;
    this.updateDieTime();
  }

  updateDieTime(): void {
    this.dieLb.text = Math.max(0, Math.ceil((this.dieTime - this.cumTime) / 1000));
  }

  /** He stops where he is and shows for a moment that he fights. */
  showFight(): void {
    if (this.roleState !== RoleState.dead) this.updateNextRoleState([RoleState.resting]);
    showFighting(this, this.effectGp);
    this.#endFight?.();
    this.#endFight = this.after(FIGHT_TIME, () => {
      MCUtils.getInstance().removeEffect(this.effectGp, FIGHTING);
      if (this.roleState === RoleState.resting) this.updateNextRoleState();
    });
  }

  updateHp(maximum: number, value: number): void {
    Object.assign(this.hpBar, { maximum, value });
  }

  updateKillNum(kills: number): void {
    this.killGp.visible = kills > 0;
    this.killLb.text = kills;
    if (kills >= STREAK_KILLS) this.clip(this.killGp, STREAK, { x: -24, y: -24, childIndex: 0 });
    else MCUtils.getInstance().removeEffect(this.killGp, STREAK);
  }

  /** Turns him towards an angle in degrees. */
  updateAnimAngle(angle: number): void {
    this.mitsurugi.updateHeroAnimByAngle(angle);
  }

  setAtkGrpVis(isShown: boolean): void {
    if (isShown) this.atkGp.show();
    else this.atkGp.hide();
  }

  setRoleTouch(answers: boolean): void {
    this.touchGp.eventMode = answers ? 'static' : 'none';
  }

  /** Whether he is near enough to attack another. */
  reaches(other: XianmoRoleEntity): boolean {
    return distanceBetween(this, other) <= XianmoConfig.getInitNumber('attackRange');
  }

  onRectClick(): void {
    if (world().myRole?.country === this.country) return;
    // His buttons lie over everybody.
    this.parent?.addChild(this);
    this.setAtkGrpVis(true);
    xianmoModel().openAtkPanels.add(this.aid);
  }

  onAttackClick(): void {
    const { myRole } = world();
    if (!myRole || myRole === this) return;
    if (myRole.reaches(this)) this.startPvp(this.aid);
    else applyFunc(ProtoType.FAIRYWAR_FOLLOWUP_REQ, this.aid);
  }

  /** The player attacks this role. */
  startPvp(aid: number): void {
    const from = world().myRole?.cell;
    if (from) applyFunc(ProtoType.FAIRYWAR_ATKPVP_REQ, aid, from.x, from.y, this.cell.x, this.cell.y);
  }

  startColl(): void {
    const { endMoveCollId } = xianmoModel();
    xianmoModel().planEndMove();
    applyFunc(ProtoType.FAIRYWAR_STARTCOLLECTION_REQ, endMoveCollId);
  }

  atkBoss(): void {
    xianmoModel().planEndMove();
    applyFunc(ProtoType.FAIRYWAR_ATKBOSS_REQ);
  }

  #attackPursued(): void {
    const target = world().getRoleEntity(this.trackAid);
    target?.startPvp(target.aid);
  }

  #stopGathering(): void {
    this.collId = undefined;
    MCUtils.getInstance().removeEffect(this.effectGp, GATHERING);
  }

  #revive(): void {
    this.roleGrp.alpha = 1;
    this.hpBar.value = this.hpBar.maximum;
    if (this.#home) this.position.copyFrom(XianmoPathFind.grid.centreOf(this.#home));
  }
}
