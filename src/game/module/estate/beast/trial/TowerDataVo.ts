import type { LineUp } from '../lineUp';

/** The player's trial. */
export class TowerDataVo {
  sm: LineUp = {};
  /** The challenges left today, and those that can still be bought. */
  rn = 0;
  rbn = 0;
}
