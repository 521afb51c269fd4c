import { AvatarUtil } from '@/common/AvatarUtil';
import { SettingIds } from '@/common/config/SettingIds';
import { FigureClip } from '@/common/figure/FigureClip';
import { holdings } from '@/common/item/holdings';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { TrialConfig, type TrialStage } from './TrialConfig';
import { TrialTeamNum } from './TrialConst';
import type { TrialModel, TrialTeam } from './TrialModel';
import type { TrialPlace } from './TrialPlayerItem';

const NO_ROOM = 3145;
const FIRST_REWARD = 10762;
const STAGE_REWARD = 1682;
const HELPS_LEFT = 10765;
const AUTO_START = 10766;
const LOCKED = 10776;
const IN_TEAM = 10780;
const RECRUITED = 11010;

const HELP_COLOURS = { left: 0x4c773a, none: 0xf44949 };
/** Seconds after which a full team starts by itself. */
const START_DELAY = 5;

/** What the two buttons read and ask for: at a stage to fight, and at one to sweep. */
const FIGHT = {
  create: { textId: 10763, request: ProtoType.TRIAL_CREATE_REQ, of: 'id' },
  join: { textId: 907, request: ProtoType.TRIAL_FASTJOIN_REQ, of: 'id' },
} as const;
const SWEEP = {
  create: { textId: 861, request: ProtoType.TRIAL_SWEEP_REQ, of: 'id' },
  join: { textId: 10767, request: ProtoType.TRIAL_SWEEPALL_REQ, of: 'chapter' },
} as const;

/** The changes after which the stage is chosen anew. */
const MOVES_ON: readonly unknown[] = [
  ProtoType.TRIAL_FIGHT_RES,
  ProtoType.TRIAL_SWEEP_RES,
  ProtoType.TRIAL_SWEEPALL_RES,
  ProtoType.TRIAL_PUSH,
  ProtoType.TRIAL_JOIN_RES,
];

/** The room of a chapter: a boss and its reward, with the teams that wait there or the player's own. */
export class TrialView extends skinned(BaseView<TrialModel>, 'TrialSkin') {
  chapterId = 0;
  /** The seconds left until the start. A count that was stopped goes on from here. */
  time = START_DELAY;

  readonly #boss = new FigureClip();
  /** The player has chosen the stage himself, and hasn't acted there yet. */
  #isOwnChoice = false;
  /** Until the server has answered, the teams that the model holds may be old, or those of another stage. */
  #knowsTeams = false;
  /** The team whose start is being counted down to. */
  #countedTeam: TrialTeam | undefined;
  #stopCount: (() => void) | undefined;

  override open(chapterId: number): void {
    super.open(chapterId);
    this.chapterId = chapterId;
    this.time = START_DELAY;
    this.#isOwnChoice = false;
    this.eachConnection(() => {
      this.#chooseStage();
      this.loadTeams();
    });
  }

