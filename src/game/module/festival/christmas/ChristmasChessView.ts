/*
 * Runs the page of the board: it draws cells, die and token from the event's state and plays the
 * moves that follow a tap on the die. With a die in hand the tap leads to #roll, otherwise to
 * #buyDie, which asks first. #roll waits for the server's answer, walks the token through the
 * targets in rts and then shows the gains. While isRolling is set, refresh leaves cells, die and
 * token alone, because the state can be ahead of the walk.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { playOnce } from '@/common/display/playOnce';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { openHelp } from '@/common/popup/help/openHelp';
import { RewardTipsType } from '@/common/popup/reward/RewardTipsType';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { MAX_CHESS, stepsBetween } from './board';
import { ChristmasChessItem } from './ChristmasChessItem';
import { ChristmasConfig, ChristmasTaskType } from './ChristmasConfig';
import type { ChristmasEvent } from './ChristmasEvent';
import { isChessEff, isRewardBtnEff, REWARD_GLOW } from './ChristmasEvent';

const TEXTS = { count: 11665, help: 11674, skip: 9237, short: 32, buy: 11670, treasure: 10728 };
const STEP_TIME = 300;

/** The board: the server rolls and says where each move ends, the token walks there cell by cell. */
export class ChristmasChessView extends skinned(ActivityPage<ChristmasEvent>, 'ChristmasChessViewSkin') {
  /** The cell on which the token stands. */
  motionPos = 0;
  /** From the tap on the die until the token has arrived. */
  isRolling = false;

  override open(...args: unknown[]): void {
    super.open(...args);
    const screens = App.ViewManager;
    // A roll whose page was closed before the answer came returns without clearing this, and the
    // reopened page would then ignore the die.
    this.isRolling = false;
    this.tap(this.diceGp, () => this.#tapDie());
    this.tap(this.rewardBtn, () => screens.open(ViewConst.ChristmasTreeRewardView, ChristmasTaskType.chess));
    this.tap(this.helpBtn, () => openHelp(TEXTS.help));
    this.tap(this.treasureBtn, () => {
      const reward = strToCommIconRenderData(ChristmasConfig.getInitValue('endTreasure'));
      screens.open(ViewConst.ArenaRewardTips, { title: tr(TEXTS.treasure), reward }, RewardTipsType.chess);
    });
    this.tap(
      this.skipBtn,
      () =>
        void this.applyControllerFunc(
          ControllerConst.Setting,
          ProtoType.SETTING_SELECT_REQ,
          SettingIds.isSkipChessEff,
        ),
    );
  }

  override refresh(): void {
    const { cc, pos, md } = this.event.state;
    const price = toPair(ChristmasConfig.getInitValue('cost'));
    this.heldIT.initItem(ChristmasConfig.diceItem, String(ItemUtils.getItemCount(ChristmasConfig.diceItem)));
    this.priceIT.setPrice(price);
    this.skipBtn.data = { isShow: this.#isSkipped, text: trRich(TEXTS.skip) };
    MCUtils.getInstance().setBtnEffect(
      this.rewardBtn,
      jyan_mc_tx,
      isRewardBtnEff(this.event, ChristmasTaskType.chess),
      REWARD_GLOW,
    );
    this.countLb.textFlow = trRich(TEXTS.count, cc);
    // How far the token gets, the die is to tell.
    if (this.isRolling) return;
    this.#drawCells(md);
    this.#showDie();
    this.#place(pos);
  }

  get #isSkipped(): boolean {
    return services.hasSetting(SettingIds.isSkipChessEff) === true;
  }

  #tapDie(): void {
    if (this.isRolling || !GameUtils.isBagSpace()) return;
    if (isChessEff()) void this.#roll();
    else void this.#buyDie();
  }

  async #buyDie(): Promise<void> {
    const price = toPair(ChristmasConfig.getInitValue('cost'));
    const contStr = trRich(TEXTS.buy, `${price.v}${ItemConfig.getItemName(price.k)}`);
    // The question is asked only if the price can be paid, and the request goes out only after a
    // yes.
    if (canPay(price, says(TEXTS.short)) && (await confirm({ contStr })))
      void this.applyFunc(ProtoType.ACT_CHRISTMAS_DICE_REQ);
  }

  async #roll(): Promise<void> {
    // Set before the first await, so that a second quick tap is already turned away and costs no
    // second die.
    this.isRolling = true;
    const answer = await this.applyFunc(ProtoType.ACT_CHRISTMAS_FLIGHT_REQ);
    // A failed or repeated answer plays nothing, but still reaches the end, where the die is freed
    // for the next tap.
    if (answer?.ok && !answer.repeated) {
      const { ob, rts } = answer.body;
      const showGains = this.showGainsLater(ob);
      if (!this.isShow()) return;
      // The setting skips only the throw of the die; the token still walks cell by cell.
      if (!this.#isSkipped) await this.#throwDie();
      this.#showDie();
      // Targets are walked one after another: from cell 2, [4, 2] gives 3, 4 and then back 3, 2.
      // Without a list the token stays where it is.
      for (const target of Array.isArray(rts) ? rts : []) await this.#walkTo(Number(target));
      showGains();
    }
    this.isRolling = false;
    // isRolling must be false by now, or this refresh too would leave out the cells. It hides the
    // items that were taken and sets the token on pos.
    this.refreshSoon();
  }

  /** The die lies there until the clip that takes its place has come. */
  async #throwDie(): Promise<void> {
    const completeFunc = () => {
      this.diceImg.visible = false;
    };
    await playOnce(this.scope, this.effectGp, 'paosaizi', { x: 20, y: 200, completeFunc });
    // The first clip has hidden the picture, so it is shown again until the second one hides it.
    this.diceImg.visible = true;
    await playOnce(this.scope, this.effectGp, 'zhuansaizi', { x: 250, y: 314, playNum: 2, completeFunc });
  }

  async #walkTo(target: number): Promise<void> {
    const steps = stepsBetween(this.motionPos, target);
    // A new round means crossing the start forward. From 36 to 2 the steps are 37, 38, 1, 2, so
    // all three conditions hold and the items return. From 3 back to 1 the first step is 2, one
    // less than 3, so the board stays as it is.
    const startsNewRound = target < this.motionPos && steps.includes(1) && steps[0] !== this.motionPos - 1;
    if (startsNewRound) this.#drawCells([]);
    for (const cell of steps) {
      await this.wait(STEP_TIME);
      this.#place(cell);
    }
  }

  #showDie(): void {
    this.diceImg.source = `hd_mc_touzi1_0${this.event.state.pt}_png`;
    this.diceImg.visible = true;
  }

  /**
   * Drawing comes before hiding, since updateItem makes the item of a type 2 cell visible again.
   */
  #drawCells(emptied: readonly number[]): void {
    for (let place = 1; place <= MAX_CHESS; place++) {
      this.#cell(place)?.updateItem(ChristmasConfig.getChessConf(this.event.state.cid, place));
    }
    for (const place of emptied) this.#cell(place)?.HideItem();
  }

  #place(place: number): void {
    const { x = 0, y = 0 } = this.#cell(place) ?? {};
    // Kept in step with the picture, because #walkTo counts its next steps from here.
    this.motionPos = place;
    Object.assign(this.tokenImg, { x, y });
  }

  #cell(place: number): ChristmasChessItem | undefined {
    const cell = this.part(`item${place}`);
    return cell instanceof ChristmasChessItem ? cell : undefined;
  }
}
