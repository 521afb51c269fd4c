import { Component, skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { WishSpringConfig } from '../WishSpringConfig';

/** The portrait of a player at a red packet, or without a gender the picture of the event. */
export class WishSpringRedHeadPanel extends skinned(Component, 'WishSpringRedHeadPanelSkin') {
  initData(gender?: number, face: readonly Numeric[] = [], clothes = 0, hidesFashion = 0): void {
    this.eventImg.source = WishSpringConfig.getInitValue('redpacketIcon') ?? '';
    this.eventImg.visible = !gender;
    this.headIcon.visible = Boolean(gender);
    if (gender)
      this.headIcon.update({ fvo: { ge: gender, ics: face, cw: clothes, hi: Number(hidesFashion) } });
  }
}
