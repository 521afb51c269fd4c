/** Gives a number from 0 up to 1. The rules of a game take one, so that a test can say what falls. */
export type Chance = () => number;

/** A whole number from 0 to `count` − 1. */
export function below(count: number, chance: Chance = Math.random): number {
  return Math.floor(chance() * count);
}

/** Takes any one entry out of a list. */
export function takeAny<Entry>(list: Entry[], chance: Chance = Math.random): Entry | undefined {
  return list.splice(below(list.length, chance), 1)[0];
}
