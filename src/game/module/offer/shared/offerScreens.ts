import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { registerComponents } from '@/engine/ui/registry';
import type { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { BaseView } from '@/framework/view/BaseView';
import { OfferButton } from './OfferButton';
import type { OfferTime } from './OfferHead';
import { OfferHead } from './OfferHead';
import type { OfferContent } from './OfferPanel';
import { OfferPanel } from './OfferPanel';

registerComponents('offer', { OfferButton, OfferHead });

/** What the function that fills a screen may use of it. */
export interface OfferScreen {
  /** The tab or page that the player has chosen; undefined until he does. */
  choice: number | undefined;
  choose(choice: number): void;
  /** What it was opened with behind the event's id. */
  readonly args: readonly unknown[];
  /** The event's time at the opening, for screens that don't follow later records. */
  readonly timeAtOpening: Countdown;
  readonly panel: OfferPanel;
  closeSelf(): void;
}

/** Says what a screen shows of its event now; where there is nothing left to show, the screen closes. */
type Fill<Event> = (event: Event, screen: OfferScreen) => OfferContent | undefined;

/** What a screen does besides showing. */
export interface OfferHabits<Event> {
  opened?(event: Event, screen: OfferScreen): void;
  /** Its event has changed; it is drawn anew after this. */
  heard?(event: Event, screen: OfferScreen, messageId: unknown): void;
  /** The changes that it lets pass. */
  ignores?: readonly unknown[];
}

/** Makes the page of an offer for a hub. */
export function offerPage<Event extends ActivityBaseModel>(
  fill: Fill<Event>,
  habits: OfferHabits<Event> = {},
) {
  return class OfferPage extends ActivityPage<Event> implements OfferScreen {
    readonly panel = this.addChild(new OfferPanel());
    choice: number | undefined;
    args: readonly unknown[] = [];
    timeAtOpening = new Countdown();

    override open(activityId?: number, ...args: unknown[]): void {
      super.open(activityId, ...args);
      this.args = args;
      this.choice = undefined;
      this.timeAtOpening = timeOf(this.event);
      habits.opened?.(this.event, this);
    }

    override refresh(): void {
      const content = fill(this.event, this);
      if (content) this.showContent(content);
      else this.closeSelf();
    }

    override updateByModel(model: BaseModel, messageId?: unknown): void {
      if (habits.ignores?.includes(messageId)) return;
      if (model === this.event && this.event.isExist) habits.heard?.(this.event, this, messageId);
      super.updateByModel(model, messageId);
    }

    choose(choice: number): void {
      this.choice = choice;
      this.refresh();
    }

    protected showContent(content: OfferContent): void {
      this.panel.show(content);
    }
  };
}

/** Makes the same in a window of its own. */
export function offerPopup<Event extends ActivityBaseModel>(fill: Fill<Event>, habits?: OfferHabits<Event>) {
  return class OfferPopup extends skinned(offerPage(fill, habits), 'EventPopupSkin') {
    constructor(...args: ConstructorParameters<typeof BaseView>) {
      super(...args);
      this.bodyGp.addChild(this.panel).fitPopup();
    }

    protected override showContent(content: OfferContent): void {
      this.dlg.title = content.title ?? this.event.actData?.name ?? '';
      super.showContent(content);
    }
  };
}

/** The time that an event has left. */
export function timeOf({ actData }: Pick<ActivityBaseModel, 'actData'>): Countdown {
  return actData?.time ?? new Countdown();
}

/** That time in the words that most pages have for it. */
export function usualTime(event: Pick<ActivityBaseModel, 'actData'>): OfferTime {
  return { left: timeOf(event), textId: 1045, endText: 10231 };
}
