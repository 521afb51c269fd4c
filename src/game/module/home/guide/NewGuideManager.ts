import { type Container, Rectangle } from 'pixi.js';
import { AvatarUtil } from '@/common/AvatarUtil';
import { hasNews } from '@/common/attention';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { fingerTarget, guidedScreen, isCelebrating } from '@/common/guidedScreens';
import { stage } from '@/engine/Stage';
import { isBox } from '@/engine/ui/Box';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { BaseClass } from '@/framework/BaseClass';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { LayerManager } from '@/framework/view/layers';
import { Scope } from '@/framework/view/Scope';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import { GuideConfig, type GuideRow } from './GuideConfig';
import { GuideDialogBox } from './GuideDialogBox';
import { GuideFinger } from './GuideFinger';
import { GuideFingerBg } from './GuideFingerBg';
import { GuideTips } from './GuideTips';
import { ENDED, turnOf } from './steps';

const SKIP = { question: 1820, no: 1821, yes: 1822 };

/** With this step the channel counts the tutorial as done. */
const LAST_STEP = 10306;
const COMPLETE = 'tutorialComplete';

/** Fingers in the details of a thing: once those are closed, the step before opens them again. */
const IN_DETAILS: readonly unknown[] = [GuideFingerIds.item_use, GuideFingerIds.equip_wear];
/** How often a finger looks for the part that it shall point at, in milliseconds. */
const LOOK_EVERY = 200;
/** After so many looks in vain the finger of a quest stays away. */
const LOOKS = 25;
/** After a tap the next finger comes when so many looks have found nothing that it has brought, or nothing any more. */
const CALM = 2;

/** What stays with the part that a finger points at. */
interface Follower extends Container {
  follow(area: Rectangle): void;
}

/**
 * Leads a new player through the steps of a table, each on its screen. The part that a finger points at gets the
 * player's own touch; all else is covered meanwhile. Nothing is covered while that part isn't there. The server keeps
 * what is done.
 */
export class NewGuideManager extends BaseClass {
  /** The step at hand. It may wait for its screen. */
  currStepId: number | undefined;
  /** The guided screens that are open, by their numbers in the table. */
  readonly #screens = new Map<Container, number>();
  /** What the step shows, and what a finger of the main quest does. */
  readonly #shown = new Scope();
  readonly #pointed = new Scope();

  /** The player enters the game. */
  init(): void {
    this.showNewGuide(undefined);
    this.#screens.clear();
  }

  showNewGuideByOpen(view: Container, args: readonly unknown[]): void {
    const screen = guidedScreen(App.ViewManager.viewIdOf(view as BaseView));
    if (!screen?.id) return;
    this.#screens.set(view, screen.id);
    const isGrown = AvatarUtil.getLv() >= AvatarConfig.getInitNumber('guideLv');
    if (isGrown || screen.isMeant?.(...args) === false) return;
    const role = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    const turn = turnOf(screen.id, role.getGuideRecord());
    if (turn) this.#begin(turn.step, turn.wayTo);
  }

