/*
 * Runs one alpha mask through its three steps on fake contexts. Each context notes what is drawn
 * onto it, so the test can follow where drawing goes and how the sheets are put together at the
 * end.
 */
import { AlphaMask, AlphaMaskPipe, CanvasPool, type Renderer, RendererType, Sprite, Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import './Stage';

/** Notes what is laid on it, and how. */
function paper(name: string) {
  const laid: string[] = [];
  const context = {
    laid,
    globalCompositeOperation: 'source-over',
    canvas: { name, width: 100, height: 100 },
    save() {},
    restore() {},
    setTransform() {},
    drawImage(from: { name: string }, ...area: number[]) {
      // The blend mode is noted at the moment of drawing, and of the eight numbers the first four,
      // the source area, are enough.
      laid.push(`${from.name} ${context.globalCompositeOperation} ${area.slice(0, 4)}`);
    },
  };
  return context;
}

test('without WebGL, a picture masks too: the canvas gets only what is drawn where the picture is', () => {
  const [canvas, mask, content] = ['canvas', 'mask', 'content'].map(paper);
  // The pipe asks for the sheet of the mask first and that of the content second, so the order
  // here decides which is which.
  const sheets = [mask, content].map((context) => ({ canvas: context?.canvas, context }) as never);
  vi.spyOn(CanvasPool, 'getOptimalCanvasAndContext').mockImplementation(() => sheets.shift() as never);
  vi.spyOn(CanvasPool, 'returnCanvasAndContext').mockReturnValue();
  const canvasContext = { activeContext: canvas, activeResolution: 2 };
  const runners = { postrender: { add() {} } };
  const pipe = new AlphaMaskPipe({
    type: RendererType.CANVAS,
    canvasContext,
    runners,
  } as unknown as Renderer);
  // One point wide and high.
  const effect = new AlphaMask({ mask: new Sprite(Texture.WHITE) });
  const step = (action: string) => pipe.execute({ action, mask: effect } as never);

  step('pushMaskBegin');
  expect(canvasContext.activeContext).toBe(mask);
  step('pushMaskEnd');
  expect(canvasContext.activeContext).toBe(content);
  step('popMaskEnd');
  expect(canvasContext.activeContext).toBe(canvas);
  // One point at a resolution of 2 covers 2 by 2 pixels. The mask must cut the content before the
  // content reaches the canvas.
  expect(content?.laid).toEqual(['mask destination-in 0,0,2,2']);
  expect(canvas?.laid).toEqual(['content source-over 0,0,2,2']);
});
