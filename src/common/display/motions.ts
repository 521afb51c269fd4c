import type { Container, PointData } from 'pixi.js';
import { clock } from '@/engine/clock';
import { Ease } from '@/engine/motion/Ease';
import { removeTweens, tween } from '@/engine/motion/tween';
import { DBUtils } from '@/framework/effects/DBUtils';
import { popImage, pushImage } from './pool';

/** A burst of light. */
export const BURST = 'wdsg_jgsxtxa_sa_002';
const LEVEL_UP = 'yi_db_sxcg001';

/** What ends the level-up words that a container shows. */
const levelUps = new WeakMap<Container, () => void>();

/** A star falls into its place and bursts there. */
export function showStarEffect(
  parent: Container,
  star: Container,
  x: number,
  y: number,
  width: number,
  height: number,
  callBack?: () => void,
): void {
  const middle = { x: x + width / 2, y: y + height / 2 };
  // It may still be falling for the last one won.
  removeTweens(star);
  star.visible = true;
  star.pivot.set(width / 2, height / 2);
  star.position.copyFrom(middle);
  tween(star)
    .set({ alpha: 0, scale: 20 })
    .to({ alpha: 1, scale: 1 }, 270, Ease.quadIn)
    .call(() => {
      removeTweens(star);
      star.visible = false;
      DBUtils.getInstance().addUIEffect(parent, BURST, { ...middle, playNum: 1 });
      callBack?.();
    });
}

/** Moves an object along the curve that the control point draws towards itself. */
export function bseAction(
  object: Container,
  duration: number,
  start: PointData,
  control: PointData,
  end: PointData,
  callBack?: () => void,
): void {
  removeTweens(object);
  const begin = clock.now();
  const place = () => {
    const done = duration > 0 ? Math.min(1, (clock.now() - begin) / duration) : 1;
    const [first, second, third] = [(1 - done) ** 2, 2 * done * (1 - done), done ** 2];
    object.position.set(
      first * start.x + second * control.x + third * end.x,
      first * start.y + second * control.y + third * end.y,
    );
  };
  place();
  tween(object, { onChange: place })
    .to({ x: end.x, y: end.y }, duration)
    .wait(300)
    .call(() => {
      removeTweens(object);
      callBack?.();
    });
}

/** Lets a word of success pop up and rise in the middle of a container, with its echo and sparks. */
export function addLvUpEffect(container: Container, picture = 'com_fonts_sjcg_png'): void {
  levelUps.get(container)?.();
  const [word, echo] = [popImage(picture), popImage(picture)];
  for (const image of [word, echo]) {
    Object.assign(image, { includeInLayout: false, eventMode: 'none', x: container.width / 2 });
    image.anchor.set(0.5);
    image.scale.set(0.57);
    container.addChild(image);
  }
  echo.alpha = 0;
  const effects = DBUtils.getInstance();
  const rise = () => {
    effects.addUIEffect(container, LEVEL_UP, { x: container.width / 2, playNum: 1 });
    tween(word)
      .to({ scale: 1.2 }, 130)
      .to({ scale: 1 }, 80)
      .to({ y: -28 }, 540)
      .to({ y: -50, alpha: 0 }, 420)
      .call(end);
    tween(echo)
      .to({ scale: 1.2, alpha: 1 }, 130)
      .to({ scale: 1, alpha: 0.87 }, 80)
      .to({ y: -28, alpha: 0 }, 540);
  };
  const end = () => {
    levelUps.delete(container);
    container.off('removedFromStage', end);
    effects.removeEffect(container, LEVEL_UP);
    for (const image of [word, echo]) {
      image.off('load', rise);
      image.removeFromParent();
      pushImage(image);
    }
  };
  levelUps.set(container, end);
  container.on('removedFromStage', end);
  // The first time its picture may come later than the word would last.
  if (word.isComing) word.once('load', rise);
  else rise();
}

/** Lets a row slide in from the right. Rows with rising indexes follow one another. */
export function doAddToStageAction(row: Container, index = 0): void {
  tween(row)
    .set({ alpha: 0, x: row.width })
    .wait(100 * index)
    .to({ x: 0, alpha: 1 }, 500, Ease.cubicOut);
}
