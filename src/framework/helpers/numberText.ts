import { accDiv, accMul } from './decimals';

/** Rounding errors of a few operations, relative to the number. */
const NOISE = 2 ** -50;

const UNITS: readonly (readonly [size: number, name: string])[] = [
  [1e12, '万亿'],
  [1e8, '亿'],
  [1e4, '万'],
];

/** Cuts a number to a multiple of the step, towards zero: 12.509 with 0.01 gives 12.5. */
export function cutOffNum(value: number, step: number): number {
  const steps = accDiv(value, step);
  const nearest = Math.round(steps);
  const isWhole = Math.abs(steps - nearest) <= Math.abs(steps) * NOISE;
  return accMul(isWhole ? nearest : Math.trunc(steps), step);
}

/**
 * A large number in short: 123456 gives "12.34万". The precision is a number of decimals or a step such as
 * 0.1; nothing is rounded up, so the text never promises more than there is.
 */
export function getResourcesStr(value: number | string, precision = 2): string {
  const amount = Number(value) || 0;
  const step = Number.isInteger(precision) ? Number(`1e-${precision}`) : precision;
  const unit = UNITS.find(([size]) => Math.abs(amount) >= size);
  return unit ? `${cutOffNum(accDiv(amount, unit[0]), step)}${unit[1]}` : String(cutOffNum(amount, step));
}
