import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { strayTaps } from '@/engine/ui/StrayTaps';
import type { ServerRecord } from '@/framework/loginState';
import { page } from '@/platform/page';
import type { LoginStageView } from './LoginStageView';

/** The screens of the login stage. They aren't known to the game's own screen registry. */
export const LoginViewIds = {
  LoginView: 'LoginView',
  LoginServer: 'LoginServer',
  LoginNotice: 'LoginNotice',
  LoginTip: 'LoginTip',
} as const;
export type LoginViewId = keyof typeof LoginViewIds;

/** What each screen is opened with. */
interface LoginViewArguments {
  LoginView: [server?: ServerRecord];
  LoginServer: [];
  LoginNotice: [text: string];
  /** A tip without flags waits for another try; see `LoginTip`. */
  LoginTip: [text: string, closes?: boolean, withButton?: boolean, asks?: boolean];
}

type ViewClasses = { [Id in LoginViewId]: new (...args: LoginViewArguments[Id]) => LoginStageView };

let classes: Partial<ViewClasses> = {};
const open = new Map<LoginViewId, LoginStageView>();
const layer = new Group();
layer.name = 'loginUis';
layer.touchThrough = true;
layer.percentWidth = 100;
layer.percentHeight = 100;

export function registerLoginViews(views: ViewClasses): void {
  classes = views;
}

/** Shows a screen above all others, in place of an open one with this id unless that stays. */
export function openView<Id extends LoginViewId>(id: Id, ...args: LoginViewArguments[Id]): LoginStageView {
  const shown = open.get(id);
  if (shown?.stays) return shown;
  closeView(id);
  // What was opened from the last login screen, perhaps for another account, would lie below the new one.
  if (id === 'LoginView') for (const old of ['LoginServer', 'LoginNotice'] as const) closeView(old);
  const View = classes[id] as new (...values: unknown[]) => LoginStageView;
  const view = new View(...args);
  open.set(id, view);
  layer.addChild(view);
  // The game puts its own screens on the stage later.
  stage.addChild(layer);
  strayTaps.screenOpened(view, true);
  page.existLoginScene?.();
  return view;
}

export function closeView(id: LoginViewId): void {
  const view = open.get(id);
  if (!view) return;
  // Taps that were meant for it must not reach what lies below, such as the start button or the game.
  strayTaps.screenCloses(view);
  open.delete(id);
  layer.removeChild(view);
  view.close();
}

export function getOpenView<View extends LoginStageView = LoginStageView>(id: LoginViewId): View | undefined {
  return open.get(id) as View | undefined;
}

export function closeLoginViews(): void {
  for (const id of [...open.keys()]) closeView(id);
}
