/** Thrown by the `open` of a screen that has nothing to show: the registry closes it without a word. */
export class NothingToShow extends Error {}
