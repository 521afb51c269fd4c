/*
 * Draws the boss, the stage boxes along the progress bar and the attack button, all from the
 * event's state and texts. A refresh redraws everything; the tap handlers are set up once, when
 * the children are created. An attack first asks `nextAttack` what is possible, then passes the
 * tap guard, and only then goes to the server. The choice to skip is kept in `event.own`, not in
 * the view.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { awardState } from '@/common/activity/tiers';
import { stageOffsets } from '@/common/boxes/stages';
import { NpcConfig } from '@/common/config/NpcConfig';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { Action } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import {
  barValue,
  boxNum,
  canAttack,
  type FestivalBoss,
  FestivalBossChallengeType,
  nextAttack,
} from './bossRules';
import { StageBox } from './StageBox';

/** Attacks follow each other no faster than this. */
const GUARD = 300;
/**
 * `usedUp` and `short` are also answers of `nextAttack`, and `#attack` looks the text up by them,
 * so the names must match.
 */
const TEXTS = { tooFast: 13206, usedUp: 13198, short: 13197 };

/** The boss, the stages of the running total, and the button that attacks. */
export class FestivalBossActMainView extends skinned(
  ActivityPage<FestivalBoss>,
  'FestivalBossActMainViewSkin',
) {
  /**
   * The boxes are made once and reused. `childrenCreated` reads this private field, so it may run
   * only after the field has been set.
   */
  readonly #boxes: StageBox[] = Array.from({ length: boxNum }, () => this.boxesGp.addChild(new StageBox()));
  readonly #guard = new TapGuard();

  override open(activityId?: number): void {
    super.open(activityId);
    // The rank view is closed only if the event no longer exists when this callback runs.
    this.own(() => this.event.isExist || App.ViewManager.close(ViewConst.FestivalBossRankView));
  }

  override refresh(): void {
    const { actData, state, texts, own } = this.event;
    const { freeNum, payCost } = texts.cost;
    // Attacks beyond the free ones would make this negative: with 3 free, 1 made leaves 2, and 5
    // made leave 0. At 0 the cost appears and the label changes.
    const freeLeft = Math.max(0, freeNum - state.t);
    this.dlg.title = actData?.name ?? '';
    this.showTime(this.timeLb, { textId: 13242, endText: 13034 });
    this.#showBoss();
    this.#showStages();
    this.costIT.visible = freeLeft === 0;
    if (!freeLeft) this.costIT.setCommCost(payCost.k, payCost.v, 13173, 13174);
    this.attackBtn.label = tr(freeLeft ? 13175 : 13176);
    this.freeLb.textFlow = freeLeft ? trRich(13194, freeLeft) : trRich(13195);
    this.skipBtn.data = { text: trRich(13177), isShow: own.isQuick };
    MCUtils.getInstance().setLight(this.attackBtn, canAttack(this.event));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_1125');
    this.tap(this.attackBtn, () => this.#attack());
    this.tap(this.helpBtn, () => openHelp(13171, 13170));
    this.tap(this.skipBtn, () => {
      const { own } = this.event;
      own.isQuick = !own.isQuick;
      // Nothing notifies of this change, so the button is set directly.
      this.skipBtn.setShow(own.isQuick);
    });
    for (const [index, box] of this.#boxes.entries()) {
      this.tap(box, () => App.ViewManager.open(ViewConst.FestivalBossStageView, index));
    }
  }

  #showBoss(): void {
    const { state, texts } = this.event;
    const { bossScale, bossOffX, bossOffY } = texts.param;
    const { name = '', model } = NpcConfig.getBoss(state.bid) ?? {};
    this.nameLb.text = name;
    // Without a model the figure is left as it was; the name has already been set, empty for an
    // unknown boss.
    if (model === undefined) return;
    // A scale of 0 would make the figure vanish, so it counts as 1.
    this.figure.scale.set(bossScale || 1);
    this.figure.position.set(bossOffX, bossOffY);
    this.figure.show(model, Action.Stand2);
  }

  #showStages(): void {
    const { state, texts } = this.event;
    const thresholds = texts.reward.map(({ t }) => t);
    const { width } = this.boxesGp;
    const offsets = stageOffsets(thresholds.length, width);
    this.totalLb.textFlow = trRich(13172, state.tt);
    // The last threshold is the bar's full length, which needs the stages in rising order.
    this.bar.maximum = thresholds.at(-1) ?? 0;
    this.bar.value = barValue(thresholds, state.tt, width);
    // Boxes without a stage are hidden: with 3 stages, those from index 3 on.
    for (const [index, box] of this.#boxes.entries()) {
      const threshold = thresholds[index];
      box.visible = threshold !== undefined;
      if (threshold === undefined) continue;
      // The offset marks the middle of a box: at 200, a box 60 wide starts at 170.
      box.x = offsets[index]! - box.width / 2;
      box.data = { threshold, awdState: awardState(threshold, state.tt, state.got) };
    }
  }

  /**
   * Refusals by the rules come before the guard, so a player without attacks or means is told so,
   * however fast the taps. What remains is a key of `FestivalBossChallengeType`.
   */
  #attack(): void {
    const attack = nextAttack(this.event);
    if (attack === 'usedUp' || attack === 'short') toast(TEXTS[attack]);
    else if (!this.#guard.isGreaterThan(GUARD)) toast(TEXTS.tooFast);
    else void this.applyFunc(ProtoType.FESTIVALBOSS_ACK_BOSS_REQ, FestivalBossChallengeType[attack]);
  }
}
