/** A screen that the tour can visit. */
export interface TourScreen {
  module: string;
  id: string;
  /** Why it can't be visited. */
  fault?: string;
}

/** What a page offers the tour as `window.__tour`, once it is ready to show its first screen. */
export interface TourPage {
  readonly screens: TourScreen[];
  /** Opens a screen; done when it has settled. */
  open(screen: TourScreen): Promise<void> | void;
  /** Gets ready for a picture, on pages that draw no more than they must. */
  paint?(): Promise<void> | void;
  /** What could look better in the open screen, a line each. */
  remarks?(): string[];
  /** Taps each thing that can be tapped once, and closes what that opens. */
  tapAll(): Promise<void> | void;
  close(): Promise<void> | void;
  /** What the page itself noticed since the last call and did not log: a line each. */
  problems(): string[];
}

declare global {
  interface Window {
    __tour?: TourPage;
  }
}
