/*
 * Checks how the middle of a display object is worked out through parents, scale and anchor, and
 * that growFromMiddle holds it still. The tests share one stage, which is emptied and fitted anew
 * after each.
 */
import { Texture } from 'pixi.js';
import { afterEach, expect, test } from 'vitest';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { DisplayUtils, growFromMiddle } from './DisplayUtils';

afterEach(() => {
  stage.removeChildren();
  stage.fit(720, 1280);
});

test('the centre is told in points of the stage, however it fits the window', () => {
  const group = stage.addChild(new Group());
  group.position.set(100, 200);
  group.scale.set(2);
  const button = group.addChild(new Group());
  button.setSize(60, 40);
  const picture = group.addChild(new Image(Texture.WHITE));
  picture.setSize(60, 40);
  picture.anchor.set(0.5, 1);
  for (const width of [720, 360]) {
    stage.fit(width, 1280);
    // Its middle is 30, 20 in its own points, doubled by the group's scale and moved by 100, 200.
    expect(DisplayUtils.getCentrePos(button)).toEqual({ x: 160, y: 240 });
    // The anchor puts the middle at 0, -20 in the picture's own points, hence 100 + 0 and 200 -
    // 40.
    expect(DisplayUtils.getCentrePos(picture)).toEqual({ x: 100, y: 160 });
  }
});

test('what has no parent can be taken off all the same', () => {
  const display = new DisplayUtils();
  const child = stage.addChild(new Group());
  for (const object of [child, child, undefined]) display.removeFromParent(object);
  expect([child.parent, stage.children.length]).toEqual([null, 0]);
});

test('what grows from its middle keeps that in place, also after it has got another size', () => {
  const part = stage.addChild(new Group());
  growFromMiddle(part);
  for (const [width, height] of [
    [60, 40],
    [200, 10],
  ] as const) {
    part.setSize(width, height);
    // The origin follows 'resize' only, so the new size has to take effect before the scales are
    // tried.
    part.validateNow();
    for (const scale of [0.5, 1, 2]) {
      part.scale.set(scale);
      expect(DisplayUtils.getCentrePos(part)).toEqual({ x: width / 2, y: height / 2 });
    }
    part.scale.set(1);
  }
});
