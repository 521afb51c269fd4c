/**
 * How many of the units held still help a thing that lacks so much to its top: the most that a dialog should let one
 * choose. One at the least.
 */
export function usefulCount(held: number, lack: number, each: number): number {
  return Math.max(1, each > 0 ? Math.min(held, Math.ceil(lack / each)) : held);
}
