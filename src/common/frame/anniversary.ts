const events = new Set<() => boolean>();

/** An anniversary event says how to ask whether it is open: while one is, frames and bars wear the festive look. */
export function registerAnniversary(isOpen: () => boolean): void {
  events.add(isOpen);
}

export function isAnniversary(): boolean {
  return [...events].some((isOpen) => isOpen());
}
