/*
 * Lists the goods of the selected tab, together with how many of each the player has already
 * exchanged. Choosing a tab stores it and redraws the list, and each row carries the function that
 * sends its request.
 */
import type { ExchangeData } from '@/common/cell/SectExchangeItem';
import { setList } from '@/common/list/setList';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SectExchangeTab } from './SectConst';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';

const { dan, machine, medicine } = SectExchangeTab;
const TAB_NAMES = [124, 125, 126];

/** The sect's goods, on three tabs. */
export class SectExchangeView extends skinned(BaseView<SectModel>, 'SectExchangeViewSkin') {
  #tab: number = dan;

  override open(): void {
    super.open();
    // The view returns to the first tab at each opening, whatever was selected before.
    this.#tab = dan;
    const names = TAB_NAMES.map((textId) => tr(textId));
    const select = (tab: number) => this.#select(tab);
    // Names and tabs are matched by position, text 124 with dan and 126 with medicine, so both
    // arrays must keep the same order and length.
    this.tabList.initData(getTabListParam(names, [dan, machine, medicine], select, TabBtnType.TAB_BTN1));
    // The tab list is filled at every opening, so its release is handed to own as the counterpart.
    this.own(() => this.tabList.release());
  }

  override refresh(): void {
    this.tabList.setBtnSelected(this.#tab);
    const goods = SectsConfig.getExchangeList(this.#tab).map(
      ({ id, reward, dedicate, num }): ExchangeData => ({
        id,
        reward,
        dedicate,
        num,
        hasExchange: this.model.getExchangeNum(id),
        exchangeFunc: () => void applyFunc(ProtoType.SECTS_SHOP_REQ, id),
      }),
    );
    setList(this.list, goods);
  }

  #select(tab: number): void {
    this.#tab = tab;
    // A position scrolled to in a long tab would make no sense in the next one, so the list starts
    // at the top.
    this.scroller.scrollY = 0;
    this.refresh();
  }
}
