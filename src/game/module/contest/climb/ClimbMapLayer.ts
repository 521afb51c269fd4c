import { AvatarUtil } from '@/common/AvatarUtil';
import { playThenResult } from '@/common/fight/playThenResult';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { Figures } from '@/common/warmap/Figures';
import { glide, jump } from '@/common/warmap/glide';
import { WarMap } from '@/common/warmap/WarMap';
import { clock } from '@/engine/clock';
import { removeTweens } from '@/engine/motion/tween';
import { angleBetween, distanceBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { DragonadvConfig } from '@/game/module/adventure/dragonadv/DragonadvConfig';
import { ClimbConfig } from './ClimbConfig';
import { ClimbMapConst } from './ClimbConst';
import type { ClimbBody, ClimbNpcVo } from './ClimbModel';
import type { ClimbPlayVo } from './ClimbPlayVo';
import type { ClimbRole } from './ClimbRole';
import { climbModel } from './climbAccess';
import './ClimbRole';
import { ClimbRoleClick } from './ClimbRoleClick';
import { getFightRes } from './fightText';
import { placeBeside } from './placeBeside';
import { TopFloorAwardView } from './TopFloorAwardView';

const IN_A_FIGHT = 10717;

/** From how near one attacks, and the steps that lead there: in points, and every so many milliseconds. */
const REACH = 120;
const STEP = 10;
const STEP_TIME = 30;
/** The buttons of the box keep clear of the health bar of who stands on it. */
const BOX_REACH = { side: 136, above: -188, below: 88 };
/** Room for the bars above and below, so that the first and last rows can be reached. */
const MARGIN = { top: 140, bottom: 250 };

/** A floor of the tower. The player moves by a tap, and attacks by walking up to somebody. */
export class ClimbMapLayer extends WarMap {
  readonly roleMgr = new Figures<ClimbRole>(this.lightGroup, 'ClimbRole');
  readonly npcMgr = new Figures<ClimbRole>(this.lightGroup, 'ClimbRole');
  readonly roleClick = this.topGroup.addChild(new ClimbRoleClick(this));
  currFloor = 0;
  /** Whom the own figure walks up to. */
  targetRole: ClimbRole | undefined;
  topFloorAward: TopFloorAwardView | undefined;
  #stopSteps: (() => void) | undefined;
  /** When the own figure last took a step. */
  #steppedAt = 0;

  constructor() {
    super(ClimbMapConst, MARGIN);
  }

  get myRole(): ClimbRole | undefined {
    return this.roleMgr.get(AvatarUtil.getAid());
  }

  /** Builds the map of the player's floor. */
  initData(): void {
    const model = climbModel();
    this.resetRoles();
    this.currFloor = model.f;
    this.showBackground(ClimbConfig.getTowerById(model.f)?.map ?? '');
    if (ClimbConfig.getIsFloorMax(model.f)) {
      this.topFloorAward = this.unitGroup.addChild(
        new TopFloorAwardView(() => this.roleClick.setData(undefined)),
      );
      this.topFloorAward.position.set(this.unitGroup.width / 2, this.unitGroup.height / 2);
      // Who stands around the box doesn't stand before its buttons.
      this.topGroup.addChildAt(this.topFloorAward.overGp, 0);
    }
    for (const player of model.pvs.values()) this.#createPlay(player);
    for (const npc of model.nvs.values()) if (npc.f === model.f) this.#createNpc(npc);
    this.cameraFollow();
  }

  resetRoles(): void {
    this.#endApproach();
    this.roleClick.setData(undefined);
    this.roleMgr.clear();
    this.npcMgr.clear();
    const { topFloorAward } = this;
    topFloorAward?.destroy({ children: true });
    topFloorAward?.overGp.destroy({ children: true });
    this.topFloorAward = undefined;
  }

  override cameraFollow(): void {
    this.cameraTarget = this.myRole;
    super.cameraFollow();
    this.roleClick.follow();
    const { topFloorAward } = this;
    if (!topFloorAward) return;
    const { x, y } = placeBeside(this, topFloorAward, BOX_REACH);
    topFloorAward.overGp.position.set(topFloorAward.x + x, topFloorAward.y + y);
  }

  override tapped(cell: GridPos): void {
    const { myRole } = this;
    this.topFloorAward?.hideBar();
    if (this.targetRole) this.#endApproach();
    else if (myRole && !isSameCell(this.grid.cellAt(myRole), cell)) {
      applyFunc(ProtoType.CLIMB_MOVE_REQ, cell.x, cell.y);
      this.roleClick.setData(undefined);
    }
  }

  /** Shows what a body has changed, after the model has taken it in. */
  updatePush(body: ClimbBody): void {
    const model = climbModel();
    if (model.f !== this.currFloor) this.initData();
    else this.myRole?.updateHp();
    for (const { i } of body.news ?? []) {
      const npc = model.getNpcVo(i);
      if (npc?.f === this.currFloor) this.#showNpc(npc);
    }
    this.#remove(this.npcMgr, body.rn);
    const player = model.getPlayVo(body.up?.fv.aid);
    if (player) this.#showPlayer(player);
    const mover = this.roleMgr.get(body.id);
    if (mover && body.ex && body.ey) this.#walk(mover, { x: body.ex, y: body.ey });
    this.#remove(this.roleMgr, body.rp);
    this.roleMgr.get(body.ub?.ulk)?.checkBoxAnim();
    this.#replay(body, model.f);
    for (const figure of this.roleMgr.all) figure.updateTitle();
  }

  moveToAtkEnemy(target: ClimbRole): void {
    this.#endApproach();
    this.targetRole = target;
    removeTweens(this.myRole);
    this.#steppedAt = clock.now();
    this.#stopSteps = this.every(STEP_TIME, () => this.checkIsCanAtk());
  }

  /** Attacks the target if it is near enough, else takes a step towards it. */
  checkIsCanAtk(): void {
    const { myRole, targetRole } = this;
    if (!myRole || !targetRole) {
      this.#endApproach();
      return;
    }
    if (distanceBetween(myRole, targetRole) <= REACH) {
      // The fight may lead to another floor, for which this cell would count if it were told afterwards.
      this.#report(myRole);
      this.#attack(targetRole);
      return;
    }
    const goal = this.grid.centreOf(this.grid.cellAt(targetRole));
    const angle = angleBetween(myRole, goal);
    // A slow device draws few frames, and he still catches up with who walks away.
    const steps = Math.max(1, (clock.now() - this.#steppedAt) / STEP_TIME);
    const length = Math.min(STEP * steps, distanceBetween(myRole, goal));
    this.#steppedAt = clock.now();
    const radians = (angle * Math.PI) / 180;
    myRole.mitsurugi.updateHeroAnimByAngle(angle);
    jump(myRole, { x: myRole.x + length * Math.cos(radians), y: myRole.y + length * Math.sin(radians) });
    this.cameraFollow();
  }

  /** The buttons beside the figure take the place of those of the box, which would lie among them. */
  #choose(figure: ClimbRole): void {
    if (this.topFloorAward) this.topFloorAward.showGrp.visible = false;
    this.roleClick.setData(figure);
  }

  #attack({ playVo, npcVo }: ClimbRole): void {
    this.#endApproach();
    if (!playVo) applyFunc(ProtoType.CLIMB_ATKNPC_REQ, npcVo?.i);
    else if (playVo.getFcd() > 0) toast(IN_A_FIGHT);
    else applyFunc(ProtoType.CLIMB_ATKAVA_REQ, playVo.fv.aid);
  }

  #endApproach(): void {
    this.#stopSteps?.();
    this.targetRole = undefined;
  }

  /** Tells the server where the own figure stands. */
  #report(myRole: ClimbRole): void {
    const { x, y } = this.grid.cellAt(myRole);
    applyFunc(ProtoType.CLIMB_REFRESH_REQ, x, y);
  }

  #showNpc(npc: ClimbNpcVo): void {
    const figure = this.npcMgr.get(npc.i);
    if (figure) this.#walk(figure, npc);
    else this.#createNpc(npc);
  }

  #showPlayer(player: ClimbPlayVo): void {
    const figure = this.roleMgr.get(player.fv.aid);
    if (!figure) {
      this.#createPlay(player);
      return;
    }
    figure.setClimbPlayVo(player);
    this.#walk(figure, { x: player.ex ?? player.sx, y: player.ey ?? player.sy });
  }

  #createPlay(playVo: ClimbPlayVo): void {
    const figure = this.roleMgr.add(playVo.fv.aid);
    figure.setData({
      playVo,
      isMySelf: figure === this.myRole,
      clickCB: () => this.#choose(figure),
    });
    jump(figure, this.grid.centreOf({ x: playVo.sx, y: playVo.sy }));
    this.raise(figure, figure.nameLb);
  }

  #createNpc(npcVo: ClimbNpcVo): void {
    const figure = this.npcMgr.add(npcVo.i);
    figure.setData({ npcVo, clickCB: () => this.#choose(figure) });
    jump(figure, this.grid.centreOf(npcVo));
    this.raise(figure, figure.nameLb);
  }

  /** A figure that goes back to the pool must be nobody's target any more. */
  #remove(figures: Figures<ClimbRole>, id: number | undefined): void {
    const figure = figures.get(id);
    if (!figure) return;
    if (figure === this.targetRole) this.#endApproach();
    if (figure === this.roleClick.targetObj) this.roleClick.setData(undefined);
    figures.remove(id);
  }

  #walk(figure: ClimbRole, cell: GridPos): void {
    const target = this.grid.centreOf(cell);
    figure.mitsurugi.updateHeroAnimByAngle(angleBetween(figure, target));
    const own = { onChange: () => this.cameraFollow(), onEnd: () => this.#report(figure) };
    const other = { onChange: () => this.roleClick.follow() };
    glide(figure, target, DragonadvConfig.mapMoveTime, figure === this.myRole ? own : other);
  }

  #replay({ fr, pa = 0, ob }: ClimbBody, floor: number): void {
    if (!fr) return;
    const { str, isWin } = getFightRes(fr, pa, floor);
    void playThenResult(fr, { result: { isSucceed: isWin, descText: str }, gains: ob });
  }
}
