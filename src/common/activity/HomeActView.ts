import { clock } from '@/engine/clock';
import { Component, skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { CHANNEL, follow } from '@/framework/module/hearing';
import { CommScroller } from '../list/CommScroller';
import { ActivityConst } from './ActivityConst';
import type { HomeActData, HomeActItem } from './HomeActItem';
import { homeEntries } from './homeEntries';

/** Where it shows that there are more: so far from the icons, and from the middle, where the title of the figure is. */
const MORE = { away: -46, aside: 116 };

/** The icons of the events on the home screen. It follows all events by itself, once a frame at most. */
export class HomeActView extends skinned(Component, 'HomeActViewSkin') {
  #isDue = false;
  /** Two rows show; more icons would push the side lists off the screen. */
  #arrows: CommScroller | undefined;
  #unfollow: (() => void) | undefined;

  update(): void {
    this.#isDue = false;
    this.list.items = this.onStage ? homeEntries() : [];
  }

  /** The icon of the blue diamond's entry. */
  getBlueBtn(): HomeActItem | undefined {
    return (this.list.cells as HomeActItem[]).find(({ data }) => (data as HomeActData | undefined)?.isBlue);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.#arrows = new CommScroller(this.scroller, this.list);
    this.#arrows.setArrowSource('zjm_img_more_png');
    this.#arrows.setArrowDes(MORE.away);
    this.#arrows.setArrowPosM(MORE.aside);
    this.#arrows.playAction(false);
    App.MessageCenter.addListener(ActivityConst.ACTIVITY_CHANGED, this.#refreshSoon, this);
    // Some hosts say only after the player has come home what they offer, or that the game is being reviewed.
    this.#unfollow = follow(CHANNEL, () => this.#refreshSoon());
    this.update();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#arrows?.destroy();
    App.MessageCenter.removeListener(ActivityConst.ACTIVITY_CHANGED, this.#refreshSoon, this);
    this.#unfollow?.();
    this.update();
  }

  #refreshSoon(): void {
    if (this.#isDue) return;
    this.#isDue = true;
    clock.beforeRender(() => this.#isDue && this.update());
  }
}
