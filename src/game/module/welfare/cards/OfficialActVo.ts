import type { Numeric } from '@/framework/helpers/rewards';
import { Countdown } from '@/framework/module/Countdown';
import { WelfareConfig } from './WelfareConfig';

/** A card by its id, with the seconds that it had left when the server told of it. */
interface Card {
  k: Numeric;
  v: Numeric;
}

/** What the server says of the player's cards. */
export type CardState = {
  cs: readonly Card[];
  /** The shares of the salary that are taken. */
  rwe: number;
  monthCardCd: Countdown;
};

/** The cards that the player holds, and the salary that they pay: a share each. */
export class OfficialActVo {
  constructor(private readonly state: CardState) {}

  /** The cards have just arrived: the month card's time runs from now. */
  stamp(): void {
    const card = this.#find('monId');
    this.state.monthCardCd = new Countdown(Number(card?.v) || 0);
  }

  isBuyForeverCard(): boolean {
    return this.#find('foreId') !== undefined;
  }

  /** Whether the month card is listed; it may have run out. */
  isBuyMonthCard(): boolean {
    return this.#find('monId') !== undefined;
  }

  isMonthCardRunning(): boolean {
    return this.getMonthCardCd() > 0;
  }

  /** The seconds that the month card has left. */
  getMonthCardCd(): number {
    return this.state.monthCardCd.seconds();
  }

  /** Whether any card pays. */
  isGetReward(): boolean {
    return this.getCount() > 0;
  }

  getCount(): number {
    return Number(this.isBuyForeverCard()) + Number(this.isMonthCardRunning());
  }

  /** Below 0 when a card has run out after its share was taken. */
  getLeftRewardCount(): number {
    const shares = this.getCount();
    return shares && shares - this.state.rwe;
  }

  #find(key: 'monId' | 'foreId'): Card | undefined {
    return this.state.cs.find(({ k }) => Number(k) === Number(WelfareConfig.getInitValue(key)));
  }
}
