import { BaseButton } from '@/common/button/BaseButton';
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { Rect } from '@/engine/ui/Rect';
import { TextInput } from '@/engine/ui/TextInput';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';

const PROMPT = 'GM参数:';

/**
 * Sends commands to the game server, for those who build the game. A tap on the button shows the field first; it lies
 * beside the button and moves nothing.
 */
export class GmField extends Group {
  readonly #field = new Group();
  readonly #input = new TextInput();

  constructor() {
    super();
    const back = Object.assign(new Rect(), {
      width: 250,
      height: 44,
      radius: 10,
      fillColor: Palette.inkDark,
    });
    Object.assign(this.#input, { left: 10, width: 230, height: 44, size: 22, prompt: PROMPT });
    this.#field.addChild(back, this.#input);
    Object.assign(this.#field, { x: -256, visible: false, includeInLayout: false });
    const button = Object.assign(new BaseButton(), {
      width: 64,
      height: 44,
      label: 'GM',
      size: 20,
      alpha: 0.35,
    });
    button.on('pointertap', () => this.#tapped());
    this.addChild(button, this.#field);
  }

  #tapped(): void {
    const command = this.#input.text.trim();
    if (this.#field.visible && command) {
      applyFunc(ProtoType.GM_REQ, command);
    }
    this.#field.visible = !this.#field.visible;
  }
}
