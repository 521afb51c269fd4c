import { type ItemPair, type Numeric, toPairList } from '@/framework/helpers/rewards';
import { bagOf } from './Bag';
import type { Player, Reply, Row, SandboxModule } from './module';

/** What the server says to what can't be done, and to who can't pay. */
export const REFUSED = { state: 400 } as const;
export const SHORT = { state: 401 } as const;
/** What it says to who has no attempt left. */
export const USED_UP = { state: 402 } as const;
/** What it says to who wants to take part in a war that is not open. */
export const NO_WAR = { state: 415 } as const;

type Items = string | readonly ItemPair[];

const pairsOf = (items: Items) => (typeof items === 'string' ? toPairList(items) : items);

/** Changes what a module remembers, and returns the change alone: the server tells nothing else. */
export function changed<State extends object, News extends Partial<State>>(state: State, news: News): News {
  Object.assign(state, news);
  return news;
}

/**
 * The reply to a step: refused where there is none (no cost), or when the player can't pay. Else the cost is taken,
 * `take` changes the state and returns the body, and the bag's news go along. Gains under `ob` are put into the bag.
 *
 *     PET_LV_REQ: (_request, pet, player) => paying(player, lv[pet.lv + 1]?.cost, () => ({ lv: ++pet.lv }))
 */
export function paying(
  player: Player,
  cost: Items | undefined | false,
  take: () => Row & { ob?: readonly ItemPair[] },
): Reply {
  if (cost === undefined || cost === false) return REFUSED;
  const bag = bagOf(player);
  if (!bag.pay(pairsOf(cost))) return SHORT;
  const body = take();
  return { body, pushes: bag.give(body.ob ?? []).news() };
}

/**
 * Makes the replies that raise one of several things: `find` says which one is meant, `tell` what the body says of it.
 * Each step names its cost, false where there is none to take, and changes the thing.
 */
export function raisingOf<State, Thing>(
  find: (request: Row, state: State, player: Player) => Thing | undefined,
  tell: (thing: Thing, gained: unknown) => Row,
) {
  return (
    cost: (thing: Thing, request: Row, player: Player) => Items | undefined | false,
    change: (thing: Thing, request: Row) => unknown,
  ) =>
    (request: Row, state: State, player: Player): Reply => {
      const thing = find(request, state, player);
      if (!thing) return REFUSED;
      return paying(player, cost(thing, request, player), () => tell(thing, change(thing, request)));
    };
}

/**
 * Feeds experience items, the first of the map first, until so many levels are gained, the top is reached or none is
 * left. `need` is the experience that completes a level; nothing at the top.
 */
export function feeding(
  player: Player,
  grower: { lv: number; exp: number },
  how: { items: Record<number, number>; need(lv: number): number | undefined; levels: number },
  body: () => object,
): Reply {
  if (how.need(grower.lv) === undefined) return REFUSED;
  const bag = bagOf(player);
  const goal = grower.lv + how.levels;
  let fed = 0;
  for (const [item, exp] of Object.entries(how.items)) {
    while (grower.lv < goal && how.need(grower.lv) !== undefined && bag.pay([{ k: Number(item), v: 1 }])) {
      fed++;
      grower.exp += exp;
      for (
        let need = how.need(grower.lv);
        need !== undefined && grower.exp >= need;
        need = how.need(grower.lv)
      ) {
        grower.exp -= need;
        grower.lv++;
      }
    }
  }
  return fed ? { body: body(), pushes: bag.news() } : SHORT;
}

/** The whole numbers from one to another, both included. */
export function range(from: number, to: number): number[] {
  return Array.from({ length: to - from + 1 }, (_, index) => from + index);
}

/** A table with a row for each level, under that level. */
export function levels<Made extends Row>(
  from: number,
  to: number,
  row: (lv: number) => Made,
): Record<number, Made> {
  return Object.fromEntries(range(from, to).map((lv) => [lv, row(lv)]));
}

/** A table whose keys say nothing: they count from 1. */
export function numbered<Made>(rows: readonly Made[]): Record<number, Made> {
  return Object.fromEntries(rows.map((row, index) => [index + 1, row]));
}

/** A table whose rows say their own keys. */
export function byId<Made extends { id: Numeric }>(rows: readonly Made[]): Record<string, Made> {
  return Object.fromEntries(rows.map((row) => [row.id, row]));
}

/** The `_init` table of these settings. */
export function initTable(settings: Record<string, string | number>): Record<string, Row> {
  return Object.fromEntries(Object.entries(settings).map(([key, value]) => [key, { value: String(value) }]));
}

/** How many times as much as the first level so many levels are worth together: each is worth its number, as it costs. */
export const mounting = (lv: number) => (lv * (lv + 1)) / 2;

/** The text of attributes or of a cost, each value times a factor: "301:40;302:16". */
export function pairsText(values: Record<number, number>, factor = 1): string {
  return Object.entries(values)
    .map(([id, value]) => `${id}:${Number((value * factor).toFixed(4))}`)
    .join(';');
}

/** The two texts of held and needed, under their ids: what is held says by its colour whether it is enough. */
export function costTexts(enough: number, short: number): Record<number, string> {
  return {
    [enough]: '<font color="0x4c773a">{0}</font><font color="0x38332e">/{1}</font>',
    [short]: '<font color="0xbf4949">{0}</font><font color="0x38332e">/{1}</font>',
  };
}

/** The two pictures of a tab that is one of five or six in a row. */
export function tabPictures(text: string, plain: string, selected: string): SandboxModule['pictures'] {
  return {
    [plain]: { kind: 'tab', text, tone: 'ink', size: [116, 58] },
    [selected]: { kind: 'tab', text, tone: 'gold', size: [116, 58] },
  };
}
