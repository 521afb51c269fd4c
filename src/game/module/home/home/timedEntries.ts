import type { HomeActData } from '@/common/activity/HomeActItem';
import type { TimedMode } from '@/common/timedModes';
import { Palette } from '@/engine/Palette';

const RUNNING = Palette.lime;

/**
 * The entries of contests and maps: first those about to open, then those that run, the most urgent of each last. So
 * the last of all stands for them when there is room for one only.
 */
export function timedEntries(modes: ReadonlyMap<number, TimedMode>): HomeActData[] {
  const offered = [...modes]
    .filter(([, { isOffered }]) => isOffered?.() ?? true)
    .map(([actId, mode]) => ({ actId, mode, opens: mode.opensIn(), closes: mode.closesIn() }));
  const running = offered.filter(({ closes }) => closes > 0).sort((one, other) => other.closes - one.closes);
  const coming = offered
    .filter(({ opens, closes }) => closes <= 0 && opens > 0)
    .sort((one, other) => other.opens - one.opens);
  return [...coming, ...running].map(({ actId, mode, opens, closes }) => {
    const isOpen = mode.looksOpen?.() ?? closes > 0;
    return {
      actId,
      isCD: true,
      cd: opens || closes,
      img: mode.picture,
      backcall: () => mode.enter(),
      ...(isOpen && { color: RUNNING }),
    };
  });
}
