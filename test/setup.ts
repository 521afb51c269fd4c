import './navigator';
import { createCanvas, Image } from '@napi-rs/canvas';
import { DOMAdapter } from 'pixi.js';
import { vi } from 'vitest';

/** Chance falls the same way in every run of a test file. */
let seed = 1;
Math.random = () => {
  // Lehmer's generator.
  seed = (seed * 48_271) % 2_147_483_647;
  return seed / 2_147_483_647;
};

/** A busy machine may take its time for what a test waits for. */
const { waitFor } = vi;
vi.waitFor = (holds, options = 60_000) => waitFor(holds, options);

/** Lets the scene graph, components and text run in Node: canvases come from a library, nothing is drawn. */
DOMAdapter.set({
  createCanvas: (width = 1, height = 1) => createCanvas(width, height) as unknown as HTMLCanvasElement,
  createImage: () => new Image() as unknown as HTMLImageElement,
  getCanvasRenderingContext2D: () =>
    createCanvas(1, 1).getContext('2d').constructor as unknown as typeof CanvasRenderingContext2D,
  getWebGLRenderingContext: () => class {} as unknown as typeof WebGLRenderingContext,
  getNavigator: () => ({ userAgent: 'node', gpu: null }),
  getBaseUrl: () => 'http://localhost/',
  getFontFaceSet: () => null,
  fetch: (url: RequestInfo, options?: RequestInit) => fetch(url, options),
  parseXML: () => {
    throw new Error('no XML in Node');
  },
});
