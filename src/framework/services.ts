import type { Container } from 'pixi.js';
import type { Words } from '@/engine/text/Rich';
import type { ChannelLogin } from './loginState';
import type { MessageRecord } from './net/message';

/** The record that the hosting page supplies; adapters and the game write to it too. */
export type PageConfiguration = Record<string, unknown>;

/** What plays a sound or music, for channels whose host doesn't do it. */
export interface SoundOutput {
  play(name: string): unknown;
  stop?(): void;
}

/** How the clips of a figure are named and on which of their points it stands; the second pair is for `Stand2`. */
export interface FigureSkin {
  picture: string;
  anchorx?: number;
  anchory?: number;
  s2anchorx?: number;
  s2anchory?: number;
}

/**
 * What lower layers need of higher ones: one slot each, harmless until its owner fills it, as in
 * `services.toast = (text) => Toast.showTipsDownToUp(text)`.
 */
export const services = {
  /** The page configuration, kept by reference: a key written later is seen everywhere. */
  gameCfg: {} as PageConfiguration,
  /** The step tutorial, which follows the screens. */
  guide: {
    /** The player enters the game; the first scene is about to open. */
    start(): void {},
    viewOpened(_view: Container, _args: readonly unknown[]): void {},
    viewClosed(_view: Container): void {},
    /** Leads a finger from part to part, as a table describes it. */
    point(_fingers: string): void {},
  },
  /**
   * Stops what modules have running, since the connection is lost. Unless the game will be taken up again, the home
   * screen and the music stop too.
   */
  resetState: (_goesOn: boolean): void => {},
  /** A scene has been entered. */
  sceneEntered: (): void => {},
  /** Whether the screen is open that leaves room for the host's list of friends. */
  isInviting: (): boolean => false,
  /** Shows a rising text. */
  toast: (_text: Words): void => {},
  /** Shows why the server refused a request. */
  serverTip: (_reply: MessageRecord): void => {},
  /** Lets gained items fly up. */
  showItems: (_items: unknown): void => {},
  /**
   * Plays a battle report, then calls back, also when the next one takes its place. The last argument says how its bosses
   * look.
   */
  playFight: (_report: unknown, onEnd: () => void, _boss?: unknown): void => onEnd(),
  /** Tells something of the game now, or at the end of the fight or tribulation that plays: it may say how that ends. */
  tellAfterFight: (tell: () => void): void => tell(),
  /** Whether a fight may start now. */
  canFight: (): boolean => true,
  /** Whether the player has switched an option on; undefined until the options are loaded. */
  hasSetting: (_id: string): boolean | undefined => undefined,
  /** Whether the channel has a feature switched on. */
  hasFeature: (_id: number): boolean => false,
  /** Tells the open screens that a feature of the channel has gone on or off. */
  featureSwitched: (): void => {},
  /** Hands an event to the channel. */
  fireEvent: (_type: string, ..._args: unknown[]): unknown => undefined,
  /** The login stage, for the channel that signs the player in. */
  login: {
    /** Goes on with what the channel says of the player. */
    loginSDKRes(_record: ChannelLogin): void {},
    /** A text of the start, by number. */
    tr: (_id: number): string => '',
    /** Says what went wrong; a tap tries again. */
    showTip(_text: string): void {},
    /** Says why the channel didn't sign the player in; a tap lets him try that again. */
    refused(_reason: string): void {},
    /** Ends what is played and takes the login screen away, since another account signs in. */
    leave(): void {},
  },
  /** The player's role, as channels report it. */
  role: {
    level: (): number => 0,
    /** Whether it was created at this login. */
    isNew: (): boolean => false,
    report: (): Record<string, unknown> => ({}),
  },
  /** Keeps a value with the player's account on the game server. */
  storeSetting: (_key: string, _value: string): void => {},
  /** Every sound of the game goes through here; a channel whose host has an audio service plays it there. */
  sound: {
    playEffect(name: string, player: SoundOutput): void {
      player.play(name);
    },
    playBg(name: string, player: SoundOutput): void {
      player.play(name);
    },
    stopBg(_name: string, player: SoundOutput): void {
      player.stop?.();
    },
  },
  /** The skin of a figure by its id. */
  figureSkin: (_skin: number | string): FigureSkin | undefined => undefined,
  /** What the device is like. */
  device: {
    /** Has no strips beside the game, however wide the window. */
    isFullScreen: (): boolean => false,
    /** Whether the game fits the stage anew when it starts. */
    fitsStage: (): boolean => true,
  },
};
