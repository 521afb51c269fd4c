import { type Browser, chromium } from 'playwright-core';
import { findChromium } from './chromium.mjs';

/** Starts the Chromium of this machine without a window. */
export async function openBrowser(): Promise<Browser> {
  const executablePath = findChromium();
  if (!executablePath) throw new Error('No Chromium found: install it, or name one in the setting CHROMIUM.');
  return chromium.launch({
    executablePath,
    args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
}
