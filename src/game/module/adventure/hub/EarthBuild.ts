import { CommTap } from '@/common/button/CommTap';
import { setGrayFilter } from '@/common/display/colours';
import { Component, skinned } from '@/engine/ui/Component';

/** A building on the map of a world, with its name. */
export class EarthBuild extends skinned(Component, 'EarthBuildSkin', {
  buildStr: '',
  nameStr: '',
  buildX: 0,
  buildY: 0,
}) {
  constructor() {
    super();
    new CommTap(this);
  }

  /** Nothing is in it. */
  setEmpty(isEmpty: boolean): void {
    this.buildImg.gray = isEmpty;
    this.nameGrp.visible = !isEmpty;
  }

  /** The player can't enter yet. */
  setLock(isLocked: boolean): void {
    setGrayFilter(this, isLocked);
  }

  setRed(isRed: boolean): void {
    this.redImg.visible = isRed;
  }
}
