/*
 * Fills a sword's card from its data and its base row, with the frame and plate chosen by quality.
 * Activated swords show stars, locked ones the locked group, and the piece cost is taken from the
 * model's activation step.
 */
import { addFittingStars } from '@/common/display/stars';
import { costText } from '@/common/growth/costText';
import { say } from '@/common/growth/wording';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { BaseCell } from '@/framework/view/BaseCell';
import { SwordConfig } from './SwordConfig';
import type { SwordVo } from './SwordModel';
import { swordModel } from './swordLooks';

const PIECES = [12313, 12294] as const;
/** The outline of names, by quality from 1. */
const SwordCardNameList = [Palette.jadeDark, 0x1d4470, 0x4a2470, Palette.brown, Palette.redDark];

/** The card of a sword spirit. */
export class SwordCardItem extends skinned(BaseCell<SwordVo>, 'SwordCardItemSkin') {
  protected override dataChanged(): void {
    const { tid, quality, lv, star, power, isActive, isPlay, isOther } = this.data;
    const { image = '', name = '' } = SwordConfig.base.get(tid) ?? {};
    // Only the first cost is shown; if the step has none, `pieces` is undefined and so is what the
    // label is given.
    const [pieces] = swordModel().activeStep(tid).cost;
    this.bgImg.source = `yj_panel_card${quality}_png`;
    this.titleImg.source = `yj_plate_card${quality}_png`;
    this.swordImg.source = image;
    // Quality 1 takes index 0; a quality outside 1 to 5 falls back to the ink colour.
    Object.assign(this.nameLb, { text: name, strokeColor: SwordCardNameList[quality - 1] ?? Palette.ink });
    this.activeGp.visible = isActive;
    this.lockGp.visible = !isActive;
    this.warImg.visible = isPlay;
    this.lvLb.text = lv;
    this.powerLb.text = power;
    addFittingStars(this.starGp, SwordConfig.maxStar, isActive ? star : undefined, 5, 0.55);
    say(this.pieceLb, pieces && costText(pieces, PIECES));
    // The player's own model is asked only for cards not marked `isOther`, so those marked never
    // glow.
    App.MCUtils.setLight(this.glowGp, !isOther && swordModel().isSwordAll(this.data));
  }
}
