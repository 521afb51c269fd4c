/*
 * Runs the couple's home from the model's house, spouse and times. A refresh redraws house,
 * couple, attributes and countdowns, while taps send requests or open the dialogs of homeDialogs.
 * News comes in through updateByModel, which chooses between redrawing the power alone, asking the
 * questions of an ascension, a refresh, and leaving after a divorce. Running countdowns are kept
 * by button, so a refresh ends the old one before it starts another. When the time of a joint
 * cultivation ends, the view asks for its result.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import type { BaseButton } from '@/common/button/BaseButton';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { confirm } from '@/common/confirm';
import { gainPop } from '@/common/growth/effects';
import { canPay } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { yuanBtnEff } from '@/framework/effects/descriptors';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { Countdown } from '@/framework/module/Countdown';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ascendTogether, offerMansion, offerMaterial, openCoupleQuestions, openTip } from './homeDialogs';
import { MarriageConfig } from './MarriageConfig';
import { PLAIN_GRADE } from './MarriageConst';
import type { MarriageModel } from './MarriageModel';

const POWER = 10916;
const ATTRIBUTE = 10935;
const LOCKED_ATTRIBUTE = 10936;
const NEEDS_MANSION = 10934;
const CULTIVATE_TITLE = 10955;
const CULTIVATE = 10956;
const NOT_NOW = 10954;

/** The attributes by id and column; all but the first work only in a mansion. */
const ATTRIBUTES = [
  [303, 'hp'],
  [302, 'def'],
  [301, 'atk'],
] as const;

const ASCENSION_NEWS: readonly unknown[] = [
  ProtoType.IMMORTAL_DEALINV_RES,
  ProtoType.IMMORTAL_DEALMARRYINV_RES,
  ProtoType.IMMORTAL_PUSH,
];

/** What makes no sense without a home, as when the spouse has left. */
const POPUPS = [ViewConst.MarriageHomeExpView, ViewConst.MarriageHomeSkillTipView];

/** The couple's home: they build it up, cultivate together and ascend together. */
export class MarriageHomeView extends skinned(BaseView<MarriageModel>, 'MarriageHomeSkin') {
  /** What ends the countdown under each button. */
  readonly #countdowns = new Map<BaseButton, () => void>();

