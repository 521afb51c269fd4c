/*
 * Draws one badge from a `GradeLook`: picture, background, name and a row of stars. What the look
 * leaves out is emptied or hidden, so nothing of an earlier badge stays.
 */
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { BaseCell } from '@/framework/view/BaseCell';

export interface GradeLook {
  res: string | undefined;
  iconBg?: string;
  nameStr?: Rich;
  /** It is still to be reached. */
  isNext?: boolean;
  exp?: number;
}

/** The badge of a grade, with its name and stars. */
export class CrossmacthIcon extends skinned(BaseCell<GradeLook>, 'CrossmacthIconSkin') {
  protected override dataChanged(): void {
    const { res = '', iconBg = '', nameStr, isNext = false, exp } = this.data;
    this.iconImg.source = res;
    this.bgImg.source = iconBg;
    setGray(this.iconGp, isNext);
    this.nameLb.visible = nameStr !== undefined;
    this.nameLb.textFlow = nameStr;
    this.starGp.visible = exp !== undefined;
    // With `exp` 2 the stars at 0 and 1 are coloured and those from 2 on are gray.
    for (const [index, star] of this.starGp.children.entries()) setGray(star, (exp ?? 0) <= index);
  }
}
