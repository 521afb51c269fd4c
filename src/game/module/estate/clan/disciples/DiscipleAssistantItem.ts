/*
 * Shows who fills the place of one type, or that it is empty, and leads to the screen where he is
 * chosen. The type picks the pictures; the assistant gives name and skill, and his uid is kept to
 * compare with the next data.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import { DiscipleAssistantBg, DiscipleTypeImg } from '../ClanConst';
import type { DiscipleVo } from '../DiscipleVo';

export interface AssistantSlot {
  type: number;
  assistant: DiscipleVo | undefined;
}

/** The place of one type, with the skill of who fills it. */
export class DiscipleAssistantItem extends skinned(BaseCell<AssistantSlot>, 'DiscipleAssistantItemSkin') {
  /** Whose skill is described. */
  #uid: string | undefined;

  protected override dataChanged(): void {
    const { type, assistant } = this.data;
    this.bgImg.source = DiscipleAssistantBg[type] ?? '';
    this.typeImg.source = DiscipleTypeImg[type] ?? '';
    this.icon.data = {
      discipleVo: assistant,
      callBack: () => App.ViewManager.open(ViewConst.DiscipleAssistantSelectView, type),
    };
    this.nameLb.text = assistant?.getSkillName();
    this.descLb.textFlow = assistant?.getSkillDesc();
    this.emptyLb.visible = !assistant;
    // New data about the same disciple leaves the description scrolled where the player was
    // reading.
    if (assistant?.uid !== this.#uid) this.descScr.scrollY = 0;
    this.#uid = assistant?.uid;
  }
}
