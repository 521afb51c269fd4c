/*
 * Runs the main screen of the match: it draws the player, his grade and the state of the contest
 * from the model, and plays a march from the reply to the result. A model update asks for a
 * refresh, and the body of a march also starts `#showMarch`. `#march` holds that course together:
 * it goes from 'counting' to 'fighting' and back to undefined, and while it is set the refresh
 * leaves the opponent alone and the battle button is off. Countdowns live in `#timers` and are set
 * up again at each refresh.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import type { FightReport } from '@/common/fight/FightReport';
import { playThenResult } from '@/common/fight/playThenResult';
import { GameUtils } from '@/common/GameUtils';
import { holdings } from '@/common/item/holdings';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { SettleTimer } from '@/common/SettleTimer';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { loginState } from '@/framework/loginState';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { Scope } from '@/framework/view/Scope';
import { CrossmacthConfig } from './CrossmacthConfig';
import { CrossmacthState, type MatchBody, rivalName } from './CrossmacthConst';
import type { GradeLook } from './CrossmacthIcon';
import type { CrossmacthModel } from './CrossmacthModel';

const MARCH_IN = 10551;
const TRIES = 10552;
const WINS = 10553;
const ALL_CLAIMED = 10564;
const NEXT_TRY = 7108;
const SETTLES_IN = 10566;
const STARTS_IN = 10567;
const MARCHING = 10571;
const BAG_FULL = 10532;
const BUY = 9201;
const NO_MORE_TO_BUY = 9204;
const WON = 12354;
const LOST = 12358;
const TIER_TITLE = 10563;
const TIER_WINS = 10565;
const CLAIM = 3351;

const IDLE = 'crossmacth1';
const FOUND = 'crossmacth2';

/** The player's grade, and the march against somebody whom the server finds. */
export class CrossmacthView extends skinned(BaseView<CrossmacthModel>, 'CrossmacthSkin') {
  /** The countdowns of the state that is shown. */
  readonly #timers = new Scope();
  /**
   * Asks for the tries anew; `#showState` lets it follow `fnCd` while the contest runs.
   */
  readonly #recovery = new SettleTimer(() => this.applyFunc(ProtoType.MATCH_REFRESHNUM_REQ));
  /** From the reply to the result; its first seconds count down to the fight. */
  #march: 'counting' | 'fighting' | undefined;

