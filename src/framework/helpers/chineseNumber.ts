/**
 * Spells a number by taking the largest unit that fits, then handling the count of that unit and
 * the remainder the same way, with decimals read digit by digit. The index in this string is the
 * digit's value.
 */
const DIGITS = '零一二三四五六七八九';

/**
 * Must run from large to small, since the search takes the first unit that fits.
 */
const UNITS: readonly (readonly [size: number, name: string])[] = [
  [1e8, '亿'],
  [1e4, '万'],
  [1e3, '千'],
  [1e2, '百'],
  [10, '十'],
];

/**
 * A number in Chinese numerals: 21 is "二十一", 105 "一百零五", 2.5 "二点五". With the weekday flag Sunday,
 * day 7, is "日".
 */
export function NumberToChinese(value: number, isWeekday = false): string {
  if (!Number.isFinite(value)) return '';
  if (isWeekday && value === 7) return '日';
  const [whole = '0', fraction] = String(Math.abs(value)).split('.');
  const sign = value < 0 ? '负' : '';
  const decimals = fraction ? `点${[...fraction].map((digit) => DIGITS[Number(digit)]).join('')}` : '';
  // A leading 一十 is shortened, so 10 to 19 start with 十, and so does 120000: 十二万.
  return sign + wholeNumber(Number(whole)).replace(/^一十/, '十') + decimals;
}

function wholeNumber(value: number): string {
  const unit = UNITS.find(([size]) => value >= size);
  if (!unit) return DIGITS[value];
  const [size, name] = unit;
  const rest = value % size;
  // A skipped place is read as 零: in 1005 the rest 5 is below 100, in 110 the rest 10 is not below
  // 10.
  const gap = rest < size / 10 ? '零' : '';
  return wholeNumber(Math.floor(value / size)) + name + (rest ? gap + wholeNumber(rest) : '');
}
