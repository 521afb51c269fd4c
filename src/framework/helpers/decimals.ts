/** The sum without binary noise: 0.1 and 0.2 give 0.3. */
export function accAdd(a: number, b: number): number {
  return toPlaces(a + b, Math.max(places(a), places(b)));
}

/** The difference without binary noise. */
export function accSub(a: number, b: number): number {
  return accAdd(a, -b);
}

/** The product without binary noise: 0.07 times 100 gives 7. */
export function accMul(a: number, b: number): number {
  return toPlaces(a * b, places(a) + places(b));
}

/** The quotient without binary noise: 0.3 by 0.1 gives 3. */
export function accDiv(a: number, b: number): number {
  const scale = 10 ** Math.max(places(a), places(b));
  return Math.round(a * scale) / Math.round(b * scale);
}

function places(value: number): number {
  const [digits = '', exponent = '0'] = String(value).split('e');
  const fraction = digits.split('.')[1] ?? '';
  return Math.max(0, fraction.length - Number(exponent));
}

function toPlaces(value: number, count: number): number {
  return Number(value.toFixed(Math.min(count, 100)));
}
