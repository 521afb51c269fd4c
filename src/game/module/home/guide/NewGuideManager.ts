import { type Container, Rectangle } from 'pixi.js';
import { AvatarUtil } from '@/common/AvatarUtil';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { fingerTarget, guidedScreen } from '@/common/guidedScreens';
import { stage } from '@/engine/Stage';
import { layOutNow } from '@/engine/ui/Box';
import { Scroller } from '@/engine/ui/Scroller';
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
import { ENDED, stepDueOn } from './steps';

const SKIP = { question: 1820, no: 1821, yes: 1822 };

/** With this step the channel counts the tutorial as done. */
const LAST_STEP = 10306;
const COMPLETE = 'tutorialComplete';

/** What stays with the part that a finger points at. */
interface Follower extends Container {
  follow(area: Rectangle): void;
}

/** What happens when the part is tapped, and in each frame in which it isn't there. */
interface Pointing {
  scope: Scope;
  onTap(): void;
  onMissing(): void;
}

/**
 * Leads a new player through the steps of a table, each on its screen. The part that a finger points at gets the
 * player's own touch; all else is covered meanwhile. Nothing is covered while that part can't be tapped. The server keeps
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
    if (!screen?.id || screen.isMeant?.(...args) === false) return;
    this.#screens.set(view, screen.id);
    if (AvatarUtil.getLv() >= AvatarConfig.getInitNumber('guideLv')) return;
    const role = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    const due = stepDueOn(screen.id, role.getGuideRecord());
    if (due) this.showNewGuide(due.step);
  }

  closeNewGuideByClose(view: Container): void {
    const id = this.#screens.get(view);
    if (!this.#screens.delete(view)) return;
    const current = GuideConfig.getGuideData(this.currStepId);
    if (!current || current.viewid === id) this.hideGuide();
  }

  /** Shows a step, at once or as soon as its screen opens; without one the tutorial rests. */
  showNewGuide(stepId: number | undefined): void {
    this.hideGuide();
    const step = GuideConfig.getGuideData(stepId);
    this.currStepId = step?.step;
    if (!step || (step.viewid && ![...this.#screens.values()].includes(step.viewid))) return;
    const cover = new GuideFingerBg(step);
    const tips = step.tip ? [new GuideTips(step.tip, () => this.#askToSkip(step))] : [];
    if (step.fingerid) {
      this.#pointAt(step.fingerid, [cover, new GuideFinger(), ...tips], {
        scope: this.#shown,
        // The tap may have opened a screen on which another step is due. That one shows later.
        onTap: () => this.finishCurrStep(step),
        onMissing: () => this.#goOnWithout(step),
      });
      return;
    }
    this.#add([cover, ...tips], this.#shown);
    cover.once('pointertap', () => {
      // A quick second tap is meant for these words, not for what they have covered.
      strayTaps.guard();
      this.finishCurrStep();
    });
  }

  finishCurrStep(current = GuideConfig.getGuideData(this.currStepId)): void {
    if (!current) return;
    const { step, group, nextstep } = current;
    record(group, step);
    this.showNewGuide(nextstep);
    if (step === LAST_STEP) void platform.fireEvent(FireEventType.TRACK_EVENT, COMPLETE, COMPLETE);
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
    const box = Number(side) ? [new GuideDialogBox(Number(side), text)] : [];
    this.#pointAt(Number(fingerId), [new GuideFinger(), ...box], {
      scope: this.#pointed,
      onTap: () => this.mainTaskFinger(others.join('|')),
      onMissing: () => this.#pointed.begin(),
    });
  }

  /** Without a breakthrough to make its step is done. The details of a thing are opened by the step before. */
  #goOnWithout({ step, fingerid }: GuideRow): void {
    if (fingerid === GuideFingerIds.jiqi_btn) this.finishCurrStep();
    if (fingerid === GuideFingerIds.item_use) this.showNewGuide(GuideConfig.getPrevStepId(step));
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

  /** Points at a part until it is tapped, whenever it can be: lists draw anew, popups come up. */
  #pointAt(fingerId: number, widgets: readonly Follower[], { scope, onTap, onMissing }: Pointing): void {
    let heard: Container | undefined;
    const hear = (target?: Container) => {
      heard?.off('pointertap', onTap);
      heard = target;
      heard?.on('pointertap', onTap);
    };
    for (const widget of widgets) widget.visible = false;
    this.#add(widgets, scope);
    scope.own(() => hear());
    scope.every(1, () => {
      // On a screen that has just opened the parts aren't in their places yet.
      layOutNow();
      const target = fingerTarget(fingerId);
      if (target !== heard) hear(target);
      const isShown = target !== undefined && isInReach(target);
      for (const widget of widgets) {
        widget.visible = isShown;
        if (isShown) widget.follow(areaOf(target));
      }
      if (!target) onMissing();
    });
  }

  /** The question whether to skip the tutorial stays above what is added while the player reads it. */
  #add(widgets: readonly Container[], scope: Scope): void {
    const { GUIDE } = LayerManager;
    const question = GUIDE.children.findIndex((child) => child instanceof BaseView);
    for (const [index, widget] of widgets.entries()) {
      GUIDE.addChildAt(widget, question < 0 ? GUIDE.children.length : question + index);
      scope.own(() => widget.destroy({ children: true }));
    }
  }
}

function record(group: number, step: number): void {
  applyFunc(ProtoType.AVATAR_GUIDERECORD_REQ, group, step);
}

/**
 * Whether a part isn't scrolled out of sight and no other screen lies over its own. The bars cover nothing, nor does what
 * takes no taps.
 */
function isInReach(part: Container): boolean {
  const { x, y, width, height } = areaOf(part);
  const { GAME, UI_Main, FIXED_UI, UI_Popup, UI_Tips } = LayerManager;
  const layers: Container[] = [GAME, UI_Main, FIXED_UI, UI_Popup, UI_Tips];
  let screen = part;
  while (screen.parent && !layers.includes(screen.parent)) {
    screen = screen.parent;
    if (screen instanceof Scroller && !areaOf(screen).contains(x + width / 2, y + height / 2)) return false;
  }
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
