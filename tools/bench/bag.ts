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
const FRAMES = 40;
/** Points that a quick finger scrolls in a frame. */
const PACE = 24;

/** Opening and scrolling a bag of 2,000 different items, against one of 50. */
export async function bag(): Promise<Figure> {
  const { text } = await host().request({ url: '/resource/default.thm.json' });
  addTheme(JSON.parse(text) as Theme);
  // Pictures come from the network; what is compared is our own work.
  pictures.get = () => Texture.WHITE;
  const rows = Array.from({ length: MANY }, (_, index) => {
    return [index + 1, { name: `item ${index}`, type: DataIdKind.ITEM, icon: `${index}_png` }];
  });
  ItemConfig.initConfig({ item_base: Object.fromEntries(rows), item_cap: { 1: { initnum: FEW } } });
  stage.removeChildren();
  return compare(
    () => openAndScroll(MANY),
    () => openAndScroll(FEW),
  );
}

function openAndScroll(count: number): number {
  const cells = Array.from({ length: count }, (_, index) => {
    // Both show the same numbers, since a text that is new costs more than one that comes back.
    return { tid: index + 1, num: (index % FEW) + 2, type: DataIdKind.ITEM };
  });
  const start = performance.now();
  const model = new PackModel();
  model.updateData({ cs: cells, clv: 1 });
  const grid = stage.addChild(Object.assign(new BagGrid(), { left: 24, right: 24, top: 606, bottom: 122 }));
  grid.show(model.getPackGridsShow());
  clock.frame();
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
