import { AvatarUtil } from '@/common/AvatarUtil';
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { figureSources } from '@/common/figure/figureSources';
import { screensWithoutMenu } from '@/common/frame/homeBars';
import { holdings } from '@/common/item/holdings';
import { sources } from '@/common/label/sources';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { loginState } from '@/framework/loginState';
import { BaseController } from '@/framework/module/BaseController';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import { SceneConsts } from '@/framework/view/SceneManager';
import { LoadEvent } from '@/login/game/LoadEvent';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { page } from '@/platform/page';
import { platform } from '@/platform/platforms';
import { AttributeItem } from './AttributeItem';
import { AvatarAttributeView } from './AvatarAttributeView';
import { AvatarAttrTipView } from './AvatarAttrTipView';
import type { OfflineReport, RoleUpdate } from './AvatarInfo';
import { AvatarModel } from './AvatarModel';
import { FacialChooseView } from './create/FacialChooseView';
import { FacialItem } from './create/FacialItem';
import { LifeChooseView } from './create/LifeChooseView';
import { LifeItem } from './create/LifeItem';
import { PlotView } from './create/PlotView';
import { ResetNameView } from './create/ResetNameView';
import { OfflineEarnView } from './OfflineEarnView';
import { OpenGuideView } from './OpenGuideView';
import { PowerChanges } from './PowerChanges';
import { PowerView } from './PowerView';
import { ResourceDetailItem } from './ResourceDetailItem';
import { ResourceDetailView } from './ResourceDetailView';
import { Walkthrough } from './Walkthrough';

const RENAMED = 3036;
const RESET = 3037;

/** What the channel is told of a text that it checks: this one is a role's name. */
const ROLE_NAME = 1;
/** How long a player waits for that, in milliseconds. */
const PATIENCE = 10_000;

registerComponents('avatar', { AttributeItem, FacialItem, LifeItem, ResourceDetailItem });

/**
 * The player's role. Modules that follow it take `AVATAR_UPDATE_PUSH`, `AVATAR_CREATEROLE_RES` and
 * `AVATAR_RESETROLE_RES` with push rows of their own.
 */
export class AvatarController extends BaseController<AvatarModel> {
  readonly #power = new PowerChanges();
  readonly #walkthrough = new Walkthrough();
  /** How many names the channel was asked about. */
  #nameChecks = 0;

