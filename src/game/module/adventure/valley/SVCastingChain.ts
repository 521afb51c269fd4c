import type { Container } from 'pixi.js';
import { skinned } from '@/engine/ui/Component';
import { toast } from '@/framework/toast';
import { BasePart } from '@/framework/view/BasePart';

const SUCCEEDED = 12657;
const FAILED = 12658;

/** The clips of a line that lights up or breaks; the second line runs the other way. */
const FALLING = { lights: 'cjg_mc_jd1', breaks: 'cjg_mc_jd3', breaksAbove: 30 };
const RISING = { lights: 'cjg_mc_jd2', breaks: 'cjg_mc_jd5', breaksAbove: 28 };

/** The sword on the anvil, and the chain of four holes that casts light one by one. */
export class SVCastingChain extends skinned(BasePart, 'SVCastingChainSkin') {
  /** Each hole with the line that leads to it. */
  readonly #links = [
    { hole: this.liang1 },
    { hole: this.liang2, line: this.line12, clips: FALLING },
    { hole: this.liang3, line: this.line23, clips: RISING },
    { hole: this.liang4, line: this.line34, clips: FALLING },
  ];

  show(lit: number): void {
    this.beginScope();
    this.#showEffects(false);
    for (const [index, { hole, line }] of this.#links.entries()) {
      hole.visible = index < lit;
      if (line) line.visible = index < lit;
    }
  }

  /** Plays a cast after which so many holes are lit, then calls back. */
  play(lit: number, hasSucceeded: boolean, onEnd: () => void): void {
    this.#strike();
    if (hasSucceeded) this.#light(lit - 1, onEnd);
    else this.#break(lit, onEnd);
  }

  #showEffects(areShown: boolean): void {
    const parts = [
      this.cjg_mc_sg_02,
      this.cjg_mc_cz,
      this.cjg_zj_jian02,
      this.cjg_mc_jian,
      this.layer5,
      this.layer6,
    ];
    for (const part of parts) part.visible = areShown;
  }

  #strike(): void {
    this.#showEffects(true);
    this.tween(this.cjg_mc_sg_02).set({ alpha: 0 }).wait(100).to({ alpha: 1 }, 100).to({ alpha: 0 }, 700);
    this.after(200, () => this.clip(this.layer5, 'cjg_zj_bzgx', { playNum: 1 }));
    this.tween(this.cjg_mc_cz)
      .set({ angle: 84, alpha: 1 })
      .to({ angle: 0 }, 200)
      .to({ angle: 50 }, 300)
      .to({ angle: 84, alpha: 0.5 }, 200)
      .to({ alpha: 0 }, 200);
    for (const blade of [this.cjg_zj_jian02, this.cjg_mc_jian])
      this.tween(blade)
        .set({ verticalCenter: 0 })
        .wait(100)
        .to({ verticalCenter: 3 }, 100)
        .to({ verticalCenter: 0 }, 100);
    this.tween(this.cjg_zj_jian02).set({ alpha: 1 }).wait(800).to({ alpha: 0 }, 200);
  }

  #light(index: number, onEnd: () => void): void {
    const { hole, line, clips } = this.#links[index] ?? {};
    const delay = line ? 1000 : 0;
    if (line && clips) {
      this.#flash(700, clips.lights, line, 17, 30);
      this.#fadeIn(line, 300, 1300);
    }
    if (hole) {
      this.#flash(line ? 1500 : 700, 'cjg_mc_yq', hole, 47, 46);
      this.#fadeIn(hole, delay, 700);
    }
    this.after(delay + 900, () => toast(SUCCEEDED));
    this.after(delay + 1400, onEnd);
  }

  #break(index: number, onEnd: () => void): void {
    const { hole, line, clips } = this.#links[index] ?? {};
    if (line && clips) {
      line.visible = false;
      this.#flash(700, clips.breaks, line, 17, clips.breaksAbove);
    }
    if (hole) {
      hole.visible = false;
      this.#flash(900, 'cjg_mc_yq', hole, 47, 46);
      this.#flash(1000, 'cjg_mc_ps', hole, 47, 81);
    }
    this.after(1000, () => toast(FAILED));
    this.after(2000, onEnd);
  }

  /** Plays a clip after so many milliseconds, so far to the left of a part and above it. */
  #flash(time: number, clip: string, { x, y }: Container, left: number, above: number): void {
    this.after(time, () => this.clip(this.layer6, clip, { x: x - left, y: y - above, playNum: 1 }));
  }

  #fadeIn(part: Container, delay: number, held: number): void {
    this.tween(part).wait(delay).set({ visible: true, alpha: 0 }).wait(held).to({ alpha: 1 }, 200);
  }
}
