/*
 * Starts timers, listeners, a tween and a sprite under different owners, then checks which of them
 * `Leftovers` reports against an earlier snapshot. The tracker must be made before these starts,
 * as it wraps the functions that make them. Half are then ended, and the report is taken again.
 */
import { Container, Sprite } from 'pixi.js';
import { expect, test } from 'vitest';
import { clock } from '@/engine/clock';
import { removeTweens, tween } from '@/engine/motion/tween';
import { stage } from '@/engine/Stage';
import { BaseModel } from '@/framework/module/BaseModel';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { MessageCenter } from '@/framework/net/MessageCenter';
import { TimerManager } from '@/framework/timer/TimerManager';
import { LayerManager } from '@/framework/view/layers';
import { Leftovers } from './Leftovers';

const nothing = () => {};
const headings = (lines: string[]) => lines.map((line) => line.split('\n', 1)[0]);

test('names what outlives its screen, and where it was started', () => {
  clock.manual();
  stage.addChild(LayerManager.UI_Main);
  const leftovers = new Leftovers();
  const timers = TimerManager.getInstance();
  const center = MessageCenter.getInstance();
  const screen = new Container();
  // Its owner is off the stage, so only its presence in `before` keeps it out of the reports.
  timers.doTimer(1000, 0, function old() {}, screen);
  const before = leftovers.running();

  // A model or module scope counts as a lasting owner, so neither timer is reported.
  timers.doTimer(1000, 0, nothing, new BaseModel());
  new ModuleScope().every(1000, nothing);
  timers.doTimer(300, 1, function once() {}, screen);
  center.addListener(1, nothing, screen);
  center.addListener(2, nothing, screen);
  stage.on('resize', nothing);
  const stop = clock.onFrame('timers', nothing);
  const picture = LayerManager.UI_Main.addChild(new Sprite());
  // Not reported yet, since its target is still on the stage.
  tween(picture, { loop: true }).to({ alpha: 0 }, 100);
  expect(headings(leftovers.since(before))).toEqual([
    'left behind a listener to message 1',
    'left behind a listener to message 2',
    'left behind a listener to "resize" of Stage "stage"',
    'left behind a listener to frames',
    'left behind a timer (once, 300 ms)',
    'left behind Sprite on the stage',
  ]);

  // Passes the 300 ms at which the one-shot timer ends by itself.
  clock.advance(400);
  center.removeListener(1, nothing, screen);
  stage.off('resize', nothing);
  stop();
  // Takes the looping tween's owner off the stage, so the tween now counts as left behind.
  LayerManager.UI_Main.removeChild(picture);
  const left = leftovers.since(before);
  expect(headings(left)).toEqual([
    'left behind a listener to message 2',
    'left behind a running TweenChain of Sprite',
  ]);
  expect(left.filter((line) => line.includes('Leftovers.test.ts'))).toEqual(left);
  removeTweens(picture);
});
