import { AvatarUtil } from '@/common/AvatarUtil';
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { TimeTexts } from '@/common/activity/ActivityPage';
import type { ActivityRecord } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { button } from '@/common/activity/goalRows';
import type { TaskRecord } from '@/common/activity/tasks';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { ControllerName } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { patchById } from '@/framework/module/rules';

// A jubilee is an anniversary whose pages are windows of their own over a hub.

/** What the server says of the player in every jubilee. */
export const jubileeState = {
  /** The days on which the player was there, and those whose reward is taken. */
  logins: [] as Numeric[],
  loginTake: [] as Numeric[],
  /** Today: the last of `logins`, and 0 without any. */
  ad: 0,
  /** The count that decides the thanksgiving bag, and the count at which it was taken; 0 until then. */
  c: 0,
  d: 0,
  n: 0,
  /** The row of the chosen prize, 0 for none, and the draws that count towards it. */
  lid: 0,
  ts: 0,
  /** The tasks that the server counts, by id. */
  ms: {} as Record<string, TaskRecord>,
  /** How often each pack and each row of the shop was had, by id. */
  gifts: {} as Record<string, Numeric>,
  sp: {} as Record<string, Numeric>,
};

/** The screens that the player has opened since the login. */
const marks = {
  isMainJoin: false,
  isDrawGiftJoin: false,
  isGiftJoin: false,
  isShopJoin: false,
  isRatioJoin: false,
};

export type Mark = keyof typeof marks;

export interface JubileeLook {
  /** The picture behind all its windows. */
  background: string;
  time: TimeTexts;
  /** The ids of the help text, of its title, and of the toast when the event is taken away. */
  help: number;
  helpTitle: number;
  goneText: number;
}

type NoTexts = Record<never, never>;

/** A jubilee's model, with what it keeps beyond the usual. */
export type JubileeEvent<State extends object = object> = ActivityBaseModel<
  typeof jubileeState & State,
  NoTexts,
  JubileeLook,
  typeof marks
>;

/** What the shared parts need of an event; every jubilee has it. */
export type Jubilee = Pick<
  JubileeEvent,
  'state' | 'own' | 'look' | 'actData' | 'isEnd' | 'applyFunc' | 'notify'
>;

/** Makes the module of a jubilee. Its record leaves out what all say alike. */
export function jubilee<Name extends ControllerName, State extends object>(
  record: ActivityRecord<typeof jubileeState & State, NoTexts, JubileeLook, typeof marks> & { name: Name },
) {
  return activity<Name, typeof jubileeState & State, NoTexts, JubileeLook, typeof marks>({
    isAnniversary: true,
    own: marks,
    rules: { ms: patchById(), um: patchById().into('ms') },
    taken: ({ state }) => {
      state.ad = Math.max(0, ...state.logins.map(Number));
    },
    ...record,
  });
}

/** The player opens a screen, which puts out the glow of the day's first login. */
export function markSeen(event: Jubilee, mark: Mark): void {
  if (event.own[mark]) return;
  event.own[mark] = true;
  event.notify(ProtoType.TWOYEAR_PUSH);
}

export function isUnseen({ own }: Jubilee, mark: Mark): boolean {
  return AvatarUtil.isFirstLogin() && !own[mark];
}

/** Closes these screens and takes a jump, unless that leads nowhere. */
export function leaveFor(jump: Numeric | undefined, screens: readonly ViewName[]): void {
  if (!(toNumber(jump) > 0)) return;
  for (const screen of screens) App.ViewManager.close(ViewConst[screen]);
  ViewMapUtils.jumpToDlg(toNumber(jump));
}

/** The button that a `getlink`, "前往:1", gives a goal; none where it leads nowhere. */
export function shortcutOf(getlink: Numeric | undefined, screens: readonly ViewName[]) {
  const [words = '', jump] = String(getlink ?? '').split(':');
  return toNumber(jump) > 0 ? button(words, () => leaveFor(jump, screens)) : undefined;
}
