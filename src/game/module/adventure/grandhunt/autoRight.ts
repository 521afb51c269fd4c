import { WelfareConfig } from '@/game/module/welfare/cards/WelfareConfig';

const isSet = (key: string) => WelfareConfig.getInitNumber(key) !== 0;
const byMonthCard = () => isSet('monAutofight') && WelfareConfig.isBuyMonthCard();
const byForeverCard = () => isSet('foreAutofight') && WelfareConfig.isBuyForeverCard();

/** Whether the player may use auto mode: it is free unless a card grants it. */
export function mayUseAuto(): boolean {
  return (!isSet('monAutofight') && !isSet('foreAutofight')) || byMonthCard() || byForeverCard();
}
