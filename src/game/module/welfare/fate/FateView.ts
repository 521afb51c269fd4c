import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { AwardState } from '@/common/activity/AwardState';
import { awardState } from '@/common/activity/tiers';
import { watchAdvert } from '@/common/adverts';
import { deliverEarned } from '@/common/deliver';
import { setShown } from '@/common/display/setShown';
import { Ease } from '@/engine/motion/Ease';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { Answer } from '@/framework/module/rows';
import { platform } from '@/platform/platforms';
import type { FateDay } from './FateItem';
import type { FateEvent } from './fate';

/** By `ty`, from the best one down. */
const FORTUNES = [
  ['今日运势', '心诚则灵'],
  ['上上签', '紫气东来，诸事皆宜'],
  ['上签', '云开见月，宜闭关突破'],
  ['中签', '水到渠成，宜炼丹访友'],
  ['下签', '静水流深，宜养精蓄锐'],
] as const;

/** How the cup is shaken: degrees to each side, and milliseconds for each swing. */
const SWINGS = [14, -14, 12, -12, 8, -8, 0];
const SWING_TIME = 110;
/** Milliseconds in which a stick leaps out of the cup, falls where its fortune is read, and lies there. */
const [LEAP, FALL, REST] = [160, 450, 250];

/** The cup of fortunes, the one that was drawn, and the rewards for the days. */
export class FateView extends skinned(ActivityPage<FateEvent>, 'FateViewSkin') {
  #isShaking = false;

  override open(): void {
    super.open();
    this.#isShaking = false;
    this.tap(this.begBtn, () => void this.#shake(() => this.applyFunc(ProtoType.ACT_FORTUNE_BEG_REQ)));
    this.tap(this.againBtn, () => void this.#shake(() => this.#askAgain(0)));
    const drawn = () => `${this.event.state.ty} ${this.event.state.watchs}`;
    this.tap(this.advertBtn, () => {
      if (this.isAsking) return;
      watchAdvert(
        ActivityIds.FATE,
        (watched) => watched && deliverEarned(drawn, () => this.#askAfterAdvert()),
      );
    });
  }

  override refresh(): void {
    const { state, texts } = this.event;
    const left = Math.max(0, texts.note - state.times);
    const [name, verse] = FORTUNES[Math.min(toNumber(state.ty), FORTUNES.length - 1)] ?? FORTUNES[0];
    this.fortuneGp.visible = !this.#isShaking;
    this.nameLb.text = name;
    this.verseLb.text = verse;
    this.leftLb.text = `还可求签 ${left} 次　已求签 ${state.days} 天`;
    this.begBtn.setUsable(left > 0 && !this.#isShaking);
    const mayAskAgain = Boolean(state.ty) && !this.#isShaking;
    setShown(this.againBtn, mayAskAgain);
    setShown(this.advertBtn, mayAskAgain && platform.hasAdverts());
    this.dayList.items = texts.more.map(({ t: day, reward }): FateDay => {
      const award = awardState(day, state.days, state.alGet);
      return {
        day,
        reward,
        isReceive: award === AwardState.HAVE_GOT,
        isClaimable: award === AwardState.CAN_GET,
        claim: () => void this.applyFunc(ProtoType.ACT_FORTUNE_REWARD_REQ, day),
      };
    });
  }

  /** Shakes the cup for a fortune that has been asked for, and then shows it. */
  async #shake(ask: () => Promise<Answer<{ ob?: unknown }>> | null): Promise<void> {
    if (this.#isShaking) return;
    this.#setShaking(true);
    const answer = await ask();
    if (answer?.ok && !answer.repeated) {
      const swings = SWINGS.length * SWING_TIME;
      const duration = swings + FALL + REST;
      this.showGainsLater(answer.body.ob, duration);
      const shaking = this.tween(this.cupGp);
      for (const angle of SWINGS) shaking.to({ angle }, SWING_TIME);
      this.tween(this.stickGp)
        .set({ y: 330, angle: 0 })
        .wait(swings - LEAP)
        .set({ visible: true })
        .to({ y: 245 }, LEAP, Ease.quadOut)
        .to({ y: 645, angle: 270 }, FALL, Ease.quadIn)
        .wait(REST)
        .set({ visible: false });
      await this.wait(duration);
      // The button for another fortune comes where this one was: tapping on must not give the drawn one away.
      strayTaps.guard(this.begBtn);
    }
    this.#setShaking(false);
  }

  /** Asks for another fortune in place of the one that was drawn; `ad` is 1 after an advert. */
  #askAgain(ad: number) {
    return this.applyFunc(ProtoType.ACT_FORTUNE_AGAIN_REQ, this.event.state.ty, ad);
  }

  #askAfterAdvert() {
    const asked = this.#askAgain(1);
    void this.#shake(() => asked);
    return asked;
  }

  #setShaking(isShaking: boolean): void {
    this.#isShaking = isShaking;
    this.refreshSoon();
  }
}
