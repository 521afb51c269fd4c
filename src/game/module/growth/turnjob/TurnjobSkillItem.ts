import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

export interface PositionData {
  /** What names its picture, and that of its name. */
  res: number;
  font: string;
  lv: number;
  isSelect: boolean;
}

const LEVEL = 1674;
const FLASH = 'fban_mc_ss1';

/** A zdao position; gray until it has a level. */
export class TurnjobSkillItem extends skinned(BaseCell<PositionData>, 'TurnjobSkillItemSkin') {
  /** A roll has raised it. */
  flash(): void {
    App.MCUtils.removeEffect(this.effGp, FLASH);
    this.clip(this.effGp, FLASH, { centred: true, playNum: 1 });
  }

  protected override isSameRecord(before: PositionData, now: PositionData): boolean {
    return before.res === now.res && before.isSelect === now.isSelect;
  }

  protected override dataChanged(): void {
    const { res, font, lv, isSelect } = this.data;
    this.bgImg.source = `dx_img_jnd${res}_png`;
    this.nameImg.source = `dx_fonts_${font}_png`;
    this.selectImg.visible = isSelect;
    this.lvLb.textFlow = trRich(LEVEL, lv);
    for (const image of [this.bgImg, this.nameImg]) setGray(image, lv === 0);
  }
}
