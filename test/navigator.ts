/** PixiJS asks for the navigator as soon as it is imported, so this file is loaded before all others. */
if (!('navigator' in globalThis)) {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node', platform: 'node' } });
}
