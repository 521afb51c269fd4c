/*
 * Fills a text tip with the lines of the child's attributes and hangs it at the given display
 * object.
 */
import type { Container } from 'pixi.js';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { ChildModel } from './ChildModel';
import { attributeLines } from './childTexts';

/** A tip with all that the child gives. */
export class ChildAllAttrView extends skinned(BaseView<ChildModel>, 'TextTipSkin') {
  /**
   * The default object lets the tip open without arguments, `view` then being undefined.
   */
  override open({ view }: { view?: Container } = {}): void {
    super.open();
    say(this.titleLb, 11266);
    say(this.textLb, attributeLines(this.model.getAllAttr()));
    this.tip.hangAt(view);
  }
}
