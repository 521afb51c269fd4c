import type { Group } from '@/engine/ui/Group';
import type { Image } from '@/engine/ui/Image';
import type { BaseView } from '@/framework/view/BaseView';

/** The bands of clouds: their height, and the four places that each cloud passes. */
const BANDS = [
  [338, [1236, 1093, 949, 806]],
  [370, [884, 741, 597, 454]],
  [378, [444, 301, 157, 14]],
] as const;
/** How a cloud looks at each of these places. */
const LOOKS = [
  { scale: 1.1, alpha: 0 },
  { scale: 1.01, alpha: 0.8 },
  { scale: 0.93, alpha: 0.8 },
  { scale: 0.85, alpha: 0 },
] as const;
const DRIFT = 3330;

const GATE = { leaves: 8, right: 1180, left: -440, time: 1660 };

/** Each cloud moves to the place of the one before it, so that the bands drift without a seam. */
export function driftClouds(screen: BaseView): void {
  BANDS.forEach(([y, places], band) => {
    for (const place of [1, 2, 3] as const) {
      const cloud = screen.part<Image>(`img${band * 3 + place}`);
      if (!cloud) continue;
      screen
        .tween(cloud, { loop: true })
        .set({ x: places[place], y, ...LOOKS[place] })
        .to({ x: places[place - 1]!, ...LOOKS[place - 1]! }, DRIFT);
    }
  });
}

/** The mist before the grounds parts to both sides. */
export function openGate(screen: BaseView, gate: Group): void {
  gate.visible = true;
  for (let leaf = 1; leaf <= GATE.leaves; leaf++) {
    const image = screen.part<Image>(`openImg${leaf}`);
    if (!image) continue;
    const slide = screen
      .tween(image)
      .to({ x: leaf <= GATE.leaves / 2 ? GATE.right : GATE.left, alpha: 0 }, GATE.time);
    if (leaf === GATE.leaves) slide.call(() => gate.removeFromParent());
  }
}
