/** The points of the lamp game's bar. */
export const BAR_LENGTH = 536;

type Shares = readonly [least: number, most: number];

/** A target zone by chance, from the shares of the bar that its start and its width may have. It never overruns the bar. */
export function lampZone(
  range: Shares,
  length: Shares,
  random = Math.random,
): { start: number; width: number } {
  const between = ([least, most]: Shares) => {
    const from = Math.ceil(BAR_LENGTH * least);
    return from + Math.floor(random() * (Math.ceil(BAR_LENGTH * most) - from + 1));
  };
  const width = between(length);
  return { start: Math.min(between(range), BAR_LENGTH - width), width };
}
