/*
 * Describes the spring campaign as one activity record and reacts to the links that start the
 * game. The record holds the state, the rules that merge incoming lists into it, and the requests
 * with what follows their answers. The controller adds the two function ids that other code can
 * call, and `#checkJoinGame` chooses a request or a screen by the launch query. Money from claims
 * and withdrawals is told through `announce`.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityRecord } from '@/common/activity/ActivityRecord';
import { deliver } from '@/common/deliver';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { patchById } from '@/framework/module/rules';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { launchQuery, onComingHome } from './launch';
import { QQSpringConfig } from './QQSpringConfig';
import { QQSpringConst, QQSpringModelType } from './QQSpringConst';
import { QQSpringDetailItem } from './QQSpringDetailItem';
import { QQSpringDetailView } from './QQSpringDetailView';
import { QQSpringGetView } from './QQSpringGetView';
import { QQSpringGoView } from './QQSpringGoView';
import { QQSpringMainView } from './QQSpringMainView';
import { QQSpringPutView } from './QQSpringPutView';
import { QQSpringRuleView } from './QQSpringRuleView';
import { QQSpringTaskItem } from './QQSpringTaskItem';
import { toldByPanel } from './QQSpringTipsPanel';
import { RollingDigits } from './RollingDigits';
import { hasCashWaiting, type SpringMemory, type SpringState, surplusOf } from './springState';

registerComponents('qqspring', { QQSpringDetailItem, QQSpringTaskItem, RollingDigits });

/**
 * Two fields of the record's `rules` share each of these patches: `missions` and `um` both end in
 * `taskMap`, as `takes` and `ut` end in `earnings`, and `draws` and `ud` in `withdrawals`.
 */
const tasks = patchById().into('taskMap');
/**
 * Money records are told apart by their `u`, by which the detail view also sorts them.
 */
const earnings = patchById('u').into('earnings');
const withdrawals = patchById('u').into('withdrawals');

const record: ActivityRecord<SpringState, Record<never, never>, undefined, SpringMemory> = {
  name: 'QQSpring',
  ids: [ActivityIds.QQSpring],
  popups: {
    QQSpringMainView,
    QQSpringGoView,
    QQSpringGetView,
    QQSpringPutView,
    QQSpringDetailView,
    QQSpringRuleView,
  },
  state: {
    balance: 0,
    withdraw: 0,
    buys: 0,
    show: false,
    mis: {},
    surplusMoney: 0,
    taskMap: {},
    earnings: {},
    withdrawals: {},
  },
  own: {},
  rules: { missions: tasks, um: tasks, takes: earnings, ut: earnings, draws: withdrawals, ud: withdrawals },
  requests: {
    // The client asks these by itself, again and again: a refusal tells the player nothing.
    QQSPRING_LOADJOIN_REQ: { silent: true },
    QQSPRING_UPDATEINVITED_REQ: { silent: true },
    QQSPRING_REGISTER_REQ: { silent: true, body: (uid: string) => ({ uid }) },
    QQSPRING_SHOW_REQ: { silent: true },
    QQSPRING_SHARE_REQ: { ...toldByPanel },
    QQSPRING_BUY_REQ: { ...toldByPanel },
    QQSPRING_WATCHADS_REQ: { ...toldByPanel, repeats: true },
    QQSPRING_MISSIONREWARD_REQ: {
      ...toldByPanel,
      body: (id: number) => ({ id }),
      // The answer's body is ignored: the amount is looked up in the table by the id that was
      // asked for.
      after: (_body, [id]: [number]) =>
        announce(ViewConst.QQSpringGetView, toNumber(QQSpringConfig.redbag.get(id)?.money)),
    },
    QQSPRING_DRAWCASH_REQ: {
      ...toldByPanel,
      oneAtATime: true,
      body: (money: number) => ({ money }),
      // The amount told is the one that was requested, after the main view has cut it to
      // `maxCash`.
      after: (_body, [money]: [number]) => announce(ViewConst.QQSpringPutView, money),
    },
  },
  taken({ state }) {
    // An update without a total leaves the surplus as it was, since there is nothing to reckon it
    // from.
    if (state.totalMoney !== undefined) state.surplusMoney = surplusOf(state.totalMoney, state.mis);
  },
  red: ({ state }) => hasCashWaiting(state),
  // Both must agree: the platform has to support the campaign, and the state has to say that it is
  // shown.
  show: ({ state }) => ({ isShow: platform.enableFunc(FunctionID.QQ_SPRING_ACT) && Boolean(state.show) }),
};

/** The host's spring campaign: tasks bring red packets of cash, which the player withdraws. */
export class QQSpringController extends ActivityEventController<
  SpringState,
  Record<never, never>,
  undefined,
  SpringMemory
> {
  constructor() {
    super(record);
    this.registerFunc(QQSpringConst.QQSPRING_JOIN_GAME, () => this.#checkJoinGame());
    this.registerFunc(QQSpringConst.QQSPRING_WATCH_ADVERT, () => {
      // An advert watched while the activity doesn't exist sends nothing.
      if (this.model.isExist) void deliver(() => this.applyFunc(ProtoType.QQSPRING_WATCHADS_REQ));
    });
    onComingHome(() => this.#checkJoinGame(), this);
  }

  #checkJoinGame(): void {
    // A string is taken as the `uid` to register and nothing more follows. An object carries
    // `springMod`, which chooses the action below. Any other type does nothing.
    const query = launchQuery(this.model);
    if (typeof query === 'string') void this.applyFunc(ProtoType.QQSPRING_REGISTER_REQ, query);
    if (typeof query !== 'object') return;
    const { totalMoney, buys, show } = this.model.state;
    const mode = Number(query.springMod);
    // Only the three known modes get past this chain; a missing or unknown `springMod` returns
    // before the request for `show`. The comparison is with numbers, so a mode that came as text
    // is converted first.
    if (mode === QQSpringModelType.luckDraw) void this.applyFunc(ProtoType.QQSPRING_SHARE_REQ);
    else if (mode === QQSpringModelType.prizePool)
      App.ViewManager.open(ViewConst.QQSpringGoView, totalMoney, query.springActiveNum);
    else if (mode !== QQSpringModelType.flashSale) return;
    else if (buys < QQSpringConfig.getInitNumber('seckillLimit'))
      void this.applyFunc(ProtoType.QQSPRING_BUY_REQ);
    // This also runs when the flash sale sent no purchase: with a `seckillLimit` of 2 and 2
    // `buys`, only this request goes out, and only if `show` isn't set yet.
    if (!show) void this.applyFunc(ProtoType.QQSPRING_SHOW_REQ);
  }
}

/** Tells of money on the campaign's screen. Who has left it meanwhile finds it among the records. */
function announce(viewId: number, money: number): void {
  // An amount of 0 opens nothing either.
  if (money && App.ViewManager.isOpen(ViewConst.QQSpringMainView)) App.ViewManager.open(viewId, money);
}
