import {
  AlphaMaskPipe,
  Bounds,
  CanvasPool,
  type CanvasRenderer,
  getGlobalBounds,
  RendererType,
} from 'pixi.js';

type Sheet = ReturnType<typeof CanvasPool.getOptimalCanvasAndContext>;
type Context = CanvasRenderingContext2D;
type Area = [x: number, y: number, width: number, height: number];

/** What is masked just now, the innermost last: what is drawn into around it, and the pixels the picture covers. */
const maskings: { canvas: Context; mask: Sheet; content: Sheet; area: Area }[] = [];
const { execute } = AlphaMaskPipe.prototype;

function lay(sheet: Sheet, onto: Context, area: Area, how: GlobalCompositeOperation): void {
  onto.save();
  onto.setTransform(1, 0, 0, 1, 0, 0);
  onto.globalAlpha = 1;
  onto.globalCompositeOperation = how;
  onto.drawImage(sheet.canvas as HTMLCanvasElement, ...area, ...area);
  onto.restore();
}

/**
 * Without WebGL, PixiJS masks by shapes only, and shows all that a picture should mask. So the picture and what it
 * masks are drawn on sheets as large as the canvas, which then gets what they share.
 */
AlphaMaskPipe.prototype.execute = function (instruction): void {
  const renderer = Reflect.get(this, '_renderer') as CanvasRenderer;
  if (renderer.type !== RendererType.CANVAS) {
    execute.call(this, instruction);
    return;
  }
  const canvasContext = renderer.canvasContext as { activeContext: unknown; activeResolution: number };
  if (instruction.action === 'pushMaskBegin') {
    const picture = instruction.mask.mask;
    picture.measurable = true;
    const { x, y, width, height } = getGlobalBounds(picture, true, new Bounds())
      .scale(canvasContext.activeResolution)
      .ceil();
    picture.measurable = false;
    const canvas = canvasContext.activeContext as Context;
    const sheet = () => CanvasPool.getOptimalCanvasAndContext(canvas.canvas.width, canvas.canvas.height);
    const mask = sheet();
    maskings.push({ canvas, mask, content: sheet(), area: [x, y, width, height] });
    canvasContext.activeContext = mask.context;
  } else if (instruction.action === 'pushMaskEnd') {
    canvasContext.activeContext = maskings.at(-1)?.content.context;
  } else {
    const { canvas, mask, content, area } = maskings.pop() as (typeof maskings)[0];
    lay(mask, content.context as Context, area, 'destination-in');
    lay(content, canvas, area, 'source-over');
    canvasContext.activeContext = canvas;
    CanvasPool.returnCanvasAndContext(mask);
    CanvasPool.returnCanvasAndContext(content);
  }
};
