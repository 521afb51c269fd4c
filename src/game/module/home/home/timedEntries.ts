import type { HomeActData } from '@/common/activity/HomeActItem';
import type { TimedMode } from '@/common/timedModes';
import { Palette } from '@/engine/Palette';

const RUNNING = Palette.lime;
/** Times that are so few seconds apart are one: they were told at different moments, and must not change places. */
const NEAR = 5;

const lastFirst = (one: number, other: number) => (Math.abs(one - other) > NEAR ? other - one : 0);

/**
 * The entries of contests and maps: first those about to open, then those that run, the most urgent of each last. So
 * the last of all stands for them when there is room for one only.
 */
export function timedEntries(modes: ReadonlyMap<number, TimedMode>): HomeActData[] {
  const offered = [...modes]
    .filter(([, { isOffered }]) => isOffered?.() ?? true)
    .map(([actId, mode]) => ({ actId, mode, opens: mode.opensIn(), closes: mode.closesIn() }));
  const running = offered
    .filter(({ closes }) => closes > 0)
    .sort((one, other) => lastFirst(one.closes, other.closes));
  const coming = offered
    .filter(({ opens, closes }) => closes <= 0 && opens > 0)
    .sort((one, other) => lastFirst(one.opens, other.opens));
  return [...coming, ...running].map(({ actId, mode, opens, closes }) => {
    const isOpen = mode.looksOpen?.() ?? closes > 0;
    return {
      actId,
      isShow: true,
      isCD: true,
      cd: opens || closes,
      img: mode.picture,
      backcall: () => mode.enter(),
      ...(isOpen && { color: RUNNING }),
    };
  });
}
