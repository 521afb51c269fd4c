/*
 * Fills a tip with the mastery level of one kind of lesson: what it gives now, what the next level
 * would give and what that level demands. The kind passed to `open` picks both the wording and the
 * lessons read from the model.
 */
import { attrLines } from '@/common/growth/attrLines';
import { Palette } from '@/engine/Palette';
import { joinRich, Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { attrStrToMap } from '@/framework/helpers/attributes';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ChildLearPlay } from './ChildConst';
import type { ChildModel } from './ChildModel';
import { PLAY, STUDY } from './lessonKinds';

/** The mastery of study or of play: what it gives, and what its next level asks for. */
export class ChildPLayLearTips extends skinned(BaseView<ChildModel>, 'ChildPLayLearTipsSkin') {
  override open(kind: number): void {
    super.open(kind);
    const { title, picture, requirement } = kind === ChildLearPlay.lear ? STUDY : PLAY;
    const { masteries, masteryLv, minLv } = this.model.lessons(kind);
    // Rows are looked up by level. At the highest one this is undefined, and both the requirement
    // line and the right column then fall back to fixed texts.
    const next = masteries.get(masteryLv + 1);
    this.commDlg.title = tr(title);
    this.iconImg.source = picture;
    this.nameLb.textFlow = trRich(10851, masteryLv);
    this.needLb.textFlow = next
      ? trRich(requirement, Palette.red, minLv, next.studylv)
      : new Rich(`${trRich(10167)}${trRich(10853)}`);
    this.columns.show({
      titles: [7014, 7015],
      now: linesOf(masteries.get(masteryLv)?.attr),
      next: next ? linesOf(next.attr) : trRich(9053),
    });
  }
}

/**
 * Takes undefined as well, for a mastery level that has no row of its own.
 */
function linesOf(attributes: string | undefined): Rich {
  return joinRich(attrLines(1618, attrStrToMap(attributes)));
}
