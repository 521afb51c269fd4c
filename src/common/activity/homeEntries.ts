/*
 * Builds the icons of the home screen from the events that exist at the moment of the call. Some
 * features and the low-level check answer first, with a short fixed choice. Otherwise each event
 * is joined to its config rows and dropped unless it may show. What remains gets an icon of its
 * own or shares one with the events of the same entry. Nothing is kept here between calls.
 */
import { toNumber } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import { GameUtils } from '../GameUtils';
import { ActEnterConfig, type ActivityEnterRow, type EnterRow, HomeActEnterType } from './ActEnterConfig';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { ActivityConst } from './ActivityConst';
import { ActivityIds } from './ActivityIds';
import type { ActivityShowData } from './ActivityRecord';
import { ActivityUtil, meets } from './ActivityUtil';
import type { HomeActData } from './HomeActItem';
import { isOnHome } from './placeRules';

/** The one entry that shows while a store reviews the game. */
const REVIEW_ENTRY = 10001;

/** An event that belongs on the home screen, with all that says how. */
interface Candidate {
  event: ActivityBaseModel;
  show: ActivityShowData;
  row: ActivityEnterRow;
  enter: EnterRow;
}

/** The icons of the events on the home screen, in their order. */
export function homeEntries(): HomeActData[] {
  const has = (feature: number) => services.hasFeature(feature);
  if (has(FunctionID.IOS_EXAMINE_VERIFY_SERVER)) return iconOf(ActEnterConfig.getEnterConf(REVIEW_ENTRY));
  if (has(FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER)) return [];
  if (GameUtils.getIsHideInWexinLv8()) {
    // With the invite feature `slice(1)` leaves only the second id; without it both are asked.
    // `beginnersIcon` doesn't go through `isOnHome`, so that condition has to stand here too.
    const ids = [ActivityIds.YQHLACT, ActivityIds.AUTHORIZATION].slice(has(FunctionID.IS_INVITE) ? 1 : 0);
    return ids.flatMap(beginnersIcon);
  }

  const candidates = ActivityUtil.getExisting().flatMap(candidateOf);
  const shared = new Map<number, Candidate[]>();
  const icons: HomeActData[] = [];
  for (const candidate of candidates) {
    const { row, enter } = candidate;
    const entry = toNumber(row.enter);
    if (Number(enter.type) === HomeActEnterType.one) icons.push(ownIcon(candidate));
    else shared.set(entry, [...(shared.get(entry) ?? []), candidate]);
  }
  // Sorting is stable, so at equal `index` own icons come before shared ones, and shared ones go
  // by entry id: entries 12 and 7, both with index 2, end as 7, 12.
  const hubs = [...shared].sort(([one], [other]) => one - other).map(([, members]) => sharedIcon(members));
  return [...icons, ...hubs].sort((one, other) => toNumber(one.index) - toNumber(other.index));
}

function candidateOf(event: ActivityBaseModel): Candidate[] {
  const row = ActEnterConfig.getActConf(event.id);
  const enter = row && ActEnterConfig.getEnterConf(row.enter);
  // A missing `row` leaves `enter` undefined too, so this one test covers both.
  if (!enter || !isOnHome(event) || !meets(row)) return [];
  const show = event.getShowData();
  return show.isShow ? [{ event, show, row, enter }] : [];
}

/** The seconds that the countdown of its icon has left. */
function timeOf(event: ActivityBaseModel, { cd }: ActivityShowData): number {
  // A `cd` of 0 counts as given; only null or undefined falls through to the event's data.
  return cd ?? event.actData?.getActivityLeftCD() ?? 0;
}

function ownIcon({ event, show, row, enter }: Candidate): HomeActData {
  // Spread first, so that the fields below win over those of the same name in `show`.
  return {
    ...show,
    img: enter.img || row.img,
    jump: enter.jump,
    index: enter.index,
    isCD: Boolean(toNumber(enter.time)),
    cd: timeOf(event, show),
    isBlue: event.id === ActivityIds.QQBlue,
    onSeen: () => event.setSeen(),
    onRunOut: () => event.notify(ActivityConst.ACTIVITY_RAN_OUT),
  };
}

function sharedIcon(members: readonly Candidate[]): HomeActData {
  // The member with the lowest `index` lends its picture if the entry has none. A group starts
  // with a candidate, so `first` exists.
  const [first] = [...members].sort((one, other) => toNumber(one.row.index) - toNumber(other.row.index));
  const { enter, row } = first!;
  const showEff = members.some(({ show }) => show.showEff);
  return { img: enter.img || row.img, jump: enter.jump, index: enter.index, showEff };
}

function beginnersIcon(id: number): HomeActData[] {
  const row = ActEnterConfig.getActConf(id);
  const isShown = row && ActivityUtil.getActivityModelById(id)?.getShowData().isShow;
  return isShown ? iconOf(ActEnterConfig.getEnterConf(row.enter)) : [];
}

function iconOf(enter: EnterRow | undefined): HomeActData[] {
  return enter ? [{ img: enter.img, jump: enter.jump, index: enter.index }] : [];
}
