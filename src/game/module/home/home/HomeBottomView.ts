import { AvatarUtil } from '@/common/AvatarUtil';
import { contestChats } from '@/common/chat/chatChannels';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ChannelType } from '@/common/config/ChannelType';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { setShown } from '@/common/display/setShown';
import { updateAnniversary, wearAnniversary } from '@/common/frame/anniversary';
import { type BottomBar, leaveGuards, screensWithoutMenu } from '@/common/frame/homeBars';
import { homePieces } from '@/common/frame/homePieces';
import { menuButtons } from '@/common/hubs/menuButtons';
import { timedModes } from '@/common/timedModes';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { DisplayUtils } from '@/framework/DisplayUtils';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { type Refresh, Refreshes } from '@/framework/view/Refreshes';
import { BottomButton } from './BottomButton';
import {
  actingFor,
  buttonsOf,
  canEnter,
  getExpandIds,
  getIsBtnRed,
  menuIds,
  screenOf,
} from './bottomButtons';
import { EntryStack } from './EntryStack';
import type { ExtendedButtons } from './HomeExtendBtnView';

const HELD_BACK = 10571;

const chat: Refresh<HomeBottomView> = (menu) => menu.updateChat();

const REFRESHES: readonly Refresh<HomeBottomView>[] = [
  ...[BottomBtnIds.CULTIVATE, BottomBtnIds.LEGION, BottomBtnIds.MENPAI, BottomBtnIds.DONGFU].map(
    (id): Refresh<HomeBottomView> =>
      (menu) =>
        menu.getBtnById(id)?.glow(getIsBtnRed(id)),
  ),
  (menu) => menu.getBtnById(BottomBtnIds.PACK)?.isFull(isBagFull()),
  chat,
  updateAnniversary,
];

/**
 * The menu below all screens. Full screens enter themselves while they are shown; the one on top decides which
 * buttons are lit, whether there is a menu at all, and which chat shows above it.
 */
export class HomeBottomView extends skinned(BaseView, 'HomeBottomSkin') implements BottomBar {
  readonly #screens = new EntryStack<number>();
  readonly #refreshes = new Refreshes<HomeBottomView>(this, REFRESHES);
  readonly #chat = homePieces.chat();
  #buttons: readonly BottomButton[] = [];
  #isFestive = false;
  #isHeldBack = false;

  override open(viewId: number): void {
    super.open(viewId);
    this.#screens.clear();
    this.#screens.push(viewId);
    this.#makeButtons();
    this.own(
      wearAnniversary([[this.bgImg, 'com_img_zyxbu_png', 'znqd_img_rkdb_jpg']], (isFestive) => {
        this.#isFestive = isFestive;
        this.#showTop();
      }),
    );
    this.#showTop();
    this.#refreshes.run();
  }

  override hears(controllerId: number): boolean {
    return this.#refreshes.hears(controllerId);
  }

  override updateByModel({ controllerId }: BaseModel): void {
    this.#refreshes.changed(controllerId);
  }

  /** A full screen comes up. */
  addHomeBottomIds(viewId: number, former?: number): boolean {
    const isOnTop = this.#screens.push(viewId, former);
    if (isOnTop) this.#showTop();
    return isOnTop;
  }

  /** It goes, and with it all that came up after it. */
  removeHomeBottomIds(viewId: number): void {
    if (this.#screens.cut(viewId)) this.#showTop();
  }

  /** Refuses taps while a match is about to begin. */
  preventClick(isHeldBack: boolean): void {
    this.#isHeldBack = isHeldBack;
  }

  getBtnById(buttonId: number | undefined): BottomButton | undefined {
    return this.#buttons.find((button) => button.buttonId === buttonId);
  }

  /** Does what a tap on a button of the menu or of its popup does; the popup stands over the second argument. */
  openViewByBtnId(buttonId: number, button = this.getBtnById(buttonId)): void {
    const acting = actingFor(buttonId);
    if (getExpandIds(acting).length) this.#expand(acting, button);
    else if (acting === BottomBtnIds.XIULIAN || canEnter(acting, true)) this.#go(acting);
  }

  /** Shows the chat of the contest that is on top, to players who are far enough to take part. */
  updateChat(): void {
    const chat = this.#chat;
    if (!chat) return;
    const contest = contestChats.get(this.#screens.top ?? 0);
    const isOld = AvatarUtil.getIsLvEnough(CultivationConfig.getInitValue('autoExp'));
    setShown(chat, Boolean(contest) && isOld);
    if (!contest || !isOld) return;
    // The strip keeps what it isn't told, and must not open the channel of the contest before.
    const [channel, ofTower, viewId, openedChannel = ChannelType.world] = contest;
    chat.update(channel, ofTower, viewId, openedChannel);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.touchThrough = true;
    if (this.#chat) this.chatGp.addChild(this.#chat);
  }

  #makeButtons(): void {
    for (const old of this.contGrp.removeChildren()) old.destroy({ children: true });
    this.#buttons = menuIds().map((id) => Object.assign(new BottomButton(id), { percentWidth: 100 }));
    for (const button of this.#buttons) this.tap(button, () => this.#tapped(button));
    this.contGrp.addChild(...this.#buttons);
  }

  #tapped(button: BottomButton): void {
    if (this.#isHeldBack) toast(HELD_BACK);
    else if ([...leaveGuards].every((mayLeave) => mayLeave())) this.openViewByBtnId(button.buttonId, button);
  }

  #showTop(): void {
    const { top } = this.#screens;
    const hasMenu = !screensWithoutMenu.has(top ?? 0);
    // Who taps on as it comes back means the button that lay there.
    if (hasMenu && !this.menuGp.visible) strayTaps.guard();
    this.menuGp.visible = hasMenu;
    for (const button of this.#buttons) button.show(buttonsOf(top), this.#isFestive);
    this.#refreshes.run(chat);
  }

  #go(buttonId: number): void {
    const { XIULIAN, LILIAN } = BottomBtnIds;
    // What the button leads to may be open already.
    App.ViewManager.close(ViewConst.HomeExtendBtnView);
    if (buttonId === XIULIAN) App.ViewManager.closeScenceUi();
    else if (buttonId === LILIAN) this.#goAdventuring();
    else this.#openMain(buttonId);
  }

  /** Opens the main screen behind a button in place of those that are open. */
  #openMain(buttonId: number): void {
    const viewId = screenOf(menuButtons.get(buttonId));
    // The list of guilds comes up anew, also from below another screen.
    if (App.ViewManager.isOpen(viewId) && viewId !== ViewConst.LegionJoinList) return;
    App.ViewManager.closeScenceUi();
    App.ViewManager.open(viewId);
  }

  /** Out into the world: back to where the player is in the middle of something, if anywhere. */
  #goAdventuring(): void {
    // Who is in several goes back to the one with the highest id.
    const waiting = [...timedModes].filter(([, mode]) => mode.awaitsReturn?.()).sort(([a], [b]) => b - a);
    const [, mode] = waiting[0] ?? [];
    if (mode) mode.enter();
    else this.#openMain(BottomBtnIds.LILIAN);
  }

  #expand(buttonId: number, button: BottomButton | undefined): void {
    App.ViewManager.open(ViewConst.HomeExtendBtnView, {
      bottomBtnIds: getExpandIds(buttonId),
      selectIds: buttonsOf(this.#screens.top),
      btnCentPos: button && DisplayUtils.getCentrePos(button),
    } satisfies ExtendedButtons);
  }
}

function isBagFull(): boolean {
  const room = App.ControllerManager.getControllerModel(ControllerConst.Pack).getEmptyGrid();
  return room !== undefined && room <= 1;
}
