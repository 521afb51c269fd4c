/*
 * Turns the record of one holiday into the one that `activity` takes. The parts, which are tabs,
 * shop and other popups, are gathered into one list, and their popups and requests are merged from
 * it. The tabs are built for an event when `activity` asks for them, since their red state depends
 * on it.
 */
import type { ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { set } from '@/framework/module/rules';
import type { ViewClasses } from '@/framework/module/ViewRegistry';
import {
  type Holiday,
  type HolidayEvent,
  type HolidayLook,
  type HolidayPart,
  type HolidayState,
  holidayState,
} from './HolidayRecord';

const OVER = 13402;
const GONE = 13476;
const TIME_LEFT = 14390;

/** Makes the module of a holiday from its parts: sign-in, tasks, packs, shop, game and draw, all from its tables. */
export function holiday<Name extends ControllerName, State extends object = object, Own = undefined>(
  record: Holiday<State, Own> & { name: Name },
) {
  const {
    id,
    config,
    main,
    mainView,
    isPopup,
    keys = {},
    tabs,
    buttons,
    shop,
    parts,
    plays,
    ...rest
  } = record;
  const { endText = OVER } = record;
  const name: Name = record.name;
  // The shop comes first, then the other parts. None of these gets a button; that is for `tabs`
  // alone.
  const popups = [...(shop ? [shop] : []), ...(parts ?? [])];
  const all = [...tabs, ...popups];
  // Goes in among the popups when `isPopup` is set, and among the screens otherwise.
  const first = { [main]: mainView ?? TabbedActivityView };
  const look: HolidayLook = {
    goneText: GONE,
    ...record.look,
    time: { textId: TIME_LEFT, endText, ...record.look.time },
    main,
    shop,
    plays,
  };
  // With `{ d: 'ad' }` the server's key `d` gets a rule that sets `ad`. A rule of the record under
  // the same key wins, as it is spread later.
  const renamed = Object.entries(keys).map(([key, field]) => [key, set.into(field)]);

  // Order decides here: `rest` may replace the `totals` found in the first part that has them, but
  // not the entries after it. In the merged popups and requests the record's own come last and
  // win.
  return activity<Name, HolidayState & State, Record<never, never>, HolidayLook, Own>({
    totals: all.find(({ totals }) => totals)?.totals,
    ...rest,
    name,
    ids: [id],
    configs: [config],
    look,
    endText,
    state: Object.assign({ ...holidayState }, record.state),
    rules: { ...Object.fromEntries(renamed), ...record.rules },
    screens: { ...(!isPopup && first), ...record.screens },
    popups: Object.assign(
      isPopup ? first : {},
      ...popups.map(pageOf),
      ...all.map((part) => part.popups),
      record.popups,
    ),
    requests: Object.assign({}, ...all.map((part) => part.requests), record.requests),
    tabs: (event) => tabsOf(record, event),
  });
}

function tabsOf<State extends object, Own>(
  { tabs, config, buttons: { key = 'icon', separator = ':', usual } = {} }: Holiday<State, Own>,
  event: HolidayEvent<State, Own>,
): ActivityTab[] {
  // `usual` holds only where the setting is null or undefined; an empty setting counts as given.
  const buttons = splitMuilt(config.init.value(key) ?? usual, ';', separator);
  return tabs.map((tab, place) => {
    // Buttons and tabs are matched by place alone, so reordering `tabs` means reordering the
    // setting too. A tab beyond the last button gets an empty name and no icon.
    const [name = '', icon] = buttons[place] ?? [];
    const { view, banner } = tab;
    return { id: ViewConst[view], name, icon, page: pageOf(tab), banner, isRed: tab.isRed?.(event) };
  });
}

function pageOf({ view, page }: Pick<HolidayPart, 'view' | 'page'>): ViewClasses {
  // A part without a class adds nothing to the merge.
  return page ? { [view]: page } : {};
}
