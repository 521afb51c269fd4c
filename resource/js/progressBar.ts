/** The full bar and the marker at the end of its filled part, in rem. */
const FULL = 8.26875;
const MARKER = 1.00625;
/** A shorter bar has no room for the marker. */
const MARKED_FROM = 2.90625;

/** How wide the filled part is at so many per cent, and where the marker stands if it shows. */
export function barAt(percent: number): { width: number; marker: number | undefined } {
  const width = (percent / 100) * FULL;
  return { width, marker: width >= MARKED_FROM ? width - MARKER : undefined };
}
