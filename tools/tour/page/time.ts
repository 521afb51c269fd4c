import type { Container } from 'pixi.js';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { brokenPicture } from './brokenPicture';
import { wayTo } from './names';

/** Milliseconds of a frame. Nobody watches, so few will do. */
const FRAME = 50;
/** Milliseconds of real time between two looks at what is still on its way. */
const LOOK = 4;

/** What the game waits for from outside: replies and files, with their names. */
export const awaited = new Map<unknown, string>();

/** What happens now was begun by a timer or a tween, not by a finger. */
export let isInFrame = false;

/** How much of a frame is drawn. */
let drawing: 'nothing' | 'all but pixels' | 'all' = 'nothing';

/**
 * Takes the time of the game over: it stands still unless `pass` lets it run, and then it runs as fast as the machine
 * can. Only `draw` and `paint` draw, since that is what takes long without a graphics card.
 */
export function takeTime(): void {
  clock.manual(clock.now(), clock.timeOfDay());
  const renderer = stage.renderer!;
  const render = renderer.render.bind(renderer) as (options: unknown) => void;
  renderer.render = (options: unknown) => {
    if (options !== stage.parent || drawing !== 'nothing') render(options);
  };
  if (!('gl' in renderer)) return;
  const { gl } = renderer;
  const drawElements = gl.drawElements.bind(gl);
  gl.drawElements = (...what) => {
    // Pictures made on the way are kept, so those are painted.
    const isForScreen = renderer.renderTarget.renderTarget.isRoot;
    if (drawing !== 'all but pixels' || !isForScreen) drawElements(...what);
  };
}

/** Goes through all that drawing takes, save for filling the pixels, which nobody will see. */
export function draw(root?: Container): void {
  render('all but pixels', root);
}

/** Shows how things stand. */
export function paint(): void {
  render('all');
}

function render(how: typeof drawing, root = stage.parent!): void {
  drawing = how;
  try {
    stage.renderer!.render(root);
  } catch (error) {
    const broken = brokenPicture(root);
    throw new Error(`can't draw ${broken ? wayTo(broken) : 'the screen'}: ${error}`, { cause: error });
  } finally {
    drawing = 'nothing';
  }
}

/** Lets the browser do what else there is; unlike a timer it calls back as soon as that is done. */
export function turn(): Promise<void> {
  return new Promise((done) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = () => {
      port1.close();
      done();
    };
    port2.postMessage(undefined);
  });
}

/** Lets so much game time pass, and more while something is on its way. */
export async function pass(milliseconds: number): Promise<void> {
  let last = performance.now();
  for (let left = milliseconds; left > 0 || awaited.size; ) {
    // What has arrived at last takes a frame or two to show.
    if (awaited.size) left = Math.max(left, 2 * FRAME);
    const now = performance.now();
    // Whoever waits for the world outside must not lose patience sooner than its clocks say.
    const step = awaited.size ? Math.min(FRAME, now - last) : FRAME;
    last = now;
    left -= step;
    isInFrame = true;
    clock.advance(step, FRAME);
    isInFrame = false;
    await (awaited.size ? new Promise((done) => setTimeout(done, LOOK)) : turn());
  }
}

/** Lets the game run until the condition holds. */
export async function until(holds: () => unknown): Promise<void> {
  while (!holds()) await pass(FRAME);
}
