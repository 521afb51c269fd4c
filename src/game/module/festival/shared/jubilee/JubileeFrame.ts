import { screenOf } from '@/common/frame/screenOf';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { Jubilee, JubileeLook } from './jubilee';

/** The window of a jubilee's screen: title, help, the time left, and a banner where it has one. */
export class JubileeFrame extends skinned(BasePart, 'JubileeFrameSkin', { title: '', banner: '' }) {
  /** What the back button and a tap beside the window do. */
  leave = (): void => screenOf(this)?.closeSelf();
  #look: JubileeLook | undefined;

  constructor() {
    super();
    for (const part of [this.closeBtn, this.rectBg]) this.tap(part, () => this.leave());
    this.tap(this.helpBtn, () => this.#showHelp());
  }

  show({ look, actData }: Pick<Jubilee, 'look' | 'actData'>): void {
    const { textId, endText } = look.time;
    this.#look = look;
    this.bgImg.source = look.background;
    this.currentState = this.banner ? '' : 'plain';
    if (actData) this.countdown(this.timeLb, actData.time, { textId, format: 7, endText: trRich(endText) });
  }

  #showHelp(): void {
    if (this.#look) openHelp(this.#look.help, this.#look.helpTitle);
  }
}
