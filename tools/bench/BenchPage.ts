/** How one thing compares with its yardstick, measured in the same run; times in milliseconds. */
export interface Figure {
  ratio: number;
  ours: number;
  yardstick: number;
}

/** What the bench page offers as `window.__bench`: a measurement for each figure. */
export type BenchPage = Record<string, () => Promise<Figure>>;

declare global {
  interface Window {
    __bench?: BenchPage;
  }
}
