/*
 * Groups the unique skills into sections by grade when it opens, and at each refresh sums up how
 * many are placed against how many positions are open.
 */
import { uniqueSkills } from './arts';
import { artSection, GongListView, gradesOf } from './GongListView';
import { MethodConfig } from './MethodConfig';
import { slotLock } from './slotLock';

/** All unique skills by grade, and the way to their arrangement. */
export class GongZsView extends GongListView {
  override open(): void {
    super.open();
    this.currentState = 'skills';
    // The table has a row for every level, so without this filter a skill would be listed once per
    // level.
    const skills = MethodConfig.getAllSkill().filter(({ lv }) => Number(lv) === 1);
    this.showSections(
      gradesOf(skills).map(([quality, grade]) => {
        const ids = skills.filter((row) => Number(row.quality) === quality).map(({ jxid }) => jxid);
        return artSection(`${grade}绝学`, uniqueSkills, ids);
      }),
    );
  }

  override refresh(): void {
    super.refresh();
    // slotLock returns nothing for an open position, so the negation keeps the open ones.
    const open = Object.values(MethodConfig.jxLock).filter((level) => !slotLock(level));
    const placed = Object.keys(this.model.mArr).length;
    this.summaryLb.text = `已上阵 ${placed}/${open.length}`;
  }
}
