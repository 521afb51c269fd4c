import type { MapParam } from '@/common/map/Grid';
import { functionIds } from '@/framework/ids/functionIds';

export const DragonConst = functionIds([
  /** The screens of the dungeon are told so when the list of chapters closes. */
  'TIAOZHAN_FUBEN',
]);

/** The map of a chapter. Its fog covers the background to the rim. */
export const MapConst = {
  unitPix: 80,
  colMax: 11,
  rowMax: 11,
  darkColMin: -1,
  darkColMax: 13,
  darkRowMin: -1,
  darkRowMax: 13,
  bgWidth: 1200,
  bgHeight: 1200,
  bgIsFixBgGrp: true,
} as const satisfies MapParam;
