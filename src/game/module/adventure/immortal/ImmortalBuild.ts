import { CommTap } from '@/common/button/CommTap';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** A building on the island of the immortals. */
export class ImmortalBuild extends skinned(BasePart, 'ImmortalBuildSkin') {
  constructor() {
    super();
    new CommTap(this);
  }

  initData(picture: string, namePicture: string): void {
    this.buildImg.source = picture;
    this.nameImg.source = namePicture;
  }

  /** Lights it while something waits there. */
  setLightImgShow(isOn: boolean): void {
    this.lightGrp.visible = isOn;
    if (isOn) this.clip(this.lightGrp, 'yj_mc_txgx');
    else this.beginScope();
  }
}
