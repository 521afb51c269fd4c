import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { BasePart } from '@/framework/view/BasePart';

interface Sky {
  cloud: string;
  anchors: readonly (readonly [x: number, y: number])[];
  hasSun: boolean;
}

// biome-ignore format: a table of points
const SKIES: Readonly<Record<number, Sky>> = {
  1: { cloud: 'zcqh_mc_yunwu_00_png', hasSun: true, anchors: [
    [256, 78], [122, 214], [524, 162], [268, 302], [134, 438], [536, 386], [250, 568], [116, 704], [518, 652],
    [250, 836], [116, 972], [518, 920], [252, 1100], [118, 1236], [520, 1184],
  ] },
  2: { cloud: 'zcqh_mc_yunwu_01_png', hasSun: true, anchors: [
    [322, 284], [102, 432], [544, 374], [300, 618], [80, 766], [522, 708], [254, 1000], [34, 1148], [476, 1090],
  ] },
  3: { cloud: 'zcqh_mc_hsyw_png', hasSun: false, anchors: [
    [336, 234], [150, 382], [530, 304], [338, 618], [152, 766], [532, 688], [362, 986], [176, 1134], [556, 1056],
  ] },
};

/** The stations of a cloud. The three of an anchor each drift from one to the next, so they look like one. */
const DRIFT = [
  { scale: 0.85, alpha: 0, x: 0 },
  { scale: 0.93, alpha: 0.8, x: 143 },
  { scale: 1.01, alpha: 0.8, x: 286 },
  { scale: 0.93, alpha: 0, x: 429 },
] as const;
const DRIFT_TIME = 3000;
/** How far below the others the third one drifts. */
const THIRD_BELOW = 110;

/** Milliseconds in which a bolt lights up, fades and rests, and the pause after the first of the four. */
const BOLT = { up: 260, down: 270, rest: 70, pause: 1800 };

/** The sky of a difficulty: drifting clouds, and sun or lightning. */
export class EmpyreanMapAnim extends skinned(BasePart, 'EmpyreanMapAnimSkin') {
  #difficulty = 0;

  setAnim(difficulty: number): void {
    this.#difficulty = difficulty;
    const sky = SKIES[difficulty];
    if (!sky || !this.onStage) return;
    this.beginScope();
    this.bgImg.source = `ctm_img_zs${difficulty}_png`;
    this.taiyangImg.visible = sky.hasSun;
    this.leiGp.visible = !sky.hasSun;
    for (const [x, y] of sky.anchors) this.#addClouds(sky.cloud, x, y);
    if (sky.hasSun) this.#shine();
    else this.#storm();
  }

  protected override enterStage(): void {
    super.enterStage();
    this.setAnim(this.#difficulty);
  }

  #addClouds(source: string, x: number, y: number): void {
    DRIFT.forEach((from, index) => {
      const to = DRIFT[index + 1];
      if (!to) return;
      const cloud = this.cloudGp.addChild(
        Object.assign(new Image(), { source, y: index === 2 ? y + THIRD_BELOW : y }),
      );
      cloud.anchor.set(0.5);
      this.own(() => cloud.destroy());
      this.tween(cloud, { loop: true })
        .set({ ...from, x: x + from.x })
        .to({ ...to, x: x + to.x }, DRIFT_TIME);
    });
  }

  #shine(): void {
    this.tween(this.taiyangImg, { loop: true })
      .set({ alpha: 0 })
      .to({ alpha: 1 }, 1500)
      .to({ alpha: 0 }, 3000)
      .to({ alpha: 1 }, 4500)
      .to({ alpha: 0 }, 6000);
    this.clip(this.effGrp, 'sg_zjm_ddh_sfx');
    this.tween(this.effGrp, { loop: true }).set({ x: 0, y: 320 }).to({ x: 755, y: 90 }, 6000);
  }

  #storm(): void {
    const { up, down, rest, pause } = BOLT;
    const length = up + down + rest;
    const bolts = [this.leiImg2, this.leiImg3, this.leiImg4, this.leiImg5];
    this.tween(this.leiImg1, { loop: true }).set({ alpha: 0 }).to({ alpha: 1 }, 400).to({ alpha: 0 }, 400);
    bolts.forEach((bolt, place) => {
      this.tween(bolt, { loop: true })
        .set({ alpha: 0 })
        .wait(place * length)
        .to({ alpha: 1 }, up)
        .to({ alpha: 0 }, down)
        .wait(rest + pause - place * length);
    });
  }
}