  closeNewGuideByClose(view: Container): void {
    const id = this.#screens.get(view);
    if (!this.#screens.delete(view)) return;
    const current = GuideConfig.getGuideData(this.currStepId);
    if (!current || current.viewid === id) this.hideGuide();
  }

  /** Shows a step, at once or as soon as its screen opens; without one the tutorial rests. */
  showNewGuide(stepId: number | undefined): void {
    const step = GuideConfig.getGuideData(stepId);
    if (step) this.#begin(step);
    else {
      this.hideGuide();
      this.currStepId = undefined;
    }
  }

  hideGuide(): void {
    this.#shown.begin();
    this.#pointed.begin();
  }

  /** Leads a finger from part to part: "12,1,Open your bag|21,0,", each with the side and the words of a box. */
  mainTaskFinger(fingers: string): void {
    this.#pointed.begin();
    const [first, ...others] = fingers.split('|').filter(Boolean);
    if (!first) return;
    const [fingerId, side, text = ''] = first.split(',');
    const point = () => {
      const target = fingerTarget(Number(fingerId));
      if (!target || !isOnTop(target)) return;
      stopLooking();
      const box = Number(side) ? [new GuideDialogBox(Number(side), text)] : [];
      this.#pointAt(Number(fingerId), box, {
        scope: this.#pointed,
        onTap: () => this.mainTaskFinger(others.join('|')),
        onGone: () => this.#pointed.begin(),
      });
    };
    // A screen that has just been asked for may still be loading.
    const stopLooking = this.#pointed.every(LOOK_EVERY, point, LOOKS);
  }

  /**
   * Begins a step, or shows one again that is done, as the way to another. The player sees first what he has achieved: the
   * step waits until it has been calm for so many looks.
   */
  #begin(step: GuideRow, wayTo?: GuideRow, calm = 0): void {
    if (wayTo && this.#isInReach(wayTo)) {
      // What lies between is done: another tap there would do something else by now.
      this.#begin(wayTo);
      return;
    }
    this.hideGuide();
    this.currStepId = step.step;
    const { viewid, fingerid } = step;
    const [screen] = [...this.#screens].find(([, id]) => id === viewid) ?? [];
    if (viewid && !screen) return;
    const onTap = () => (wayTo ? this.#goOn(step, wayTo) : this.#finish(step));
    const again = () => this.#begin(step, wayTo);
    const target = fingerid ? fingerTarget(fingerid) : screen;
    if (isCelebrating() || calm > 0) {
      // Who taps the part by himself meanwhile needs no finger any more.
      if (fingerid && target) this.#hear(target, { scope: this.#shown, onTap });
      const left = isCelebrating() || hasNews() ? CALM : calm - 1;
      this.#shown.every(LOOK_EVERY, () => this.#begin(step, wayTo, left), 1);
    } else if (fingerid && target && isOnTop(target)) {
      this.#pointAt(fingerid, this.#cover(step), { scope: this.#shown, onTap, onGone: again });
    } else if (!fingerid && (!target || isOnTop(target))) {
      // A quick second tap is meant for what was there before these words, and then for them, not for what follows.
      strayTaps.guard();
      const [cover] = this.#cover(step);
      cover!.once('pointertap', () => {
        strayTaps.guard();
        onTap();
      });
      if (!wayTo) this.#leaveOpen(step, cover!);
      // Whatever opens over the screen is read first.
      if (target) this.#shown.every(1, () => isOnTop(target) || again());
    } else if (!target && fingerid === GuideFingerIds.jiqi_btn) onTap();
    else if (!target && IN_DETAILS.includes(fingerid)) {
      this.showNewGuide(GuideConfig.getPrevStepId(step.step));
    } else this.#shown.every(LOOK_EVERY, again, 1);
  }

  /** Words don't keep the player from what they speak of: the part that the next finger would point at takes his tap. */
  #leaveOpen(step: GuideRow, cover: Follower): void {
    const next = GuideConfig.getGuideData(step.nextstep);
    const find = () => (next?.fingerid ? fingerTarget(next.fingerid) : undefined);
    const target = find();
    if (!next || next.viewid !== step.viewid || !target || !isOnTop(target)) return;
    this.#shown.every(1, () => (find() === target ? cover.follow(areaOf(target)) : this.#begin(step)));
    const onTap = () => {
      this.#finish(step);
      this.#finish(next);
    };
    this.#hear(target, { scope: this.#shown, onTap });
  }

  /** Whether the finger of a step has its part before it, on whatever screen. */
  #isInReach({ viewid, fingerid }: GuideRow): boolean {
    const target = !viewid && fingerid ? fingerTarget(fingerid) : undefined;
    return target !== undefined && isOnTop(target);
  }

  #finish({ step, group, nextstep }: GuideRow): void {
    record(group, step);
    const next = GuideConfig.getGuideData(nextstep);
    if (next) this.#begin(next, undefined, CALM);
    else this.showNewGuide(undefined);
    if (step === LAST_STEP) void platform.fireEvent(FireEventType.TRACK_EVENT, COMPLETE, COMPLETE);
  }

  /** Goes on to the step that is due, unless the tap has opened a screen that knows the rest of the way. */
  #goOn({ step, nextstep }: GuideRow, wayTo: GuideRow): void {
    if (this.currStepId !== step) return;
    if (nextstep === wayTo.step) this.#begin(wayTo);
    else this.#begin(GuideConfig.getGuideData(nextstep)!, wayTo);
  }

  /** Covers the stage and says what the step has to say. */
  #cover(step: GuideRow): Follower[] {
    const cover = new GuideFingerBg(step);
    const widgets = step.tip ? [cover, new GuideTips(step.tip, () => this.#askToSkip(step))] : [cover];
    return widgets.map((widget) => this.#add(widget, this.#shown));
  }

  #askToSkip({ group }: GuideRow): void {
    App.ViewManager.open(ViewConst.GuideAskView, {
      contStr: trRich(SKIP.question),
      leftBtnStr: tr(SKIP.no),
      rightBtnStr: tr(SKIP.yes),
      rightCallBack: () => {
        record(group, ENDED);
        this.showNewGuide(undefined);
      },
    });
  }

  /** Points at a part until it is tapped, or can't be any more: lists may draw anew, popups come up. */
  #pointAt(
    fingerId: number,
    others: readonly Follower[],
    { scope, onTap, onGone }: { scope: Scope; onTap: () => void; onGone: () => void },
  ): void {
    const target = fingerTarget(fingerId)!;
    // On a screen that opens right now it isn't in its place yet.
    if (isBox(target)) target.validateNow();
    const finger = this.#add(new GuideFinger(), scope);
    // What is said lies over the hand.
    for (const box of others) if (!box.parent) this.#add(box, scope);
    const followers = [...others, finger];
    const follow = () => {
      if (fingerTarget(fingerId) !== target || !isOnTop(target)) onGone();
      else for (const follower of followers) follower.follow(areaOf(target));
    };
    this.#hear(target, { scope, onTap });
    scope.every(1, follow);
    follow();
  }

  /** What the tap does itself comes first, also on a screen that has begun to hear it only later. */
  #hear(target: Container, { scope, onTap }: { scope: Scope; onTap: () => void }): void {
    const tapped = () => queueMicrotask(onTap);
    target.on('pointertap', tapped);
    scope.own(() => target.off('pointertap', tapped));
  }

  /** The question whether to skip the tutorial stays above what is added while the player reads it. */
  #add<Widget extends Container>(widget: Widget, scope: Scope): Widget {
    const { GUIDE } = LayerManager;
    const question = GUIDE.children.findIndex((child) => child instanceof BaseView);
    GUIDE.addChildAt(widget, question < 0 ? GUIDE.children.length : question);
    scope.own(() => (widget instanceof GuideFingerBg ? widget.leave() : widget.destroy({ children: true })));
    return widget;
  }
}

