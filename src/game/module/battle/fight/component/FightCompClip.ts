import type { Container, PointData } from 'pixi.js';
import { FightClip } from './FightClip';
import { FightComp } from './FightComp';
import { type PlayOptions, playOnce } from './playOnce';

export interface ClipOptions extends PlayOptions {
  name: string;
  at: PointData;
  anchor?: Partial<PointData>;
  scale?: number;
  isMirrored?: boolean;
  /** Plays until it is stopped, and calls nobody. */
  lasts?: boolean;
}

/** The clip of a skill, of a hit, or of an effect on a unit. It goes when it has played. */
export class FightCompClip extends FightComp {
  constructor(layer: Container, options: ClipOptions) {
    super();
    const { name, at, anchor, isMirrored, lasts, onStart, onEnd } = options;
    const scale = options.scale || 1;
    const clip = layer.addChild(this.owned(new FightClip(anchor)));
    clip.position.copyFrom(at);
    clip.scale.set(isMirrored ? -scale : scale, scale);
    if (lasts) {
      clip.source = name;
      return;
    }
    playOnce(this.scope, clip, name, {
      onStart,
      onEnd: () => {
        this.stop();
        onEnd?.();
      },
    });
  }

  /** Calls back when it has gone, for whatever reason. */
  onStop(call: () => void): void {
    this.scope.own(call);
  }
}
