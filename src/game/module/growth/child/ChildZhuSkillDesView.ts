/*
 * Lists a main skill's present level and the ones after it in a tip beside the tapped slot, by
 * following the config from each row to its next.
 */
import { Rich } from '@/engine/text/Rich';
import { trRich } from '@/framework/tr';
import { SkillLevelsTip } from '@/game/module/growth/shared/SkillLevelsTip';
import { ChildConfig } from './ChildConfig';
import type { TappedSkill } from './ChildFuSkillDesView';

/**
 * Counts the present level too, so at most three further ones follow.
 */
const LEVELS_SHOWN = 4;

/** A tip at a main skill: its level and the next ones, with the stars that bring them. */
export class ChildZhuSkillDesView extends SkillLevelsTip {
  override open({ view, data }: TappedSkill): void {
    super.open();
    const row = ChildConfig.base_skill.get(data.skillData.skillId);
    // An unknown skill leaves the tip open but unfilled and unplaced.
    if (!row) return;
    const lines = [{ title: trRich(711, `${row.skillname}Lv${row.skilllv}`), des: new Rich(row.desc) }];
    let next = ChildConfig.getNextSkill(row);
    // Ends early when the skill has fewer levels left.
    for (; next && lines.length < LEVELS_SHOWN; next = ChildConfig.getNextSkill(next)) {
      lines.push({
        title: trRich(11268, next.skillname, ChildConfig.getSkillSource(next)),
        des: new Rich(next.desc),
      });
    }
    this.showSkill({ icon: row.icon, name: row.skillname, level: trRich(11250, row.skilllv) }, lines);
    this.tip.hangAt(view, 'right');
  }
}
