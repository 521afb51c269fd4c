import { Label } from '@/engine/ui/Label';
import { trRich } from '@/framework/tr';

/** A label that says one thing: the text of an id. */
export class Text extends Label {
  #textId = 0;

  get textId(): number {
    return this.#textId;
  }
  set textId(value: number) {
    this.#textId = value;
    if (value) this.textFlow = trRich(value);
  }
}
