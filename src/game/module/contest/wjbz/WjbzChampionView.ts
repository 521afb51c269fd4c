/*
 * Shows the last seven places of the bracket as a tree, with the champion's figure or an empty
 * throne. It keeps no data of its own: each refresh works the tree out anew from the model's
 * bracket, and a refresh every second keeps the time and the match buttons up to date. The groups
 * button goes through the callback given to `open`, so the host does the switching.
 */
import { skinned } from '@/engine/ui/Component';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { fullName } from '@/game/module/contest/shared/Contestant';
import { matchState } from './positions';
import { stageTime } from './stageTime';
import { type ChangeView, TimerState, WjbzStage } from './WjbzConst';
import type { WjbzModel } from './WjbzModel';

const NOBODY = 10417;

/** The semi-finals and the final. */
export class WjbzChampionView extends skinned(BaseView<WjbzModel>, 'WjbzChampionSkin') {
  /** Between tournaments it shows the last one. */
  get #stage(): number {
    // 0 and the negative stages all become `finished`, -1.
    return this.model.s > 0 ? this.model.s : WjbzStage.finished;
  }

  override open(stage?: number, changeView?: ChangeView): void {
    super.open(stage, changeView);
    this.every(1000, () => this.refresh());
    this.tap(this.groupsBtn, () => changeView?.(ViewConst.WjbzSelectionGameView));
  }

  override refresh(): void {
    // Without a bracket the tree is empty, which leaves no champion and shows the throne.
    const tree = this.model.bracket?.getChampion() ?? [];
    const champion = tree[1]?.afterVo?.avo;
    this.avatarBody.visible = champion !== undefined;
    this.throneImg.visible = !champion;
    this.avatarBody.updatePeople(champion);
    this.nameLb.text = champion ? fullName(champion) : tr(NOBODY);
    this.timeLb.textFlow = stageTime(this.model, this.#stage);
    this.tree.show(tree, (node) =>
      matchState(node, this.#stage, this.model.getLeftCD(this.#stage).State === TimerState.cheering),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.avatarBody.isHideTitle();
    this.tree.build(2, 116);
  }
}
