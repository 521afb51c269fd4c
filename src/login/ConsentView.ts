import { Component, skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { Lifetime, living } from '@/framework/view/Lifetime';
import type { Protocol } from './ProtocolView';
import { tr } from './startTexts';

/** What the names in the question lead to, in their order. */
const LINKS: Protocol[] = ['user_agreement', 'privacy_policy'];

/**
 * Asks for consent before anything else can be done. Who refuses is told what that means and may think again. Emits
 * `consent` with the answer, and `protocol` when the player wants to read an agreement.
 */
export class ConsentView extends skinned(living(Component, Lifetime), 'ConsentViewSkin') {
  constructor() {
    super();
    this.visible = false;
    this.eventMode = 'static';
    this.contLb.on('link', (protocol: Protocol) => this.emit('protocol', protocol));
    this.tap(this.refuseBtn, () => (this.#refusing ? this.open() : this.#warn()));
    this.tap(this.agreeBtn, () => this.#answer(!this.#refusing));
  }

  #refusing = false;

  open(): void {
    this.#refusing = false;
    let link = 0;
    const linked = tr(35).replace(/《.+?》/g, (name) => {
      return `<font color="0x2f7766" u="1" href="event:${LINKS[link++]}">${name}</font>`;
    });
    this.#show(tr(42), linked, tr(41), tr(40));
  }

  #warn(): void {
    this.#refusing = true;
    this.#show(tr(36), tr(37), tr(38), tr(39));
  }

  #answer(consent: boolean): void {
    this.visible = false;
    this.emit('consent', consent);
  }

  #show(title: string, text: string, left: string, right: string): void {
    this.titleLb.text = title;
    this.contLb.textFlow = formatTextFlow(text);
    this.refuseBtn.label = left;
    this.agreeBtn.label = right;
    this.visible = true;
  }
}
