/*
 * Shows the player's name, server and id with the sound switches, and turns taps into protocol
 * requests, platform events or other views. Fixed texts and tap handlers are set up when the
 * skin's children are created, while `refresh` redraws whatever can change. Each refresh decides
 * anew which buttons appear, from platform features, the page configuration and the exchange
 * activity. Opening also asks the back office, whose answer is written into that shared
 * configuration and takes effect through one more refresh.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { setGrayFilter } from '@/common/display/colours';
import { setShown } from '@/common/display/setShown';
import { enter } from '@/common/gates';
import { playerSources } from '@/common/playerSources';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { loginState } from '@/framework/loginState';
import { byItself } from '@/framework/module/byItself';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SceneConsts } from '@/framework/view/SceneManager';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { askBackOffice } from './askBackOffice';
import { SettingConst } from './SettingConst';

const TITLE = 3400;
const PROMPT = 3405;
const COPIED = 3040;
const NAME = 3408;
const SERVER = 3409;
const ID = 3410;
/** Of the texts of the start. */
const PRIVACY = 43;
const OFFER_CARD = 3421;

/** Texts of the skin's labels; its buttons name theirs. */
const LABELS = { musicLb: 3416, soundLb: 3417, monthLb: 3411, foreverLb: 3412 } as const;

/** The player's role and options, and the way to the account. What a channel doesn't offer is left out. */
export class SettingView extends skinned(BaseView, 'SettingSkin') {
  override open(): void {
    super.open();
    this.avatarIcon.update();
    // The view doesn't wait for this: the buttons first follow the configuration as it stands. The
    // answer sets `hideCustomerCenter` and `hideAccountChange` in `services.gameCfg`, which
    // `#showOffers` reads on the refresh asked for here.
    void askBackOffice().then(() => this.refreshSoon());
  }

  override refresh(): void {
    this.#showOffers();
    const { n, sn, id } = App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo;
    this.nameLb.textFlow = trRich(NAME, n);
    this.serverLb.textFlow = trRich(SERVER, sn);
    this.idLb.textFlow = trRich(ID, id);
    // A setting that has no value yet counts as off.
    this.musicBtn.isOn = services.hasSetting(SettingIds.playMusic) ?? false;
    this.soundBtn.isOn = services.hasSetting(SettingIds.playSound) ?? false;
    // A forever card alone leaves both groups in colour, since `litCards` lets it stand for the
    // month card too; a month card alone greys just `foreverGp`.
    const { month, forever } = litCards();
    setGrayFilter(this.monthGp, !month);
    setGrayFilter(this.foreverGp, !forever);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_setting');
    this.commDlg.title = tr(TITLE);
    // `Object.entries` types its keys as plain strings, hence the cast. Each key of `LABELS` has
    // to be the name of a label in the skin.
    for (const [name, textId] of Object.entries(LABELS)) {
      this[name as keyof typeof LABELS].textFlow = trRich(textId);
    }
    this.codeInput.prompt = tr(PROMPT);
    this.privacyBtn.label = services.login.tr(PRIVACY);
    this.#listen();
  }

