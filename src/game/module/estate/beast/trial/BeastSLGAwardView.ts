/*
 * Shows the rewards of one boss at a time, with a tab for each talent kind. open builds the tabs
 * and then calls #turnTo for the kind it was given. A tap on a tab takes the same path, which
 * marks the tab and fills the list from the config rows of that type.
 */
import type { CommRewardData } from '@/common/cell/CommRewardItem';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BeastActConfig } from '../BeastActConfig';
import { BeastConfig } from '../BeastConfig';
import { BeastTF, TALENT_KINDS } from '../BeastConst';

const TAB = 7124;

/** What each boss of the trial gives for how much damage. */
export class BeastSLGAwardView extends skinned(BaseView, 'BeastSLGAwardViewSkin') {
  override open(kind: number = BeastTF.D): void {
    super.open(kind);
    const names = TALENT_KINDS.map((one) => tr(TAB, BeastConfig.getTFName(one)));
    this.tabList.initData(
      getTabListParam(names, TALENT_KINDS, (tab) => this.#turnTo(tab), TabBtnType.TAB_BTN1),
    );
    this.own(() => this.tabList.release());
    // Comes after initData, since #turnTo marks one of the tabs made there.
    this.#turnTo(kind);
  }

  #turnTo(kind: number): void {
    this.tabList.setBtnSelected(kind);
    this.list.items = BeastActConfig.shilian.where('type', kind).map(({ attk, reward }): CommRewardData => {
      // The damage is one number or two with a comma: "100,200" becomes "100~200", while "500"
      // leaves high undefined and becomes ">500".
      const [low, high] = String(attk).split(',');
      return {
        txt: high === undefined ? `>${low}` : `${low}~${high}`,
        reward: strToCommIconRenderData(reward),
        isStr: true,
      };
    });
    // The list before may have been scrolled down, so each tab starts at its top.
    this.scroller.stop();
    this.scroller.scrollY = 0;
  }
}
