import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ChannelType } from '@/common/config/ChannelType';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { setShown } from '@/common/display/setShown';
import { updateAnniversary, wearAnniversary } from '@/common/frame/anniversary';
import { type BottomBar, leaveGuards } from '@/common/frame/homeBars';
import { homePieces } from '@/common/frame/homePieces';
import { gates, isOpen, passes } from '@/common/gates';
import { playerSources } from '@/common/playerSources';
import { timedModes } from '@/common/timedModes';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { DisplayUtils } from '@/framework/DisplayUtils';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { type Refresh, Refreshes } from '@/framework/view/Refreshes';
import { BottomButton } from './BottomButton';
import { bottomButtons, buttonsOf, getExpandIds, getIsBtnRed, menuIds } from './bottomButtons';
import { EntryStack } from './EntryStack';
import type { ExtendedButtons } from './HomeExtendBtnView';

const HELD_BACK = 10571;
const TOO_EARLY = 6171;

/** Screens that need the whole height. */
const WITHOUT_MENU = [
  ViewConst.FacialChoose,
  ViewConst.FerryView,
  ViewConst.FerryFlyupView,
  ViewConst.FishingGameView,
];

/** The modes that a player can be in the middle of. Who is in several goes back to the first of them. */
const RESUMED = [ActivityIds.CLIMB, ActivityIds.XIANMO, ActivityIds.GrandHunt];

type ChatArguments = readonly [channel: number, ofTower?: boolean, viewId?: number, openedChannel?: number];

/** Contests whose players talk to each other while they play, and where. */
const CHATS = new Map<number | undefined, ChatArguments>([
  [ViewConst.WarfareMapView, [ChannelType.crossSer]],
  [ViewConst.WjbzMainView, [ChannelType.wjbzCrossSer]],
  [ViewConst.CrusadeView, [ChannelType.crusade]],
  [ViewConst.CitywarMainView, [ChannelType.citywar]],
  [ViewConst.NewCityWarView, [ChannelType.newcitywar]],
  [ViewConst.XianmoMainView, [ChannelType.xianmo, false, ViewConst.XianmoMainView]],
  [
    ViewConst.GrandHuntMainView,
    [ChannelType.grandHunt, false, ViewConst.GrandHuntMainView, ChannelType.grandHunt],
  ],
  [
    ViewConst.BattlefieldMainView,
    [ChannelType.Battlefield, false, ViewConst.BattlefieldMainView, ChannelType.Battlefield],
  ],
]);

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
  addHomeBottomIds(viewId: number): boolean {
    const isNew = this.#screens.push(viewId);
    if (isNew) this.#showTop();
    return isNew;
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
    const { XIULIAN, MENPAI, MENPAI2, LILIAN } = BottomBtnIds;
    if (buttonId === XIULIAN) App.ViewManager.closeScenceUi();
    else if (buttonId === MENPAI && !playerSources.hasAscended()) this.#openMain(MENPAI2);
    else if (getExpandIds(buttonId).length) this.#expand(buttonId, button);
    else if (buttonId === LILIAN) this.#goAdventuring();
    else this.#openMain(buttonId);
  }

  /** Shows the chat of the contest that is on top, to players who are far enough to take part. */
  updateChat(): void {
    const chat = this.#chat;
    if (!chat) return;
    const contest = CHATS.get(this.#screens.top);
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
    this.menuGp.visible = !WITHOUT_MENU.includes(top ?? 0);
    for (const button of this.#buttons) button.show(buttonsOf(top), this.#isFestive);
    this.#refreshes.run(chat);
  }

  /** Opens the main screen behind a button in place of those that are open, also of those that cover it. */
  #openMain(buttonId: number): void {
    const { view, gate, isAlwaysOpen } = bottomButtons[buttonId] ?? {};
    const viewId = typeof view === 'function' ? view() : (view ?? 0);
    if (gate !== undefined && gates.has(gate) && !isOpen(gate, true)) return;
    if (!isAlwaysOpen && !isOpen(viewId, true)) return;
    if (App.ViewManager.isOpen(viewId) && !this.#screens.covers(viewId)) return;
    App.ViewManager.closeScenceUi();
    App.ViewManager.open(viewId);
  }

  /** Out into the world: back to where the player is in the middle of something, if anywhere. */
  #goAdventuring(): void {
    if (!passes({ level: AvatarConfig.getInitValue('condLv'), texts: { level: TOO_EARLY } }, true)) return;
    const mode = RESUMED.map((id) => timedModes.get(id)).find((entry) => entry?.isInside?.());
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
