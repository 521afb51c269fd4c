import { Rich } from '@/engine/text/Rich';
import type { Label } from '@/engine/ui/Label';
import { AvatarConfig } from '../config/AvatarConfig';

/** Colours as tables write them, and those of qualities. */
export class ColorUtils {
  static readonly _cc = { white: 0xffffff, lbrown: 0xeead70 } as const;

  /** The colour of a text of hexadecimal digits, "ff0000". */
  static getC3B(digits: string | undefined): number {
    return Number.parseInt(digits ?? '', 16) || 0;
  }

  static setTextColor(label: Label, digits: string): void {
    label.color = this.getC3B(digits);
  }

  /** The colour of a quality for text on paper; black where the quality has none. */
  static getColorByQuaily(quality: number | string | undefined): number {
    return this.getC3B(AvatarConfig.getQualityInfoByQua(quality)?.colour1);
  }

  /** The colour of a quality for text on ink. */
  static getColorByQuailyShallow(quality: number | string | undefined): number {
    return this.getC3B(AvatarConfig.getQualityInfoByQua(quality)?.colour2);
  }

  /** A text for ink: names in the colour that their quality has on paper get its light one, black ones that of the text. */
  static onInk({ markup }: Rich): Rich {
    const lighter = (attribute: string, digits: string) => {
      const dark = this.getC3B(digits);
      if (!dark) return '';
      const look = AvatarConfig.quality.rows.find(({ colour1 }) => this.getC3B(colour1) === dark);
      return look ? ` color="0x${look.colour2}"` : attribute;
    };
    return new Rich(markup.replace(/ color="0x([0-9a-f]{6})"/gi, lighter));
  }
}
