import type { GridPos } from './GridPos';

/**
 * The way along the row to the target's column, then along that column, whatever lies on it. Where it would cross a cell
 * that nobody wants to step on in passing, it turns at the other corner, if that helps. The start is no part of it.
 */
export function lRoute(
  from: GridPos,
  to: GridPos,
  avoids: (cell: GridPos) => boolean = () => false,
): GridPos[] {
  const across = routeOver({ x: to.x, y: from.y }, from, to);
  const isClear = (route: GridPos[]) => !route.slice(0, -1).some(avoids);
  if (isClear(across)) return across;
  const down = routeOver({ x: from.x, y: to.y }, from, to);
  return isClear(down) ? down : across;
}

function routeOver(corner: GridPos, from: GridPos, to: GridPos): GridPos[] {
  return [...straight(from, corner), ...straight(corner, to)];
}

function straight(from: GridPos, to: GridPos): GridPos[] {
  const [across, down] = [to.x - from.x, to.y - from.y];
  return Array.from({ length: Math.abs(across + down) }, (_, index) => ({
    x: from.x + Math.sign(across) * (index + 1),
    y: from.y + Math.sign(down) * (index + 1),
  }));
}
