import { Ease } from '@/engine/motion/Ease';
import { Palette } from '@/engine/Palette';
import { Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toHtmlStr } from '@/framework/helpers/format';
import { BaseCell } from '@/framework/view/BaseCell';

/** One line of an attribute list; `attrMapToData` of `GameUtils` makes them. */
export interface ShenhunTextData {
  name: string | Rich;
  value: number | string | Rich;
  skinName?: string;
  /** Plain text without a strip behind it, the value right after the name. */
  noBg?: boolean;
  /** By how much the number has just risen: it runs up, with the gain before it for a moment. */
  gain?: number;
}

const PLAIN = 'ShenhunTextItemSkin';

const RUN = 500;
const REST = 1500;

/** An attribute with its value. Each line may bring a skin of its own. */
export class ShenhunTextItem extends skinned(BaseCell<ShenhunTextData>, PLAIN) {
  protected override dataChanged(): void {
    const { name, value, skinName = PLAIN, noBg = false } = this.data;
    this.skinName = skinName;
    this.currentState = noBg ? 'noBg' : '';
    this.titleLb.textFlow = rich(name);
    this.valueLb.textFlow = rich(value);
    if (this.data.gain) this.#runUp(Number.parseFloat(String(value)), this.data.gain);
  }

  #runUp(end: number, gain: number): void {
    const { value } = this.data;
    const [sign, unit] = [/^\+?/, /%?$/].map((part) => part.exec(String(value))?.[0] ?? '');
    const risen = toHtmlStr(`+${gain}${unit}`, { color: Palette.enough, bold: true });
    const shown = { missing: gain };
    const digits = String(end).split('.')[1]?.length ?? 0;
    const show = () => {
      // Where there is no room for both, the number runs up alone.
      this.valueLb.textFlow = new Rich(`${risen}  ${value}`);
      const before = this.valueLb.isCut ? '' : `${risen}  `;
      this.valueLb.textFlow = new Rich(`${before}${sign}${(end - shown.missing).toFixed(digits)}${unit}`);
    };
    show();
    this.tween(shown, { onChange: show })
      .to({ missing: 0 }, RUN, Ease.quadOut)
      .wait(REST)
      .call(() => {
        this.valueLb.textFlow = rich(value);
      });
  }
}
