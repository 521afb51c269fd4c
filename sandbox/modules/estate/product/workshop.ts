/*
 * Serves two crafts, alchemy and forging, with one set of handlers; a craft differs only in the
 * rows and keys that `crafts` holds for it. No timer runs here. A run or a research stores the
 * moment at which it ends, and `settleCraft` carries out whatever is due when a request calls it,
 * then builds the body. `start` begins a run, a settling gives it its outcome, and `end` hands
 * that over and frees the workshop for the next.
 */
import { bagOf } from '@sandbox/Bag';
import { paying, REFUSED } from '@sandbox/growth';
import type { Player, Reply, Row } from '@sandbox/module';
import { treasureBonus } from '@sandbox/modules/growth/lingbao/lingbao';
import { ItemIds } from '@/common/config/ItemIds';
import { getXPairs, toPairList } from '@/framework/helpers/rewards';
import type { RunVo } from '@/game/module/estate/product/craft/Craft';
import { AlchemyVoOpt, LianDanQi } from '@/game/module/estate/product/ProductConst';
import { drawings, recipes, stoves } from './catalogue';

/** Milliseconds of a year of the game, and of making one product. */
export const YEAR = 60_000;
/**
 * A run waits one piece more than it makes.
 */
const PIECE = 5000;
/** The client's clock may be a moment ahead. */
export const EARLY = 500;

export const YEARLY_EXP = 20;
export const TOP = 9;
/**
 * Experience is a running total that a rise doesn't use up: level 2 asks for 80 and level 3 for
 * 180, which is 100 more.
 */
export const expFor = (lv: number) => lv * lv * 20;
/**
 * The key is by how many levels the recipe exceeds the stove, the value the percentage that
 * succeeds. A gap of 3 or more has no entry and counts as 0.
 */
export const successes = { 0: 100, 1: 60, 2: 20 };
/**
 * Only these lengths have a price. At one minute a year, the research of 10 years lasts ten
 * minutes.
 */
export const researchPrices: Record<number, string> = {
  10: `${ItemIds.stone}:200`,
  100: `${ItemIds.gold}:50`,
};

export interface Workshop {
  learned: number[];
  lv: number;
  exp: number;
  /**
   * A finished run stays here until `end` clears it, and blocks a new start until then.
   */
  run?: (RunVo & { id: number; num: number; sto: number; until: number }) | undefined;
  /**
   * `year` is the one under way, counted from 1, and `until` ends that year, not the whole
   * research.
   */
  research?: { year: number; total: number; until: number } | undefined;
}

const crafts = {
  alchemy: {
    rows: recipes,
    keys: { learned: 'als', lv: 'alv', exp: 'aexp', run: 'apVo', research: 'alVo' },
    pushed: 'alcs',
    bonus: 'alc',
  },
  forging: {
    rows: drawings,
    keys: { learned: 'fos', lv: 'flv', exp: 'fexp', run: 'fpVo', research: 'frgVo' },
    pushed: 'frgs',
    bonus: 'frg',
  },
} as const;

type Name = keyof typeof crafts;
/**
 * Both crafts work on the same stoves, whose ids `sts` lists.
 */
type Workshops = Record<Name, Workshop> & { sts: number[] };

/** What a body may tell of a craft. */
type Told = 'learned' | 'lv' | 'exp' | 'run' | 'research';

/** Ends what is due, and tells how a craft stands, or only these sides of it. */
export function settleCraft(
  name: Name,
  state: Workshops,
  player: Player,
  told: readonly Told[] = ['learned', 'lv', 'exp', 'run', 'research'],
): Row {
  const shop = state[name];
  const { run } = shop;
  const recipe = run && crafts[name].rows[run.id];
  // Only a run that is still refining is reckoned, so settling again can't change its outcome.
  if (run?.st === AlchemyVoOpt.REFINING && recipe && run.until <= Date.now() + EARLY) {
    // The keys of `successes` run from 0 without a gap, so the level difference serves as index. A
    // level 3 recipe on a level 2 stove gives 60, and of 5 pieces 3 succeed and 2 are lost.
    const rate = Object.values(successes)[Math.max(0, recipe.lv - (stoves[run.sto]?.lv ?? 0))] ?? 0;
    const suc = Math.round((run.num * rate) / 100);
    // If nothing succeeds, the last argument is 0 and adds nothing: the state stays OK, and
    // without `ob` there is nothing to take.
    Object.assign(
      run,
      { suc, lose: run.num - suc, st: AlchemyVoOpt.OK },
      suc && { st: AlchemyVoOpt.GET, ob: { k: recipe.item, v: suc } },
    );
  }
  // Several years may have passed since the last request. Each is paid out by itself, and `until`
  // moves on from the old end instead of from now, so no time is lost.
  while (shop.research && shop.research.until <= Date.now() + EARLY) {
    shop.exp += YEARLY_EXP + treasureBonus(player, crafts[name].bonus);
    while (shop.lv < TOP && shop.exp >= expFor(shop.lv + 1)) shop.lv++;
    shop.research.until += YEAR;
    if (++shop.research.year > shop.research.total) shop.research = undefined;
  }
  // Read after the loop, which may have ended the research; the client then gets an empty object.
  const { research } = shop;
  const { learned, lv, exp } = shop;
  const sides = {
    learned,
    lv,
    exp,
    run: run && runVo(run),
    research: research ? { ...research, cd: research.until - Date.now() } : {},
  };
  return Object.fromEntries(told.map((side) => [crafts[name].keys[side], sides[side]]));
}

