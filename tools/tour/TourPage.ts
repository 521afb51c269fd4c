import type { HostName } from '@sandbox/account/hosts';

/** A screen that the tour can visit. */
export interface TourScreen {
  module: string;
  id: string;
  /** Why it can't be visited. */
  fault?: string;
  /** The game's name for it, which several visits may share. */
  view?: string;
  /** What brings it up where no tap does. */
  cause?: string | undefined;
  /** A veteran can open more screens from here than a newcomer, be it on the developer's page or on a channel. */
  opensMore?: boolean | undefined;
  host?: HostName | undefined;
}

/** What the game did during a visit. */
export interface Traces {
  /** The screens that it opened and the requests that it sent, by name. */
  opened: string[];
  sent: string[];
  /** The buttons whose tap changed nothing. */
  idle: string[];
  /** The buttons that were there, but gone for good before their turn came. */
  missed: string[];
}

/** A fault in how a screen looks, and where to mend it. */
export interface LookFault {
  what: string;
  /** The text or picture that shows it; others of the same part are the same fault. */
  example: string;
  /** The part and the skin that it stands in, then what holds that, up to the screen. */
  parts: { name: string; skin: string }[];
}

/** What a page offers the tour as `window.__tour`, once it is ready to show its first screen. */
export interface TourPage {
  readonly screens: TourScreen[];
  /** All requests that the game can send. */
  readonly requests?: string[];
  /** Opens a screen; done when it has settled. */
  open(screen: TourScreen): Promise<void> | void;
  /** Gets ready for a picture, on pages that draw no more than they must. */
  paint?(): Promise<void> | void;
  /** What could look better in the open screen, a line each. */
  remarks?(): string[];
  /** Taps one of the things that can be tapped, and closes what that opens; false when none is left. */
  tapNext(): Promise<boolean> | boolean;
  close(): Promise<void> | void;
  /** What the game did since the screen was opened. */
  traces?(): Traces;
  /** The faults in the look of what was shown since the last call, with longer texts or later pictures. */
  lookFaults?(): LookFault[];
  /** What the page itself noticed since the last call and did not log: a line each. */
  problems(): string[];
}

declare global {
  interface Window {
    __tour?: TourPage;
    /** Takes a picture of what the page has painted, if pictures are wanted: beside the screen's own, under this name. */
    keepPicture(name: string): Promise<void>;
  }
}
