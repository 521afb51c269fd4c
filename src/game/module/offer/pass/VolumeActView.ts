/*
 * Lists the levels that have a reward and shows the player's level and experience above them.
 * `refresh` reads all of it from the event's state, and `#isAtTop` switches between the experience
 * bar and the label for the highest level. The list scrolls to the player's place once, on the
 * first refresh.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { CommArrow } from '@/common/list/CommArrow';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import type { PassEvent } from './passRules';
import { getMaxLevel, levelsOf } from './passRules';
import type { PassLevelCell } from './VolumeActRewardItem';

/** The levels of the pass, and how far the player is. */
export class VolumeActView extends skinned(ActivityPage<PassEvent>, 'VolumeActViewSkin') {
  readonly #arrows = new CommArrow(this.levelScr, this.levelList, 16);
  /**
   * Keeps later refreshes from pulling the list away from where the player has scrolled it.
   */
  #hasScrolled = false;

  override refresh(): void {
    const { event } = this;
    const { lv, exp, srt } = event.state;
    const levels = levelsOf(event.state);
    const listed = levels.filter(({ award, exaward }) => award.length || exaward.length);
    this.head.show({
      banner: 'xxc_img_banner1_jpg',
      desc: 12103,
      time: { left: srt, textId: 11661, endText: 3377 },
    });
    this.levelLb.textFlow = trRich(749, lv);
    this.fullLb.visible = this.#isAtTop;
    this.levelBtn.setRefusal(() => (this.#isAtTop ? 12108 : undefined));
    this.expBar.visible = !this.#isAtTop;
    // The search runs over `levels`, not `listed`, because the current level may have no reward
    // and still needs its experience. Without a row the maximum is 0.
    this.expBar.maximum = levels.find(({ level }) => level === lv)?.exp ?? 0;
    this.expBar.value = exp;
    this.levelList.items = listed.map((level): PassLevelCell => ({ ...level, event }));
    // With levels 1, 5 and 10 listed and the player at 7, the index is 1, the row of level 5.
    // Below the first listed level the search gives -1, which becomes 0.
    if (!this.#hasScrolled)
      this.#arrows.toIndex(
        Math.max(
          0,
          listed.findLastIndex(({ level }) => level <= lv),
        ),
      );
    this.#hasScrolled = true;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.levelBtn, () => App.ViewManager.open(ViewConst.VolumeActBuyLevelView));
  }

  get #isAtTop(): boolean {
    return this.event.state.lv >= getMaxLevel(this.event.state);
  }
}
