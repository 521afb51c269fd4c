/** How open pages of one browser learn that the clock was moved. */
export const CLOCK_CHANNEL = 'sandbox-clock';

let ahead = 0;

/**
 * Moves the time of day of this whole process forward, so that the modules' files go on asking `Date`. Returns how far
 * it is ahead by now, in milliseconds.
 */
export function moveClock(milliseconds: number): number {
  if (!ahead) {
    const System = Date;
    const now = () => System.now() + ahead;
    globalThis.Date = new Proxy(System, {
      get: (target, key) => (key === 'now' ? now : Reflect.get(target, key)),
      construct: (target, values) => Reflect.construct(target, values.length ? values : [now()]),
    });
  }
  ahead += milliseconds;
  return ahead;
}

/** Page script that keeps the page's time of day with the servers'. The client takes a leap as a phone's sleep. */
export function clockScript(): string {
  return `
if (typeof BroadcastChannel === 'function') {
  const now = Date.now;
  let ahead = ${ahead};
  Date.now = () => now() + ahead;
  new BroadcastChannel('${CLOCK_CHANNEL}').onmessage = ({ data }) => (ahead = data);
}`;
}
