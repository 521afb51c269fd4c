import { confirm } from '@/common/confirm';
import { CellMap } from '@/common/map/CellMap';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { PopupQueue } from '@/common/PopupQueue';
import { type FigureId, Figures } from '@/common/warmap/Figures';
import { glide, jump } from '@/common/warmap/glide';
import type { BuildingCell } from '@/common/warmap/readBuildings';
import { WarMap } from '@/common/warmap/WarMap';
import { removeTweens } from '@/engine/motion/tween';
import { App } from '@/framework/App';
import { angleBetween } from '@/framework/helpers/MathUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { WarfareConfig } from '../WarfareConfig';
import { WarfareBuildType, WarfareMapConst } from '../WarfareConst';
import { warfareModel } from '../warfareAccess';
import type { Dot, PlayerPush, RoleEntry, TeamPush } from '../warfareRecords';
import { WarfareMapBuild } from './WarfareMapBuild';
import type { WarfareRole } from './WarfareRole';
import './WarfareRole';

const GO_TO = 309;
const TEAMS = 11039;
const GIVE_UP = 11077;
const HOLD = 11078;
const ATTACK = 11079;
const HOLD_TOO = 11081;
const NO_TEAM = 11089;
const HELD_ALREADY = 11095;
const CAPTAIN_ONLY = 11096;
const AT_HOME = 11097;

/** What a player is told who wants into a base or village of another camp. */
const REFUSALS: Readonly<Record<number, number>> = {
  [WarfareBuildType.jidi]: 11070,
  [WarfareBuildType.cunzhuang]: 11071,
};

/** The map shows between the title and the menu. */
const WINDOW = { percentHeight: Number.NaN, top: 121, bottom: 110 };
/** Room for the clock and the buttons, so that the first and last rows can be reached. */
const MARGIN = { top: 80, bottom: 150 };
const NOWHERE: GridPos = { x: -1, y: -1 };

/** The map of the camp war. A figure moves only when the server reports its new cell. */
export class WarfareMapLayer extends WarMap {
  readonly roleMgr = new Figures<WarfareRole>(this.lightGroup, 'WarfareRole');
  /** The buildings by `dotUid`. */
  readonly eventUis = new Map<FigureId, WarfareMapBuild>();
  /** The own figure's next move is a jump. */
  isNoMove = false;
  /** What the captain is asked without a tap of his own: none of it takes the place of another. */
  readonly questions = new PopupQueue();
  /** Where the own figure last arrived. */
  startPoint = NOWHERE;
  #mapDict = new CellMap<BuildingCell>();

  constructor() {
    super(WarfareMapConst, MARGIN);
    Object.assign(this, WINDOW);
    this.showBackground(...[1, 2, 3, 4].map((number) => `sjfz_bg_sjdt_0${number}_jpg`));
  }

  /** The own team, or the player while he has none. */
  get myRole(): WarfareRole | undefined {
    const model = warfareModel();
    return this.roleMgr.get(model.vo?.uid) ?? this.roleMgr.get(model.getAid());
  }

  open(mapDict: CellMap<BuildingCell>): void {
    this.#mapDict = mapDict;
    for (const entry of Object.values(warfareModel().roleObj)) this.#show(entry);
    for (const [cell, { eventId, isMain }] of mapDict.entries) {
      const dot = isMain && warfareModel().getDotVo(eventId);
      if (dot) this.#addBuild(dot, cell);
    }
    this.cameraFollow(true);
  }

  close(): void {
    this.roleMgr.clear();
    for (const build of this.eventUis.values()) build.destroy({ children: true });
    this.eventUis.clear();
    this.cameraTarget = undefined;
    this.questions.clear();
    this.isNoMove = false;
    this.startPoint = NOWHERE;
  }

  override cameraFollow(force = false): void {
    this.cameraTarget = this.myRole;
    super.cameraFollow(force);
  }

  /** Locks the camera on the own figure, or leaves the map to the player's fingers. */
  setTouch(isLocked: boolean): void {
    this.isDraggable = !isLocked;
    this.cameraFollow(isLocked);
  }

  updatePlayerPush({ update, rmAid }: PlayerPush): void {
    const entry = update && warfareModel().roleObj[update.vo.aid];
    if (entry) this.#show(entry);
    else if (update?.tuid) this.roleMgr.remove(update.vo.aid);
    if (entry?.isMe) this.cameraFollow();
    this.roleMgr.remove(rmAid);
  }

  updateTeamPush({ update, rmUid }: TeamPush): void {
    const entry = update && warfareModel().roleObj[update.uid];
    if (entry) this.#show(entry);
    this.roleMgr.remove(rmUid);
  }

  updateDotPush(dot: Dot): void {
    this.eventUis.get(dot.dotUid)?.updateVo(dot);
    for (const figure of this.roleMgr.all) this.#setRoleShow(figure);
  }

  /** The own team is another one, or its building has paid. */
  updateRewardCd(): void {
    for (const build of this.eventUis.values()) build.updateCd();
  }

  /** Turns the card of one building over and hides the others; without one hides all. */
  setBuildDetaild(dotUid?: FigureId): void {
    for (const build of this.eventUis.values()) build.hideDetail(dotUid);
  }

  updateFightState(isWon: boolean): void {
    this.isNoMove = !isWon;
  }

  async goHome(base: Dot | undefined): Promise<void> {
    const { myRole } = this;
    const points = base?.points ?? [];
    if (!myRole || !points[0]) return;
    const cell = this.grid.cellAt(myRole);
    if (points.some((point) => isSameCell(point, cell))) {
      toast(AT_HOME);
      return;
    }
    this.isNoMove = true;
    const answer = await applyFunc(ProtoType.WARFARE_MOVE_REQ, points[0].x, points[0].y);
    if (!answer?.ok) this.isNoMove = false;
  }

