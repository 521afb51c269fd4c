/*
 * Lets the player choose a chapter and a number of runs, and follows the expedition once it is
 * under way. The shared panel holds the chosen chapter and the main button, and calls back into
 * this view for places, costs, start and stop. The number of runs is kept here, and each change of
 * it renews the check that may refuse a start, since the food needed grows with it. Model changes
 * redraw the view, while a timer moves the progress on each second.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { Wording } from '@/common/growth/wording';
import { shortOf } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul, accSub } from '@/framework/helpers/decimals';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { heldAndNeeded, studyTip } from '@/game/module/adventure/shared/studyTip';
import { SoulOutConfig } from './SoulOutConfig';
import type { SoulOutModel } from './SoulOutModel';

const PLAIN = 3002;
const NO_PROFIT = 3220;
const FULL_PROFIT = 3267;
const LESS_PROFIT = 3268;
/** The names of the second tier of profit and of those after it. */
const SECOND_TIER = 3270;
const UNTIL_NEXT_TIER = 3273;
const FOOD = 3274;
const PROGRESS = 3275;
const TRIES = 3276;
const START = 3277;
const STOP = 3278;
const NOTHING_CLEARED = 3295;
const LEARNT = 3299;
const IN_DUNGEON = 3302;
const NO_RUNS = 3309;

/**
 * The tier names for states 2 to 4 take the ids 3270 to 3272. The id after them is already another
 * text, so a name must not be asked for beyond this state.
 */
const LAST_TIER = 4;

const dungeon = () => App.ControllerManager.getControllerModel(ControllerConst.Dragon);

/** Sends the soul through a chapter of the dungeon so many times, and shows how far it is. */
export class SoulOutView extends skinned(BaseView<SoulOutModel>, 'SoulOutSkin') {
  exploreTimes = 1;

  /** The most runs that may be chosen now. */
  get canExplore(): number {
    // With a limit of 10, 7 challenges made and 5 tries there is room for 3 runs. The result can
    // be 0 or less, which `#refusal` turns into a reason.
    const room = SoulOutConfig.getInitNumber('exploreTop') - dungeon().getChallengeNum();
    return Math.min(room, this.model.getEveryOutTotalNum());
  }

  override open(): void {
    this.setResGp('release_soulOut');
    super.open();
    this.#setTimes(1);
    this.panel.open({
      chapters: () => this.model.getMapList(),
      place: () => this.#place(),
      labels: { start: START, stop: STOP },
      saleView: ViewConst.SendSell,
      chosen: () => {
        const { k, v } = this.#food();
        this.costLb.textFlow = trRich(FOOD, v, ItemConfig.getItemName(k));
        // Another chapter takes other food.
        this.#showStart();
      },
      start: () => this.#start(),
      stop: () => this.applyFunc(ProtoType.OB_STOP_REQ),
    });
    this.every(1000, () => this.#updateOutingCd());
  }

  override refresh(): void {
    const { isLearn, canShrinkTime, obing, addNum } = this.model;
    // Once learnt, the view is of no use without a cleared chapter, so it closes before anything
    // is drawn.
    if (isLearn && !dungeon().passedDragons.length) {
      toast(NOTHING_CLEARED);
      this.closeSelf();
      return;
    }
    const { cost } = SoulOutConfig.getUnlock('soulOut');
    const mayLearn = AvatarUtil.getLv() >= SoulOutConfig.getInitNumber('bodyOpen');
    this.normalGp.visible = Boolean(isLearn);
    this.buyGp.visible = !isLearn;
    this.learntImg.visible = Boolean(isLearn);
    this.chuqiaoBtn.look = isLearn ? 'jade' : 'gold';
    this.costImg.source = ItemConfig.getItemIcon(cost.k);
    this.studyCostLb.textFlow = heldAndNeeded(cost);
    this.studySpeedImg.visible = Boolean(canShrinkTime);
    this.shenyouBtn.enabled = !canShrinkTime;
    this.chuqiaoBtn.setUsable(mayLearn);
    this.chooseGp.visible = this.botTipLb.visible = this.panel.chooseLb.visible = !obing;
    this.botTipLb.textFlow = trRich(TRIES, this.model.getEveryOutTotalNum(), addNum);
    // A new day takes the tries away that items have added.
    this.#setTimes(Math.min(this.exploreTimes, this.canExplore));
    this.panel.refresh();
    this.#updateSoulState();
    this.#updateOutingCd();
  }

  /**
   * An expedition that ended puts the choice back to one run. The dungeon's own changes don't
   * redraw the view; only its push renews the profit lines.
   */
  override updateByModel(model: BaseModel, changeId?: number): void {
    if (changeId === ProtoType.OB_STOP_RES || changeId === ProtoType.OB_PUSH_END) this.#setTimes(1);
    if (model !== dungeon()) this.refreshSoon();
    else if (changeId === ProtoType.DRAGON_PUSH) this.#updateSoulState();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.subBtn, () => this.#setTimes(this.exploreTimes - 1));
    this.tap(this.plusBtn, () => this.#setTimes(Math.min(this.exploreTimes + 1, this.canExplore)));
    this.tap(this.maxBtn, () => this.#setTimes(this.canExplore));
    this.tap(this.chuqiaoBtn, () => (this.model.isLearn ? toast(LEARNT) : studyTip('soulOut')));
    this.tap(this.shenyouBtn, () => studyTip('tourism'));
  }

  #place(): string | undefined {
    const { obing } = this.model;
    // Undefined means that no expedition is under way; an empty name still means that one is.
    return obing && (DragonConfig.getDragonDataById(obing.map)?.name ?? '');
  }

  #food(): ItemPair {
    return toPair(SoulOutConfig.getExploreMapInfoById(this.panel.chooseMap?.id)?.food);
  }

  #setTimes(times: number): void {
    // Never below 1, even where `canExplore` is 0 or less. The upper bound is left to the callers.
    this.exploreTimes = Math.max(1, times);
    this.chooseNum.textFlow = trRich(PLAIN, this.exploreTimes);
    this.subBtn.setUsable(this.exploreTimes > 1);
    this.#showStart();
  }

