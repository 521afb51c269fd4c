/*
 * Draws one node of a story as a line whose look follows from the type of the node. The
 * constructor picks the skin state first and then fills only the parts that belong to it: the
 * narrator's text, the words with their speaker, or the buttons of a choice. A tap on an option
 * sends its place to the server; the line itself does not change, since the view makes a new one
 * when the story moves on.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { Component, skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { type StoryNode, StoryType } from './StoryConfig';

/** A spoken line is as wide as its letters, up to the most. */
const LETTER = 22;
const WIDEST = 300;

const STATES: Readonly<Record<number, string>> = {
  [StoryType.npc]: 'npc',
  [StoryType.me]: 'my',
  [StoryType.player]: 'player',
  [StoryType.desc]: 'desc',
  [StoryType.select]: 'select',
};

/** A line of a story: somebody's words, the narrator's, or a choice. It is as high as it needs. */
export class StoryItem extends skinned(Component, 'StoryItemSkin') {
  constructor(readonly conf: StoryNode) {
    super();
    const type = Number(conf.type);
    // A type that is not in the table is told like the narrator's words, which is why the branch
    // below asks for the state and not for the type.
    this.currentState = STATES[type] ?? 'desc';
    const text = formatTextFlow(conf.text, AvatarUtil.getName());
    if (type === StoryType.select) this.#showOptions();
    else if (this.currentState === 'desc') this.descLb.textFlow = text;
    else {
      // Five letters make 110 wide; from 14 on, which would be 308, the width stays at 300.
      this.textLb.width = Math.min(LETTER * conf.text.length, WIDEST);
      this.textLb.textFlow = text;
      this.#showSpeaker(type);
    }
  }

  #showSpeaker(type: number): void {
    const { image = '', name, group } = this.conf;
    const other = App.ControllerManager.getControllerModel(ControllerConst.Story).spv.fv;
    if (type === StoryType.npc) {
      this.npcImg.source = image;
      this.iconImg.visible = Number(group) !== 1;
      this.nameLb.text = name;
    } else if (type === StoryType.me) {
      this.myIcon.update();
      this.nameLb.text = AvatarUtil.getName();
    } else {
      // The other player may not be known yet; then the icon is left alone and the name stays
      // empty.
      if (other) this.playerIcon.update({ fvo: other });
      this.nameLb.text = other?.n;
    }
  }

  #showOptions(): void {
    const select = (index: number) => applyFunc(ProtoType.STORY_SELECT_REQ, index);
    // '去|留' gives two buttons that send 0 and 1: the server gets the place of the option, not the
    // id of the node it leads to.
    this.options.show(
      this.conf.text.split('|').map((label, index) => ({ label, choose: () => select(index) })),
    );
  }
}
