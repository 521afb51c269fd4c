import type { MapParam } from '@/common/map/Grid';
import { functionIds } from '@/framework/ids/functionIds';

/** What the model tells besides the server's messages. */
export const WarfareConst = functionIds(['WARFARE_SET_BUILD_DETAIL']);

export const WarfareMapConst: MapParam = {
  unitPix: 108,
  colMax: 24,
  rowMax: 24,
  bgWidth: 2792,
  bgHeight: 2792,
};

/** A camp's base and its village; any other kind is a point that all camps may hold. */
export const WarfareBuildType = { jidi: 1, cunzhuang: 2 } as const;

export const WarfareRankType = { person: 1, camp: 2 } as const;

/** How many camps there are, and how many places a team has. */
export const warfareTeamNum = 3;
