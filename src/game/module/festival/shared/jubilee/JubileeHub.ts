import { ActivityPage } from '@/common/activity/ActivityPage';
import type { DrawLinkItem } from '@/common/lottery/DrawLinkItem';
import { App } from '@/framework/App';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { isUnseen, type Jubilee, type JubileeEvent, markSeen } from './jubilee';

/** A button of a hub. */
export interface HubEntry<Event> {
  view: ViewName;
  name: string;
  icon: string;
  isRed(event: Event): boolean;
}

/** Whether the icon of a jubilee glows. */
export function isHubRed<Event extends Jubilee>(event: Event, entries: readonly HubEntry<Event>[]): boolean {
  return (!event.isEnd() && isUnseen(event, 'isMainJoin')) || entries.some(({ isRed }) => isRed(event));
}

/** Base of a jubilee's main screen, whose skin has the buttons `entry1` and so on. */
export class JubileeHub<Event extends JubileeEvent> extends ActivityPage<Event> {
  override open(): void {
    super.open();
    markSeen(this.event, 'isMainJoin');
  }

  override updateByModel(model: BaseModel, ...args: unknown[]): void {
    const { goneText } = this.event.look;
    super.updateByModel(model, ...args);
    if (!this.isShow()) toast(goneText);
  }

  /** `iconList` has names and pictures that stand in for those of the first entries. */
  protected showEntries(entries: readonly HubEntry<Event>[], iconList: readonly string[][]): void {
    for (const [place, entry] of entries.entries()) {
      const [label = entry.name, icon = entry.icon] = iconList[place] ?? [];
      const button = this.part<DrawLinkItem>(`entry${place + 1}`);
      const open = () => void App.ViewManager.open<number>(ViewConst[entry.view]);
      if (button) button.data = { label, icon, isLit: entry.isRed(this.event) && !this.event.isDark, open };
    }
  }
}
