/*
 * Fills the page of one sword with its attributes, its story and a war button whose label and
 * colour follow isPlay. A press sends the request for the chosen sword and waits for the answer
 * before it decides whether to celebrate.
 */
import { GameUtils } from '@/common/GameUtils';
import { stampBurst } from '@/common/growth/effects';
import { heroPlace } from '@/common/growth/heroPlace';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { attrRemoveZero } from '@/framework/helpers/attributes';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { SwordConfig } from './SwordConfig';
import { SwordPage } from './SwordPage';

const WAR = { go: 12300, leave: 216 };

/** All that a sword gives, its story, and the button that sends it to war or calls it back. */
export class SwordSwordView extends skinned(SwordPage, 'SwordSwordViewSkin') {
  override refresh(): void {
    const { sword } = this;
    this.warBtn.label = tr(sword.isPlay ? WAR.leave : WAR.go);
    this.warBtn.look = sword.isPlay ? 'jade' : 'gold';
    this.attrList.items = GameUtils.attrMapToData(attrRemoveZero(this.model.getAttr(sword)));
    this.descLb.textFlow = new Rich(SwordConfig.base.get(sword.tid)?.text ?? '');
  }

  protected override thingChanged(): void {
    // The scroll offset would otherwise carry over from one story to the next.
    this.descScr.scrollY = 0;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.warBtn, async () => {
      const isDone = await this.answerTo(this.applyFunc(ProtoType.SWORD_GOWAR_REQ, this.chosen));
      // One request serves both directions, so isPlay is read again after the answer: a sword that
      // was called back gets no burst.
      if (isDone && this.sword.isPlay) stampBurst(heroPlace(this), 'yj_fonts_czcg_png');
    });
  }
}
