import { autoDetectRenderer, Container, type Renderer, Sprite, Text, Texture } from 'pixi.js';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { fonts } from '@/engine/text/fonts';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import type { Figure } from './BenchPage';
import { compare } from './compare';

const PICTURES = 1000;
const LABELS = 200;
const FRAMES = 20;
const WIDTH = 720;
const HEIGHT = 1280;

/** 1,000 moving pictures and 200 labels, as our components and as bare PixiJS objects. */
export async function scene(): Promise<Figure> {
  const ours = await startOurs();
  const bare = await startBare();
  return compare(ours, bare);
}

async function startOurs(): Promise<() => number> {
  const textures = drawPictures();
  const pictures = Array.from(
    { length: PICTURES },
    (_, index) => new Image(textures[index % textures.length]),
  );
  const labels = Array.from({ length: LABELS }, (_, index) => {
    const label = new Label(textOf(index));
    label.size = 22;
    label.color = 0xfef4cd;
    return label;
  });
  stage.addChild(...pictures, ...scatter(labels));
  return timeFrames(await startStage(), pictures, () => clock.frame());
}

/** Lets the stage draw, but only the frames that are measured. */
export async function startStage(): Promise<Renderer> {
  if (!stage.renderer) await stage.start({ host: addHost() });
  stage.frameRate = 0.001;
  return stage.renderer!;
}

/** Gives a function that says how long a frame of so many bare sprites and texts takes. */
export async function startBare(count = PICTURES, texts = LABELS): Promise<() => number> {
  const textures = drawPictures();
  const host = addHost();
  const renderer = await autoDetectRenderer({
    preference: ['webgl', 'canvas'],
    background: 0x1d2b2f,
    antialias: true,
    width: WIDTH,
    height: HEIGHT,
  });
  host.append(renderer.canvas);
  const root = new Container();
  const pictures = Array.from({ length: count }, (_, index) => {
    return new Sprite(textures[index % textures.length]);
  });
  const style = { fontFamily: fonts.text, fontSize: 22, fill: 0xfef4cd };
  const labels = Array.from({ length: texts }, (_, index) => new Text({ text: textOf(index), style }));
  root.addChild(...pictures, ...scatter(labels));
  return timeFrames(renderer, pictures, () => renderer.render(root));
}

/** Gives a function that moves the pictures, draws and says how long a frame took, several times over. */
function timeFrames(renderer: Renderer, pictures: Container[], draw: () => void): () => number {
  draw();
  leaveOutPixels(renderer);
  let step = 0;
  return () => {
    const start = performance.now();
    for (let frame = 0; frame < FRAMES; frame += 1) {
      step += 1;
      for (const [index, picture] of pictures.entries()) {
        picture.x = (index * 37 + step * 3) % WIDTH;
        picture.y = (index * 91 + step * 2) % HEIGHT;
      }
      draw();
    }
    const spent = performance.now() - start;
    finishUploads(renderer);
    return spent / FRAMES;
  };
}

/**
 * Without a graphics card, filling the pixels takes many times as long as all the rest and hides what is
 * compared, so only that is left out; it is the same on both sides.
 */
export function leaveOutPixels(renderer: Renderer): void {
  if ('gl' in renderer) renderer.gl.drawElements = () => {};
}

/** Waits until the browser's drawing process has taken in what was sent, so that no round pays for another. */
export function finishUploads(renderer: Renderer): void {
  if (!('gl' in renderer)) return;
  renderer.gl.readPixels(0, 0, 1, 1, renderer.gl.RGBA, renderer.gl.UNSIGNED_BYTE, new Uint8Array(4));
}

function addHost(): HTMLElement {
  const host = document.createElement('div');
  host.style.cssText = `position: absolute; width: ${WIDTH}px; height: ${HEIGHT}px`;
  document.body.append(host);
  return host;
}

function scatter<Type extends Container>(labels: Type[]): Type[] {
  labels.forEach((label, index) => {
    label.position.set((index % 5) * 140 + 10, Math.floor(index / 5) * 31 + 10);
  });
  return labels;
}

function textOf(index: number): string {
  return `修炼 ${index * 1234}`;
}

function drawPictures(): Texture[] {
  return Array.from({ length: 8 }, (_, index) => drawPicture(index * 45));
}

function drawPicture(hue: number): Texture {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 48;
  const context = canvas.getContext('2d')!;
  context.fillStyle = `hsl(${hue} 60% 55%)`;
  context.arc(24, 24, 22, 0, 2 * Math.PI);
  context.fill();
  return Texture.from(canvas);
}
