import type { MapParam } from '@/common/map/Grid';

/** The board of both new-year maps. */
export const NewYearDragonConst: MapParam = {
  unitPix: 80,
  colMax: 11,
  rowMax: 11,
  bgWidth: 1200,
  bgHeight: 1200,
  bgIsFixBgGrp: true,
};
