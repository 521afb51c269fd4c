import { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';

/** An answer of the quiz. */
export class RuinsReplyItem extends skinned(Component, 'RuinsReplyItemSkin') {
  ask(text: string): void {
    this.lb.textFlow = new Rich(text);
    this.showImg(false);
  }

  /** Frames the answer and marks it right or wrong. */
  showImg(isChosen: boolean, mark = ''): void {
    this.selectImg.visible = this.markImg.visible = isChosen;
    this.markImg.source = mark;
  }
}
