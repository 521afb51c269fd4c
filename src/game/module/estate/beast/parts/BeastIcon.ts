import { setShown } from '@/common/display/setShown';
import { qualityName } from '@/common/item/qualityName';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { BeastActConfig } from '../BeastActConfig';
import { BeastConfig } from '../BeastConfig';
import type { BeastVo } from '../BeastVo';
import { levelText } from './beastTexts';

const EMPTY = 7096;

export interface BeastCell {
  /** Without one the cell is an empty position. */
  beastVo?: BeastVo | undefined;
  pos?: number;
  isSel?: boolean;
  /** Its blood in the exploration. */
  bar?: number | undefined;
  /** The mark of a line-up stands in place of its talent. */
  isUp?: boolean;
}

/** A beast in a list, or an empty position of a line-up. */
export class BeastIcon extends skinned(BaseCell<BeastCell>, 'BeastIconSkin') {
  protected override dataChanged(): void {
    const { beastVo: beast, pos, isSel = false, bar, isUp = false } = this.data;
    this.bgImg.source = beast ? 'com_img_wpk1_png' : 'com_img_wpk3_png';
    this.iconImg.source = beast?.icon ?? '';
    this.selImg.visible = Boolean(beast) && isSel;
    this.upImg.visible = Boolean(beast) && isUp;
    this.talentImg.source = beast && !isUp ? BeastConfig.getTFImg(beast.talent) : '';
    this.lvGrp.visible = (beast?.lv ?? -1) >= 0;
    this.lvLab.text = levelText(beast?.level ?? 0);
    this.posLab.text = beast ? '' : String(pos ?? '');
    this.nameLab.textFlow = beast ? qualityName(beast.quality, beast.name) : trRich(EMPTY);
    setShown(this.hpBar, Boolean(beast) && typeof bar === 'number');
    this.hpBar.maximum = BeastActConfig.sjyBeastHpMax;
    this.hpBar.value = bar ?? 0;
  }
}
