/*
 * Checks whether the time to fill and scroll a list grows with its number of rows. Each round
 * builds a new list in a scroller on the stage and draws 40 frames by hand through `clock`.
 * `compare` sets the long list against the short one.
 */
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Cell } from '@/engine/ui/Cell';
import { Label } from '@/engine/ui/Label';
import { List } from '@/engine/ui/List';
import { Scroller } from '@/engine/ui/Scroller';
import type { Figure } from './BenchPage';
import { compare } from './compare';

const MANY = 10_000;
const FEW = 100;
const FRAMES = 40;
/** Points that a quick finger scrolls in a frame. */
const PACE = 60;

class Row extends Cell<number> {
  readonly #label = this.addChild(new Label());

  constructor() {
    super();
    this.width = 600;
    this.height = 80;
  }

  override dataChanged(): void {
    this.#label.text = `第 ${this.data} 名`;
  }
}

/** A list of 10,000 rows filled and scrolled, against one of 100. */
export async function list(): Promise<Figure> {
  return compare(
    () => fillAndScroll(MANY),
    () => fillAndScroll(FEW),
  );
}

function fillAndScroll(count: number): number {
  const items = Array.from({ length: count }, (_, index) => index + 1);
  const start = performance.now();
  const rows = new List();
  rows.setCell(Row);
  rows.items = items;
  const scroller = Object.assign(new Scroller(), { width: 600, height: 1000 });
  scroller.viewport = rows;
  stage.addChild(scroller);
  for (let frame = 0; frame < FRAMES; frame++) {
    // Ends at 39 × 60 = 2340, which even 100 rows of 80 in a window of 1000 leave room for.
    scroller.scrollY = frame * PACE;
    clock.frame();
  }
  const spent = performance.now() - start;
  // Outside the measured time, and needed so that later rounds don't draw this list as well.
  scroller.destroy({ children: true });
  return spent;
}
