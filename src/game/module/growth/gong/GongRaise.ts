import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { namedPrice } from '@/common/growth/costText';
import { type JumpLink, readLinks } from '@/common/jumpTexts';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { Palette } from '@/engine/Palette';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import { App } from '@/framework/App';
import { BasePart } from '@/framework/view/BasePart';

interface Standing {
  isLearned: boolean;
  isCapped: boolean;
  /** The item that the next level takes, and how many of it. */
  cost: { itemId: number; count: Rich };
  /** Where to get what isn't learned. */
  link: string | undefined;
}

/** The right side of a method or an art: the way to its next level, that there is none, or where to learn it. */
export class GongRaise extends skinned(BasePart, 'GongRaiseSkin', { textId: 0 }) {
  show({ isLearned, isCapped, cost, link }: Standing): void {
    setShown(this.raiseGp, isLearned && !isCapped);
    setShown(this.cappedLb, isLearned && isCapped);
    setShown(this.obtainGp, !isLearned);
    if (this.raiseGp.visible) {
      const { itemId: k, count } = cost;
      this.costText.initData(ItemConfig.getItemIcon(k), namedPrice({ k }, count));
    }
    this.beginScope();
    for (const label of this.linksGp.removeChildren()) label.destroy();
    if (!isLearned) for (const source of readLinks(link)) this.#addLink(source);
  }

  #addLink({ caption, jumpId }: JumpLink): void {
    const look = {
      size: 22,
      color: Palette.enough,
      height: 40,
      verticalAlign: 'middle',
      underline: jumpId > 0,
    };
    const label = this.linksGp.addChild(Object.assign(new Label(caption), look));
    if (jumpId < 1) return;
    this.tap(label, () => {
      App.ViewManager.closeScenceUi();
      ViewMapUtils.jumpToDlg(jumpId);
    });
  }
}