  override open(): void {
    super.open();
    this.eachConnection(() => this.#settle());
    for (const popup of POPUPS) this.own(() => App.ViewManager.close(popup));
  }

  /** The spouse may have left while the connection was lost. */
  override comeBack(): void {
    // Either a spouse or a home is reason enough to stay; the view closes only when both are gone.
    if (!this.model.sd && !this.model.house.g) this.closeSelf();
  }

  override refresh(): void {
    const { mCd } = App.ControllerManager.getControllerModel(ControllerConst.Immortal);
    this.#showHouse();
    this.#showCouple();
    this.#showAttributes();
    this.#showTime(this.flyBtn, this.flyCdLb, mCd, { x: -14, y: -23 });
    this.#showTime(this.culBtn, this.culCdLb, this.model.bv.cd, {}, () => this.#settle());
  }

  override updateByModel(model: BaseModel, messageId: unknown): void {
    // News of the avatar touches only the power here, so the rest of the house is not redrawn for
    // it.
    if (model === App.ControllerManager.getControllerModel(ControllerConst.Avatar)) {
      this.#showPower();
      return;
    }
    // The message is tested first, so other news never opens the questions. When questions wait,
    // the refresh is skipped; otherwise ascension news goes on to the refresh below.
    if (ASCENSION_NEWS.includes(messageId) && openCoupleQuestions()) return;
    this.refreshSoon();
    if (messageId !== ProtoType.MARRIAGE_DIVORCE_RES) return;
    this.closeSelf();
    App.ViewManager.open(ViewConst.MarriageShowView);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.skillImg.source = MarriageConfig.getSkillIcon();
    this.tap(this.upBtn, () => void this.#build());
    this.tap(this.upAllBtn, () => void this.#buildAll());
    this.tap(this.gradeBtn, offerMansion);
    this.tap(this.flyBtn, ascendTogether);
    this.tap(this.culBtn, () => this.#cultivate());
    this.tap(this.skillGp, () =>
      App.ViewManager.open(ViewConst.MarriageHomeSkillTipView, { view: this.skillGp }),
    );
    this.tap(this.divorceBtn, async () => {
      const contStr = '确定与道侣和离？此事不可反悔。';
      // The view does not close here. It waits for the answer, which updateByModel handles, so a
      // request that fails leaves the player at home.
      if (await confirm({ contStr })) void this.applyFunc(ProtoType.MARRIAGE_DIVORCE_REQ);
    });
  }

  get #isTop(): boolean {
    return this.model.house.lv >= MarriageConfig.getHouseMaxLv();
  }

  /** All that has gone into the house, with that of the levels below. */
  get #experience(): number {
    const { lv, exp } = this.model.house;
    // The rows must lie in level order from level 1. At lv 3 with exp 20, the first two rows
    // count; if they are worth 100 and 150, the result is 20 + 100 + 150 = 270.
    const levels = MarriageConfig.house.rows.slice(0, lv - 1);
    return levels.reduce((sum, level) => sum + toNumber(level.exp), exp);
  }

  #showHouse(): void {
    const { lv, exp, g } = this.model.house;
    const maximum = toNumber(MarriageConfig.getHouseValue(lv)?.exp);
    this.levelLb.text = String(lv);
    this.#showPower();
    this.gradeImg.source = g === PLAIN_GRADE ? 'jh_fonts_ptfd_png' : 'jh_fonts_fddj_png';
    this.houseImg.source = MarriageConfig.getHomeIcon(g);
    this.gradeBtn.visible = g === PLAIN_GRADE;
    // At the top level there is nothing left to fill, so the bar is drawn full as 10 of 10, and
    // the next line hides its label because those numbers mean nothing to the player.
    Object.assign(this.expBar, this.#isTop ? { maximum: 10, value: 10 } : { maximum, value: exp });
    this.expBar.labelVis = this.cost.visible = !this.#isTop;
    this.topLb.visible = this.#isTop;
    // An undefined cost stands for the top level: the cost row keeps its old content but is
    // hidden, and both building buttons become unusable.
    const cost = this.#isTop ? undefined : MarriageConfig.getHouseLvcost(lv);
    if (cost) this.cost.setNamedCost(cost);
    for (const button of [this.upBtn, this.upAllBtn]) button.setUsable(cost !== undefined);
  }

  /** It grows with the house. */
  #showPower(): void {
    this.powerLb.textFlow = trRich(POWER, AvatarUtil.getMyInfo()?.s);
  }

  #showCouple(): void {
    const { sd } = this.model;
    this.myBody.update({ avatarInfo: AvatarUtil.getMyInfo() });
    this.myNameLb.text = AvatarUtil.getName();
    this.spouseBody.visible = sd !== undefined;
    this.spouseBody.updatePeople(sd);
    this.spouseNameLb.text = sd?.n;
    this.divorceBtn.visible = sd !== undefined;
  }

