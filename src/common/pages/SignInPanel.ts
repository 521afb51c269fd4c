import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type Reward, strArraytoItemVo, toPair } from '@/framework/helpers/rewards';
import type { Answer } from '@/framework/module/rows';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { BaseView } from '@/framework/view/BaseView';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { dayState, dayToShow, type SignIn } from '../activity/signIn';
import { setShown } from '../display/setShown';
import { ItemUtils, type ShortageOptions } from '../ItemUtils';
import { openAtLight } from '../list/openAtLight';
import { RewardStrip } from '../popup/reward/RewardStrip';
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
  /** The name of a day, which gets its number in words, and what the button reads in each state. */
  texts: { day: number; claim: number; catchUp: number; toCome: number };
  claim(day: number): Promise<Answer> | null;
  /** Without it a missed day stays missed. */
  catchUp?(day: number): Promise<Answer> | null;
  /** Opens on today and stays where the player is; else the next day to claim comes forward. */
  staysOnDay?: boolean;
  /** The day that it opens on, and the heading of the chosen day, where they aren't the usual ones. */
  firstDay?: number;
  heading?(day: number): Rich;
  dayLook?(day: number, signIn: SignIn): DayLook;
  /** How the player is told that a missed day costs more than he has. */
  shortage?: ShortageOptions;
  /** In place of that check; it tells the player why not. */
  mayPay?(price: string): boolean;
  /** The day that comes forward at the opening and after a claim, where another rule picks it. */
  nextDay?(signIn: SignIn): number;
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

  /** A long calendar opens at the chosen day. */
  opened(screen: BaseView): void {
    openAtLight<SignInDayData>(screen, this.dayScr, this.dayList, ({ isSelect }) => isSelect);
  }

  show(content: SignInContent): void {
    const { days, signIn, texts, staysOnDay } = content;
    this.#content = content;
    this.#day ??= content.firstDay ?? content.nextDay?.(signIn);
    this.#day ??= staysOnDay ? Math.min(signIn.ad || 1, days.length) : dayToShow(signIn, days.length);
    this.dayList.items = days.map(({ day, reward }): SignInDayData => {
      const look = content.dayLook?.(day, signIn);
      return {
        ...look,
        day,
        name: trRich(look?.nameText ?? texts.day, NumberToChinese(day)),
        prize: strArraytoItemVo(reward)[0],
        secondPrize: look?.showsTwo ? strArraytoItemVo(reward)[1] : undefined,
        state: dayState(day, signIn),
        isMissed:
          look?.isMissed ??
          dayState(day, look?.keepsMissed ? { ...signIn, loginTake: [] } : signIn) === 'missed',
        isRunning: !content.event?.isEnd(),
        isSelect: day === this.#day,
        columns:
          day === days.length && day > COLUMNS && !look?.background ? COLUMNS - ((day - 1) % COLUMNS) : 1,
      };
    });
    const chosen = this.#chosen;
    setShown(this.dayGp, chosen !== undefined);
    if (chosen) this.#showDay(chosen, content);
  }

  select(day: number): void {
    this.#day = day;
    if (this.#content) this.show(this.#content);
  }

  /** Brings another day forward by itself. Who still taps there means the one before, not to pay for this one. */
  protected turnTo(day: number): void {
    const isMissed = this.#content && dayState(day, this.#content.signIn) === 'missed';
    if (day !== this.#day && isMissed) strayTaps.guard(this.getBtn);
    this.select(day);
  }

  get #chosen(): SignInDay | undefined {
    return this.#content?.days.find(({ day }) => day === this.#day);
  }

  #showDay(
    { day, reward, price }: SignInDay,
    { event, signIn, texts, catchUp, heading }: SignInContent,
  ): void {
    const state = dayState(day, signIn);
    const canCatchUp = state === 'missed' && catchUp !== undefined;
    const labels = {
      claimed: texts.claim,
      claimable: texts.claim,
      missed: texts.catchUp,
      toCome: texts.toCome,
    };
    const { k, v } = toPair(price);
    this.dayLb.textFlow = heading?.(day) ?? trRich(texts.day, NumberToChinese(day));
    this.#rewards.show(strToCommIconRenderData(reward));
    this.costIT.visible = canCatchUp && k > 0;
    if (this.costIT.visible) this.costIT.setPrice({ k, v });
    this.gotImg.visible = state === 'claimed';
    this.getBtn.visible = state !== 'claimed';
    this.getBtn.label = tr(labels[state]);
    this.getBtn.setUsable(state === 'claimable' || canCatchUp);
    MCUtils.getInstance().setBtnEffect(this.getBtn, fatxan_mc_txtx, state === 'claimable' && !event?.isEnd());
  }

  async #take(): Promise<void> {
    const [content, chosen] = [this.#content, this.#chosen];
    if (!content || !chosen || content.event?.isEnd(true)) return;
    const { day, price } = chosen;
    const isMissed = dayState(day, content.signIn) === 'missed';
    const { mayPay = (cost) => ItemUtils.isAllItemsEnough(cost, true, content.shortage) } = content;
    if (isMissed && price && !mayPay(price)) return;
    const answer = await (isMissed ? content.catchUp?.(day) : content.claim(day));
    // The reply has brought new content meanwhile, and the player may have turned to another day.
    const { signIn, days, staysOnDay, nextDay } = this.#content ?? content;
    if (!answer?.ok || staysOnDay || !this.onStage || day !== this.#day) return;
    this.turnTo(nextDay?.(signIn) ?? dayToShow(signIn, days.length, day));
  }
}
