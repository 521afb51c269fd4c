import type { Words } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';

/** Who speaks, and what. */
export interface Speech {
  /** The portrait. */
  icon?: string;
  name?: Words;
  talk?: Words;
}

/** A portrait with a name, and words beside it; for paper. It is as high as the words need. */
export class NpcTalk extends skinned(Component, 'NpcTalkSkin') {
  /** What the speech leaves out stays as it is. */
  say({ icon, name, talk }: Speech): void {
    if (icon) this.iconImg.source = icon;
    if (name !== undefined) this.nameLb.textFlow = name;
    if (talk !== undefined) this.talkLb.textFlow = talk;
  }
}
