/*
 * Brings the background of a floor to life: clips from a table for each floor, and on floor 1 also
 * looping tweens of its images. Clips and tweens are both started through the screen, which ties
 * them to it. Parts are looked up by name, and one that the layer lacks is skipped.
 */
import type { Component } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import type { BaseView } from '@/framework/view/BaseView';

/** A clip, the groups of the map that play it, and whether it shines. */
type Decoration = readonly [clip: string, groups: readonly string[], shines?: boolean];

/**
 * Numbers from 0: counted('f2DgGp', 5) gives f2DgGp0 to f2DgGp4. The torches count from 1 instead.
 */
const counted = (name: string, count: number) => Array.from({ length: count }, (_, index) => name + index);
const TORCHES = [1, 2, 3];

const CLIPS: Readonly<Record<number, readonly Decoration[]>> = {
  1: [
    ['ruinsGuangXiao', ['gxEffGp'], true],
    ...TORCHES.map((torch): Decoration => [`ruinsHuo${torch}`, [`hy${torch}EffGp`]]),
  ],
  2: [
    ['ruins_f2_dg', counted('f2DgGp', 5)],
    ['ruins_f2_yg', counted('f2YgGp', 5), true],
    ['ruins_f2_menlian', ['f2mlGp']],
    ['ruins_f2_dt', ['f2dtGp']],
  ],
  3: [
    ['ruins_f3_xuepiao', ['f3XpGp'], true],
    ['ruins_f3_pb1', ['f3Pb1Gp']],
    ['ruins_f3_pb2', ['f3Pb2Gp']],
    ['ruins_f3_gg', ['f3GGGp']],
    ['ruins_f3_baiwu1', counted('f3BwGp', 4), true],
    ['ruins_f3_baiwu2', ['f3Bw2Gp'], true],
  ],
};

/** Sets the background of a floor in motion until the screen closes. */
export function playDecorations(screen: BaseView, layer: Component, fid: number): void {
  // A floor without an entry plays no clips.
  for (const [clip, groups, shines] of CLIPS[fid] ?? []) {
    for (const name of groups) {
      const group = layer.part(name);
      if (group) screen.clip(group, clip, shines ? { blendMode: 'add' } : {});
    }
  }
  if (fid !== 1) return;
  const loop = (name: string) => {
    const image = layer.part<Image>(name);
    return image && screen.tween(image, { loop: true });
  };
  // Each loop ends on the values it was set to, so it starts over without a jump.
  for (const name of ['dp1Img', 'dp2Img'])
    loop(name)?.set({ alpha: 0 }).to({ alpha: 0.25 }, 500).to({ alpha: 0 }, 500);
  for (const torch of TORCHES) {
    loop(`s${torch}Img`)?.set({ scale: 2 }).to({ scale: 1.9 }, 500).to({ scale: 2 }, 500);
    // The six steps add up to 1000 ms, as long as the two of the s images, so both keep in step.
    loop(`b${torch}Img`)
      ?.set({ alpha: 1, scale: 2 })
      .to({ alpha: 0.4 }, 200)
      .to({ alpha: 0.8 }, 100)
      .to({ alpha: 0.4 }, 200)
      .to({ alpha: 0.8 }, 100)
      .to({ alpha: 0.4 }, 200)
      .to({ alpha: 1 }, 200);
  }
}
