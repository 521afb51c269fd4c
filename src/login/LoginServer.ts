/*
 * Fills the tabs from the account's server groups and the list from the selected group. Tapping a
 * server stores it in the shared account data, refreshes the login screen and closes this one.
 * Closing without a choice leaves the stored server as it was.
 */
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import type { ServerRecord } from '@/framework/loginState';
import { RecordConst } from '@/platform/RecordConst';
import { showAuthorization } from './authorization';
import { LoginServerItem } from './LoginServerItem';
import { LoginServerTab, type ServerGroup } from './LoginServerTab';
import { LoginStageView } from './LoginStageView';
import { LoginUtil } from './LoginUtil';
import type { LoginView } from './LoginView';
import { serverGroups } from './serverGroups';

/** Lets the player choose the server to play on, by groups. */
export class LoginServer extends skinned(LoginStageView, 'LoginServerSkin') {
  constructor() {
    super();
    this.tabList.setCell(LoginServerTab);
    this.serverList.setCell(LoginServerItem);
    this.tabList.items = serverGroups(LoginUtil.accountData);
    this.tabList.on('itemtap', ({ index }: ItemTap) => this.showGroup(index));
    this.serverList.on('itemtap', ({ item }: ItemTap<ServerRecord>) => this.choose(item));
    this.tap(this.panel.closeBtn, () => this.closeSelf());
    this.tap(this.bgShape, () => this.closeSelf());
    // Needs the tabs filled first and at least one group, since `showGroup` reads the group's
    // servers directly.
    this.showGroup(0);
    LoginUtil.recordData(RecordConst.SERVER_VIEW_OPEN);
  }

  showGroup(index: number): void {
    this.tabList.selectedIndex = index;
    this.serverList.items = (this.tabList.items.at(index) as ServerGroup).servers;
    // Each group starts at its top, however far the previous one was scrolled.
    this.serverScroller.scrollY = 0;
  }

  choose(server: ServerRecord): void {
    LoginUtil.accountData.lastServer = server;
    // `updateView` reads `lastServer` back from the account data, so the assignment must come
    // first.
    LoginUtil.getOpenView<LoginView>('LoginView')?.updateView();
    this.closeSelf();
  }

  closeSelf(): void {
    LoginUtil.closeView('LoginServer');
    showAuthorization();
  }
}