  override tapped(cell: GridPos): void {
    const model = warfareModel();
    const { myRole } = this;
    if (!myRole || isSameCell(this.grid.cellAt(myRole), cell)) return;
    if (model.vo && !model.isCaptain()) {
      toast(CAPTAIN_ONLY);
      return;
    }
    const buildId = this.#mapDict.get(cell)?.eventId;
    const held = model.isDotTeam();
    if (held) {
      if (Number(held.tid) === buildId) toast(HELD_ALREADY);
      else void this.#giveUpFor(cell);
      return;
    }

    const row = WarfareConfig.getConfVo(buildId);
    const type = Number(row?.type);
    const isForeign = Number(row?.country) !== model.camp;
    const refusal = isForeign && REFUSALS[type];
    if (refusal) {
      toast(refusal);
      model.keepDotTeam();
    } else if (!model.vo && type !== WarfareBuildType.jidi) this.#offerTeams(cell);
    else void this.#moveTo(cell);
  }

  async #moveTo({ x, y }: GridPos): Promise<void> {
    const answer = await applyFunc(ProtoType.WARFARE_MOVE_REQ, x, y);
    if (!answer?.ok) warfareModel().keepDotTeam();
  }

  #show(entry: RoleEntry): void {
    const { keyId, isMe, pos } = entry;
    // Who joins or leaves a team is another figure from then on.
    if (isMe && !this.roleMgr.get(keyId)?.entry?.isMe) this.startPoint = NOWHERE;
    this.roleMgr.arrive(
      keyId,
      (figure) => {
        figure.setData(entry);
        figure.scale.set(WarfareConfig.getInitNumber('flightSize') || 1);
        jump(figure, this.grid.centreOf(pos));
        this.raise(figure, figure.nameGp);
        this.#setRoleShow(figure);
      },
      (figure) => {
        figure.setData(entry);
        this.#setRoleMove(figure, entry);
        this.#setRoleShow(figure);
      },
    );
  }

  /** A team that holds a building is shown by that. */
  #setRoleShow(figure: WarfareRole): void {
    figure.visible = !figure.entry || !warfareModel().isHasDot(figure.entry.keyId);
  }

  #setRoleMove(figure: WarfareRole, { pos, isMe }: RoleEntry): void {
    const target = this.grid.centreOf(pos);
    figure.updateRole(angleBetween(figure, target));
    if (!isMe) {
      glide(figure, target, WarfareConfig.mapMoveTime);
      return;
    }
    this.setBuildDetaild();
    removeTweens(figure);
    if (this.isNoMove) {
      this.isNoMove = false;
      this.startPoint = pos;
      jump(figure, target);
      // A jump may lead far out of the window, whoever moves the map.
      this.cameraFollow(true);
    } else if (!isSameCell(pos, this.startPoint)) {
      glide(figure, target, WarfareConfig.mapMoveTime, {
        onChange: () => this.cameraFollow(),
        onEnd: () => {
          this.startPoint = pos;
          this.questions.add(() => this.#arrive(pos));
        },
      });
    }
  }

  #addBuild(dot: Dot, anchor: GridPos): void {
    const build = this.unitGroup.addChild(new WarfareMapBuild());
    const { x, y } = this.grid.centreOf(anchor);
    build.position.set(x + this.param.unitPix / 2, y);
    build.updateVo(dot);
    this.eventUis.set(dot.dotUid, build);
  }

  /** A captain who arrives on a building is asked whether to hold or to attack it, unless he has left meanwhile. */
  async #arrive(cell: GridPos): Promise<void> {
    const dot = cell === this.startPoint && warfareModel().isCaptain() && this.#dotAt(cell);
    // On a map that has just opened a fight tells where the team is, which holds its building already.
    if (!dot || warfareModel().isDotTeam()) return;
    const { country = 0 } = dot;
    const isForeign = country !== 0 && country !== warfareModel().camp;
    // Nobody needs to hold his own base.
    if (!isForeign && Number(WarfareConfig.getConfVo(dot.tid)?.type) === WarfareBuildType.jidi) return;
    const contStr = isForeign
      ? trRich(ATTACK, WarfareConfig.getCampLog(country, true) ?? '')
      : trRich(country ? HOLD_TOO : HOLD);
    // By the time he arrives he may be looking at something else, such as a fight.
    const about = App.ViewManager.getOpenView(ViewConst.WarfareMapView);
    if (!(await confirm({ contStr, about }))) return;
    if (isForeign) App.ViewManager.open(ViewConst.WarfareBattleView, this.#dotAt(cell) ?? dot);
    else applyFunc(ProtoType.WARFARE_OCCUPY_REQ, cell.x, cell.y);
  }

  #dotAt(cell: GridPos): Dot | undefined {
    const buildId = this.#mapDict.get(cell)?.eventId;
    return buildId === undefined ? undefined : warfareModel().getDotVo(buildId);
  }

  async #giveUpFor(cell: GridPos): Promise<void> {
    if (!(await confirm({ contStr: trRich(GIVE_UP) }))) return;
    warfareModel().removeDotTeam();
    this.tapped(cell);
  }

  #offerTeams({ x, y }: GridPos): void {
    App.ViewManager.open(ViewConst.CommonTipView, {
      contStr: trRich(NO_TEAM),
      leftBtnStr: tr(GO_TO) + tr(TEAMS),
      leftCallBack: () => App.ViewManager.open(ViewConst.WarfareTeamView),
      rightCallBack: () => applyFunc(ProtoType.WARFARE_MOVE_REQ, x, y, true),
    });
  }
}