  override open(): void {
    super.open();
    this.own(() => this.#timers.end());
    this.own(() => this.#recovery.stop());
    // Leaving is refused only while the seconds count down; once the fight has begun the screen
    // may close.
    this.fullDlg.setCloseHandler(() => (this.#march === 'counting' ? toast(MARCHING) : this.closeSelf()));
    this.fullDlg.addHomeHeadIds([ItemIds.Power, ItemIds.stone, ItemIds.exp]);
    this.fullDlg.addHomeBottomIds(ViewConst.CrossmacthView);
  }

  override updateByModel(_model: BaseModel, change?: number, body?: MatchBody): void {
    this.refreshSoon();
    // A late reply brings no body here, as `notify` in the controller leaves it out, so it starts
    // no march.
    if (change === ProtoType.MATCH_MARCH_RES && body?.rst) void this.#showMarch(body, body.rst);
  }

  override refresh(): void {
    const { r, wn } = this.model;
    const role = AvatarUtil.getMyInfo();
    this.myBody.update({ avatarInfo: role });
    this.myNameLb.text = rivalName({ n: role.n, sid: loginState.accountData.lastServer.id });
    this.myGradeLb.textFlow = CrossmacthConfig.getMyLvStr(r);
    const tier = this.model.getWeekReward();
    this.rewardLb.textFlow = tier ? trRich(WINS, wn, tier.value) : trRich(ALL_CLAIMED);
    this.#showGrades();
    this.#showState();
    // The reply that starts a march also asks for a refresh, and without this check that refresh
    // would empty the opponent's place again.
    if (!this.#march) this.#showRival();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_cross');
    this.myBody.isHideTitle();
    this.rivalBody.isHideTitle();
    this.tap(this.battleBtn, () => this.#challenge());
    this.tap(this.addBtn, () => this.#offerTry());
    this.tap(this.rewardGp, () => this.#openRewardTips());
    // `ImmmatchController` has registered its own entry for this message, and the false tells it
    // to open the main screen without the preliminaries.
    this.tap(this.immmatchBtn, () => {
      if (this.#march) toast(MARCHING);
      else if (AvatarUtil.isImmmatchOpen(true))
        void this.applyControllerFunc(ControllerConst.Immmatch, ProtoType.FAIRY_MATCH_LOAD_DATA_REQ, false);
    });
  }

  #showGrades(): void {
    const { r, exp } = this.model;
    // At step 5 the lower neighbour 4 is drawn in colour and the higher 6 in gray, as still to be
    // reached.
    const lookOf = (step: number): GradeLook => ({
      res: CrossmacthConfig.typeOfStep(step)?.icon,
      nameStr: CrossmacthConfig.getMyLvStr(step),
      iconBg: step === r ? 'qxdf_img_xjld_png' : 'qxdf_img_xjad_png',
      isNext: step > r,
    });
    this.myIcon.data = { ...lookOf(r), exp };
    for (const [icon, step] of [
      [this.lowerIcon, r - 1],
      [this.higherIcon, r + 1],
    ] as const) {
      // At either end of the table one neighbour is missing, and its icon is hidden without being
      // given data.
      icon.visible = CrossmacthConfig.getRankVo(step) !== undefined;
      if (icon.visible) icon.data = lookOf(step);
    }
  }

  #showState(): void {
    const { st, fn, fnCd, rwCd, stCd } = this.model;
    const isRunning = st === CrossmacthState.running;
    this.#timers.begin();
    this.fightGp.visible = isRunning;
    this.recoveryLb.text = this.timeLb.text = '';
    this.triesLb.textFlow = trRich(TRIES, fn);
    this.addBtn.visible =
      fn < CrossmacthConfig.getInitNumber('challengeTime') && !GameUtils.getIsHideInWexin();
    // The idle effect gives way during a march, when the same group plays `FOUND`.
    if (isRunning && !this.#march) this.clip(this.effectGp, IDLE);
    else MCUtils.getInstance().removeBtnEffect(this.effectGp, IDLE);

    const shown = { format: 1, endText: '' } as const;
    // At most one of these countdowns runs. Settling shows the time to the settlement, any other
    // state but running the time to the start, and running the wait for a free try, if there is
    // one.
    if (st === CrossmacthState.settling)
      this.#timers.countdown(this.timeLb, rwCd, { ...shown, textId: SETTLES_IN });
    else if (!isRunning) this.#timers.countdown(this.timeLb, stCd, { ...shown, textId: STARTS_IN });
    else if (fnCd.left() > 0) this.#timers.countdown(this.recoveryLb, fnCd, { ...shown, textId: NEXT_TRY });
    if (isRunning) this.#recovery.follow(fnCd);
    else this.#recovery.stop();
  }

  /** Shows the opponent of a march, or his empty place. */
  #showRival({ tfv, tr: step = 0 }: MatchBody = {}): void {
    this.rivalBody.visible = tfv !== undefined;
    this.unknownImg.visible = !tfv;
    this.rivalBody.updatePeople(tfv);
    this.rivalNameLb.text = tfv ? rivalName(tfv) : '';
    this.rivalGradeLb.textFlow = tfv ? CrossmacthConfig.getMyLvStr(step) : '';
  }

  #challenge(): void {
    // No tries but some to buy leads to the offer. With neither, the request still goes out if the
    // bag has room, and the answer is left to the server.
    const { fn, buysLeft } = this.model;
    if (fn <= 0 && buysLeft > 0) this.#offerTry();
    else if (holdings.bag.grids() <= 0) toast(BAG_FULL);
    else void this.applyFunc(ProtoType.MATCH_MARCH_REQ);
  }

  async #showMarch(body: MatchBody, report: FightReport): Promise<void> {
    this.#setMarch('counting');
    // Runs when the result comes, or when the screen closes first. By the result `#march` is
    // 'fighting', so the gains aren't shown here as well; the result lists them.
    const end = this.own(() => {
      // Closed before the fight, the screen shows no result.
      if (this.#march === 'counting' && body.ob) services.showItems(body.ob);
      this.#setMarch(undefined);
    });
    MCUtils.getInstance().removeBtnEffect(this.effectGp, IDLE);
    // Its pictures load while the effect plays.
    this.rivalBody.updatePeople(body.tfv);
    // The effect may end after the march does, and then the opponent must not come back.
    const callBack = () => this.#march && this.#showRival(body);
    this.clip(this.effectGp, FOUND, { x: 0, y: 0, playNum: 1, callBack });
    // A `waitTime` of 3 shows 3, 2 and 1, each for a second, and then the fight starts.
    for (let time = CrossmacthConfig.getInitNumber('waitTime'); time > 0; time--) {
      this.marchLb.textFlow = trRich(MARCH_IN, time);
      await this.wait(1000);
    }
    this.#setMarch('fighting');
    void playThenResult(report, {
      // Ending comes first: the refresh that follows then finds no march, empties the opponent's
      // place and brings the idle effect back if the contest still runs.
      result: () => {
        end();
        this.refreshSoon();
        return this.#resultOf(body, Number(report.v) === 1);
      },
    });
  }

  /**
   * The one place where `#march` changes, so that the label, the button and the block on clicks
   * agree with it.
   */
  #setMarch(march: 'counting' | 'fighting' | undefined): void {
    this.#march = march;
    this.marchGp.visible = march === 'counting';
    this.battleBtn.enabled = !march;
    this.fullDlg.preventClick(march !== undefined);
  }

  #resultOf({ r = this.model.r, ob }: MatchBody, isSucceed: boolean): ResultRecord {
    const type = CrossmacthConfig.typeOfStep(r);
    const grade = CrossmacthConfig.getMyLvStr(r);
    const text = isSucceed ? trRich(WON, type?.attackwin, grade) : trRich(LOST, type?.attacklose, grade);
    return { isSucceed, text, textPoint: 285, rewardList: ob };
  }

  async #offerTry(): Promise<void> {
    const { buysLeft } = this.model;
    if (this.#march === 'counting' || buysLeft <= 0) {
      toast(this.#march === 'counting' ? MARCHING : NO_MORE_TO_BUY);
      return;
    }
    const price = toPair(CrossmacthConfig.getInitValue('challengeCost'));
    const cost = { itemId: price.k, needNum: price.v };
    if (await confirm({ contStr: trRich(BUY, price.v, buysLeft), cost }))
      this.applyFunc(ProtoType.MATCH_BUYFREENUM_REQ, 1);
  }

  #openRewardTips(): void {
    const tier = this.model.getWeekReward();
    if (!tier) return;
    // Claims the tier that was on show when the tips opened, even if the model has moved on since.
    const claim = () => {
      if (!GameUtils.isFullBag(tier.items, false))
        void this.applyFunc(ProtoType.MATCH_WINREWARD_REQ, tier.value);
    };
    App.ViewManager.open(ViewConst.RewardShow, {
      title: tr(TIER_TITLE),
      topLab: trRich(TIER_WINS, tier.value),
      renderData: strToCommIconRenderData(tier.items),
      btnData: { label: tr(CLAIM), handler: claim },
    });
  }
}
