import { Component, skinned } from '@/engine/ui/Component';
import { screenOf } from '../frame/screenOf';
import type { CommIconData } from '../item/CommIconRender';
import type { Speech } from './NpcTalk';
import type { Option } from './OptionButtons';

/** A whole screen in which somebody speaks and the player answers. Its button and a tap beside it close that screen. */
export class NpcDialog extends skinned(Component, 'NpcDialogSkin') {
  /** Shows the words, the answers, and between them what the speaker hands over. */
  show(speech: Speech, options: readonly Option[], gifts: readonly CommIconData[] = []): void {
    this.talk.say(speech);
    this.awdsGp.show(gifts);
    this.options.show(options);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const part of [this.btnClose, this.bgRect]) part.on('pointertap', () => screenOf(this)?.closeSelf());
  }
}
