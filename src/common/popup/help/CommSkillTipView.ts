/*
 * Fills a small popup with a skill's icon, name and up to three texts, while the frame and
 * headings stay the same for every skill.
 */
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { say } from '../../growth/wording';

const FIRST_EFFECT = 12746;
const SECOND_EFFECT = 12747;

interface SkillTip {
  icon: string;
  name: string;
  /** What it does, and what else. */
  desc1?: Words;
  desc2?: Words;
  /** What kind of skill it is. */
  desc3?: Words;
}

/** Tells about one skill. */
export class CommSkillTipView extends skinned(BaseView, 'CommSkillTipViewSkin') {
  override open(tip: SkillTip): void {
    super.open(tip);
    this.iconImg.source = tip.icon;
    this.nameLb.text = tip.name;
    // Each name is both a label of the skin and a field of the record, so the two must match.
    for (const line of ['desc1', 'desc2', 'desc3'] as const) {
      say(this[line], tip[line]);
    }
  }

  /**
   * The headings don't depend on the skill, so they are set once.
   */
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.hideXian(false);
    this.effectLb1.textFlow = trRich(FIRST_EFFECT);
    this.effectLb2.textFlow = trRich(SECOND_EFFECT);
  }
}
