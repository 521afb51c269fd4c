import type { Rectangle } from 'pixi.js';
import { stage } from '@/engine/Stage';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';

const TITLE = 1818;
const SKIP = 1819;

/** Where it stands without a finger: below the titles of screens, and what the home screen says of the player. */
const TOP = 250;
/** How far it keeps from what the finger points at: the finger and the guide's face have room between them. */
const ROOM = 145;

/** What a step has to say, and the way out of all steps. */
export class GuideTips extends skinned(BasePart, 'GuideTipsSkin') {
  constructor(tip: string, onSkip: () => void) {
    super();
    Object.assign(this, { horizontalCenter: 0, top: TOP });
    this.nameLb.textFlow = trRich(TITLE);
    this.jumpLb.textFlow = trRich(SKIP);
    this.tipLb.textFlow = new Rich(tip);
    this.jumpGp.eventMode = 'static';
    this.jumpGp.cursor = 'pointer';
    this.listen(this.jumpGp, 'pointertap', onSkip);
  }

  /** Stands below what the finger points at, since titles are above; at the bottom of the stage, over it. */
  follow({ y, height }: Rectangle): void {
    const below = y + height + ROOM;
    this.top = below + this.height <= stage.height ? below : Math.max(TOP, y - ROOM - this.height);
  }
}
