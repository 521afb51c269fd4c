/*
 * Lists the camps on the first tab and the players on the second, both from the model's
 * `rankData`. Opening sets up the tabs and asks for both rankings; their answers arrive in
 * `updateByModel`, which has the list drawn again. Choosing a tab sends no request and draws from
 * what the model already holds.
 */
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { XianmoModel } from '../XianmoModel';
import { XianmoUtils } from '../XianmoUtils';

const TABS = [12849, 12842];
/**
 * The index in `TABS`, not a text id; it must change if the tabs are put in another order.
 */
const PLAYERS_TAB = 1;
const PLAYER_HEAD = 12851;
const CAMP_HEAD = 12950;
const MY_PLACE = 12951;
const MY_POINTS = 12952;

/** The camps and the players by their points. */
export class XianmoRankView extends skinned(BaseView<XianmoModel>, 'XianmoRankViewSkin') {
  #tab = 0;

  override open(): void {
    super.open();
    const names = TABS.map((id) => tr(id));
    const param = getTabListParam(names, [...TABS.keys()], (tab) => this.#choose(tab), TabBtnType.TAB_BTN1);
    this.tabList.initData({ ...param, itemW: 280, itemH: 56, gap: 6, labelSize: 24 });
    this.own(() => this.tabList.release());
    this.#tab = 0;
    this.tabList.openSeclect(0);
    this.eachConnection(() => {
      this.applyFunc(ProtoType.FAIRYWAR_LOAKRANK_REQ);
      this.applyFunc(ProtoType.FAIRYWAR_LOADCOUNTRYRANK_REQ);
    });
  }

  override refresh(): void {
    const { as, cvo, me } = this.model.rankData;
    const showsPlayers = this.#tab === PLAYERS_TAB;
    this.headLb.text = tr(showsPlayers ? PLAYER_HEAD : CAMP_HEAD);
    // The player's own line needs the players' tab and an entry of his own in the ranking.
    this.ownGp.visible = showsPlayers && Boolean(me);
    if (me) {
      this.myPlaceLb.textFlow = trRich(MY_PLACE, me.r);
      this.myPointsLb.textFlow = trRich(MY_POINTS, me.xmjf ?? 0);
    }
    // Each refresh goes back to the top, so it must not run for messages that have nothing to do
    // with the ranking.
    this.scroller.scrollY = 0;
    this.list.items.replaceAll(showsPlayers ? as : XianmoUtils.placeCamps(cvo));
  }

  /** The pushes of a battle that goes on behind it leave the list where it is. */
  override updateByModel(_model: BaseModel, id?: number): void {
    if (id === ProtoType.FAIRYWAR_LOAKRANK_RES || id === ProtoType.FAIRYWAR_LOADCOUNTRYRANK_RES)
      this.refreshSoon();
  }

  #choose(tab: number): void {
    this.#tab = tab;
    this.tabList.openSeclect(tab);
    this.refresh();
  }
}
