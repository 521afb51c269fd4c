import { AvatarUtil } from '@/common/AvatarUtil';
import type { HomeActData } from '@/common/activity/HomeActItem';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { App } from '@/framework/App';
import type { ItemPair, Reward } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { services } from '@/framework/services';
import { TimerManager } from '@/framework/timer/TimerManager';
import { FunctionID } from '@/platform/FunctionID';
import { QQProgramConfig } from './QQProgramConfig';

/** How far the desktop and the colour sign are. */
export const PerkState = { open: 0, done: 1, claimed: 2 } as const;

const has = (feature: number) => services.hasFeature(feature);

/** What a mini-program host's players get: three rewards once, and two gifts for adverts. */
export class QQProgramModel extends BaseModel {
  /** The desktop shortcut and the colour sign, as `PerkState`. */
  ad: number = PerkState.open;
  cs: number = PerkState.open;
  /** Whether the player has subscribed, and has taken the reward for it. */
  se = 0;
  ts = 0;
  /** The secret gifts taken, the wait for the next, and what that holds. */
  sm = 0;
  smCd = new Countdown(0, 'ms');
  smrw: Reward = [];
  /** The strange-fate gifts taken, and what they were. */
  qy = 0;
  qyrw: ItemPair[] = [];
  /** The popups that open by themselves have had their turn. */
  #isShow = false;

  get secretGiftsLeft(): number {
    return Math.max(0, QQProgramConfig.getInitNumber('shenmilibaolimit') - this.sm);
  }

  get strangeFatesLeft(): number {
    return Math.max(0, QQProgramConfig.getInitNumber('qiyuanlimit') - this.qy);
  }

  override updateData(body: object, options?: MergeOptions): void {
    const wait = this.smCd;
    super.updateData(body, options);
    if (this.smCd === wait) return;
    this.removeTimer();
    // The server says nothing when the wait is over.
    const left = this.smCd.left();
    if (left) TimerManager.getInstance().doTimer(left, 1, () => this.notify(ProtoType.QQ_PUSH), this);
  }

  isDesktopEffect(): boolean {
    return this.ad === PerkState.done;
  }

  isColorSignEffect(): boolean {
    return this.cs === PerkState.done;
  }

  isSubscribeEffect(): boolean {
    return Boolean(this.se) && !this.ts;
  }

  isSecretGiftEffect(): boolean {
    return this.secretGiftsLeft > 0 && !this.smCd.left();
  }

  isStrangeFateEffect(): boolean {
    return this.strangeFatesLeft > 0;
  }

  /** The perks that are still on offer on this host. */
  getList(): HomeActData[] {
    const isFull = has(FunctionID.MT_PROGRAM_ENTER) && has(FunctionID.HUAWEI_PROGRAM_ENTER);
    const hasDesktop = !isFull || has(FunctionID.BINGNINGLE);
    const hasSigns = isFull && has(FunctionID.BINGNINGLE) && has(FunctionID.QQ_ACTIVITY_CTRL);
    const { Desktop, ColorSign, Subscribe, SecretGift, StrangeFate } = ViewMapingIndex;
    const perks: [isOffered: boolean, icon: string, jump: number, showEff: boolean][] = [
      [hasDesktop && this.ad !== PerkState.claimed, 'tableIcon', Desktop, this.isDesktopEffect()],
      [hasSigns && this.cs !== PerkState.claimed, 'caiqianIcon', ColorSign, this.isColorSignEffect()],
      [hasSigns && this.ts !== 1, 'dingyuehaoliIcon', Subscribe, this.isSubscribeEffect()],
      [isFull && this.secretGiftsLeft > 0, 'shenmilibaoIcon', SecretGift, this.isSecretGiftEffect()],
      [isFull && this.strangeFatesLeft > 0, 'qiyuanIcon', StrangeFate, this.isStrangeFateEffect()],
    ];
    return perks
      .filter(([isOffered]) => isOffered)
      .map(([, icon, jump, showEff]) => ({
        img: QQProgramConfig.getInitValue(icon),
        jump: String(jump),
        showEff,
      }));
  }

  /** Offers the desktop shortcut and the colour sign to a player who has come far enough, once. */
  showOpenView(): void {
    if (this.#isShow) return;
    this.#isShow = true;
    const reaches = (key: string) => AvatarUtil.getLv() >= QQProgramConfig.getInitNumber(key);
    if (reaches('tjzmzidonglv') && !this.ad && has(FunctionID.BINGNINGLE))
      App.ViewManager.open(ViewConst.DesktopView);
    if (reaches('wsZiDongLv') && !this.cs && has(FunctionID.QQ_ACTIVITY_CTRL))
      App.ViewManager.open(ViewConst.ColorSignView);
  }

  removeTimer(): void {
    TimerManager.getInstance().removeAll(this);
  }

  override clear(): void {
    this.removeTimer();
  }
}
