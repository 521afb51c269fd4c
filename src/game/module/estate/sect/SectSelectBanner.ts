/*
 * Lets its owner switch the lock, a rectangle and an image that show together, and the join button
 * independently.
 */
import { Component, skinned } from '@/engine/ui/Component';

/** The banner of a world's sects. */
export class SectSelectBanner extends skinned(Component, 'SectSelectBannerSkin', { picture: '', textId: 0 }) {
  setLock(isLocked: boolean): void {
    this.lockRect.visible = this.lockImg.visible = isLocked;
  }

  setBtnVis(isShown: boolean): void {
    this.btnJoin.visible = isShown;
  }
}
