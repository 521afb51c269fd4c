import type { MapParam } from '@/common/map/Grid';
import { MapPosType } from '@/common/map/MapPosType';

/** The ways to ascend: through the maps, with the body alone, as a couple. */
export const ImmortalType = { dragon: 1, body: 2, marriage: 3 } as const;

/** What lies on a cell of the ascension's maps. The numbers leave those of the dungeon alone, whose chests lie here too. */
export const ImmMapPosType = {
  enter: MapPosType.enter,
  exit: MapPosType.exit,
  immMonster: 8,
  immBoss: 9,
  immStory: 10,
} as const;

/** The stages of a chapter. */
export const ImmortalDragonState = { monsters: 1, boss: 2, exit: 3 } as const;

/** What came of a choice in a story: the player is struck down, or the story goes on. */
export const ImmortalStoryResType = { hit: 1, next: 2 } as const;

/** The list of guides is asked for as it is, or anew. */
export const LoadLead = { load: 0, opt: 1 } as const;

/** Whose questions are answered, where they aren't those after a run. */
export const selRewardType = { lead: 1 } as const;

export const ImmortalMapConst = {
  unitPix: 80,
  colMax: 7,
  rowMax: 9,
  bgWidth: 1280,
  bgHeight: 2240,
  bgIsFixBgGrp: true,
} as const satisfies MapParam;
