import type { Container } from 'pixi.js';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import type { TextInput } from '@/engine/ui/TextInput';
import { BaseView } from '@/framework/view/BaseView';
import { ChatConfig, type EmojiRow } from './ChatConfig';
import { emojiCode } from './EmojiLabel';

const PER_PAGE = 28;
const ABOVE_ANCHOR = 24;

/** The picker of emoji, above the button that opened it. It stays open for the next one. */
export class EmojiView extends skinned(BaseView, 'EmojiSkin') {
  override open(anchor?: Container, input?: TextInput): void {
    super.open(anchor, input);
    const emojis = ChatConfig.getEmojis();
    const pages = emojis.length ? GameUtils.separateTable(emojis, PER_PAGE) : [[]];
    for (const dot of this.pageIndexGp.removeChildren()) dot.destroy();
    const dots = pages.map(() =>
      this.pageIndexGp.addChild(Object.assign(new Image(), { width: 14, height: 14 })),
    );
    this.listen(this.pageView, 'page', (page: number) => {
      for (const [index, dot] of dots.entries()) {
        dot.source = index === page ? 'v1_img_yeqian_liang_png' : 'v1_img_yeqian_an_png';
      }
    });
    // An emoji counts whole, so it may go beyond the length that can be typed.
    this.listen(this.pageView, 'pick', (emoji: EmojiRow) => {
      if (input) input.text += emojiCode(emoji);
    });
    this.tap(this.grpMain, () => this.closeSelf());
    if (anchor) this.#standAbove(anchor);
    this.pageView.show(pages);
  }

  /** The row of the anchor stays in reach: who has picked an emoji sends it with the next tap. */
  #standAbove(anchor: Container): void {
    const { y } = this.toLocal({ x: 0, y: 0 }, anchor);
    const foot = this.toLocal({ x: 0, y: anchor.height }, anchor).y;
    this.grpDlg.y = y - ABOVE_ANCHOR - this.grpDlg.height;
    this.grpMain.hitArea = { contains: (_x, at) => at < y || at > foot };
  }
}
