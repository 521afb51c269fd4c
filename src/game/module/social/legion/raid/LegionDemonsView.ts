/*
 * Runs the raid screen: the chain of bosses, the state of the selected one, and a main button that
 * claims, fights or opens the raid. Two ids drive it, `#selectId` for the boss in view and
 * `#awardId` for the one whose reward waits. `updateByModel` adjusts them as messages come and
 * asks for a redraw; `refresh` then builds the chain and passes the selected boss to `#showDemon`
 * and `#showState`. What a tap does is decided in `#act` from the model at that moment.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { TipsHelpID } from '@/common/config/TipsHelpID';
import { GameUtils } from '@/common/GameUtils';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { cutOffNum } from '@/framework/helpers/numberText';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { agreesToPay } from '../checks';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import { GatheringState, LegionJob } from '../LegionConst';
import type { LegionVo } from '../LegionVo';
import type { Demon } from './demonChain';
import { demonChain } from './demonChain';
import type { DemonData } from './LegionDemonsIcon';

const CHALLENGES = 1060;
const OPEN = 1061;
const CHALLENGE = 200;
const CLAIM = 1025;
const TIME_LEFT = 1059;
const OVER = 1064;
const NOT_OPENED = 1046;
const NO_CHALLENGES = 1077;
const TOO_LATE = 1063;
const LEADERS_ONLY = 1058;
const NOT_RUNNING = 1092;
const NO_MORE_TO_BUY = 9204;
const CHALLENGES_FULL = 1056;
const BUY_QUESTION = 1075;
const BUY = 9202;

const GLOW = 'yuanBtnEff';

/** The demon raid: a chain of bosses that the guild fights down together. */
export class LegionDemonsView extends skinned(GuildScreen, 'LegionDemonsViewSkin') {
  #selectId: number | undefined;
  /** The boss whose kill reward the player can claim. */
  #awardId: number | undefined;
  /**
   * Ends the countdown of the time left; kept so that the next redraw can stop the one before it.
   */
  #stopCountdown: (() => void) | undefined;

  override open(): void {
    super.open();
    // Cleared before `#findAward`, which looks for nothing while an award id is still held.
    this.#selectId = this.#awardId = undefined;
    this.fullDlg.addHomeHeadIds([ItemIds.Spirit, ItemIds.wood, ItemIds.iron]);
    this.#findAward();
  }

