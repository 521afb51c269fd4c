/*
 * Checks on a bare context that the blend mode is written anew even when PixiJS takes it for
 * already set.
 */
import { CanvasContextSystem, type CanvasRenderer } from 'pixi.js';
import { expect, test } from 'vitest';
import './Stage';

test('without WebGL, what follows a shape on a glow is not added to what lies below', () => {
  const system = new CanvasContextSystem({} as CanvasRenderer);
  const context = { globalCompositeOperation: 'source-over' };
  system.activeContext = context as typeof system.activeContext;
  system.setBlendMode('add');
  const glowing = context.globalCompositeOperation;
  expect(glowing).toBe('lighter');
  system.setBlendMode('normal');
  // As the context's own restore() does after a shape.
  context.globalCompositeOperation = glowing;
  // PixiJS still holds 'normal' for the current mode and would skip this call, which would leave
  // 'lighter' in force.
  system.setBlendMode('normal');
  expect(context.globalCompositeOperation).toBe('source-over');
});