  #showAttributes(): void {
    const { lv, g } = this.model.house;
    // At lv 4 this reads the values of levels 4 and 5. The second may be undefined at the top
    // level, which is why it is tested before use below.
    const [now, next] = [lv, lv + 1].map((level) => MarriageConfig.getHouseValue(level));
    const labels = [
      [this.nowLb0, this.nextLb0],
      [this.nowLb1, this.nextLb1],
      [this.nowLb2, this.nextLb2],
    ] as const;
    ATTRIBUTES.forEach(([id, column], index) => {
      const [nowLb, nextLb] = labels[index]!;
      const name = AvatarConfig.getAttrNameById(id);
      // With a plain house, hp at index 0 shows its values, while def and atk show the locked text
      // now and the need for a mansion next.
      const isLocked = index > 0 && g === PLAIN_GRADE;
      nowLb.textFlow = trRich(isLocked ? LOCKED_ATTRIBUTE : ATTRIBUTE, name, now?.[column]);
      nextLb.visible = !this.#isTop;
      if (next) nextLb.textFlow = isLocked ? trRich(NEEDS_MANSION) : trRich(ATTRIBUTE, name, next[column]);
    });
  }

  /** While a time runs, its button glows and the label counts down. */
  #showTime(button: BaseButton, label: Label, time: Countdown, glow: object, then?: () => void): void {
    const shown = this.#countdowns.get(button);
    // The old entry goes before its end function is called, and before the early return below, so
    // a time that has run out leaves neither glow nor entry behind. Without this, each refresh
    // would add one more countdown to the same label.
    this.#countdowns.delete(button);
    shown?.();
    label.visible = time.left() > 0;
    if (!label.visible) return;
    const onEnd = () => {
      // Called without then, so the follow-up runs once for a countdown; this call hides the label
      // and takes the glow away.
      this.#showTime(button, label, time, glow);
      then?.();
    };
    const stop = this.countdown(label, time, { format: 1, onEnd });
    App.MCUtils.setBtnEffect(button, yuanBtnEff, true, glow);
    // Countdown and glow end together, whether through the function kept in the map or through the
    // view's own cleanup.
    const end = this.own(() => {
      stop();
      App.MCUtils.removeBtnEffect(button, yuanBtnEff);
    });
    this.#countdowns.set(button, end);
  }

  /** Brings what a joint cultivation that has ended is worth. */
  #settle(): void {
    void this.applyFunc(ProtoType.MARRIAGE_CULCALC_REQ);
  }

  async #build(): Promise<void> {
    // The level is taken before the request, because the answer may raise it. A step made at level
    // 3 shows the gain of level 3 even if the house then stands at 4.
    const { lv } = this.model.house;
    // canPay is handed the sale of material for the case of a shortage; nothing is sent then.
    if (!canPay(MarriageConfig.getHouseLvcost(lv), offerMaterial)) return;
    if (await this.answerTo(this.applyFunc(ProtoType.MARRIAGE_HOUSEUP_REQ)))
      this.#showGain(toNumber(MarriageConfig.getHouseValue(lv)?.add));
  }

  async #buildAll(): Promise<void> {
    const { lv } = this.model.house;
    // Experience starts again within each level, so only the sum over levels can be compared. From
    // 270 before to 400 after, the gain shown is 130, however many levels lie between.
    const before = this.#experience;
    if (!(await this.answerTo(this.applyFunc(ProtoType.MARRIAGE_HOUSEUPALL_REQ)))) return;
    const gained = this.#experience - before;
    if (gained > 0) this.#showGain(gained);
    // When the level has not risen, the material is offered for sale, even if some experience was
    // added.
    if (this.model.house.lv === lv) offerMaterial();
  }

  #showGain(experience: number): void {
    gainPop(this.scope, this.gainLb, `+${experience}`);
  }

  async #cultivate(): Promise<void> {
    const { bv, nic } = this.model;
    const tip = { title: tr(CULTIVATE_TITLE), isLeftBtnShow: false };
    // A running cultivation comes first: its popup shows the time left even if nic is 1. Only
    // without one does nic decide between a toast and the question.
    if (bv.cd.left()) {
      const running = openTip(tip);
      // openTip may give undefined, and then there is no label to count on.
      running?.countdown(running.contLb, bv.cd, { format: 1 });
    } else if (nic === 1) toast(NOT_NOW);
    else {
      // The model already gives percent: a buff of 0.15 becomes 15, shown as 15%.
      const contStr = trRich(CULTIVATE, `${this.model.getShaungXiuSpeed()}%`);
      if (await confirm({ ...tip, contStr })) this.applyFunc(ProtoType.MARRIAGE_CUL_REQ);
    }
  }
}
