import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { AvatarConfig } from '../config/AvatarConfig';
import { passes } from '../gates';
import { ActEnterConfig, type ActivityEnterRow, EntryId, HomeActEnterType } from './ActEnterConfig';
import { ActivityBaseModel } from './ActivityBaseModel';
import { ActivityIds } from './ActivityIds';
import { type ActivityView, activities } from './activities';
import { isOnList } from './placeRules';

const NOT_OPEN = 3336;
const NOT_RUNNING = 3377;
const ASCENDED_ONLY = 1334;
const REAL_NAME = 3347;

/** The rows that the list of events always begins with, and their names. */
const FIXED_ROWS = [
  [ActivityIds.DAILY, 9148],
  [ActivityIds.SWEEP, 13589],
  [ActivityIds.RECOVERY, 13385],
] as const;

/** The hub of each entrance. Events without one stand in the list. */
const HUBS: Readonly<Record<number, number>> = {
  [EntryId.WONDERFUL]: ViewConst.WonderfulAct,
  [EntryId.OPENSERVICE]: ViewConst.OpenServiceAct,
  [EntryId.GIFT]: ViewConst.GiftMainView,
};

/** An event in a hub or on the home screen. */
export interface ActivityEntranceItem {
  actid: number;
  view: ActivityView | undefined;
  icon: string;
  model: ActivityBaseModel;
  name: string;
  order: number;
  index: number;
}

/** A row of the list of events; `getActivityView` tells its screen. */
export interface ActivityListRow {
  actId: number;
  name: string;
  /** What waits there. */
  red: number;
  order: number;
}

/** Where events are found: by id, by entrance, and as a list. */
export class ActivityUtil {
  /** The event of an id; undefined when no module serves it. */
  static getActivityModelById(id: number): ActivityBaseModel | undefined {
    const model = modelOf(id);
    return model instanceof ActivityBaseModel ? model.of(id) : undefined;
  }

  static getActivityView(id: number): ActivityView | undefined {
    return activities.get(id)?.view;
  }

  /** Opens the event: its own screen, or the hub that holds its page. A toast says why it can't be entered. */
  static openActivity(id: number): void {
    const { view, isOwnScreen } = activities.get(id) ?? {};
    const entry = toNumber(ActEnterConfig.getActConf(id)?.enter);
    const hub = HUBS[entry] ?? ViewConst.ActivityMain;
    if (!view) toast(NOT_OPEN);
    else if (this.isActOpen(id)) App.ViewManager.open(isOwnScreen ? view.viewId : hub, id);
  }

  /** All events that the server has, by rising id. */
  static getExisting(): ActivityBaseModel[] {
    return [...activities.keys()]
      .sort((one, other) => one - other)
      .flatMap((id) => this.getActivityModelById(id) ?? [])
      .filter((model) => model.isExist);
  }

  /** Whether the server has the event; it may have ended. */
  static isActExist(id: number): boolean {
    return this.getActivityModelById(id)?.isExist ?? false;
  }

  /** Whether any hub has something to show to the player. */
  static hasAct(): boolean {
    return this.getExisting().some((model) => {
      const row = ActEnterConfig.getActConf(model.id);
      const entry = toNumber(row?.enter);
      if (!row || !entry || !meets(row) || !model.getShowData().isShow) return false;
      return toNumber(ActEnterConfig.enter.get(entry)?.type) === HomeActEnterType.more;
    });
  }

  /** Whether one of the events stands for a group. */
  static isContainGroup(items: readonly Pick<ActivityEntranceItem, 'actid'>[]): boolean {
    return items.some(({ actid }) => toNumber(ActEnterConfig.getActConf(actid)?.group) !== 0);
  }

  /** Whether the player can enter the event now; a toast says why not. */
  static isActOpen(id: number, tells = true): boolean {
    const row = ActEnterConfig.getActConf(id);
    if (row && !meets(row, tells)) return false;
    const model = this.getActivityModelById(id);
    if (model?.openState && model.isExist && !model.hasClosed() && model.getShowData().isShow) return true;
    if (tells) toast(NOT_RUNNING);
    return false;
  }

  /** Whether the event sells; a toast says if not. Once the server has ended it a player may enter again, but only to claim. */
  static isOnSale(id: number): boolean {
    const hasEnded = this.getActivityModelById(id)?.actData?.actState === 2;
    if (hasEnded) toast(NOT_RUNNING);
    return !hasEnded && this.isActOpen(id);
  }

  /** The events to show under an entrance. Of those in groups only the first shows, for all. */
  static getOpenActivitiesShowInfoByEntrance(entryId: number): ActivityEntranceItem[] {
    const items: ActivityEntranceItem[] = [];
    for (const actid of ActEnterConfig.getActIdsByEntryId(entryId)) {
      const row = ActEnterConfig.getActConf(actid)!;
      const model = this.getActivityModelById(actid);
      if (!model?.actData || !model.isExist || !meets(row) || !model.getShowData().isShow) continue;
      if (toNumber(row.group) && this.isContainGroup(items)) continue;
      const { name, order } = model.actData;
      const [icon, index] = [row.img ?? '', toNumber(row.index)];
      items.push({ actid, view: this.getActivityView(actid), icon, model, name, order, index });
    }
    return items.sort((one, other) => one.index - other.index || one.actid - other.actid);
  }

  /** The rows of the list of events: what has no entrance of its own, behind three rows that are always there. */
  static getActivityList(): ActivityListRow[] {
    const events = this.getExisting().filter(({ id }) => !ActEnterConfig.getActConf(id));
    const rows = [...events.filter(isOnList).map(rowOf), ...realNameRow(events)];
    return [
      ...FIXED_ROWS.map(([actId, text]) => ({ actId, name: tr(text), red: redOf(modelOf(actId)), order: 0 })),
      ...rows.sort((one, other) => one.order - other.order || one.actId - other.actId),
    ];
  }
}

/** Whether the player meets what the entrance of an event asks; on request a toast says what is missing. */
export function meets({ lv, imm }: ActivityEnterRow, tells = false): boolean {
  return passes({ level: lv, ascension: imm, texts: { ascension: ASCENDED_ONLY } }, tells);
}

function modelOf(id: number) {
  const place = activities.get(id);
  return place && App.ControllerManager.getControllerModel(place.controllerId);
}

/** Modules that bring something else than an event to the list count what waits there in the same way. */
function redOf(model: unknown): number {
  return toNumber((model as Partial<ActivityBaseModel> | undefined)?.getRedNum?.());
}

function rowOf(event: ActivityBaseModel): ActivityListRow {
  const { order = 0, name = '' } = event.actData ?? {};
  return { actId: event.id, name, red: event.getRedNum(), order };
}

/** Proving one's name and binding a phone number stand in one row, until both rewards are taken. */
function realNameRow(events: readonly ActivityBaseModel[]): ActivityListRow[] {
  const both = events.filter(({ id }) => id === ActivityIds.REALNAME || id === ActivityIds.BIND);
  const isOffered = !AvatarConfig.getIsBlockId(String(services.gameCfg.channel));
  if (both.length < 2 || !isOffered || both.every(({ state }) => Number(state.alGet))) return [];
  const red = both.reduce((sum, event) => sum + event.getRedNum(), 0);
  return [{ ...rowOf(both[1]!), actId: ActivityIds.REALNAME, name: tr(REAL_NAME), red }];
}
