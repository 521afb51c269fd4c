import type { Rectangle } from 'pixi.js';
import { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';

const TITLE = 1818;
const SKIP = 1819;

const TOP = 130;
/** How far it keeps from what the finger points at. */
const ROOM = 90;

/** What a step has to say, and the way out of all steps. */
export class GuideTips extends skinned(Component, 'GuideTipsSkin') {
  constructor(tip: string, onSkip: () => void) {
    super();
    Object.assign(this, { horizontalCenter: 0, top: TOP });
    this.nameLb.text = tr(TITLE);
    this.jumpLb.text = tr(SKIP);
    this.tipLb.textFlow = new Rich(tip);
    this.jumpGp.eventMode = 'static';
    this.jumpGp.cursor = 'pointer';
    this.jumpGp.on('pointertap', onSkip);
  }

  /** Makes way for what the finger points at. */
  follow({ y, height }: Rectangle): void {
    const isInTheWay = y < TOP + this.height + ROOM && y + height > TOP - ROOM;
    this.top = isInTheWay ? y + height + ROOM : TOP;
  }
}
