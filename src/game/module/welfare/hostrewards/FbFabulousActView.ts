/*
 * Runs liking and sharing side by side from one table. The first tap on a button sends the player
 * out through the platform, whose callback marks the deed as visited in the event's own state and
 * notifies. The button then turns into a claim, and the next tap sends the request for that deed.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';
import type { LikeEvent } from './hostRewards';

const CLAIM = 192;

/** In the order of their rewards in the template. */
const DEEDS = [
  {
    part: 'like',
    key: 'dzr',
    go: 13124,
    taken: 13126,
    event: FireEventType.FACEBOOK_FANS_HOME,
    claim: ProtoType.DIANZAN_DZREWARD_REQ,
  },
  {
    part: 'share',
    key: 'sr',
    go: 13125,
    taken: 13127,
    event: FireEventType.FACEBOOK_SHARE,
    claim: ProtoType.DIANZAN_SHAREREWARD_REQ,
  },
] as const;

/**
 * A union of both entries with their literal values, which lets names such as likeBtn be built
 * from part and still be type-checked.
 */
type Deed = (typeof DEEDS)[number];

/** The rewards for liking and for sharing the game's social page. Each can be claimed once the player has been there. */
export class FbFabulousActView extends skinned(ActivityPage<LikeEvent>, 'FbFabulousActSkin') {
  override open(): void {
    super.open();
    for (const deed of DEEDS) this.tap(this[`${deed.part}Btn`], () => this.#tapped(deed));
  }

  override refresh(): void {
    const { own, state, texts } = this.event;
    for (const [place, deed] of DEEDS.entries()) {
      const button = this[`${deed.part}Btn`];
      const isVisited = own[deed.part];
      const untaken = isVisited ? CLAIM : deed.go;
      this[`${deed.part}Row`].show(strToCommIconRenderData(texts.reward[place]));
      // The label for liking goes from 13124 before the visit to 192 after it, and to 13126 once
      // the reward is taken.
      button.label = tr(state[deed.key] ? deed.taken : untaken);
      button.look = isVisited ? 'gold' : 'jade';
      // Usable before the visit too, because the same button leads to the page.
      button.setUsable(!state[deed.key]);
    }
  }

  #tapped(deed: Deed): void {
    const { event } = this;
    const cameBack = () => {
      event.own[deed.part] = true;
      event.notify();
    };
    if (event.own[deed.part]) void this.applyFunc(deed.claim);
    else void platform.fireEvent(deed.event, cameBack, this);
  }
}
