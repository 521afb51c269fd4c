const hearers = new Map<number, number[]>();

/** Notes which modules a screen hears: the `hears` of its class. Whoever registers screens calls it for each. */
export function hear(viewId: number, controllerIds: readonly number[] = []): void {
  for (const controllerId of controllerIds) {
    const views = hearers.get(controllerId) ?? [];
    if (!views.includes(viewId)) hearers.set(controllerId, [...views, viewId]);
  }
}

/** The screens that hear a module, in order of registration. */
export function viewsHearing(controllerId: number): readonly number[] {
  return hearers.get(controllerId) ?? [];
}

const followers = new Map<number, (() => void)[]>();

/** Calls back at every change of a module, before its screens hear of it: for answers that are kept until then. */
export function follow(controllerId: number, changed: () => void): void {
  followers.set(controllerId, [...(followers.get(controllerId) ?? []), changed]);
}

export function followersOf(controllerId: number): readonly (() => void)[] {
  return followers.get(controllerId) ?? [];
}
