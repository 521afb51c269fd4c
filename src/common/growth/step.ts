import { type ItemPair, type Reward, strArraytoPair, sumListItem } from '@/framework/helpers/rewards';
import { ItemUtils } from '../ItemUtils';
import type { Wording } from './wording';

/** One item of a cost, with how many of it the player holds. */
export interface Price extends ItemPair {
  held: number;
}

/** What the tables say of the next step of something that grows. */
export interface StepRule {
  /** There is no next step. */
  top?: boolean;
  /** "1001:10;1002:5", a pair or a list of them. A count of 0 is a price that everybody can pay. */
  cost?: Reward | ItemPair | undefined;
  /** Decides in place of the cost where there is more than one way to pay: experience, pieces that stand in. */
  affordable?: boolean;
  /** What stands in the way besides the cost, as the player is told; true when there is nothing to tell. */
  blocked?: Wording | boolean | undefined;
}

/** Where the next step stands. Buttons, glows and red dots all read this, so they agree. */
export interface Step {
  readonly top: boolean;
  readonly cost: readonly Price[];
  /** The first item of which there are too few. */
  readonly short: Price | undefined;
  readonly affordable: boolean;
  readonly blocked: Wording | boolean;
  /** It can be taken now. */
  readonly ready: boolean;
  /** The same with what the player holds by now, which the screen may not have heard of. */
  recount(): Step;
}

/** Where one key for several things stands: at the first that can rise, else at the first that isn't at the top. */
export function oneKeyStep(steps: readonly Step[]): Step {
  return steps.find(({ ready }) => ready) ?? steps.find(({ top }) => !top) ?? step({ top: true });
}

/** Works out a step. `countOf` tells what the player holds; an item that a cost names twice is asked for once. */
export function step(rule: StepRule, countOf = (id: number) => ItemUtils.getItemCount(id)): Step {
  const { top = false } = rule;
  const pairs = typeof rule.cost === 'object' && 'k' in rule.cost ? [rule.cost] : strArraytoPair(rule.cost);
  // Tables write "0" or "-1" where nothing is to pay.
  const cost = sumListItem(pairs.filter(({ k }) => k > 0)).map((pair) => ({
    ...pair,
    held: countOf(pair.k),
  }));
  const short = rule.affordable ? undefined : cost.find(({ v, held }) => held < v);
  const affordable = rule.affordable ?? !short;
  const blocked = rule.blocked || false;
  const ready = !top && affordable && !blocked;
  return { top, cost, short, affordable, blocked, ready, recount: () => step(rule, countOf) };
}
