import { AvatarUtil } from '@/common/AvatarUtil';
import type { TaskRecord } from '@/common/activity/tasks';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Countdown } from '@/framework/module/Countdown';
import type { Rules } from '@/framework/module/merge';
import { Rule } from '@/framework/module/Rule';
import { append, removeById, set } from '@/framework/module/rules';
import { toast } from '@/framework/toast';
import { takeTasks } from '@/game/module/festival/shared/template/festivalTexts';
import { HappyMapVo, type MapRecord } from './hunt/HappyMapVo';
import type { NewyearEvent, NewyearState, RedBag } from './NewyearEvent';

const CARD_GIVEN = 11869;

/** What a body may say besides the fields of the state. */
interface News {
  /** Tasks, as a list or by id. */
  mvos?: Record<string, TaskRecord>;
  mdys?: Record<string, TaskRecord>;
  updateMoney?: RedBag[];
  rmMoney?: Numeric[];
  /** The player whose request for a card was answered, and the words for his toast. */
  gaid?: Numeric;
  fills?: string[];
  begTid?: number;
}

export const newyearRules: Rules = {
  ...Object.fromEntries(
    ['recGot', 'costGot', 'days', 'now', 'ab', 'ae', 'cvo'].map((key) => [key, set.notZero]),
  ),
  // It collects the monsters, so a reply that replaces begins a hunt without those of the last.
  mapVo: new Rule({
    collects: true,
    take: (held, record) =>
      (held instanceof HappyMapVo ? held : new HappyMapVo()).updateData(record as MapRecord),
  }),
  addCvo: append().into('cvo'),
  rmCvo: removeById('uid').into('cvo'),
};

/** Takes in what no rule of a single key can say. */
export function takeNews(event: NewyearEvent, news: News, messageId: number, before: NewyearState): void {
  takeTasks(event.own, news.mvos ?? news.mdys, messageId);
  takeRedBags(event, news);
  const { state } = event;
  const { gaid, fills } = news;
  const isGiven = fills !== undefined && AvatarUtil.isMe(gaid);
  if (gaid !== undefined && !isGiven) state.begNum = before.begNum;
  if (isGiven) toast(CARD_GIVEN, fills[0], fills[1]);
  if (isGiven || messageId === ProtoType.ACT_HAPPY_WITHDRAWAL_RES) {
    state.begTid = 0;
    state.begcd = new Countdown();
  }
  // The server may say nothing of a request for a card that is over, perhaps since the connection was lost.
  if (messageId === ProtoType.ACTIVITY_LOADOPERATE_RES) state.begTid = news.begTid ?? 0;
}

function takeRedBags({ state, own }: NewyearEvent, { updateMoney, rmMoney }: News): void {
  for (const bag of updateMoney ?? []) {
    const place = state.moneyVos.findIndex(({ uid }) => uid === bag.uid);
    if (place >= 0) state.moneyVos[place] = bag;
    else for (const list of [state.moneyVos, own.updateMoney]) list.push(bag);
  }
  if (rmMoney) state.moneyVos = state.moneyVos.filter(({ uid }) => !rmMoney.includes(uid));
  if (updateMoney && !App.ViewManager.isOpen(ViewConst.NewyearRedDropView)) {
    App.ViewManager.open(ViewConst.NewyearRedDropView);
  }
}
