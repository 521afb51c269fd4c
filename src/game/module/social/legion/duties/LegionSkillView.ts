import { ItemIds } from '@/common/config/ItemIds';
import { step } from '@/common/growth/step';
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
  #chosen = 0;

  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.LegionGold, ItemIds.stone, ItemIds.gold]);
  }

  override refresh(): void {
    const { sks, legionVo } = this.model;
    const skills = LegionConfig.getSkillTypeList().map(
      (skilltypeConf): SkillData => ({ skilltypeConf, lv: sks[skilltypeConf.id] ?? 0 }),
    );
    setList(this.list, skills);
    this.list.selectedIndex = this.#chosen;
    const skill = skills[this.#chosen];
    if (!skill) return;
    const { id, icon, name } = skill.skilltypeConf;
    const next = LegionConfig.getSkillConf(id, skill.lv + 1);
    const isCapped = skill.lv >= LegionConfig.getSkllMaxLv(id, legionVo?.lv ?? 0);
    this.heroImg.source = icon;
    this.nameLb.text = name;
    this.cappedLb.visible = isCapped && next !== undefined;
    this.panel.show({
      step: step({ top: !next, cost: next?.cost, blocked: isCapped && this.cappedLb.text }),
      now: attrStrToMap(LegionConfig.getSkillConf(id, skill.lv)?.attr),
      next: attrStrToMap(next?.attr),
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

  async #learn(id: Numeric): Promise<void> {
    const chosen = this.#chosen;
    const isDone = await this.answerTo(this.applyFunc(ProtoType.LEGION_SKILLUP_REQ, id));
    if (isDone && chosen === this.#chosen) this.panel.celebrate();
  }
}