  /** Asks for the teams that wait at the chosen stage. */
  loadTeams(): void {
    this.#knowsTeams = false;
    this.emptyLb.visible = false;
    if (this.#stage) void this.applyFunc(ProtoType.TRIAL_DETAILS_REQ, this.#stage.id);
  }

  override refresh(): void {
    const { vo, vos, help } = this.model;
    const chances = TrialConfig.getInitNumber('helpChance');
    const colour = help >= chances ? HELP_COLOURS.none : HELP_COLOURS.left;
    this.numLb.textFlow = trRich(HELPS_LEFT, colour, Math.max(0, chances - help), chances);
    this.selectGp.visible = !vo;
    this.battleGp.visible = this.#isLeader;
    this.automaticBtn.data = { isShow: services.hasSetting(SettingIds.trial), text: trRich(AUTO_START) };
    const teams = this.#knowsTeams ? vos.filter(({ cid }) => cid === this.#stage?.id) : [];
    setList(this.itemListPlayer, vo ? placesOf(vo) : teams);
    this.#showReward();
  }

  override updateByModel(source: BaseModel, changeId?: number): void {
    const isOwn = source === this.model;
    const settings = App.ControllerManager.getControllerModel(ControllerConst.Setting);
    if (source === settings || this.model.vo !== this.#countedTeam) this.#stopCount?.();
    if (isOwn) this.#follow(changeId);
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.bossGp.addChild(this.#boss);
    this.itemListHead.onTap = (stage) => this.#selectBoss(stage);
    this.tap(this.createBtn, () => this.#act('create'));
    this.tap(this.joinBtn, () => this.#act('join'));
    this.tap(this.battleBtn, () => this.#start());
    this.tap(this.automaticBtn, () => this.#switchAutoStart());
  }

  get #stage(): TrialStage | undefined {
    return this.itemListHead.chosen;
  }

  get #isLeader(): boolean {
    const { vo } = this.model;
    return AvatarUtil.isMe(vo?.leader);
  }

  #follow(changeId: number | undefined): void {
    const startsItself = services.hasSetting(SettingIds.trial);
    this.#knowsTeams = true;
    if (MOVES_ON.includes(changeId)) {
      const before = this.#stage;
      this.#chooseStage();
      if (this.#stage !== before) this.loadTeams();
    }
    // The team that he has left may have been at a stage of another chapter.
    if (!this.model.vo && this.#stage) this.model.watchStage(this.#stage.id);
    if (changeId === ProtoType.TRIAL_CREATE_RES && !startsItself) this.#switchAutoStart();
    if (changeId === ProtoType.TRIAL_RECRUIT_RES) toast(RECRUITED);
    if (startsItself && this.#isLeader && Number(this.model.vo?.vos.length) >= TrialTeamNum) this.#count();
  }

  /**
   * The stage of the player's team, or else the one that is his turn. What he has chosen since he last acted stays: he may
   * be about to tap a button there.
   */
  #chooseStage(): void {
    const { vo, now } = this.model;
    if (this.#isOwnChoice && !vo) return;
    this.#isOwnChoice = false;
    const stage = vo ? TrialConfig.getNowChapter(vo.cid) : TrialConfig.getDefaultConf(this.chapterId, now);
    this.itemListHead.show(this.chapterId, stage?.point);
    const watched = vo ? stage : this.#stage;
    if (watched) this.model.watchStage(watched.id);
    if (this.#stage) this.#boss.show(this.#stage.model);
  }

  #selectBoss(stage: TrialStage): void {
    const { now, vo } = this.model;
    const next = TrialConfig.getNowChapter(now)?.next ?? 0;
    if (now ? next > 0 && stage.id > next : stage.point !== 1) toast(LOCKED);
    else if (vo) toast(IN_TEAM);
    else {
      this.#isOwnChoice = true;
      this.itemListHead.choose(stage);
      this.model.watchStage(stage.id);
      this.loadTeams();
      this.#boss.show(stage.model);
      this.refresh();
    }
  }

  #offerAt(stage: TrialStage) {
    const isFirst = stage.id > this.model.now || this.model.isFrist(stage.id);
    return {
      title: isFirst ? FIRST_REWARD : STAGE_REWARD,
      reward: isFirst ? stage.firstaward : stage.award,
      actions: this.model.canSweep(stage) ? SWEEP : FIGHT,
    };
  }

  #showReward(): void {
    const stage = this.#stage;
    if (!stage) return;
    const { title, reward, actions } = this.#offerAt(stage);
    this.titleLb.textFlow = trRich(title);
    this.itemList.show(strToCommIconRenderData(reward));
    this.receiveImg.visible = this.model.isReceiveReward(stage.id);
    this.createBtn.label = tr(actions.create.textId);
    this.joinBtn.label = tr(actions.join.textId);
  }

  #act(button: keyof typeof FIGHT): void {
    const stage = this.#stage;
    if (!stage) return;
    const { reward, actions } = this.#offerAt(stage);
    const { request, of } = actions[button];
    if (!holdings.bag.hasSpace(toPairList(reward), false)) {
      toast(NO_ROOM);
      return;
    }
    this.#isOwnChoice = false;
    void this.applyFunc(request, stage[of]);
  }

  #switchAutoStart(): void {
    void this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, SettingIds.trial);
  }

  #count(): void {
    const { vo } = this.model;
    // News of other teams, of which a busy server tells all the time, don't hold it up.
    if (this.#countedTeam === vo) return;
    this.#stopCount?.();
    this.#countedTeam = vo;
    const stop = this.every(1000, () => {
      if (--this.time <= 0) this.#start();
    });
    this.#stopCount = this.own(() => {
      stop();
      this.#countedTeam = undefined;
    });
  }

  #start(): void {
    this.#stopCount?.();
    this.time = START_DELAY;
    void this.applyFunc(ProtoType.TRIAL_FIGHT_REQ);
  }
}

/** The leader first, free places last. */
function placesOf({ leader, vos }: TrialTeam): TrialPlace[] {
  const places = Array.from({ length: TrialTeamNum }, (_, index) => ({ leader, fvo: vos[index] }));
  return places.sort((one, other) => Number(other.fvo?.aid === leader) - Number(one.fvo?.aid === leader));
}
