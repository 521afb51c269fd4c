/*
 * Shows the bag of a jubilee with its picture, its reward and the player's line, and sends the
 * request that takes it. Each `show` stores its content, and a tap on the button reads what was
 * stored last, so the claim goes to the event that is on display. A non-zero `state.d` counts as
 * taken and puts the picture `gotImg` in the place of the button.
 */
import { CommTap } from '@/common/button/CommTap';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import { MCUtils } from '@/framework/effects/MCUtils';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { BasePart } from '@/framework/view/BasePart';
import type { Jubilee } from './jubilee';

const LINK = { size: 22, color: 0x58e841 };

export interface ThanksContent {
  event: Jubilee;
  /** The request that takes the bag. */
  claim: RequestTaking<[]>;
  /** The picture of the bag. */
  hero: string;
  reward: string;
  /** What the player has earned, and a line below the button. */
  line: Rich;
  note?: Rich;
  links: readonly { text: Rich; go(): void }[];
}

/** The thanksgiving bag of a jubilee, which is taken once, with links to other screens. */
export class ThanksPanel extends skinned(BasePart, 'ThanksPanelSkin') {
  #content: ThanksContent | undefined;

  constructor() {
    super();
    this.tap(this.getBtn, () => this.#claim());
  }

  show(content: ThanksContent): void {
    const { event, hero, reward, line, note, links } = content;
    const isTaken = Boolean(event.state.d);
    // Must come before `#content` is set: only the first content adds its links, or else each
    // later `show` would add the same labels again.
    if (!this.#content) for (const link of links) this.#addLink(link);
    this.#content = content;
    this.heroImg.source = hero;
    this.rewardLb.textFlow = line;
    this.tipsLb.textFlow = note;
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.getBtn.visible = !isTaken;
    this.gotImg.visible = isTaken;
    // After the end an untaken bag keeps its button, but without the light.
    MCUtils.getInstance().setLight(this.getBtn, !isTaken && !event.isEnd());
  }

  #addLink({ text, go }: ThanksContent['links'][number]): void {
    const label = this.linkGp.addChild(Object.assign(new Label(), LINK, { textFlow: text }));
    const feedback = new CommTap(label);
    this.own(() => feedback.clear());
    this.tap(label, go);
  }

  #claim(): void {
    const content = this.#content;
    if (content && !content.event.isEnd(true)) void content.event.applyFunc(content.claim);
  }
}
