/*
 * Shows the invitation targets and the extra tiers in one list, switched by tabs, with a countdown
 * and a bar for friends. Opening sets up the tabs, asks for fresh numbers and hands the bar to the
 * host; tabChange and refresh then redraw from the event. The host places the friends by the
 * positions it is given, so the bar must be closed with the view.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { setShown } from '@/common/display/setShown';
import { GameUtils } from '@/common/GameUtils';
import { setList } from '@/common/list/setList';
import { openHelp } from '@/common/popup/help/openHelp';
import { CommTabList } from '@/common/tab/CommTabList';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { page } from '@/platform/page';
import { platform } from '@/platform/platforms';
import {
  EXTRA_TABS,
  getInvateList,
  getMoreDataByType,
  getRemainNum,
  type InviteEvent,
  MoreType,
} from './invitations';
import { INVITE_TAB, reportShare } from './sharing';
import { YqhlActDetailItem } from './YqhlActDetailItem';
import { YqhlActItem } from './YqhlActItem';

const HELP = 12444;
const MISSING = 12446;
const TIP = 12447;
const WAIT = 12448;

/** The slots are measured once the screen has come to rest. */
const SETTLING = 1000;

/** The rewards for invitations, and below them friends to invite where the host shows some. */
export class YqhlActView extends skinned(ActivityPage<InviteEvent>, 'YqhlActViewSkin') {
  viewType: number = MoreType.invate;
  readonly #tabs = new CommTabList();
  #stopCounting: (() => void) | undefined;

  override open(): void {
    super.open();
    this.#tabs.initData<number>({
      list: this.tabList,
      skin: 'TabListBtn18Skin',
      names: [INVITE_TAB, ...EXTRA_TABS.map(({ name }) => name)].map((name) => tr(name)),
      views: [MoreType.invate, ...EXTRA_TABS.map(({ type }) => type)],
      onSelect: (type) => this.tabChange(type),
    });
    this.own(() => this.#tabs.release());
    this.viewType = MoreType.invate;
    this.#tabs.setBtnSelected(this.viewType);
    // Asked again on a new connection, so the numbers don't stay as they were before a break.
    this.eachConnection(() => void this.applyFunc(ProtoType.ACT_SHARE_REFRESH_REQ));
    this.#openShareBar();
  }

  override close(): void {
    super.close();
    void platform.fireEvent(FireEventType.CLOSE_SHARETOFRIEND);
  }

  override refresh(): void {
    const { event } = this;
    const isInviteTab = this.viewType === MoreType.invate;
    this.invateLb.textFlow = isInviteTab ? trRich(MISSING, getRemainNum(event)) : '';
    this.tipLb.textFlow = isInviteTab ? trRich(TIP) : '';
    this.itemScr.height = isInviteTab ? 480 : 540;
    this.itemListBgImg.visible = !isInviteTab;
    // Both kinds of tier share one list, so the cell class is passed along with the entries and
    // must change with the tab.
    if (isInviteTab) setList(this.giftList, getInvateList(event), YqhlActItem);
    else setList(this.giftList, getMoreDataByType(event, this.viewType), YqhlActDetailItem);
    // Refresh runs many times while the view is open. The old timer is stopped first, or every run
    // would add another one.
    this.#stopCounting?.();
    this.#stopCounting = this.every(1000, () => this.#showWait());
    // Called at once, so the label needn't wait for the first tick. It comes after the new timer
    // is stored, because it may have to stop that one.
    this.#showWait();
  }

  tabChange(type: number): void {
    this.viewType = type;
    this.#tabs.setBtnSelected(type);
    this.itemScr.scrollY = 0;
    this.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_1037');
    this.tap(this.helpBtn, () => openHelp(HELP));
    this.tap(this.refreshBtn, () => void platform.fireEvent(FireEventType.CHANGE_SHARETOFRIEND));
  }

  #showWait(): void {
    // One second is taken off: 6 left shows 5s, and at 1 left the group hides and the timer stops.
    const seconds = this.event.state.time.seconds() - 1;
    this.timeGp.visible = seconds > 0;
    if (seconds > 0) this.timeLb.textFlow = trRich(WAIT, `${seconds}s`);
    else this.#stopCounting?.();
  }

  #openShareBar(): void {
    setShown(this.btmGp, services.hasFeature(FunctionID.SHARETOFRIEND));
    // Where the host lacks the feature, nothing is measured or asked.
    if (!this.btmGp.visible) return;
    const showFriends = (places: unknown) =>
      void platform.fireEvent(FireEventType.OPEN_SHARETOFRIEND, places, reportShare, this);
    // Positions given by the page are used at once; otherwise the slots are measured after the
    // delay, since measuring sooner could catch them in motion.
    if (page.shareData) showFriends(page.shareData);
    else this.after(SETTLING, () => showFriends(this.#measureSlots()));
  }

  #measureSlots() {
    const slots = [this.friendItem0, this.friendItem1, this.friendItem2, this.friendItem3, this.friendItem4];
    return slots.map(({ bgImg }) => {
      // The slot's corner is raised by the top inset before it is converted to stage coordinates:
      // an inset of 20 measures the point (0, -20) of the slot.
      const { x, y } = stage.toLocal({ x: 0, y: -GameUtils.getAdapterFixTop() }, bgImg);
      const [imgW, imgH] = [bgImg.width, bgImg.height];
      return { stageW: stage.width, stageH: stage.height, imgW, imgH, measuredX: x, measuredY: y };
    });
  }
}
