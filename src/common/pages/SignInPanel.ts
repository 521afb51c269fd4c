import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { MCUtils } from '@/framework/effects/MCUtils';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type Reward, strArraytoItemVo, toPair } from '@/framework/helpers/rewards';
import type { Answer } from '@/framework/module/rows';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { dayState, dayToShow, type SignIn } from '../activity/signIn';
import { setShown } from '../display/setShown';
import { RewardStrip } from '../popup/reward/RewardStrip';
import { canPay, SHORT_OF_ITEM, says } from '../shortage';
import type { DayLook, SignInDayData } from './SignInDayItem';

/** The days in a row. Where the last row lacks some, the last day takes their room. */
const COLUMNS = 4;

/** A day's reward, and what it costs to make up for having missed it: "1001:5". */
export interface SignInDay {
  day: number;
  reward: Reward;
  price?: string | undefined;
}

export interface SignInContent {
  /** The event whose end refuses taps and puts out the lights; left out where the server refuses. */
  event?: Pick<ActivityBaseModel, 'isEnd'> | undefined;
  days: readonly SignInDay[];
  signIn: SignIn;
  /** A day's name gets its number in words; a heading of its own above the reward gets it in digits. */
  texts: { day: number; heading?: number; claim: number; catchUp: number; toCome: number };
  dayLook?(day: number, signIn: SignIn, isSelect: boolean): DayLook;
  /** The day that is chosen at the opening, and after the one that is shown was claimed. */
  nextDay?: typeof dayToShow;
  claim(day: number): Promise<Answer> | null;
  /** Left out where no day can be missed. */
  catchUp?(day: number): Promise<Answer> | null;
  /** Whether the player can pay for a missed day; it tells him if not. */
  mayPay?(price: string): boolean;
}

/** What the button of a day reads, what it costs, and whether it takes taps. */
export interface DayOffer {
  text: number;
  price?: string | undefined;
  isUsable: boolean;
}

/** The days of a sign-in, and below them the chosen one with its reward and its button. */
export class SignInPanel extends skinned(BasePart, 'SignInPanelSkin') {
  readonly #rewards = new RewardStrip(this.rewardScr, this.mainList);
  #content: SignInContent | undefined;
  #day: number | undefined;

  constructor() {
    super();
    this.tap(this.getBtn, () => void this.#take());
    this.listen(this.dayList, 'itemtap', ({ item }: ItemTap) => this.select((item as SignInDayData).day));
  }

  /** The chosen day, from the first `show` on. */
  get day(): number {
    return this.#day ?? 1;
  }

  show(content: SignInContent): void {
    const { days, signIn, nextDay = dayToShow } = content;
    this.#content = content;
    this.#day ??= nextDay(signIn, days.length);
    this.dayList.items = days.map((day) => this.#cellOf(day, content));
    const chosen = this.#chosen;
    setShown(this.dayGp, chosen !== undefined);
    if (chosen) this.#showDay(chosen, content);
  }

  select(day: number): void {
    this.#day = day;
    if (this.#content) this.show(this.#content);
  }

  protected offerOf({ day, price }: SignInDay, { signIn, texts }: SignInContent): DayOffer {
    const state = dayState(day, signIn);
    if (state === 'missed') return { text: texts.catchUp, price, isUsable: true };
    if (state === 'toCome') return { text: texts.toCome, isUsable: false };
    return { text: texts.claim, isUsable: true };
  }

  get #chosen(): SignInDay | undefined {
    return this.#content?.days.find(({ day }) => day === this.#day);
  }

  #cellOf({ day, reward }: SignInDay, { event, days, signIn, texts, dayLook }: SignInContent): SignInDayData {
    const isSelect = day === this.#day;
    const look = dayLook?.(day, signIn, isSelect);
    const state = dayState(day, signIn);
    const isLastAlone = day === days.length && day > COLUMNS && !look?.background;
    return {
      ...look,
      day,
      name: trRich(texts.day, NumberToChinese(day)),
      prizes: strArraytoItemVo(reward),
      isClaimed: state === 'claimed',
      glows: look?.glows && state === 'claimable' && !event?.isEnd(),
      isSelect,
      columns: isLastAlone ? COLUMNS - ((day - 1) % COLUMNS) : 1,
    };
  }

  #showDay(chosen: SignInDay, content: SignInContent): void {
    const { event, signIn, texts } = content;
    const { day, reward } = chosen;
    const state = dayState(day, signIn);
    const { text, price, isUsable } = this.offerOf(chosen, content);
    const { k, v } = toPair(price);
    this.dayLb.textFlow = texts.heading
      ? trRich(texts.heading, day)
      : trRich(texts.day, NumberToChinese(day));
    this.#rewards.show(strToCommIconRenderData(reward));
    this.costIT.visible = k > 0;
    if (k) this.costIT.setPrice({ k, v });
    this.gotImg.visible = state === 'claimed';
    this.getBtn.visible = state !== 'claimed';
    this.getBtn.label = tr(text);
    this.getBtn.costs = k > 0;
    this.getBtn.setUsable(isUsable);
    MCUtils.getInstance().setLight(this.getBtn, state === 'claimable' && !event?.isEnd());
  }

  async #take(): Promise<void> {
    const [content, chosen] = [this.#content, this.#chosen];
    if (!content || !chosen || content.event?.isEnd(true)) return;
    const { day, price } = chosen;
    const isMissed = dayState(day, content.signIn) === 'missed';
    const { mayPay = (cost) => canPay(cost, says(SHORT_OF_ITEM)) } = content;
    if (isMissed && price && !mayPay(price)) return;
    const answer = await (isMissed ? content.catchUp?.(day) : content.claim(day));
    // The reply has brought new content meanwhile, and the player may have turned to another day.
    if (!answer?.ok || !this.onStage || day !== this.#day) return;
    // Another missed day may come there, with the same words on the button. Who taps on doesn't mean to pay for it.
    if (isMissed) strayTaps.guard(this.getBtn);
    const { signIn, days, nextDay = dayToShow } = this.#content ?? content;
    this.select(nextDay(signIn, days.length, day));
  }
}
