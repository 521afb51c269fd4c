/*
 * Frames the season pass: a strip of tabs switches between the page of levels and the page of
 * tasks, and an effect plays when the level rises. The strip builds its entries from the config
 * and the event's state. `#shownLevel` remembers the level last seen, so `open` has to set it
 * before later refreshes compare against it.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ActivityPage } from '@/common/activity/ActivityPage';
import { PageStrip } from '@/common/activity/PageStrip';
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import { Group } from '@/engine/ui/Group';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { PassEvent } from './passRules';
import { isTopIconEff } from './passRules';
import { VolumeActConfig, VolumeType } from './VolumeActConfig';
import { VolumeActDayTaskView } from './VolumeActDayTaskView';
import { VolumeActView } from './VolumeActView';

const HELP = 12079;

const LEVELS = { viewId: ViewConst.VolumeActView, view: VolumeActView };
/**
 * The three tabs of tasks share this page, and the tab id in `args` tells it which list to show.
 */
const TASKS = { viewId: ViewConst.VolumeActDayTaskView, view: VolumeActDayTaskView };

/** The season pass with its four tabs. */
export class VolumeActMainView extends skinned(ActivityPage<PassEvent>, 'WdfulActMainSkin') {
  readonly #strip = new PageStrip(this, {
    // A tab's id is its position in the configured list, so the order there has to match the
    // numbers of `VolumeType`.
    entries: () =>
      VolumeActConfig.getBtnList().map((tab) => ({
        ...tab,
        page: tab.id === VolumeType.volume ? LEVELS : TASKS,
        args: [ActivityIds.VolumeAct, tab.id],
        isLit: () => isTopIconEff(this.event.state, tab.id),
      })),
  });
  readonly #effectGp = this.addChild(Object.assign(new Group(), { horizontalCenter: 0, verticalCenter: 0 }));
  #shownLevel = 0;

  /** Opens on a tab of `VolumeType`, or on the first. */
  override open(tab?: number): void {
    super.open(tab);
    // Without this the level that the player already had would count as a rise from 0.
    this.#shownLevel = this.event.state.lv;
    this.#strip.open(tab);
  }

  override refresh(): void {
    const { lv } = this.event.state;
    this.#strip.refresh();
    // The next season begins below.
    if (lv > this.#shownLevel) this.skeleton(this.#effectGp, 'yi_db_sxcg001', { playNum: 1 });
    // Opened at level 5, a refresh at 7 plays the effect once, and the next at 7 doesn't. It is
    // stored after a fall as well, so that rises in a new season are noticed.
    this.#shownLevel = lv;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.imgTitle.source = 'xxc_fonts_title_png';
    this.tap(this.helpBtn, () => openHelp(HELP));
    for (const part of [this.closeBtn, this.rectBg]) this.tap(part, () => this.closeSelf());
  }
}
