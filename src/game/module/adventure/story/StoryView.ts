import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseView } from '@/framework/view/BaseView';
import { type StoryNode, StoryType } from './StoryConfig';
import { StoryItem } from './StoryItem';
import type { StoryModel } from './StoryModel';

/** Behind a story that names no place. */
const BACKGROUND = 'jq_img_bg_jpg';

/** The story so far, line below line, with the choice at hand at its end. */
export class StoryView extends skinned(BaseView<StoryModel>, 'StoryViewSkin') {
  /** What each line was made from. */
  #told: string[] = [];

  override open(): void {
    super.open();
    if (this.model.isRunning) void this.applyFunc(ProtoType.STORY_OPEN_REQ);
  }

  override refresh(): void {
    const nodes = this.model.nodes.map((node, place, { length }) => this.#asLine(node, place === length - 1));
    this.fullDlg.bgImgStr = nodes.findLast(({ place }) => place)?.place ?? BACKGROUND;
    this.emptyLb.visible = !nodes.length;
    this.endLb.visible = nodes.length > 0 && !this.model.isRunning;
    // Only new lines scroll to the end: the player may be reading further up.
    const told = nodes.map((node) => JSON.stringify([node, this.model.spv]));
    let first = 0;
    while (first < told.length && told[first] === this.#told[first]) first++;
    if (first === Math.max(told.length, this.#told.length)) return;
    this.#told = told;
    for (const line of this.linesGp.children.slice(first)) line.destroy({ children: true });
    for (const node of nodes.slice(first)) this.linesGp.addChild(new StoryItem(node));
    this.after(1, () => {
      this.scroller.validateNow();
      this.scroller.scrollY = this.scroller.maxScrollY;
    });
  }

  /** A choice that lies behind the player reads as what he said. */
  #asLine(node: StoryNode, isLast: boolean): StoryNode {
    const isAtHand = isLast && Number(node.id) === this.model.nid;
    const isPassed = Number(node.type) === StoryType.select && !isAtHand;
    return isPassed ? { ...node, type: StoryType.me, text: this.model.getSelectContent(node) } : node;
  }
}
