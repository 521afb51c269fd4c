/*
 * Fills a greeting from the configuration row of the given treasure, plays a triumph animation and
 * closes itself when that calls back.
 */
import { attrLines } from '@/common/growth/attrLines';
import { say } from '@/common/growth/wording';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { FaBaoConfig } from './FaBaoConfig';

const ATTRIBUTE = 10284;

/** Greets a treasure that has just been activated. */
export class FaBaoGetView extends skinned(BaseView, 'FaBaoGetViewSkin') {
  override open(tid: number): void {
    super.open(tid);
    // Without a row the name and picture fall back to empty strings, so the view still opens.
    const { name = '', iconbg = '', attr, symbolid } = FaBaoConfig.getBase(tid) ?? {};
    // The skill is looked up at level 1, whatever the model holds.
    const skill = FaBaoConfig.getSkillBySymbol(symbolid, 1);
    this.heroImg.source = iconbg;
    this.nameLb.text = name;
    this.attrLb.textFlow = joinRich(attrLines(ATTRIBUTE, attr));
    say(this.skillLb, skill && `领悟神通：${skill.name}`);
    this.triumph.play('com_fonts_jhcg_png', this.contentGp, () => this.closeSelf());
  }
}
