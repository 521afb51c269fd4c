import { skinned } from '@/engine/ui/Component';
import { AvatarIcon, type LookEntry } from './AvatarIcon';
import { figureSources } from './figureSources';
import type { Look } from './look';
import { pathBadge } from './pathBadge';

/** The head of a player in a square, with the badge of the path. It knows no look under `cvo`. */
export class AvatarIconRect extends skinned(AvatarIcon, 'AvatarIconRectSkin') {
  override update(entry?: Omit<LookEntry, 'cvo'>): void {
    super.update(entry);
    this.jobImg.visible = figureSources.hasPaths();
    if (this.jobImg.visible) this.updateIconImg(entry ? this.look?.job : figureSources.job());
  }

  /** Shows the badge of a path. */
  updateIconImg(job?: number): void {
    this.jobImg.source = pathBadge(job);
  }

  protected override lookOf({ avo, fvo }: LookEntry): Look | undefined {
    return avo ?? fvo;
  }

  protected override lacksClothes(): void {}

  protected override place(isMan: boolean): void {
    this.avatarBody.scale.set(isMan ? 0.26 : 0.25);
    this.avatarBody.verticalCenter = isMan ? 52 : 62;
  }

  protected override clip(): void {
    this.contentGp.mask = this.maskRect;
  }
}
