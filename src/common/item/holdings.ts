import type { ItemPair } from '@/framework/helpers/rewards';
import type { ViewConst } from '@/framework/ids/ViewConst';
import type { OpenArguments } from '@/framework/view/screenTypes';

/** What item helpers ask the modules that keep the player's things; each module fills in its part. */
export const holdings = {
  /**
   * How many the player has of an item, by its kind: `holdings.counts.set(DataIdKind.ITEM, (id) => ...)`.
   * @filledBy Equipment, FaBao, MuLong, Beast, Weapon, Petequip, Clan
   */
  counts: new Map<number, (itemId: number) => number>(),
  bag: {
    /** Whether these items fit into the bag. */
    hasSpace: (_items: readonly ItemPair[], _all?: boolean): boolean => true,
    /** How many grids there are. */
    grids: (): number => 1,
  },
  /** The grids of the warehouse: item id and count. */
  warehouse: (): readonly { tid: number; num: number }[] => [],
  /** The goods record with which a store sells the item to this player now. */
  goods: (_itemId: number): OpenArguments<typeof ViewConst.ShopBuy>[0] | undefined => undefined,
};
