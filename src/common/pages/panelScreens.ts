import { type Component, skinned } from '@/engine/ui/Component';
import type { BaseModel } from '@/framework/module/BaseModel';
import type { BaseView } from '@/framework/view/BaseView';
import type { ActivityBaseModel } from '../activity/ActivityBaseModel';
import { ActivityPage } from '../activity/ActivityPage';

/** A part that fills a page or a popup. It shows what it is given and knows no event. */
export interface Panel<Content> extends Component {
  show(content: Content): void;
  /** Its event has changed, and not just something that the event hears; `show` follows. */
  eventChanged?(): void;
  /** It lies on the paper of a popup, and is as high as what it holds. */
  fitPopup?(): void;
}

/** Says what a screen shows of its event now. It also gets what the screen was opened with behind the event's id. */
export type ContentOf<Event, Content> = (event: Event, args: readonly unknown[]) => Content;

/** The page of an event that is filled by a panel. */
export function panelPage<Event extends ActivityBaseModel, Content>(
  makePanel: () => Panel<Content>,
  contentOf: ContentOf<Event, Content>,
) {
  return class PanelPage extends ActivityPage<Event> {
    readonly panel = this.addChild(makePanel());
    protected args: readonly unknown[] = [];

    override open(activityId?: number, ...args: unknown[]): void {
      super.open(activityId, ...args);
      this.args = args;
    }

    override refresh(): void {
      this.showContent(contentOf(this.event, this.args));
    }

    override updateByModel(model: BaseModel, ...args: unknown[]): void {
      if (model === this.event) this.panel.eventChanged?.();
      super.updateByModel(model, ...args);
    }

    protected showContent(content: Content): void {
      this.panel.show(content);
    }
  };
}

/** The same as a popup, under the title that its content names. */
export function panelPopup<Event extends ActivityBaseModel, Content extends { title?: string }>(
  makePanel: () => Panel<Content>,
  contentOf: ContentOf<Event, Content>,
) {
  return class PanelPopup extends skinned(panelPage(makePanel, contentOf), 'EventPopupSkin') {
    constructor(...args: ConstructorParameters<typeof BaseView>) {
      super(...args);
      // Later it would leave the stage for a moment, and its arrows with it.
      this.bodyGp.addChild(this.panel);
      this.panel.fitPopup?.();
    }

    protected override showContent(content: Content): void {
      this.dlg.title = content.title ?? '';
      super.showContent(content);
    }
  };
}
