import type { MapParam } from '@/common/map/Grid';

/** What lies on a cell of a maze; 0 is nothing. */
export const DiGongMapPosType = { enter: 1, exit: 2, res: 3, monster: 4, chest: 5 } as const;

export const DiGongMapConst = {
  unitPix: 96,
  colMax: 7,
  rowMax: 8,
  firstCell: 0,
  bgWidth: 736,
  bgHeight: 1600,
  bgIsFixBgGrp: true,
} as const satisfies MapParam;

/** What `getResNum` counts. */
export const Counted = { fights: 1, chests: 2 } as const;
