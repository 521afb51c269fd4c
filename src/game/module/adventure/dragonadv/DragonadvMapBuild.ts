import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { EventStars } from './DadvDataVo';
import type { AdventureEvent } from './DragonadvConfig';

/** The building of an event or fight, with the stars that it has given. Its own point is its middle. */
export class DragonadvMapBuild extends skinned(BasePart, 'DragonadvMapBuildSkin') {
  setEventConf(event: AdventureEvent | undefined): void {
    this.iconImg.source = event?.building ?? '';
  }

  updateVo(record: EventStars | undefined): void {
    const stars = record?.s ?? 0;
    this.passImg.visible = this.starGrp.visible = stars > 0;
    [this.starImg1, this.starImg2, this.starImg3].forEach((star, place) => {
      star.source = place < stars ? 'lq_img_star05_png' : 'lq_img_star06_png';
    });
  }
}
