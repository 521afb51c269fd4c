/*
 * Borrows an image from the pool, turns it towards the target and moves it there in a straight
 * line at the replay's speed.
 */
import type { Container, PointData } from 'pixi.js';
import type { SkillRow } from '@/common/config/SkillConfig';
import { popImage, pushImage } from '@/common/display/pool';
import { FightD } from '../FightD';
import { FightT } from '../FightT';
import { FightComp } from './FightComp';

/** The picture of a skill that flies head first to its target. Stopped on the way, it calls nobody. */
export class FightCompBullet extends FightComp {
  constructor(layer: Container, skill: SkillRow, from: PointData, to: PointData, onArrival?: () => void) {
    super();
    const image = layer.addChild(popImage(skill.bullet));
    // The image must leave the layer before it returns to the pool, on arrival as well as on an
    // early stop.
    this.scope.own(() => {
      image.removeFromParent();
      pushImage(image);
    });
    image.includeInLayout = false;
    image.pivot.set(skill.bulletax ?? 0, skill.bulletay ?? 0);
    image.position.copyFrom(from);
    image.rotation = Math.atan2(to.y - from.y, to.x - from.x);
    this.scope
      .tween(image)
      .to({ x: to.x, y: to.y }, FightD.getTime(FightT.bulletMoveTo))
      .call(() => {
        // Stopping first means that the picture is gone before `onArrival` starts whatever
        // follows.
        this.stop();
        onArrival?.();
      });
  }
}
