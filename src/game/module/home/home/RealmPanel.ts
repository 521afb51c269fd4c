import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { enter } from '@/common/gates';
import { markSeen } from '@/common/markSeen';
import { playerSources } from '@/common/playerSources';
import { playKeyframes } from '@/engine/motion/playKeyframes';
import { Palette } from '@/engine/Palette';
import { joinRich, type Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { formatByType } from '@/framework/helpers/durationText';
import { toHtmlStr } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { TapGuard } from '@/framework/helpers/TapGuard';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { JQ_GLOW } from './effects';
import { isHomeInView } from './inView';
import type { LadderEntry } from './LadderEntry';
import { bodyLadder, type Ladder, realmLadder, refusal } from './ladders';

const GAIN = 6016;
const BODY_STEP = 6137;
const RUNNING = 6017;
const WILL_RUN_BY_ITSELF = 6014;

/** Players below this level are still learning to breathe. */
const FIRST_LEVELS = 10;
/** How long a breakthrough is celebrated, in milliseconds. No other can begin, so its button is away. */
const BREAKTHROUGH = 2500;
const TICK = 250;

/**
 * What the player cultivates: the realm, the body, and the experience for both. Emits `breakthrough` when a realm
 * level has been reached from here.
 */
export class RealmPanel extends skinned(BasePart, 'RealmPanelSkin') {
  readonly #guard = new TapGuard();
  /** The entries that have been lit up here, whatever the server says to that. */
  readonly #unlocked = new Set<string>();
  #stopTicking: (() => void) | undefined;
  /** A level has just been reached, and the button that led there is away. */
  #isCelebrating = false;

  open(): void {
    this.beginScope();
    this.#isCelebrating = false;
    this.tap(this.jqBtnGp, () => void this.#breakThrough());
    this.tap(this.body.btn, () => this.#temperBody());
    this.tap(this.realm.btn, () => this.#faceTribulation());
    this.tap(this.xiuliangBtn, () => void applyFunc(ProtoType.CULTIVATION_MANUALLY_REQ));
    const { imgXw1, imgXw2, imgXw3, imgXw4, imgXw5, imgXw6 } = this;
    const sparks = [imgXw1, imgXw2, imgXw3, imgXw4, imgXw5, imgXw6];
    this.scope.play(playKeyframes(sparks, JQ_GLOW, { loop: true }));
  }

  close(): void {
    this.endScope();
  }

  /** Shows where the player stands now. */
  update(): void {
    const realm = realmLadder();
    const body = bodyLadder();
    setShown(this.stepsGp, realm.level >= FIRST_LEVELS);
    this.#showStep(this.body, body, (cost) => trRich(BODY_STEP, body.name, cost), SettingIds.cuiti);
    this.#showStep(
      this.realm,
      realm,
      (cost) =>
        joinRich([rich(`突破${CultivationConfig.getBoundaryName(realm.level + 1)}\n耗修为 `), cost], ''),
      SettingIds.dujie,
    );
    // Before tribulations begin, a level is a matter of experience alone.
    const isReady = realm.level < realm.opensAt && toNumber(AvatarUtil.getMyInfo().exp) >= realm.cost;
    setShown(this.jqBtnGp, isReady && realm.level < realm.top && !this.#isCelebrating);
    this.#showCycle();
  }

  /** An entry that has just opened is lit up, once in the life of a role. */
  #showStep(entry: LadderEntry, ladder: Ladder, textWith: (cost: Rich) => Rich, seenId: string): void {
    const isEnough = toNumber(AvatarUtil.getMyInfo().exp) >= ladder.cost;
    const color = isEnough ? Palette.enoughOnInk : Palette.shortOnInk;
    const text =
      ladder.level < ladder.top
        ? textWith(toHtmlStr(ladder.cost, { color }))
        : rich(`${ladder.name}\n已圆满`);
    const isHidden = AvatarUtil.getLv() < FIRST_LEVELS;
    const isSealed = AvatarUtil.getLv() < ladder.opensAt;
    entry.show({ text, isSealed, isHidden });
    if (isSealed || !isHomeInView()) return;
    if (this.#unlocked.has(seenId) || !markSeen(seenId)) return;
    this.#unlocked.add(seenId);
    entry.unlock();
  }

  /** The cultivation that runs, or the button that begins it. */
  #showCycle(): void {
    this.#stopTicking?.();
    this.#stopTicking = undefined;
    const { l = 0, er = 0 } = AvatarUtil.getMyInfo();
    const { minexp = 0, maxexp = 0 } = CultivationConfig.getBoundaryByLv(l) ?? {};
    const cultivation = App.ControllerManager.getControllerModel(ControllerConst.Cultivation);
    const cycle = cultivation.timeConf;
    const runsByItself = cultivation.isAutoCul();
    const isRunning = runsByItself || cultivation.getTotalCd() > 0;
    this.xiuliangBtn.visible = !isRunning;
    // Its place stays while the player cultivates by hand: nothing around it moves.
    this.xiuliangBtn.includeInLayout = !runsByItself;
    App.MCUtils.setBtnEffect(this.xiuliangBtn, buttonEff, !isRunning);
    setShown(this.cdGp, isRunning);
    setShown(this.autoTipLb, !runsByItself);
    this.autoTipLb.textFlow = trRich(WILL_RUN_BY_ITSELF);
    setShown(this.cdLb, !runsByItself);
    setShown(this.xiuweiAddLb, cycle > 0);
    const [least, most] = [minexp, maxexp].map((gain) => toNumber(gain) + er);
    this.xiuweiAddLb.textFlow = trRich(GAIN, cycle, least, most);
    if (isRunning) this.#follow(runsByItself);
  }

  /** Fills the bar with each breath, until the next experience comes, and counts down what was begun by hand. */
  #follow(runsByItself: boolean): void {
    const show = () => {
      const cultivation = App.ControllerManager.getControllerModel(ControllerConst.Cultivation);
      const cycle = cultivation.timeConf * 1000;
      this.cdBar.maximum = cycle || 1;
      this.cdBar.value = cycle - cultivation.getRemainTime();
      if (runsByItself) return;
      const left = cultivation.qiEndTime.left();
      this.cdLb.textFlow = trRich(RUNNING, formatByType(left, 3));
      if (!left) this.#showCycle();
    };
    this.#stopTicking = this.every(TICK, show);
    show();
  }

  async #breakThrough(): Promise<void> {
    if (!this.#guard.isGreaterThan(BREAKTHROUGH)) return;
    // Where the new level brings something in below, the quest moves under the finger that taps on.
    strayTaps.guard();
    const startsItself = CultivationConfig.getInitNumber('autoExp') === AvatarUtil.getLv() + 1;
    const answer = await applyFunc(ProtoType.CULTIVATION_UPGRADE_BOUNDARY_REQ, startsItself);
    if (answer?.ok && !answer.repeated) this.#celebrate();
  }

  #celebrate(): void {
    this.#isCelebrating = true;
    this.after(BREAKTHROUGH, () => {
      this.#isCelebrating = false;
      this.update();
    });
    this.update();
    this.emit('breakthrough');
  }

  #temperBody(): void {
    const reason = refusal(bodyLadder());
    if (reason) services.toast(reason);
    else void applyFunc(ProtoType.CULTIVATION_UPGRADE_BODY_REQ);
  }

  #faceTribulation(): void {
    const reason = refusal(realmLadder());
    if (reason) services.toast(reason);
    else enter(playerSources.hasAscended() ? ViewConst.FerryFlyupView : ViewConst.FerryView);
  }
}
