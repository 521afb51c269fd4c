/** How one thing compares with its yardstick, measured in the same run. */
export interface Figure {
  /** How many times the yardstick it costs. */
  ratio: number;
  ours: number;
  yardstick: number;
  /** Of both; milliseconds when not given. */
  unit?: string;
}

/** What the bench page offers as `window.__bench`: each gives one figure, or several by name. */
export type BenchPage = Record<string, () => Promise<Figure | Record<string, Figure>>>;

declare global {
  interface Window {
    __bench?: BenchPage;
    /** The bytes that the page's objects take; see `memoryOf`. */
    __heap?: () => Promise<number>;
  }
}
