import { Component, skinned } from '@/engine/ui/Component';
import { figureSources } from './figureSources';
import { ownLook } from './look';

/** The player's own figure, which sits in a lotus with closed eyes. */
export class SeatedFigure extends skinned(Component, 'SeatedFigureSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.avatarBody.meditate();
    this.avatarBody.isHideVision();
    this.avatarBody.isHideTitle();
    const role = figureSources.role();
    if (role) this.avatarBody.updatePeople(ownLook(role));
  }
}
