/** Who can have a part in an item update, in the order in which they take it. The bag itself comes last. */
const ORDER = [
  'Avatar',
  'Equipment',
  'Fishing',
  'FaBao',
  'MuLong',
  'Beast',
  'Weapon',
  'Space',
  'Petequip',
  'Clan',
] as const;

type Body = Record<string, unknown>;

/** A module's part: it takes the whole body when that has any of these keys. */
interface ItemUpdate {
  keys: readonly string[];
  take(body: Body): void;
}

/**
 * The server reports changes of all that the player holds in one push. Each module that keeps a kind of things joins
 * here and takes its part, without telling its screens: the bag has them told when all have theirs.
 *
 *     itemUpdates.set('Weapon', { keys: ['wi'], take: ({ wi }) => this.model.updateBag(wi) });
 * @filledBy Equipment, FaBao, MuLong, Beast, Weapon, Petequip, Clan
 */
export const itemUpdates = new Map<(typeof ORDER)[number], ItemUpdate>();

/** Hands a push round, and gives the modules that had a part in it. One that fails takes nothing from the others. */
export function takeItemUpdate(body: Body): (typeof ORDER)[number][] {
  const concerned = ORDER.filter((name) =>
    itemUpdates.get(name)?.keys.some((key) => body[key] !== undefined && body[key] !== null),
  );
  for (const name of concerned) {
    try {
      itemUpdates.get(name)?.take(body);
    } catch (error) {
      console.error(`item update of ${name}:`, error);
    }
  }
  return concerned;
}
