import { Texture } from 'pixi.js';
import '@/common/components';
import { BagGrid } from '@/common/bag/BagGrid';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemConfig } from '@/common/config/ItemConfig';
import { clock } from '@/engine/clock';
import { host } from '@/engine/host/host';
import { stage } from '@/engine/Stage';
import { pictures } from '@/engine/ui/pictures';
import { addTheme, type Theme } from '@/engine/ui/theme';
import { PackModel } from '@/game/module/player/pack/PackModel';
import type { Figure } from './BenchPage';
import { compare } from './compare';

const MANY = 2000;
const FEW = 50;
const HOARD = 10_000;
const HANDFUL = 100;
/** Uses that are timed together, since a browser's clock is too coarse for one. */
const USES = 10;
const FRAMES = 40;
/** Points that a quick finger scrolls in a frame. */
const PACE = 24;

/** Opening and scrolling a bag of 2,000 different items, against one of 50. */
export async function bag(): Promise<Figure> {
  await prepare(MANY);
  return compare(
    () => openAndScroll(MANY),
    () => openAndScroll(FEW),
  );
}

/** Using one item of an open bag of 10,000, against one of 100. */
export async function bagUse(): Promise<Figure> {
  await prepare(HOARD);
  const [large, small] = [openBag(HOARD), openBag(HANDFUL)];
  return compare(
    () => useOne(large),
    () => useOne(small),
  );
}

async function prepare(count: number): Promise<void> {
  const { text } = await host().request({ url: '/resource/default.thm.json' });
  addTheme(JSON.parse(text) as Theme);
  // Pictures come from the network; what is compared is our own work.
  pictures.get = () => Texture.WHITE;
  const rows = Array.from({ length: count }, (_, index) => {
    return [index + 1, { name: `item ${index}`, type: DataIdKind.ITEM, icon: `${index}_png` }];
  });
  ItemConfig.initConfig({ item_base: Object.fromEntries(rows), item_cap: { 1: { initnum: FEW } } });
  stage.removeChildren();
}

function cellsOf(count: number) {
  return Array.from({ length: count }, (_, index) => {
    // All show the same numbers, since a text that is new costs more than one that comes back.
    return { tid: index + 1, num: (index % FEW) + 2, type: DataIdKind.ITEM };
  });
}

function openBag(count: number, cells = cellsOf(count)) {
  const model = new PackModel();
  model.updateData({ item: cells.map(({ tid, num }) => ({ i: tid, c: num })), cs: cells, clv: 1 });
  const grid = stage.addChild(Object.assign(new BagGrid(), { left: 24, right: 24, top: 606, bottom: 122 }));
  grid.show(model.getPackGridsShow());
  clock.frame();
  return { model, grid, count };
}

/** The news of a use brings the count of the item, and all grids. */
function useOne({ model, grid, count }: ReturnType<typeof openBag>): number {
  stage.removeChildren();
  stage.addChild(grid);
  clock.frame();
  const news = Array.from({ length: USES }, (_, use) => {
    const cs = cellsOf(count);
    cs[0]!.num += use % 2;
    return { ui: [{ i: 1, c: cs[0]!.num }], cs };
  });
  const start = performance.now();
  for (const body of news) {
    model.updateData(body);
    grid.show(model.getPackGridsShow());
    clock.frame();
  }
  return (performance.now() - start) / USES;
}

function openAndScroll(count: number): number {
  const cells = cellsOf(count);
  const start = performance.now();
  const { grid } = openBag(count, cells);
  for (let frame = 1; frame <= FRAMES; frame++) {
    // Up and down where there is no more way to go.
    const way = frame * PACE;
    const end = grid.scroller.maxScrollY;
    grid.scroller.scrollY = Math.floor(way / end) % 2 ? end - (way % end) : way % end;
    clock.frame();
  }
  grid.destroy({ children: true });
  return performance.now() - start;
}
