/*
 * Tests the war map's parts without a real game mode: the cells of buildings, the life of a pooled
 * figure and the limits of the camera. Time stands still until a test advances the clock, so
 * positions halfway through a glide can be checked exactly.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { clock } from '@/engine/clock';
import { Group } from '@/engine/ui/Group';
import { Table } from '@/framework/config/Table';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { Figures } from './Figures';
import { glide } from './glide';
import { type BuildingRow, readBuildings } from './readBuildings';
import { WarMap } from './WarMap';

class Pawn extends Group {
  close = vi.fn();
}
ObjectPool.register('Pawn', () => new Pawn());

commonStage();
beforeEach(() => clock.manual(0));

test('buildings cover their cells, the later one where two overlap, and unknown ones none', () => {
  const map = new Table<BuildingRow>('map');
  const buildings = new Table<{ grid: string }>('build');
  // Building 9 doesn't exist. Building 1 covers columns 7 and 8 in rows 5 and 6, and building 2,
  // read later, takes cell 8,6 from it.
  const tables = {
    map: { 5: { x1: 9, x7: '1' }, 6: { x8: 2 } },
    build: { 1: { grid: '2,2' }, 2: { grid: '1,2' } },
  };
  for (const table of [map, buildings]) table.fill(tables);
  const cells = readBuildings(map, buildings, 10).entries;
  expect(cells.map(([{ x, y }, { eventId, isMain }]) => [x, y, eventId, isMain])).toEqual([
    [7, 5, 1, true],
    [8, 5, 1, false],
    [7, 6, 1, false],
    [8, 6, 2, true],
    [8, 7, 2, false],
  ]);
});

test('a figure glides at the pace of its map, and stops and returns to the pool when it leaves', () => {
  const figures = new Figures<Pawn>(new Group(), 'Pawn');
  const pawn = figures.add(7);
  const onEnd = vi.fn();
  // 144 pixels are two strides of 72, so the glide takes 300 and is halfway after 150.
  glide(pawn, { x: 144, y: 0 }, 150, { onEnd });
  clock.advance(150);
  expect(pawn.x).toBeCloseTo(72);
  // The text 7 finds the figure added under the number 7; the other two ids have none and are
  // skipped.
  figures.remove('7', 8, undefined);
  clock.advance(500);
  expect(onEnd).not.toHaveBeenCalled();
  expect(pawn.close).toHaveBeenCalledOnce();
  expect(figures.add(9)).toBe(pawn);
});

test('the camera stops at the margin, and leaves a map that fingers move unless it is forced', () => {
  const map = new WarMap(
    { unitPix: 100, colMax: 20, rowMax: 20, bgWidth: 2200, bgHeight: 2200 },
    { top: 90 },
  );
  map.setSize(720, 1280);
  const look = (x: number, y: number, force = false) => {
    map.cameraTarget = { x, y };
    map.cameraFollow(force);
    return [map.mapScroll.scrollX, map.mapScroll.scrollY];
  };
  // The grid begins at 100,190 in the content: 1000 + 100 - 360 = 740, and 1000 + 190 - 640 = 550.
  expect(look(1000, 1000)).toEqual([740, 550]);
  expect(look(0, 0)).toEqual([0, 0]);
  map.isDraggable = true;
  expect(look(2000, 2000)).toEqual([0, 0]);
  // Unbounded it would be 1740,1550; the content of 2200 by 2290 ends the scroll at 1480,1010.
  expect(look(2000, 2000, true)).toEqual([1480, 1010]);
});