  #listen(): void {
    // `fire` and `flip` return handlers: they are called while the listeners are set up, but
    // nothing is sent before the tap.
    const fire = (event: string) => () => void platform.fireEvent(event);
    const flip = (option: string) => () => void this.applyFunc(ProtoType.SETTING_SELECT_REQ, option);
    this.tap(this.musicBtn, flip(SettingIds.playMusic));
    this.tap(this.soundBtn, flip(SettingIds.playSound));
    this.tap(this.copyBtn, () => this.#copyId());
    this.tap(this.renameBtn, () => enter(ViewConst.ResetName, undefined, true));
    // A lit card ends the expression at `||`, so the tap does nothing; otherwise the offer is
    // made. The cards are read at the tap, so one gained while the view is open counts.
    this.tap(this.monthGp, () => litCards().month || offerCard());
    this.tap(this.foreverGp, () => litCards().forever || offerCard());
    this.tap(this.codeBtn, () => this.#redeem());
    this.tap(this.accountBtn, () => this.#changeAccount());
    this.tap(this.serverBtn, () => {
      // The role is noted first, while its server, name and level are still those being played;
      // the reset and the change of scene come after.
      noteRole();
      this.applyFunc(SettingConst.RESET_STATE);
      App.SceneManager.runScene(SceneConsts.SELECTSERVER);
    });
    this.tap(this.noticeBtn, () => enter(ViewConst.LogNoticesView));
    this.tap(this.guideBtn, () => this.#openHelp());
    this.tap(this.serviceBtn, fire(FireEventType.GOTOGM));
    this.tap(this.privacyBtn, fire(FireEventType.PRIVACY));
    this.tap(this.bindBtn, fire(FireEventType.CLISKBINDID));
    this.tap(this.fightBtn, () => enter(ViewConst.FightBattle, true));
  }

  /** Leaves out what the channel doesn't have, and what those who review the game for a store must not see. */
  #showOffers(): void {
    const has = (feature: number) => platform.enableFunc(feature);
    const isWeixin = has(FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER);
    const isIos = has(FunctionID.IOS_EXAMINE_VERIFY_SERVER);
    const isXunlu = has(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
    // Any of the three flags hides the notices and the guide. The other buttons test single
    // channels, because the channels differ in what they leave out.
    const isReviewed = isWeixin || isIos || isXunlu;
    const { hideAccountChange, hideCustomerCenter, openPrivacy } = services.gameCfg;
    // The back office can close the customer centre but not `XL_SERVICE`: with
    // `hideCustomerCenter` true and that feature on, `hasService` is still true.
    const hasService =
      (platform.getIsShowAcountCenter() && !hideCustomerCenter) || has(FunctionID.XL_SERVICE);
    // An activity that the model doesn't know gives undefined here, and the field for codes stays
    // hidden.
    const takesCodes = Boolean(ActivityUtil.getActivityModelById(ActivityIds.EXCHANGE)?.isExist);

    setShown(this.renameBtn, !isWeixin && !isXunlu);
    setShown(this.cardsGp, !isWeixin && !isXunlu);
    setShown(this.codeGp, takesCodes && !isWeixin);
    setShown(this.accountBtn, platform.getIsShowChangeAcount() && !hideAccountChange && !isIos);
    setShown(this.serverBtn, !isIos);
    setShown(this.noticeBtn, !isReviewed);
    setShown(this.guideBtn, !isReviewed);
    setShown(this.serviceBtn, hasService && !has(FunctionID.SERVICE_BTN) && !isWeixin && !isIos);
    setShown(this.privacyBtn, Boolean(openPrivacy));
    setShown(this.bindBtn, platform.getIsShowBindId() && !isWeixin);
    // `DEV` is false in a production build, so there the button stays hidden whatever the platform
    // answers.
    setShown(this.fightBtn, import.meta.env.DEV && has(FunctionID.DISABLE_FIGHT_TEST));
  }

  #copyId(): void {
    platform.copyToClipboard(String(AvatarUtil.getAid()));
    toast(COPIED);
  }

  #redeem(): void {
    // Without input no request goes out, and the toast repeats the prompt of the empty field.
    const { text } = this.codeInput;
    if (text) this.applyFunc(ProtoType.SETTING_CDKEY_REQ, text);
    else toast(PROMPT);
  }

  #changeAccount(): void {
    // The state is reset on both ways. A reload then starts the page afresh, whereas other
    // platforms are told by an event and the page goes on running.
    this.applyFunc(SettingConst.RESET_STATE);
    if (platform.enableFunc(FunctionID.CHANGE_ACCOUNT)) location.reload();
    else void platform.fireEvent(FireEventType.CHANGEACCOUNT);
  }

  #openHelp(): void {
    // The request isn't awaited, so the help opens at once and doesn't depend on the answer.
    void byItself(() => this.applyControllerFunc(ControllerConst.MainTask, ProtoType.ACHIEVE_YUJIAN_REQ));
    App.ViewManager.open(ViewConst.Help);
    this.closeSelf();
  }
}

/** The list of servers knows the roles of the login alone: this one may be new since, and has grown. */
function noteRole(): void {
  const { accountData } = loginState;
  const role = { sid: accountData.lastServer.id, name: AvatarUtil.getName(), lv: AvatarUtil.getLv() };
  // The role goes in front and older entries stay. With server 5 listed at level 10, noting level
  // 12 puts that entry before the old one, so the first match for a server is the newest. `played`
  // may be missing, which counts as an empty list.
  accountData.played = [role, ...(accountData.played ?? [])];
}

/** Who has the card that never ends needs no other. */
function litCards(): { month: boolean; forever: boolean } {
  // For example, month false and forever true come out as true for both.
  const { month, forever } = playerSources.cards();
  return { month: month || forever, forever };
}

async function offerCard(): Promise<void> {
  if (await confirm({ contStr: trRich(OFFER_CARD) })) enter(ViewConst.OfficialAct);
}