  override refresh(): void {
    const { legionVo: guild, bn } = this.model;
    if (!guild) return;
    if (this.model.isDemonsRank()) this.clip(this.harmBtn, GLOW, { x: -18, y: -20 });
    else MCUtils.getInstance().removeEffect(this.harmBtn, GLOW);
    this.timesLb.textFlow = trRich(CHALLENGES, bn, LegionConfig.getInitNumber('monsterTimes'));

    const chain = demonChain(guild);
    // `??=` keeps a choice already made. Otherwise the last unlocked boss is taken: with boss 3
    // current, 1 to 3 are unlocked and 3 is selected.
    this.#selectId ??= chain.filter(({ isLock }) => !isLock).at(-1)?.id;
    const cell = (demon: Demon): DemonData => ({
      ...demon,
      isSelect: demon.id === this.#selectId,
      isCanGet: demon.id === this.#awardId,
      select: () => this.#select(demon.id),
    });
    setList(this.bossList, chain.map(cell));
    const selected = chain.find(({ id }) => id === this.#selectId);
    if (!selected) return;
    this.#showDemon(selected);
    this.#showState(guild, selected);
  }

  override updateByModel(_model: BaseModel, messageId?: number): void {
    // The reward has been claimed, so the redraw takes the mark off its boss.
    if (messageId === ProtoType.LEGION_BOSSREWARD_RES) this.#awardId = undefined;
    this.refreshSoon();
    // A load after a lost connection stands for the news that were missed.
    if (messageId === ProtoType.LEGION_PUSH || messageId === ProtoType.LEGION_LOAD_RES) this.#findAward();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_legionDemons');
    this.fullDlg.helpId = TipsHelpID.LegionDemons;
    this.tap(this.challengeBtn, () => this.#act());
    this.tap(this.addBtn, () => this.#buyChallenge());
  }

  #findAward(): void {
    const { bj, bmg } = this.model;
    // It was claimed before the connection was lost, or went with the raid that it was for.
    if (!bj || bmg) this.#awardId = undefined;
    // An award already held isn't looked up again, so later news don't pull the player back from a
    // boss he has selected since.
    if (this.#awardId !== undefined) return;
    this.#awardId = this.model.killRewardId;
    if (this.#awardId !== undefined) this.#selectId = this.#awardId;
  }

  #select(id: number): void {
    this.#selectId = id;
    this.refresh();
  }

  #showDemon({ row, blood, bloodMax }: Demon): void {
    this.nameLb.text = row.name;
    // A maximum of 0 shows 0% instead of dividing by zero; 50 of 200 hands 25 to `cutOffNum`.
    this.bloodBar.textFor = () => `${bloodMax && cutOffNum((blood / bloodMax) * 100, 0.1)}%`;
    this.bloodBar.maximum = bloodMax;
    this.bloodBar.value = blood;
    this.bossImg.source = row.model;
    this.bossImg.gray = this.killedImg.visible = !blood;
    this.rewardRow.show(strToCommIconRenderData(row.reward));
  }

  #showState({ bs, bCd }: LegionVo, { id, blood, isLock }: Demon): void {
    const isRunning = bs === GatheringState.running;
    this.challengeBtn.textId = isRunning ? CHALLENGE : id === this.#awardId ? CLAIM : OPEN;
    // During the raid only a living, unlocked boss can be challenged. Outside it the button stays
    // usable, because a tap may claim, open the raid, or tell the player why it can't.
    this.challengeBtn.setUsable(!isRunning || (blood > 0 && !isLock));
    // Stopped before either branch, or an earlier countdown could go on writing over the label's
    // new text.
    this.#stopCountdown?.();
    if (isRunning) this.#stopCountdown = this.countdown(this.timeLb, bCd, { textId: TIME_LEFT, format: 1 });
    else this.timeLb.textFlow = trRich(bs === GatheringState.over ? OVER : NOT_OPENED);
  }

  /**
   * The first case that fits wins: a waiting award on the selected boss, then a running raid, then
   * one that is over. What remains is a raid to open, and jobs below `SecLeader` get only a
   * message.
   */
  #act(): void {
    const { legionVo, bn, mj } = this.model;
    // Both ids can be undefined and would then compare equal, so the first test keeps that from
    // passing as an award.
    if (this.#awardId !== undefined && this.#awardId === this.#selectId) {
      const reward = LegionConfig.monster.find({ id: this.#awardId })?.reward;
      if (!GameUtils.isFullBag(reward)) void this.applyFunc(ProtoType.LEGION_BOSSREWARD_REQ);
    } else if (legionVo?.bs === GatheringState.running) {
      if (bn > 0) void this.applyFunc(ProtoType.LEGION_BOSSFIGHT_REQ);
      else toast(NO_CHALLENGES);
    } else if (legionVo?.bs === GatheringState.over) toast(TOO_LATE);
    else if (mj > LegionJob.SecLeader) toast(LEADERS_ONLY);
    else void this.applyFunc(ProtoType.LEGION_BOSSOPEN_REQ);
  }

  async #buyChallenge(): Promise<void> {
    // `bb` is held from before the question, so the check after it can tell whether the count has
    // moved meanwhile.
    const { legionVo, bb, bn } = this.model;
    // `bb` picks the price of the next purchase; where there is no entry for it, nothing more can
    // be bought.
    const price = LegionConfig.getDemonsCostObj()[bb];
    if (legionVo?.bs !== GatheringState.running) toast(NOT_RUNNING);
    else if (!price) toast(NO_MORE_TO_BUY);
    else if (bn >= LegionConfig.getInitNumber('monsterTimes')) toast(CHALLENGES_FULL);
    else {
      const contStr = trRich(BUY_QUESTION, price.v, ItemConfig.getItemName(price.k));
      if (!(await agreesToPay({ contStr, rightBtnStr: tr(BUY) }, price))) return;
      // The raid may have ended since. Or an earlier purchase has arrived, and the next one costs more.
      if (this.model.legionVo?.bs !== GatheringState.running) toast(NOT_RUNNING);
      else if (this.model.bb === bb) void this.applyFunc(ProtoType.LEGION_BOSSBUY_REQ);
    }
  }
}
