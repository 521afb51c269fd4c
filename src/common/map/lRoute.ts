import type { GridPos } from './GridPos';

/** The way along the row to the target's column, then along that column, whatever lies on it. The start is no part of it. */
export function lRoute(from: GridPos, to: GridPos): GridPos[] {
  const route: GridPos[] = [];
  let { x, y } = from;
  while (x !== to.x || y !== to.y) {
    if (x !== to.x) x += Math.sign(to.x - x);
    else y += Math.sign(to.y - y);
    route.push({ x, y });
  }
  return route;
}