/**
 * `until` is on the server's clock and stays here; the client gets the time left as `cd`, and only
 * while `st` is 0.
 */
function runVo({ until, ...run }: NonNullable<Workshop['run']>): RunVo {
  return run.st ? run : { ...run, cd: until - Date.now() };
}

/** What the server answers to the requests of a craft. */
export function craftReplies(name: Name) {
  type Handler = (request: Row, state: Workshops, player: Player) => Reply;
  const { rows } = crafts[name];

  const start: Handler = (request, state, player) => {
    const run = { id: Number(request.id), num: Number(request.num), sto: Number(request.sto) };
    const shop = state[name];
    // Written as `!(num > 0)` so that NaN, which a missing number becomes, is refused too.
    if (shop.run || !shop.learned.includes(run.id) || !state.sts.includes(run.sto) || !(run.num > 0))
      return REFUSED;
    return paying(player, getXPairs(toPairList(rows[run.id]?.req), run.num), () => {
      // Three pieces take 4 × 5000 ms, so 20 seconds.
      shop.run = { ...run, st: AlchemyVoOpt.REFINING, until: Date.now() + (run.num + 1) * PIECE };
      return settleCraft(name, state, player, ['run']);
    });
  };

  // With GET it hands over the product, which needs an `ob` from an earlier settling. With another
  // option it drops the run, even one still refining.
  const end: Handler = ({ opt }, state, player) => {
    const { run } = state[name];
    if (!run || (opt === AlchemyVoOpt.GET && !run.ob)) return REFUSED;
    const obg = run.ob ? [run.ob] : [];
    state[name].run = undefined;
    const bag = bagOf(player).give(obg);
    if (opt !== AlchemyVoOpt.GET) return { body: { obg }, pushes: bag.news() };
    // After a product its recipe stays chosen for the next run, as often as the materials last.
    const lasting = toPairList(rows[run.id]?.req).map(({ k, v }) => Math.floor(bag.count(k) / v));
    // If 10 were made, each takes 2 of a material and 7 are left, the next run is set to 3. It is
    // never below 1, even with nothing left. This choice is only told, not stored as a run.
    const next = { id: run.id, num: Math.max(1, Math.min(run.num, ...lasting)) };
    return { body: { obg, [crafts[name].keys.run]: next }, pushes: bag.news() };
  };

  const research: Handler = ({ year }, state, player) =>
    paying(player, !state[name].research && researchPrices[Number(year)], () => {
      state[name].research = { year: 1, total: Number(year), until: Date.now() + YEAR };
      return settleCraft(name, state, player, ['research']);
    });

  /** The experience of a year comes with the news of the bag. */
  const settle: Handler = ({ type }, state, player) => {
    if (type === LianDanQi.liandan || type === LianDanQi.lianqi)
      return { body: settleCraft(name, state, player, ['run']) };
    // Settling comes first, because it may raise the level and experience that the push carries.
    const body = settleCraft(name, state, player, ['research']);
    const { lv, exp } = state[name];
    return { body, pushes: { ITEM_UPDATE_PUSH: { [crafts[name].pushed]: { k: lv, v: exp } } } };
  };

  /** Every manual teaches the next thing that the player doesn't know. */
  const learn: Handler = ({ itemId }, state, player) => {
    // Goes by the order of the rows, whichever manual was used; the manual is only the price.
    const next = Object.values(rows).find((row) => !state[name].learned.includes(row.id));
    return paying(player, next && `${itemId}:1`, () => {
      if (next) state[name].learned.push(next.id);
      return settleCraft(name, state, player, ['learned']);
    });
  };

  return { start, end, research, settle, learn };
}
