/*
 * Shows the boss, the standing of player and guild, the two short top lists, the tries left and
 * the time. What it draws comes from the model: changes there lead to a refresh, and a pushed
 * event also flies across as a comment. The buttons only send requests or open other views; the
 * outcome of a fight is handled by the controller. Opening asks for the first ranking page, and
 * closing tells the server that the player has left.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemIds } from '@/common/config/ItemIds';
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { Action } from '@/framework/effects/clipNames';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BossRankTab, SmallRankType } from '@/game/module/adventure/shared/bossModes';
import { showTopList } from '@/game/module/adventure/shared/topList';
import { CrusadeConfig } from './CrusadeConfig';
import type { CrusadeBody, CrusadeModel } from './CrusadeModel';

const PLAYERS = 11782;
const GUILDS = 11783;
const MY_POINTS = 11784;
const MY_PLACE = 10311;
const UNRANKED = 10307;
const GUILD_POINTS = 11785;
const GUILD_PLACE = 10312;
const GUILD_UNRANKED = 10308;
const LEFT = 13265;
const NONE_LEFT = 13264;
const CLOSES_IN = 13231;
const OPENS_IN = 10323;

/** Milliseconds in which a comment crosses the screen. */
const FLIGHT = 10_000;

/** The demon god, how the player and his guild stand against him, and what the others do. */
export class CrusadeView extends skinned(BaseView<CrusadeModel>, 'CrusadeSkin') {
  /**
   * Added to the skin once, but given its figure in `open`, since the boss is known only from the
   * model.
   */
  readonly #boss = new FigureClip();
  /**
   * Ends the countdown that now writes to `timeLb`; unset until the first one starts.
   */
  #stopCountdown: (() => void) | undefined;

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([undefined, undefined, ItemIds.gold]);
    this.fullDlg.addHomeBottomIds(ViewConst.CrusadeView);
    const boss = NpcConfig.getBoss(this.model.bs);
    // An unknown NPC group leaves the place empty instead of failing.
    if (boss) this.#boss.show(boss.model, Action.Stand2);
    void this.applyFunc(ProtoType.CRUSADE_LOADRANK_REQ, BossRankTab.PERSON);
    this.clip(this.effGp, 'crusadeEff');
  }

  override close(): void {
    super.close();
    void this.applyFunc(ProtoType.CRUSADE_EXIT_REQ);
  }

  override comeBack(): void {
    // Loads the state anew, as on entering, but not for an event the model already knows to be
    // closed.
    if (!this.model.isClosed) void this.applyFunc(ProtoType.CRUSADE_LOAD_REQ);
  }

  override refresh(): void {
    const { pp, pr, lp, lr, fightsLeft, robsLeft } = this.model;
    this.myLb.textFlow = trRich(MY_POINTS, pp);
    this.myRankLb.textFlow = pr > 0 ? trRich(MY_PLACE, pr) : trRich(UNRANKED);
    this.heLb.textFlow = trRich(GUILD_POINTS, lp);
    // The guild's place needs both a guild and a rank above 0; otherwise the line says that it is
    // unranked.
    this.heRankLb.textFlow =
      AvatarUtil.getLegionName() && lr > 0 ? trRich(GUILD_PLACE, lr) : trRich(GUILD_UNRANKED);
    showTopList(this.myDB, this.model.getRankList());
    showTopList(this.heDB, this.model.getRankList(true));
    this.battleNumLb.textFlow = countLine(fightsLeft);
    this.scoreNumLb.textFlow = countLine(robsLeft);
    this.#showTime();
  }

  override updateByModel(_model: BaseModel, changeId?: number, { lg }: CrusadeBody = {}): void {
    // Only the push makes a comment fly; an `lg` in some other reply is left alone here.
    if (changeId === ProtoType.CRUSADE_PUSH && lg) {
      const fly = () => this.lbGp.fly(CrusadeConfig.describe(lg, 'describe1'), { time: FLIGHT });
      // `delayTime` is in seconds: 2 would make the comment start after 2000 milliseconds.
      this.after(CrusadeConfig.getInitNumber('delayTime') * 1000, fly);
    }
    this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_crusade');
    this.mcGrp.addChild(this.#boss);
    this.myDB.setName(trRich(PLAYERS));
    this.heDB.setName(trRich(GUILDS));
    this.tap(this.battleBtn, () => this.applyFunc(ProtoType.CRUSADE_FIGHTBOSS_REQ));
    this.tap(this.scoreBtn, () => void this.#lookForTargets());
    this.tap(this.rewardBtn, () =>
      App.ViewManager.open(ViewConst.WorldBossRewardView, SmallRankType.Crusade),
    );
  }

  async #lookForTargets(): Promise<void> {
    // The list draws from `robs` in the model, so it opens only once the answer is there; without
    // one the player stays here.
    if (await this.answerTo(this.applyFunc(ProtoType.CRUSADE_LOADROB_REQ)))
      App.ViewManager.open(ViewConst.CrusadeFightForView);
  }

  #showTime(): void {
    // The time until closing decides the phase: while it runs, fighting and robbing are offered
    // and it is counted down; otherwise both are hidden and the time until opening is counted
    // instead.
    const isOn = this.model.getOverTime() > 0;
    this.battleGp.visible = this.scoreGp.visible = isOn;
    this.battleBtn.setUsable(isOn);
    this.scoreBtn.setUsable(isOn);
    const time = isOn ? this.model.ccd : this.model.ocd;
    // Each refresh comes through here, so the old countdown has to stop first, or several would
    // write to the same label. If neither time is running, no new one starts.
    this.#stopCountdown?.();
    if (!time.left()) return;
    this.#stopCountdown = this.countdown(this.timeLb, time, {
      textId: isOn ? CLOSES_IN : OPENS_IN,
      format: 1,
    });
  }
}

/**
 * With 2 left the number is set into the text; at 0 a text of its own says so.
 */
const countLine = (left: number) => (left > 0 ? trRich(LEFT, left) : trRich(NONE_LEFT));
