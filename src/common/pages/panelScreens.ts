import { type Component, skinned } from '@/engine/ui/Component';
import type { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { BaseView } from '@/framework/view/BaseView';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { ActivityConst } from '../activity/ActivityConst';
import { ActivityPage } from '../activity/ActivityPage';

/** A part that fills a page or a popup. It shows what it is given and knows no event. */
export interface Panel<Content> extends Component {
  show(content: Content): void;
  /** Its event has changed, and not just something that the event hears; `show` follows. */
  eventChanged?(): void;
  /** It lies on the paper of a popup, and is as high as what it holds. */
  fitPopup?(): void;
}

/** What the functions that fill a screen may use of it. */
export interface PanelScreen<Part = unknown> {
  readonly panel: Part;
  /** What it was opened with behind the event's id. */
  readonly args: readonly unknown[];
  /** The event's time at the opening, for screens that don't follow later records. */
  readonly timeAtOpening: Countdown;
  /** The tab or page that the player has chosen; undefined until he does. */
  choice: number | undefined;
  choose(choice: number): void;
  closeSelf(): void;
}

/** Says what a screen shows of its event now; where there is nothing left to show, the screen closes. */
export type ContentOf<Event, Content, Part = unknown> = (
  event: Event,
  screen: PanelScreen<Part>,
) => Content | undefined;

/** What a screen does besides showing. */
export interface PanelHabits<Event, Part> {
  opened?(event: Event, screen: PanelScreen<Part>): void;
  /** Its event has changed; it is drawn anew after this. */
  heard?(event: Event, screen: PanelScreen<Part>, messageId: unknown): void;
  /** The changes that it lets pass. */
  ignores?: readonly unknown[];
}

/** The page of an event that is filled by a panel. */
export function panelPage<
  Event extends ActivityBaseModel,
  Content,
  Part extends Panel<Content> = Panel<Content>,
>(makePanel: () => Part, contentOf: ContentOf<Event, Content, Part>, habits: PanelHabits<Event, Part> = {}) {
  return class PanelPage extends ActivityPage<Event> implements PanelScreen<Part> {
    readonly panel = this.addChild(makePanel());
    args: readonly unknown[] = [];
    timeAtOpening = new Countdown();
    choice: number | undefined;

    override open(activityId?: number, ...args: unknown[]): void {
      super.open(activityId, ...args);
      this.args = args;
      this.timeAtOpening = this.event.actData!.time;
      this.choice = undefined;
      habits.opened?.(this.event, this);
    }

    override refresh(): void {
      const content = contentOf(this.event, this);
      if (content) this.showContent(content);
      else this.closeSelf();
    }

    override updateByModel(model: BaseModel, messageId?: unknown): void {
      if (habits.ignores?.includes(messageId)) return;
      // What the client finds out by itself, such as that another module has lit the red dot, is no change of the event.
      const hasChanged = model === this.event && !Object.values<unknown>(ActivityConst).includes(messageId);
      if (hasChanged) this.panel.eventChanged?.();
      if (hasChanged && this.event.isExist) habits.heard?.(this.event, this, messageId);
      super.updateByModel(model, messageId);
    }

    choose(choice: number): void {
      this.choice = choice;
      this.refresh();
    }

    protected showContent(content: Content): void {
      this.panel.show(content);
    }
  };
}

/** The same as a popup, under the title that its content names, or else the event's name. */
export function panelPopup<
  Event extends ActivityBaseModel,
  Content extends { title?: string },
  Part extends Panel<Content> = Panel<Content>,
>(makePanel: () => Part, contentOf: ContentOf<Event, Content, Part>, habits?: PanelHabits<Event, Part>) {
  return class PanelPopup extends skinned(panelPage(makePanel, contentOf, habits), 'EventPopupSkin') {
    constructor(...args: ConstructorParameters<typeof BaseView>) {
      super(...args);
      // Later it would leave the stage for a moment, and its arrows with it.
      this.bodyGp.addChild(this.panel);
      this.panel.fitPopup?.();
    }

    protected override showContent(content: Content): void {
      this.dlg.title = content.title ?? this.event.actData!.name;
      super.showContent(content);
    }
  };
}
