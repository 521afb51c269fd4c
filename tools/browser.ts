import { type Browser, chromium } from 'playwright-core';
import { findChromium } from './chromium.mjs';

/** Milliseconds between frames. Without a graphics card each costs a processor that other pages wait for. */
const CALM = 80;

/** Starts the Chromium of this machine without a window. Its pages draw few frames, unless speed is measured. */
export async function openBrowser({ fullSpeed = false } = {}): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error('No Chromium found: install it, or name one in the setting CHROMIUM.');
  const browser = await chromium.launch({
    executablePath,
    args: [
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      // Smooth edges make a frame ten times as costly without a graphics card.
      ...(fullSpeed ? [] : ['--webgl-msaa-sample-count=0']),
    ],
  });
  if (fullSpeed) return browser;
  const newContext = browser.newContext.bind(browser);
  browser.newContext = async (options) => {
    const context = await newContext(options);
    await context.addInitScript((pause) => {
      const draw = window.requestAnimationFrame.bind(window);
      // The browser's own frame comes only when the last one is drawn. Without it a busy machine would fall
      // ever further behind, and other pages couldn't even start to draw.
      window.requestAnimationFrame = (call) => window.setTimeout(() => draw(call), pause);
      window.cancelAnimationFrame = window.clearTimeout;
    }, CALM);
    return context;
  };
  return browser;
}
