/*
 * Builds the column of pictures anew from the event's texts each time the notice opens.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import type { BdflEvent } from './BdflActController';

/** The pictures of the notice, one below the other. */
export class BdflActView extends skinned(ActivityPage<BdflEvent>, 'BdflActSkin') {
  override open(): void {
    super.open();
    // removeChildren only detaches the old pictures, so they are destroyed here before new ones
    // come.
    for (const shown of this.imageGp.removeChildren()) shown.destroy();
    for (const source of this.event.texts.reward)
      this.imageGp.addChild(Object.assign(new Image(), { source }));
  }
}
