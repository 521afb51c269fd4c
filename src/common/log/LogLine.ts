import type { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';

/** A line of a log; without a text it says that there is none. */
export class LogLine extends skinned(Component, 'LogLineSkin') {
  constructor(text?: Rich) {
    super();
    if (text) this.textLb.textFlow = text;
  }
}
