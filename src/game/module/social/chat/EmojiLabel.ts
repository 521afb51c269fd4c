import { Rich } from '@/engine/text/Rich';
import { Image } from '@/engine/ui/Image';
import { Label } from '@/engine/ui/Label';
import { ChatConfig, type EmojiRow } from './ChatConfig';

const CODE = /@([\u4e00-\u9fa5]{2})#/g;
const SIZE = 30;
/** A wide space keeps the place of an emoji free, and its link says of which. */
const SPACE = '\u3000';
const LINK = 'emoji:';

/** What stands for an emoji in a text. */
export function emojiCode({ name_chi }: EmojiRow): string {
  return `@${name_chi}#`;
}

/** A label that draws emoji in the place of their codes. A code that names none stays text. */
export class EmojiLabel extends Label {
  readonly #images: Image[] = [];

  show(text: Rich): void {
    const placeOf = (code: string, name: string) =>
      ChatConfig.getEmojiData(name) ? `<font size="${SIZE}" href="${LINK}${name}">${SPACE}</font>` : code;
    this.textFlow = new Rich(text.markup.replace(CODE, placeOf));
  }

  override destroy(options?: Parameters<Label['destroy']>[0]): void {
    for (const image of this.#images) image.destroy();
    super.destroy(options);
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    const places = this.lines.flatMap((line) =>
      line.pieces.flatMap(({ run: { href, format }, text, x }) => {
        const emoji = href?.startsWith(LINK) && ChatConfig.getEmojiData(href.slice(LINK.length));
        if (!emoji || !text.startsWith(SPACE)) return [];
        // Smaller where the text had to become so.
        const { size } = format;
        const y = line.y + (line.height - size) / 2;
        return { source: emoji.imgname, x: line.x + x, y, width: size, height: size };
      }),
    );
    while (this.#images.length < places.length) {
      this.#images.push(this.addChild(new Image()));
    }
    for (const [index, image] of this.#images.entries()) {
      Object.assign(image, places[index], { visible: index < places.length });
    }
  }
}
