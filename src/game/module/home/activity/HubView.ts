import { ActEnterConfig, EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityConst } from '@/common/activity/ActivityConst';
import { type ActivityEntranceItem, ActivityUtil } from '@/common/activity/ActivityUtil';
import { PageStrip, type StripEntry } from '@/common/activity/PageStrip';
import { skinned } from '@/engine/ui/Component';
import type { BaseModel } from '@/framework/module/BaseModel';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';

const RANK_RACES = 11357;

/** What tells the hubs apart. */
interface Hub {
  /** The entrance whose events it shows. */
  entry: number;
  /** The picture of its title, where that isn't the skin's own. */
  title?: string;
  /** The resource group that it needs. */
  group?: string;
}

/** A window that shows the pages of many events, one at a time. */
class HubView extends skinned(BaseView, 'WdfulActMainSkin') {
  protected readonly hub: Hub = { entry: 0 };
  readonly #strip = new PageStrip(this, {
    entries: (chosenId) =>
      ActivityUtil.getOpenActivitiesShowInfoByEntrance(this.hub.entry).map((item) =>
        buttonOf(withMember(item, chosenId)),
      ),
    isOver: (id) => ActivityUtil.getActivityModelById(id)?.isEnd() ?? false,
    look: (id) => ActivityUtil.getActivityModelById(id)?.setSeen(),
  });

  /** Opens with the page of an event, or the first one. */
  override open(activityId?: number): void {
    super.open(activityId);
    this.#strip.open(activityId);
  }

  override refresh(): void {
    this.#strip.refresh();
  }

  override updateByModel(model: BaseModel, changeId?: number): void {
    // That one comes of the hub's own looking at the event.
    if (changeId === ActivityConst.CHOOSE_ACT_CHILD) return;
    super.updateByModel(model);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const { title, group } = this.hub;
    if (title) this.imgTitle.source = title;
    if (group) this.setResGp(group);
    this.helpBtn.visible = false;
    for (const part of [this.closeBtn, this.rectBg]) this.tap(part, () => this.closeSelf());
  }
}

/** Makes the screen of a hub. */
export function hubView(hub: Hub) {
  return class extends HubView {
    protected override readonly hub = hub;
  };
}

/** The events of a group have one button in their hub. */
function areGrouped(one: number, other: number): boolean {
  const entryOf = (id: number) => Number(ActEnterConfig.getActConf(id)?.enter);
  const isInGroup = (actid: number) => ActivityUtil.isContainGroup([{ actid }]);
  return isInGroup(one) && isInGroup(other) && entryOf(one) === entryOf(other);
}

/** The one button of a group leads to whichever of its events is chosen. */
function withMember(item: ActivityEntranceItem, actid = 0): ActivityEntranceItem {
  const isMember = areGrouped(item.actid, actid) && ActivityUtil.isActExist(actid);
  return isMember ? { ...item, actid, view: ActivityUtil.getActivityView(actid) } : item;
}

function buttonOf({ actid, name, icon, view }: ActivityEntranceItem): StripEntry {
  const { enter, group } = ActEnterConfig.getActConf(actid)!;
  const standsForGroup = Number(enter) === EntryId.WONDERFUL && Number(group) === 1;
  const isLit = () => ActivityUtil.getActivityModelById(actid)?.getActEff() ?? false;
  return { id: actid, name: standsForGroup ? tr(RANK_RACES) : name, icon, page: view, args: [actid], isLit };
}
