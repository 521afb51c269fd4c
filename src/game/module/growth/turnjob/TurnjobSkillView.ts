/*
 * Shows the positions with their levels, the skills they wake and the attribute totals, and lets
 * the player roll. Refresh writes the model's state into the cells, icons, list and panel. A roll
 * remembers the skill levels on the icons, sends its request and, after a good answer, compares
 * them with what the icons hold then. The effects therefore need the icons to be refreshed by the
 * time the answer is handled.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { attributeRows } from '@/framework/helpers/attributes';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { TurnjobConfig } from './TurnjobConfig';
import { TurnjobSkill } from './TurnjobConst';
import type { TurnjobModel } from './TurnjobModel';
import type { TurnjobSkillActItem } from './TurnjobSkillActItem';
import type { TurnjobSkillItem } from './TurnjobSkillItem';
import type { TurnjobTextData } from './TurnjobTextItem';

const TOP = 745;
/** The nine syllables that name the positions. */
const NAMES = ['lin', 'bing', 'dou', 'zhe', 'jie', 'zhen', 'lie', 'qian', 'xing'];

/** The nine zdao positions, of which each roll raises one, and the three skills that they wake. */
export class TurnjobSkillView extends skinned(BaseView<TurnjobModel>, 'TurnjobSkillSkin') {
  override refresh(): void {
    const { model } = this;
    const { p } = model;
    // The index counts through the flattened groups and picks the syllable, while the position
    // itself names the cell and its level, so NAMES must keep the order of TurnjobSkill.
    TurnjobSkill.flat().forEach((position, index) => {
      const cell = this.#cellOf(position);
      if (cell)
        cell.data = {
          res: position,
          font: NAMES[index] ?? '',
          lv: model.levelOf(position),
          isSelect: position === Number(p?.k),
        };
    });
    this.#skills.forEach((icon, group) => {
      // Groups count from 0 and kinds from 1: the first icon takes type 1 but asks the model for
      // group 0.
      icon.data = { type: group + 1, conf: TurnjobConfig.getSkillConf(group + 1, model.getMinLv(group)) };
    });
    this.attrList.items = attributeRows(model.attrObj).map(
      ({ k, v }): TurnjobTextData => ({
        nameStr: AvatarConfig.getAttrNameById(k),
        value: v,
        add: p && TurnjobConfig.getNowAttrVal(k, p) - TurnjobConfig.getNowAttrVal(k, p, true),
      }),
    );
    // Without a next row the note stays empty.
    const next = model.getLimitLv(true);
    const cap = next && `道心${toPair(next.turnjob, ',').k}级时上限提升至${toPair(next.lv, ',').v}`;
    this.panel.show({
      step: model.rollStep,
      heading: `证道等级 ${model.zdaoLv}/${model.zdaoCap}`,
      note: cap,
      button: { label: '证道', run: () => void this.#roll() },
      top: { text: TOP },
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_turnjob');
    for (const icon of this.#skills) this.tap(icon, () => App.ViewManager.open(ViewConst.TJSkillDetailView));
  }

  get #skills(): TurnjobSkillActItem[] {
    return [this.skill1, this.skill2, this.skill3];
  }

  async #roll(): Promise<void> {
    // Taken before the request, since a refresh replaces the icons' data. A skill that slept gives
    // undefined, so waking at level 1 counts as a change too.
    const levels = this.#skills.map((icon) => icon.data?.conf?.lv);
    if (!(await this.answerTo(this.applyFunc(ProtoType.TURNJOB_ZDAO_REQ)))) return;
    this.#cellOf(Number(this.model.p?.k))?.flash();
    this.#skills.forEach((icon, group) => {
      if (icon.data.conf?.lv !== levels[group]) icon.showTw();
    });
  }

  #cellOf(position: number): TurnjobSkillItem | undefined {
    return this.part(`pos${position}`);
  }
}
