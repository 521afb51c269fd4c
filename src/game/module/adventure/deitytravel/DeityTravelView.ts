/*
 * Shows the idle adventure and leads the player through it: setting out, fighting the boss,
 * collecting and the choice to sell. `refresh` draws everything from the model, while a clock of
 * its own moves the idle time on between the server's replies. A tap checks the bag and sends a
 * request; a won fight leads to a result whose button can start the next one, and five seconds
 * after that result is made the growth of the idle reward shows.
 */
import { DEFEAT, playThenResult } from '@/common/fight/playThenResult';
import { GameUtils } from '@/common/GameUtils';
import { letsIn } from '@/common/hubs/letsIn';
import { openHelp } from '@/common/popup/help/openHelp';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { xztx_mc_fag } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { formatByType } from '@/framework/helpers/durationText';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DeityTravelConfig } from './DeityTravelConfig';
import type { DeityTravelModel, TravelBody } from './DeityTravelModel';

const STAGE = 1683;
const SET_OUT = 11966;
const CHALLENGE = 11967;
const CLEARED = 11969;
const NOTHING_YET = 11974;
const HELP = 11975;
const SELL = 11976;
const SELLS_NOW = 11977;
const ALL_CLEARED = 11978;
const NEXT_BOSS = 12047;

/** Milliseconds from a victory until the new idle reward shows. */
const CHANGE_DELAY = 5000;

/** The idle adventure: the party on its way, what it gathers, and the boss at the end of the stage. */
export class DeityTravelView extends skinned(BaseView<DeityTravelModel>, 'DeityTravelViewSkin') {
  /** Whether the scene shows the party on its way; nothing until it shows anybody. */
  #isWalking: boolean | undefined;
  /**
   * Cancels the tick that is due. Every redraw of the clock calls it first, or each refresh would
   * add another chain of ticks.
   */
  #stopClock: (() => void) | undefined;

  override open(opensBox = false): void {
    super.open(opensBox);
    // Forgets what the scene showed, so the next refresh begins it anew even if the party's state
    // is the same.
    this.#isWalking = undefined;
    this.descVia.visible = false;
    if (opensBox) void this.#lookIntoBox();
  }

  override refresh(): void {
    const { stage, isUnderWay, isFinished } = this.model;
    // Begins only when the state has changed. Doing so on every refresh would start the beat and
    // the approach of the monster over again.
    if (this.#isWalking !== isUnderWay) this.scene.begin(isUnderWay);
    this.#isWalking = isUnderWay;
    this.scene.showStage();
    this.gkLb.textFlow = trRich(STAGE, stage?.name);
    this.itemList.show(strToCommIconRenderData(stage?.clearreward));
    // Before it has begun it brings nothing.
    const minutes = isUnderWay ? DeityTravelConfig.getInitNumber('rewardTime') : 0;
    this.iconList.items = toPairList(stage?.outreward).map((pair) => ({ ...pair, minutes }));
    this.btn.textId = isUnderWay ? CHALLENGE : SET_OUT;
    // Once all stages are cleared there is no boss left, so the button can't be used.
    this.btn.setUsable(!isFinished);
    this.#showSelling();
    this.#showClock();
  }

  /** Its own news put off what the party says next. Those of others, as of the experience, come too often for that. */
  override updateByModel(model: BaseModel): void {
    super.updateByModel(model);
    if (model === this.model && this.model.isUnderWay) this.scene.talk();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => this.#goOn());
    this.tap(this.boxBtn, () => void this.#lookIntoBox());
    this.tap(this.drawBtn, () => this.#switchSelling());
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
  }

  #showSelling(): void {
    this.drawBtn.data = { isShow: this.model.as, text: trRich(SELL) };
  }

  #showClock(): void {
    const { isUnderWay, isFull } = this.model;
    const { mostIdle } = DeityTravelConfig;
    // Runs one second ahead and stops at the limit: with a limit of 600, 598 seconds show as 599,
    // and both 599 and 600 as 600. Before the start it is 0, as the model's -1 is no time.
    const idle = isUnderWay ? Math.min(mostIdle, this.model.getLD() + 1) : 0;
    this.bar.maximum = mostIdle;
    this.bar.value = idle;
    this.timeLb.text = isUnderWay ? formatByType(idle * 1000, 1) : '00:00:00';
    MCUtils.getInstance().setBtnEffect(this.boxMcGp, xztx_mc_fag, this.model.getGjReward());
    this.#stopClock?.();
    // Each tick sets the next one, up to the limit. When full, the display can't change by itself
    // any more, so the clock rests until the next refresh.
    if (isUnderWay && !isFull) this.#stopClock = this.after(1000, () => this.#showClock());
  }

  #goOn(): void {
    const { stage, isUnderWay } = this.model;
    // Without a loaded stage nothing happens. The bag is checked against the reward for the boss,
    // even when the party only sets out.
    if (!stage || GameUtils.isFullBag(stage.clearreward)) return;
    if (isUnderWay) void this.#fight();
    else void this.applyFunc(ProtoType.OUTBOARD_START_REQ);
  }

  async #fight(): Promise<void> {
    const answer = await this.applyFunc(ProtoType.OUTBOARD_ATK_REQ);
    // What comes without a fight has flown up already.
    if (answer?.ok && !answer.repeated && answer.body.fr) {
      const { body } = answer;
      await playThenResult(body.fr, { result: (isWon) => this.#resultOf(isWon, body) });
    }
  }

  async #lookIntoBox(): Promise<void> {
    // Too early, the player gets a toast and no request goes out. Otherwise the box opens only if
    // the reply to the request lets him in.
    if (!this.model.getGjReward()) toast(NOTHING_YET);
    else if (await letsIn(this.applyFunc(ProtoType.OUTBOARD_LOOK_REQ)))
      App.ViewManager.open(ViewConst.DeityTravelGjjlView);
  }

  #switchSelling(): void {
    // Taken before the request, so that the toast tells of this tap even if the reply changes the
    // model. The toast doesn't wait for that reply.
    const wanted = !this.model.as;
    void this.applyFunc(ProtoType.OUTBOARD_AUTOSELL_REQ, wanted);
    if (wanted) toast(SELLS_NOW);
  }

  #resultOf(isSucceed: boolean, { ob }: TravelBody): ResultRecord {
    if (!isSucceed) return { isSucceed, failText: trRich(DEFEAT) };
    // Started when the result is made, not when it is closed. A lost fight has returned above, so
    // it shows no change.
    this.after(CHANGE_DELAY, () => this.#showChange());
    return {
      isSucceed,
      succeedText: trRich(CLEARED, this.model.getGkNum()),
      rewardList: ob,
      isNeedBtn: true,
      btnLb: tr(NEXT_BOSS),
      // Checks the bag again at the tap, because the gains may have filled it and this way to the
      // next fight goes past `#goOn`. With stages left but no gains in the reply it starts
      // nothing.
      btnClicked: () => {
        if (GameUtils.isFullBag(this.model.stage?.clearreward)) return;
        if (this.model.isFinished) toast(ALL_CLEARED);
        else if (ob) void this.#fight();
      },
    };
  }

  #showChange(): void {
    // On the first stage there is nothing to compare with, so the list is empty and nothing shows.
    // The same holds when every count stayed equal.
    if (this.model.changeReward())
      this.descVia.show(trRich(STAGE, this.model.stage?.name), this.model.rewardChange());
  }
}
