import { CanvasContextSystem } from 'pixi.js';

const { setBlendMode } = CanvasContextSystem.prototype;

/**
 * Without WebGL, PixiJS restores the context after each shape and each stretched picture, and with it the blending
 * before that, but takes its own for still in force. After a glow it would add up whatever follows until all is white.
 */
CanvasContextSystem.prototype.setBlendMode = function (mode): void {
  setBlendMode.call(this, mode);
  this.activeContext.globalCompositeOperation = this.blendModes[mode] ?? 'source-over';
};
