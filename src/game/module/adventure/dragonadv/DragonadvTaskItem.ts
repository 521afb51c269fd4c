import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseCell } from '@/framework/view/BaseCell';

export const TaskState = { open: 1, done: 2, locked: 3 } as const;

export interface Deed {
  /** Rich. */
  text: string | undefined;
  /** How many stars it shows, and how many of them are won. */
  star: number;
  won: number;
  /** Whether a tap begins it. */
  canStart?: boolean;
  /** One of `TaskState`. */
  state: number;
}

/** Something to do on the map, with its stars. */
export class DragonadvTaskItem extends skinned(BaseCell<Deed>, 'DragonadvTaskItemSkin') {
  protected override dataChanged(): void {
    const { text = '', star, won, canStart = false, state } = this.data;
    this.contentLb.textFlow = new Rich(text);
    [this.starImg1, this.starImg2, this.starImg3].forEach((image, place) => {
      image.visible = place < star;
      image.source = place < won ? 'lq_img_star05_png' : 'lq_img_star06_png';
    });
    this.startBtn.visible = canStart;
    this.finishImg.visible = state === TaskState.done;
    setGray(this, state === TaskState.locked);
    this.interactiveChildren = false;
    this.eventMode = state === TaskState.open ? 'static' : 'none';
  }
}
