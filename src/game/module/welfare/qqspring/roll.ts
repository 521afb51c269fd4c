/** How digits get from one number to another. */
export interface Roll {
  /** What the columns read at the start, with those that must be added; a space is a blank column. */
  from: string;
  /** How many steps each column turns; below 0 downwards. */
  steps: number[];
  /** The new number needs fewer columns. */
  shrinks: boolean;
}

/** No column turns less than the one to its left, as on a counter. */
export function planRoll(shown: string, value: number): Roll {
  const [shownWhole = '', shownFraction = ''] = shown.split('.');
  const [whole = '', fraction = ''] = String(value).split('.');
  const shrinks = shownWhole.length > whole.length || shownFraction.length > fraction.length;
  const direction = Math.sign(value - Number(shown.replaceAll(' ', '0')));
  const wholes = Math.max(whole.length, shownWhole.length);
  const fractions = Math.max(fraction.length, shownFraction.length);
  const padded = (before: string, after: string, blank: string) =>
    before.padStart(wholes, blank) + (fractions ? `.${after.padEnd(fractions, '0')}` : '');
  const from = padded(shownWhole, shownFraction, ' ');
  const to = padded(whole, fraction, '0');

  let turns = 0;
  let count = 0;
  const steps = [...from].map((character, place) => {
    if (character === '.') return 0;
    const apart = direction * (Number(to[place]) - Number(character));
    while (apart + 10 * turns < count) turns++;
    count = apart + 10 * turns;
    return direction * count || 0;
  });
  return { from, steps, shrinks };
}
