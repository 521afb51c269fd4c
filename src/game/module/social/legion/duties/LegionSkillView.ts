/*
 * Shows the list of skills and, for the chosen one, its values now and at the next level with the
 * button to learn it. Each refresh derives a `Step` per skill, which says whether it is at the
 * top, what it costs and whether the guild's level blocks it. A tap in the list changes `#chosen`
 * and refreshes; `#learn` sends the request and celebrates on success.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { oneKeyStep, type Step, step } from '@/common/growth/step';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { attrStrToMap } from '@/framework/helpers/attributes';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { GuildScreen } from '../GuildScreen';
import { LegionConfig } from '../LegionConfig';
import type { SkillData } from './LegionSkillRender';

const LEARN = 981;
const TOP_LEVEL = 984;

/** The guild's skills, which a member learns as far as the guild's level allows. */
export class LegionSkillView extends skinned(GuildScreen, 'LegionSkillViewSkin') {
  /** The place of the skill on show: until the player chooses, that of the first that he can learn now. */
  #chosen: number | undefined;

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.LegionGold, ItemIds.stone, ItemIds.gold]);
  }

  override refresh(): void {
    const { sks } = this.model;
    const skills = LegionConfig.getSkillTypeList().map(
      (skilltypeConf): SkillData => ({ skilltypeConf, lv: sks[skilltypeConf.id] ?? 0 }),
    );
    // `steps` and `skills` share their order, so one index serves both and the list's selection
    // too.
    const steps = skills.map((skill) => this.#stepOf(skill));
    // Runs its right side only while nothing is chosen, so learning a level doesn't make the
    // selection jump to another skill. If `oneKeyStep` yields nothing from the list, `indexOf`
    // gives -1 and the first skill is taken.
    this.#chosen ??= Math.max(0, steps.indexOf(oneKeyStep(steps)));
    setList(this.list, skills);
    this.list.selectedIndex = this.#chosen;
    const [skill, next] = [skills[this.#chosen], steps[this.#chosen]];
    if (!skill || !next) return;
    const { id, icon, name } = skill.skilltypeConf;
    this.heroImg.source = icon;
    this.nameLb.text = name;
    // A skill at its top level may be blocked too, but a higher guild level wouldn't help it, so
    // the hint stays hidden.
    this.cappedLb.visible = Boolean(next.blocked) && !next.top;
    this.panel.show({
      step: next,
      now: attrStrToMap(LegionConfig.getSkillConf(id, skill.lv)?.attr),
      next: attrStrToMap(LegionConfig.getSkillConf(id, skill.lv + 1)?.attr),
      zeros: 'fill',
      button: { label: LEARN, run: () => this.#learn(id) },
      top: { text: TOP_LEVEL },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.list, 'itemtap', ({ index }: ItemTap) => {
      this.#chosen = index;
      this.refresh();
    });
  }

  #stepOf({ skilltypeConf: { id }, lv }: SkillData): Step {
    const next = LegionConfig.getSkillConf(id, lv + 1);
    // Without a guild its level counts as 0. The skill is capped as soon as its own level reaches
    // the maximum for the guild's level.
    const isCapped = lv >= LegionConfig.getSkllMaxLv(id, this.model.legionVo?.lv ?? 0);
    return step({ top: !next, cost: next?.cost, blocked: isCapped && this.cappedLb.text });
  }

  async #learn(id: Numeric): Promise<void> {
    const chosen = this.#chosen;
    const isDone = await this.answerTo(this.applyFunc(ProtoType.LEGION_SKILLUP_REQ, id));
    // The player may have chosen another skill before the answer came; the panel then shows that
    // one, and a celebration would belong to the wrong skill.
    if (isDone && chosen === this.#chosen) this.panel.celebrate();
  }
}
