/*
 * Shows the grades to send above the choice of one kind of received bags, with a tab for each
 * kind. A tab changes the kind and calls refresh, which rebuilds both lists, the count of grabs
 * left and the glow of the tabs from the event, so no list is patched in place.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { fatxan_mc_txtx } from '@/framework/effects/descriptors';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { NewyearConfig } from '../NewyearConfig';
import { RedBagType } from '../NewyearConst';
import type { NewyearEvent } from '../NewyearEvent';
import type { RedBagData } from './NewyearRedBagItem';
import { bagsToShow, getRedbagLeftNum, getRedpagGra, hasBagToOpen, isForPlayer, textsOf } from './redBags';

const NO_GUILD = 11892;
const GRABS_LEFT = 11902;
const TAB = { itemW: 190, gap: 12 };
/**
 * The values of RedBagType serve as tab ids, and their order is that of the tabs.
 */
const KINDS: number[] = Object.values(RedBagType);

/** The red bags that the player can send, and those of the server and of his guild. */
export class NewyearRedBagView extends skinned(ActivityPage<NewyearEvent>, 'NewyearRedBagSkin') {
  #kind: number = RedBagType.AllServer;

  override open(): void {
    super.open();
    const names = KINDS.map((kind) => tr(textsOf(kind).name));
    const tabs = getTabListParam(names, KINDS, (kind) => this.select(kind), TabBtnType.TAB_BTN1);
    this.tabList.initData({ ...tabs, ...TAB });
    // The tabs are released together with what else the view owns.
    this.own(() => this.tabList.release());
  }

  override refresh(): void {
    const { event } = this;
    const bags = bagsToShow(event, this.#kind);
    this.sendList.items = getRedpagGra().map((grade): RedBagData => ({ event, grade }));
    this.grabList.items = bags.map((luckyMoney): RedBagData => ({ event, luckyMoney }));
    this.leftLb.textFlow = trRich(
      GRABS_LEFT,
      getRedbagLeftNum(event),
      NewyearConfig.getInitNumber('redpagTimes'),
    );
    // The tab is set from the kind on each refresh, which brings the mark back after a refused
    // choice.
    this.tabList.openSeclect(this.#kind);
    for (const kind of KINDS) this.tabList.setBtnEff(kind, null, fatxan_mc_txtx, hasBagToOpen(event, kind));
  }

  /**
   * Without a guild the kind stays as it was, and a toast says why. The refresh runs in both
   * cases, since the tapped tab may already look chosen.
   */
  select(kind: number): void {
    if (!isForPlayer(kind)) toast(NO_GUILD);
    else {
      this.#kind = kind;
      // Another kind is another list, so it starts from the top.
      this.grabScr.scrollY = 0;
    }
    this.refresh();
  }
}
