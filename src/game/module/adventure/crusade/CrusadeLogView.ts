import { scrollerFinish } from '@/common/list/scrollerFinish';
import { showTabs } from '@/common/tab/showTabs';
import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BossRankTab } from '@/game/module/adventure/shared/bossModes';
import { CrusadeConfig } from './CrusadeConfig';
import type { CrusadeModel } from './CrusadeModel';

const TABS = [11776, 11777];

/** What has happened in this run: to the player, or to anybody. */
export class CrusadeLogView extends skinned(BaseView<CrusadeModel>, 'CrusadeLogSkin') {
  override open(): void {
    super.open();
    showTabs(
      this.tabList,
      TABS.map((id) => tr(id)),
      BossRankTab.PERSON,
      () => {
        // The popup may grow with a longer log, but doesn't shrink under the finger.
        this.itemScr.minHeight = Math.max(this.itemScr.minHeight, this.itemScr.height);
        // The log of the tab before doesn't stand in for this one.
        this.contentLb.text = '';
        this.emptyLb.visible = false;
        this.#ask();
      },
    );
    this.eachConnection(() => this.#ask());
  }

  override updateByModel(_model: BaseModel, changeId?: number): void {
    if (changeId !== ProtoType.CRUSADE_LOADLOG_RES) return;
    const { lgs } = this.model;
    scrollerFinish(this.itemScr);
    this.itemScr.scrollX = 0;
    this.contentLb.textFlow = joinRich(lgs.map((line) => CrusadeConfig.describe(line, 'describe2')));
    this.emptyLb.visible = !lgs.length;
  }

  #ask(): void {
    void this.applyFunc(ProtoType.CRUSADE_LOADLOG_REQ, this.tabList.getCurView());
  }
}