  /** Why the soul has to stay where it is, if it has to. */
  get #refusal(): Wording | undefined {
    const { k, v } = this.#food();
    if (!this.panel.chooseMap) return NOTHING_CLEARED;
    // The food has to last for all the runs: 3 for each and 4 runs make 12. A shortage is named
    // before the other two reasons.
    const short = shortOf({ k, v: v * this.exploreTimes });
    if (short) return short;
    if (dungeon().curDragon) return IN_DUNGEON;
    return this.canExplore < 1 ? NO_RUNS : undefined;
  }

  /** The same button also calls the soul back, and offers to learn what isn't learnt yet. */
  #showStart(): void {
    this.panel.outBtn.setRefusal(() => {
      // Read anew at each call, so the button follows the model. Recalling and learning are never
      // refused here.
      const { isLearn, obing } = this.model;
      return isLearn && !obing ? this.#refusal : undefined;
    });
  }

  #start(): void {
    if (this.panel.chooseMap)
      void this.applyFunc(ProtoType.OB_START_REQ, this.panel.chooseMap.id, this.exploreTimes);
  }

  /** Each run is a challenge of the dungeon, so the profit falls as they pass. */
  #updateOutingCd(): void {
    const { obing } = this.model;
    if (!obing) return;
    // With runs of 60000 ms, 5 ordered and 150000 left in all, this is run 3 with 30000 left.
    const { number, left } = this.model.getRun();
    this.panel.showProgress(left, obing.interval, trRich(PROGRESS, this.#place(), number, obing.nowTotalNum));
    this.#updateSoulState();
  }

  #updateSoulState(): void {
    const { state, profit, leftTimes = 0 } = DragonConfig.getDragonRewardState(dungeon().getChallengeNum());
    // A state beyond the last tier leaves both labels as they were.
    if (state > LAST_TIER) return;
    const tier = (number: number) => trRich(SECOND_TIER + number - 2);
    // A profit of 0.7 gives 30%. Plain subtraction would yield 0.30000000000000004, hence the
    // decimal helpers.
    const reduction = `${accMul(100, accSub(1, profit))}%`;
    if (state === LAST_TIER) this.stateLb.textFlow = trRich(NO_PROFIT);
    else
      this.stateLb.textFlow = state === 1 ? trRich(FULL_PROFIT) : trRich(LESS_PROFIT, tier(state), reduction);
    // State 1 names tier 2 as the next one; the last tier has none after it, so the line is
    // emptied.
    this.timesLb.textFlow =
      state === LAST_TIER ? new Rich('') : trRich(UNTIL_NEXT_TIER, tier(state + 1), leftTimes);
  }
}