  constructor() {
    super(ControllerConst.Avatar, new AvatarModel());
    this.views(LayerManager.UI_Main, {
      FacialChoose: FacialChooseView,
      LifeChoose: LifeChooseView,
      AvatarAttribute: AvatarAttributeView,
      ResourceDetailView,
      ResetName: ResetNameView,
    });
    this.views(LayerManager.UI_Popup, { AvatarAttrTipView, PowerView, OpenGuideView });
    this.views(LayerManager.UI_Tips, { OfflineEarn: OfflineEarnView, PlotView });
    this.requests<RoleUpdate>({
      AVATAR_LOAD_REQ: { load: '加载角色信息完成', body: loadBody, after: () => this.#power.drop() },
      AVATAR_VIEWATTRS_REQ: { load: '加载角色属性完成', merge: (body) => this.model.takeAttributes(body) },
      AVATAR_CREATEROLE_REQ: {
        body: (name: string, gender: number, birth: number, icon: string) => ({ name, gender, birth, icon }),
        // That belongs to the merge, so that a late reply leads home too.
        merge: (role) => {
          this.model.updateAvatarData(role);
          void this.#enterHome();
        },
      },
      AVATAR_RENAME_REQ: {
        body: (name: string, cid?: number) => ({ name, cid }),
        oneAtATime: true,
        close: ViewConst.ResetName,
        toast: RENAMED,
      },
      AVATAR_RESETROLE_REQ: {
        body: (gender: number, icon: string, cid: number) => ({ gender, icon, cid }),
        toast: RESET,
      },
      AVATAR_GUIDERECORD_REQ: {
        body: (sk: number, sv: number) => ({ sk, sv }),
        repeats: true,
        merge: false,
        notify: false,
      },
      GM_REQ: { body: (content: string) => ({ content }), repeats: true, merge: false, notify: false },
    });
    this.pushes<RoleUpdate>({ AVATAR_UPDATE_PUSH: { merge: (update) => this.#update(update) } });
    this.pushes<OfflineReport>({
      AVATAR_OFFLINE_RES: { checked: true, merge: (report) => this.model.setOfflineEarnData(report) },
    });
    this.registerFunc(ProtoType.AVATAR_CREATEROLE_REQ, (name: string, ...looks: [number, number, string]) =>
      this.#withName(name, () => this.send(ProtoType.AVATAR_CREATEROLE_REQ, name, ...looks)),
    );
    this.registerFunc(ProtoType.AVATAR_RENAME_REQ, (name: string, cell?: number) =>
      this.#withName(name, () => this.send(ProtoType.AVATAR_RENAME_REQ, name, cell)),
    );
    this.registerFunc(ProtoType.AVATAR_GUIDERECORD_REQ, (group: number, step: number) => {
      this.model.addGuideRecord(group, step);
      return this.send(ProtoType.AVATAR_GUIDERECORD_REQ, group, step);
    });
    App.MessageCenter.addListener(LoadEvent.SCENE_ENTER, this.openOfflineView, this);
    this.#fillServices();
    screensWithoutMenu.add(ViewConst.FacialChoose);
  }

  /** Tells a player who comes home what happened meanwhile, or what the day has brought. */
  openOfflineView(): void {
    if (App.SceneManager.getCurrScene() !== SceneConsts.HOME) return;
    if (this.model.offLineEarnData && !loginState.accountData.reconnect) {
      App.ViewManager.open(ViewConst.OfflineEarn);
    } else if (AvatarUtil.isFirstLogin()) AvatarUtil.checkOpenGuide(false, true);
  }

  #update(update: RoleUpdate): void {
    if (update.cs) this.#power.add(update.cs, this.model.avatarInfo.s ?? 0);
    this.model.updateAvatarData(update);
    // A role that isn't loaded or made yet has no id that the channel could be told.
    if (update.l && this.model.getId() !== undefined)
      void platform.fireEvent(FireEventType.UPDATEROLE, FireEventType.UPGRADEROLE);
    if (update.fl) this.#beginDay();
  }

  /** A new day has begun while the player plays: all events want to be looked at again. */
  #beginDay(): void {
    for (const event of ActivityUtil.getExisting()) {
      event.setUnseen();
      event.notify(ProtoType.ACTIVITY_REFRESH_PUSH);
    }
  }

  /** Sends a request with a name, once the channel has nothing against it where it checks names. */
  async #withName(name: string, send: () => Promise<Answer>): Promise<Answer> {
    if (!platform.enableFunc(FunctionID.CHECK_WORD)) return send();
    let answer: Promise<Answer> | undefined;
    const own = ++this.#nameChecks;
    const accept = () => {
      // A name that is found good too late gives way to the one that the player has tried since.
      if (own === this.#nameChecks) answer = send();
    };
    const check = platform.fireEvent(FireEventType.CHECK_WORD, accept, name, ROLE_NAME);
    // Whoever waits for a host that doesn't answer may try again.
    const patience = new Promise<void>((end) => App.TimerManager.doTimer(PATIENCE, 1, () => end()));
    await Promise.race([check, patience]);
    return answer ?? unsent;
  }

  async #enterHome(): Promise<void> {
    App.ResourceUtils.createGroup('loadBodyRes', this.model.getLoadBodyRes());
    await App.ResourceUtils.loadGroup('loadBodyRes');
    App.SceneManager.runScene(SceneConsts.HOME);
  }

  #fillServices(): void {
    services.role = {
      level: () => this.model.getLv(),
      isNew: () => Boolean(this.model.avatarInfo.cr),
      report: () => this.model.getRoleInfo(),
    };
    sources.playerName = () => this.model.getName();
    figureSources.role = () => (this.model.getId() === undefined ? undefined : this.model.avatarInfo);
    figureSources.job = () => this.model.getJob();
    holdings.counts.set(DataIdKind.RES, (itemId) => this.model.getAvatarRes(itemId));
    AvatarUtil.checkOpenGuide = (fromTribulation = false, byDay = false) =>
      this.#walkthrough.check(fromTribulation, byDay);
    ViewMapUtils.jumps.set(ViewMapingIndex.AvatarAttribute, ViewConst.AvatarAttribute);
  }
}

/** What the server wants to know of the player's account at the channel, by what the channel has switched on. */
function loadBody(): { openid?: string; openkey?: string; shenUid?: string | number } {
  const { ext, userId } = loginState.sdkData;
  const { openid = page.openid, openkey = page.openkey } = ext ?? {};
  if (platform.enableFunc(FunctionID.QQ_CHECK_WORLD)) return { openid, openkey };
  if (platform.enableFunc(FunctionID.SEND_OPENID)) return { openid };
  return platform.enableFunc(FunctionID.SEND_UID) ? { shenUid: userId } : {};
}
