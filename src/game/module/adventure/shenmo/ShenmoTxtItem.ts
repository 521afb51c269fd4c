/*
 * Puts a string into its label as rich text, replacing what stood there.
 */
import { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';

/** What a monster says. */
export class ShenmoTxtItem extends skinned(Component, 'ShenmoTxtItemSkin') {
  setTxt(text: string): void {
    this.lb.textFlow = new Rich(text);
  }
}
