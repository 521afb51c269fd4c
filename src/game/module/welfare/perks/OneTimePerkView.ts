/*
 * Runs three popups from one class, with the differences kept in the `PERKS` table under the view
 * id. A first tap asks the host for the deed, the host's callback reports it to the server, and a
 * later tap claims the reward. The model holds the progress; replies only make the popup redraw or
 * close.
 */
import { deliverEarned } from '@/common/deliver';
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import { namedCells } from './giftCells';
import { QQProgramConfig } from './QQProgramConfig';
import { PerkState, type QQProgramModel } from './QQProgramModel';

const CLAIM = 12374;
const SUBSCRIPTION_NAME_COLOR = 0x833f03;

/** What a request says: that the host has confirmed the deed, or that the player claims its reward. */
const REPORTS = 1;
const CLAIMS = 2;

/**
 * One row of the table: all that the view needs to know of a perk.
 */
interface Perk {
  /** The state of the skin that shows it. */
  look: string;
  /**
   * A function, so the setting is read when the popup opens and not while this file loads.
   */
  cells(): CommIconData[];
  /** What the button reads before the deed, and what it asks of the host. */
  label: number;
  event: string;
  request: RequestTaking<[step: number]>;
  reply: number;
  /**
   * `isDone` stays true after the claim, so `isClaimed` has to be checked as well.
   */
  progress(model: QQProgramModel): { isDone: boolean; glows: boolean; isClaimed: boolean };
}

const PERKS: Readonly<Record<number, Perk>> = {
  [ViewConst.DesktopView]: {
    look: 'desktop',
    cells: () => strToCommIconRenderData(QQProgramConfig.getInitValue('tableGift')),
    label: 12365,
    event: FireEventType.ADD_DESKTOP,
    request: ProtoType.QQ_DESKTOP_REQ,
    reply: ProtoType.QQ_DESKTOP_RES,
    // With `ad` at 0 nothing is done; at 1 the deed is done and the button glows; at 2 `isDone`
    // still holds, but the reward is claimed.
    progress: (model) => ({
      isDone: Boolean(model.ad),
      glows: model.isDesktopEffect(),
      isClaimed: model.ad === PerkState.claimed,
    }),
  },
  [ViewConst.ColorSignView]: {
    look: 'sign',
    cells: () => strToCommIconRenderData(QQProgramConfig.getInitValue('caiqianGift')),
    label: 12366,
    event: FireEventType.ADD_COLOR_SIGN,
    request: ProtoType.QQ_COLORSIGN_REQ,
    reply: ProtoType.QQ_COLORSIGN_RES,
    progress: (model) => ({
      isDone: Boolean(model.cs),
      glows: model.isColorSignEffect(),
      isClaimed: model.cs === PerkState.claimed,
    }),
  },
  [ViewConst.SubscribeView]: {
    look: 'subscription',
    cells: () =>
      namedCells(QQProgramConfig.getInitValue('dingyuehaoliGift'), {
        color: SUBSCRIPTION_NAME_COLOR,
        bold: true,
      }),
    label: 12373,
    event: FireEventType.ADD_SUBSCIBE,
    request: ProtoType.QQ_SUBSCRIBE_REQ,
    reply: ProtoType.QQ_SUBSCRIBE_RES,
    // The subscription keeps deed and claim in two fields: `se` 1 with `ts` 0 means that the
    // reward waits.
    progress: (model) => ({
      isDone: Boolean(model.se),
      glows: model.isSubscribeEffect(),
      isClaimed: Boolean(model.ts),
    }),
  },
};

/** The reward for the desktop shortcut, the colour sign or the subscription. Its button first asks the host, then claims. */
export class OneTimePerkView extends skinned(BaseView<QQProgramModel>, 'OneTimePerkSkin') {
  override open(): void {
    super.open();
    const perk = this.#perk;
    this.currentState = perk.look;
    this.mainList.show(perk.cells());
    // Reads the model anew at each call, since the state changes while the popup is open.
    const isDone = () => perk.progress(this.model).isDone;
    // The host's callback uses the perk captured at opening, so it need not look up the view
    // again.
    const report = () => deliverEarned(isDone, () => this.applyFunc(perk.request, REPORTS));
    this.tap(this.mainbtn, () => {
      // The same request serves both steps: 1 reports the deed, 2 claims the reward.
      if (isDone()) void this.applyFunc(perk.request, CLAIMS);
      else void platform.fireEvent(perk.event, report, this);
    });
  }

  override refresh(): void {
    const { isDone, glows, isClaimed } = this.#perk.progress(this.model);
    this.mainbtn.label = tr(isDone ? CLAIM : this.#perk.label);
    this.mainbtn.look = isDone ? 'gold' : 'jade';
    this.mainbtn.setUsable(!isClaimed);
    App.MCUtils.setLight(this.mainbtn, glows);
  }

  override updateByModel(_model: BaseModel, id?: unknown): void {
    // Replies to other requests do not concern this popup, as all perks share one model.
    if (id === this.#perk.reply) this.#goOn();
  }

  /** The reply to a report or a claim may have been lost. */
  override comeBack(): void {
    this.#goOn();
  }

  #goOn(): void {
    // A claimed perk has nothing left to offer, so the popup closes instead of showing a dead
    // button.
    if (this.#perk.progress(this.model).isClaimed) this.closeSelf();
    else this.refresh();
  }

  get #perk(): Perk {
    // The class is registered under several ids, so only the view manager can tell which perk this
    // instance shows. A new id for this class needs a row in `PERKS`, or the lookup yields
    // undefined.
    return PERKS[App.ViewManager.viewIdOf(this)!]!;
  }
}
