import { tr } from '@/framework/tr';
import type { IconTextBtnData } from '../label/IconTextBtn';
import type { Payment } from './drawPrice';

const FREE_DRAW = 11307;
const DRAWS = 11308;

/** How the button for a number of draws looks. */
export interface DrawButtonLook {
  label?(payment: Payment): string;
  /** Whether it glows; not unless told. */
  glows?(payment: Payment): boolean;
  /** The texts of its cost, which get what is held and what is needed. */
  costTexts?: readonly [enough: number, short: number];
}

export function drawButton(look: DrawButtonLook, payment: Payment): IconTextBtnData {
  const { cost } = payment;
  const [i18id1, i18id2] = look.costTexts ?? [];
  return {
    btnLb: drawLabel(look, payment),
    btnEff: look.glows?.(payment),
    itemId: cost?.k,
    needNum: cost?.v,
    i18id1,
    i18id2,
  };
}

export function drawLabel({ label }: DrawButtonLook, payment: Payment): string {
  return label?.(payment) ?? (payment.kind === 'free' ? tr(FREE_DRAW) : tr(DRAWS, payment.count));
}
