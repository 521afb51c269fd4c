/*
 * Shows a skill at the level the deity's stars have reached, and below it the list of all its
 * levels. Opening stores the deity and the skill group and hangs the tip beside the tapped slot;
 * refresh then reads both ids and the model.
 */
import type { Container } from 'pixi.js';
import { say } from '@/common/growth/wording';
import { joinRich, Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { GodConfig } from './GodConfig';
import type { GodModel } from './GodModel';
import { skillTypeImage } from './GodSkillIcon';
import type { GodSkillData } from './GodSkillItem';

const LEVEL = 749;

/** All levels of one of a deity's skills, beside its slot. */
export class GodSkillView extends skinned(BaseView<GodModel>, 'GodSkillViewSkin') {
  #gid = 0;
  #groupId = 0;

  override open(gid: number, groupId: number, slot?: Container): void {
    super.open(gid, groupId, slot);
    this.#gid = gid;
    this.#groupId = groupId;
    this.tip.hangAt(slot, 'left');
  }

  override refresh(): void {
    // This is the lowest star among all pieces, so a single piece at 0 holds the skill back.
    const star = this.model.getPieceStar(this.#gid);
    const skill = GodConfig.skillAt(this.#groupId, star);
    if (!skill) return;
    this.iconImg.source = skill.icon;
    this.typeImg.source = skillTypeImage(skill.type);
    this.nameLb.text = skill.skillname;
    say(this.lvLb, trRich(LEVEL, skill.skilllv));
    this.list.items = GodConfig.skillsOf(this.#groupId).map(
      ({ skillname, skilllv, needstar, desc }): GodSkillData => {
        const name = joinRich([rich(skillname), trRich(LEVEL, skilllv)], ' ');
        // At star 2, a level that needs star 1 gets the plain title, and one that needs star 3
        // gets the title that names the 3.
        return {
          title: star >= needstar ? trRich(711, name) : trRich(14758, name, needstar),
          desc: new Rich(desc),
        };
      },
    );
  }
}
