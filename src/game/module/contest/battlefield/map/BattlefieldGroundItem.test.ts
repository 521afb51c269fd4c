/*
 * Checks giveWay with a thing at 0,0 and a player at four offsets. At 80 below, his name covers
 * that of the thing; at 80 above or beside, nothing does.
 */
import { Container } from 'pixi.js';
import { expect, test } from 'vitest';
import { commonStage } from '@test/common';
import { BattlefieldGroundItem } from './BattlefieldGroundItem';

commonStage();

test.each([
  ['under a player', 0, 0, false],
  ['under the name of a player one cell below', 0, 80, false],
  ['beside a player', 80, 0, true],
  ['one cell below a player', 0, -80, true],
])('the name of a thing %s', (_, x, y, isShown) => {
  const item = new BattlefieldGroundItem();
  const player = Object.assign(new Container(), { x, y });
  item.giveWay([player]);
  expect(item.nameLb.renderable).toBe(isShown);
  // A hidden player covers nothing, wherever he stands.
  player.visible = false;
  item.giveWay([player]);
  expect(item.nameLb.renderable).toBe(true);
});
