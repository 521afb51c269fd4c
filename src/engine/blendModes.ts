import type { CanvasContextSystem } from 'pixi.js';

/**
 * Without WebGL, frames, tiles and shapes put the blend mode back that held before them, and PixiJS doesn't notice: a
 * frame behind a light had all that came after it shine, until the screen was white.
 */
export function followBlendModes(
  drawing: Pick<CanvasContextSystem, 'activeContext' | 'blendModes' | 'setBlendMode'>,
): void {
  drawing.setBlendMode = (mode) => {
    drawing.activeContext.globalCompositeOperation = drawing.blendModes[mode] ?? 'source-over';
  };
}