function record(group: number, step: number): void {
  applyFunc(ProtoType.AVATAR_GUIDERECORD_REQ, group, step);
}

/** Whether a part is shown and no other screen lies over its own. The bars cover nothing, nor does what takes no taps. */
function isOnTop(part: Container): boolean {
  const { GAME, UI_Main, FIXED_UI, UI_Popup, UI_Tips } = LayerManager;
  const layers: Container[] = [GAME, UI_Main, FIXED_UI, UI_Popup, UI_Tips];
  let screen = part;
  while (screen.parent && !layers.includes(screen.parent)) screen = screen.parent;
  const layer = layers.indexOf(screen.parent!);
  if (layer < 0) return false;
  const above = layers.slice(layer + 1).filter((other) => other !== FIXED_UI);
  const beside =
    screen.parent === FIXED_UI ? [] : screen.parent!.children.slice(screen.parent!.getChildIndex(screen) + 1);
  return ![...beside, ...above.flatMap(({ children }) => children)].some(
    (other) => other instanceof BaseView && other.eventMode !== 'none',
  );
}

/** Where a part lies on the stage. */
function areaOf(part: Container): Rectangle {
  const start = stage.toLocal({ x: 0, y: 0 }, part);
  const end = stage.toLocal({ x: part.width, y: part.height }, part);
  return new Rectangle(start.x, start.y, end.x - start.x, end.y - start.y);
}
