/*
 * Celebrates a new treasure or a gained star, as the `type` of the result says. Name, picture and
 * closing are shared; the two columns that compare the stars are filled in both cases, but their
 * group shows only for a star. Either the timer or the triumph's callback closes the view.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import type { Rich } from '@/engine/text/Rich';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LingBaoConfig } from './LingBaoConfig';
import { LingBaoResultType } from './LingBaoConst';
import { type LingBaoVo, roleAttributes } from './LingBaoVo';
import { showStars, styledName } from './lingBaoLooks';

export interface LingBaoResult {
  /** One of `LingBaoResultType`. */
  type: number;
  /** For a star, the treasure as it was before. */
  vo: LingBaoVo;
}

const STAYS = 5000;
const GAINED = 11435;
const COMPARED = 11456;
const UNLOCKED = 11455;

/**
 * One line for each attribute, its value rounded down, so 12.7 reads 12.
 */
function lines(vo: LingBaoVo, textId: number, gap = ''): Rich {
  return joinRich(
    roleAttributes(vo).map(({ k, v }) =>
      trRich(textId, AvatarConfig.getAttrNameById(k), `${gap}${Math.floor(v)}`),
    ),
  );
}

/** Greets a new treasure, or shows what a star has changed. */
export class LingBaoGetAndStarView extends skinned(BaseView, 'LingBaoGetAndStarSkin') {
  override open(result: LingBaoResult): void {
    super.open(result);
    const { type, vo } = result;
    const isStar = type === LingBaoResultType.star;
    // The record is from before the star, so a treasure that went from star 2 to 3 comes in with
    // 2.
    const next = { ...vo, star: vo.star + 1 };
    const close = () => this.closeSelf();
    this.after(STAYS, close);
    this.triumph.play(isStar ? 'lb_fonts_sxcg_png' : 'lb_fonts_hdlb_png', this.contGrp, close);
    this.nameLab.textFlow = styledName({ ...vo, im: false }, 'ink');
    this.icon.source = LingBaoConfig.base.get(vo.tid)?.image ?? '';
    say(this.attrLab, isStar ? undefined : lines(vo, GAINED, '   '));
    setShown(this.starUpGrp, isStar);
    this.nowLab.textFlow = lines(vo, COMPARED);
    this.nextLab.textFlow = lines(next, COMPARED);
    showStars(this.nowStarGrp, vo);
    showStars(this.nextStarGrp, next);
    // The place of the last skill that opens at the new star, counted from 1. With skills at stars
    // 1, 3 and 5, a new star of 3 is found at index 1 and gives 2. A star without a skill gives -1
    // + 1 = 0, and then no unlock text is set.
    const unlocked =
      LingBaoConfig.getSkill(vo.tid)
        .map(({ star }) => star)
        .lastIndexOf(next.star) + 1;
    say(this.jiesuoLab, isStar && unlocked ? trRich(UNLOCKED, unlocked) : undefined);
  }
}
