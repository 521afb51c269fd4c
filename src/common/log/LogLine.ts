import type { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';

/** A line of a log. */
export class LogLine extends skinned(Component, 'LogLineSkin') {
  constructor(text: Rich) {
    super();
    this.textLb.textFlow = text;
  }
}
