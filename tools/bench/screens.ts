import { Container, Sprite, Text, type WebGLRenderer } from 'pixi.js';
import { clock } from '@/engine/clock';
import { resources } from '@/engine/loader/resources';
import { stage } from '@/engine/Stage';
import { fonts } from '@/engine/text/fonts';
import { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Client } from '../tour/page/Client';
import { draw, pass } from '../tour/page/time';
import { allVisits, type Visit } from '../tour/page/visits';
import type { Figure } from './BenchPage';
import { median } from './compare';
import { finishUploads } from './scene';

const FRAME = 16;
const ROUNDS = 3;
/** The first round takes so long at most: a slow machine opens fewer screens, each n-th of the game first. */
const SECONDS = 25;
const EACH = 7;
const SLOWEST = 5;
/** Game time in which a screen gets its pictures, and in which the last of it goes. */
const REST = 500;
/** Longer than texts that have left the stage keep their pictures. */
const KEPT = 61_000;

/**
 * How long it takes until a screen shows, against bare PixiJS objects for as many texts and pictures; the memory in use
 * after each was opened three times, against once; and the pictures and other files in memory back at home, against
 * before.
 */
export async function screens(): Promise<Record<string, Figure>> {
  await new Client().start('baihe-bench');
  await pass(10 * REST);
  const atHome = new Set(App.ViewManager.openViews);
  const closeOthers = () => {
    for (const view of App.ViewManager.openViews) if (!atHome.has(view)) App.ViewManager.closeView(view);
  };
  let visits = spread(allVisits().filter(({ openings, place }) => openings.length && place === undefined));
  const found = new Map<string, Figure[]>(visits.map(({ id }) => [id, []]));
  const heaps: number[] = [];
  await pass(KEPT);
  const pictures = resources.loaded.length;

  const end = performance.now() + SECONDS * 1000;
  for (let round = 0; round < ROUNDS; round++) {
    for (const [index, visit] of visits.entries()) {
      if (round === 0 && performance.now() > end) {
        visits = visits.slice(0, index);
        break;
      }
      // What was drawn before is not to be paid now.
      draw();
      finishUploads(stage.renderer!);
      const ours = time(() => open(visit));
      await pass(REST);
      const screen = App.ViewManager.getOpenView(ViewConst[visit.openings.at(-1)![0]]);
      const yardstick = screen ? time(() => openBare(screen)) : Number.NaN;
      if (screen) found.get(visit.id)!.push({ ratio: ours / yardstick, ours, yardstick });
      closeOthers();
      await pass(REST);
    }
    if (round === 0 || round === ROUNDS - 1) heaps.push(await memoryInUse());
  }

  const opening = [...found]
    .filter(([, figures]) => figures.length)
    .map(([id, figures]) => [id, middle(figures)] as const);
  const slowest = opening.toSorted(([, one], [, other]) => other.ours - one.ours).slice(0, SLOWEST);
  const [once = 0, thrice = 0] = heaps;
  return {
    'screen opened': middle(opening.map(([, figure]) => figure)),
    ...Object.fromEntries(slowest.map(([id, figure]) => [`screen opened: ${id}`, figure])),
    'memory after more openings': { ratio: thrice / once, ours: thrice, yardstick: once, unit: 'MB' },
    'pictures after all screens': {
      ratio: resources.loaded.length / pictures,
      ours: resources.loaded.length,
      yardstick: pictures,
      unit: 'files',
    },
  };
}

function spread(visits: Visit[]): Visit[] {
  const from = (first: number) => visits.filter((_, index) => index % EACH === first);
  return Array.from({ length: EACH }, (_, first) => from(first)).flat();
}

/** Megabytes, without what is only kept for a while in case that it is shown again. */
async function memoryInUse(): Promise<number> {
  await pass(KEPT);
  const { gc, canvasText } = stage.renderer as WebGLRenderer;
  // PixiJS keeps the key of each text that it has drawn. The game draws its texts itself, so these are the yardstick's.
  Reflect.set(canvasText, '_activeTextures', {});
  const { maxUnusedTime } = gc;
  gc.maxUnusedTime = 0;
  gc.run();
  gc.maxUnusedTime = maxUnusedTime;
  return (await window.__heap!()) / 1e6;
}

function open({ openings }: Visit): void {
  for (const [view, ...parameters] of openings) App.ViewManager.open(ViewConst[view], ...parameters);
  clock.advance(FRAME, FRAME);
  draw();
}

/** Makes and draws what is shown, without anything around it. */
function openBare(shown: Container): void {
  const root = new Container();
  const copy = (object: Container): void => {
    if (!object.visible) return;
    if (object instanceof Label) {
      const style = { fontFamily: fonts.text, fontSize: object.size, fill: object.color };
      root.addChild(new Text({ text: object.text, style }));
    } else if (object instanceof Sprite) root.addChild(new Sprite(object.texture));
    else object.children.forEach(copy);
  };
  copy(shown);
  draw(root);
  root.destroy({ children: true });
}

function time(call: () => void): number {
  const start = performance.now();
  call();
  return performance.now() - start;
}

function middle(figures: Figure[]): Figure {
  const of = (key: 'ratio' | 'ours' | 'yardstick') => median(figures.map((figure) => figure[key]));
  return { ratio: of('ratio'), ours: of('ours'), yardstick: of('yardstick') };
}
