import type { PointData } from 'pixi.js';
import type { GridPos } from '@/common/map/GridPos';
import { BattlefieldConfig } from '../BattlefieldConfig';

/** The middle of a cell. */
export const pointOf = ({ x, y }: GridPos): PointData => ({
  x: BattlefieldConfig.mapToReal(x),
  y: BattlefieldConfig.mapToReal(y),
});

/** The cell in which a point or a figure is just now. */
export const cellOf = ({ x, y }: PointData): GridPos => ({
  x: BattlefieldConfig.realToMap(x),
  y: BattlefieldConfig.realToMap(y),
});
