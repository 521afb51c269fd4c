/** Gets the milliseconds since the timer's last run, or since its start. */
export type TimerCallback = (elapsed: number) => void;

/**
 * One timer. The records are used again, so only the timer service keeps them; others keep the serial number.
 */
export class TimerHandler {
  /** Names this timer and no later one. */
  serial = 0;
  /** Counts frames instead of milliseconds. */
  userFrame = false;
  delay = 0;
  /** Runs for ever. */
  repeat = false;
  /** The runs still to go of a timer that ends. */
  repeatCount = 0;
  /** When the next run is due: a clock time or a frame number. */
  exeTime = 0;
  /** Clock time of the last run, or of the start. */
  dealTime = 0;
  method: TimerCallback | undefined;
  methodObj: unknown;
  /** Runs once after the last run. */
  complateMethod: (() => void) | undefined;
  complateMethodObj: unknown;
  /** Removed: it no longer runs and leaves the list at the end of the frame. */
  $isDel = false;

  $clear(): void {
    Object.assign(this, empty);
  }
}

const empty = new TimerHandler();
