import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';

export interface SkillLine {
  isAttack?: boolean;
  name?: Rich;
  desc: Rich;
}

/** The description stands this much lower under a name. */
const UNDER_NAME = 30;

/** The plain attack of a disciple, or a level of his skill. */
export class DiscipleAwakeSkillItem extends skinned(BaseCell<SkillLine>, 'DiscipleAwakeSkillItemSkin') {
  protected override dataChanged(): void {
    const { isAttack, name, desc } = this.data;
    this.tagImg.source = isAttack ? 'zm_fonts_pu_png' : 'zm_fonts_zhu_png';
    this.nameLb.textFlow = name;
    this.descLb.textFlow = desc;
    this.descLb.top = isAttack ? 0 : UNDER_NAME;
  }
}
