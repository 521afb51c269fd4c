/*
 * Shows the child that the model holds for the player being looked at: figure, power, main skill
 * and the list of lesser skills. It borrows the Child model of one's own game to turn the foreign
 * record into cell data.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { Action } from '@/framework/effects/clipNames';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseView } from '@/framework/view/BaseView';
import { ChildConfig } from '@/game/module/growth/child/ChildConfig';
import { UIConst } from '@/game/module/growth/child/ChildConst';
import type { RankSummaryModel } from './RankSummaryModel';

/** Another player's spirit child with its skills. */
export class RankChildView extends skinned(BaseView<RankSummaryModel>, 'RankChildSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_child');
  }

  override open(): void {
    super.open();
    this.tap(this.okBtn, () => this.closeSelf());
    const rank = this.model.cvo;
    this.mainSkill.visible = rank !== undefined;
    // Without a record the close button already works, and the rest stays unfilled.
    if (!rank) return;
    const child = App.ControllerManager.getControllerModel(ControllerConst.Child);
    const model = ChildConfig.base.get(rank.ch.skId)?.model;
    if (model) this.figure.show(model, Action.Stand2);
    this.powerLb.text = rank.sc ?? rank.ch.sc ?? 0;
    this.mainSkill.data = child.getZhuSkillItemData(rank.ch.skId, rank, true);

    const unlearnt = Object.values(child.fuSkillInfo).map(({ type }) => ({ type, lv: 0 }));
    // The learnt skills come last because a later entry replaces an earlier one of the same type:
    // type 3 at level 0, followed by type 3 at level 5, gives level 5.
    const skills = Object.fromEntries([...unlearnt, ...(rank.skl ?? [])].map((skill) => [skill.type, skill]));
    const cells = child
      .getFuSkillId(skills)
      .map((skillData) => ({ skillData, UI: UIConst.lvUI, rank, isRank: true }));
    setList(this.skillList, cells);
  }
}
