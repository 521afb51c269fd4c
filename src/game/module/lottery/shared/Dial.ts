import type { Container } from 'pixi.js';
import type { Rich } from '@/engine/text/Rich';
import type { ItemPair } from '@/framework/helpers/rewards';
import type { Scope } from '@/framework/view/Scope';

/** The wheel in the middle of a wheel's screen. */
export interface Dial extends Container {
  show(prizes: readonly { rw: ItemPair; ex?: boolean }[]): void;
  /** Plays a draw whose last prize lies on this place. */
  showAction(scope: Scope, place: number): Promise<unknown>;
  /** Points to that place at once. */
  setPointer?(place: number): void;
  /** Shows who won what; a wheel without it leaves that to a popup. */
  setRecord?(lines: Rich): void;
}
