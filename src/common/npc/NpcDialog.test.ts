/*
 * Puts a dialog over a tappable rectangle and taps one spot three times on a clock moved by hand,
 * to see which taps reach the rectangle once the dialog is gone.
 */
import type { Container } from 'pixi.js';
import { afterAll, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { Touches } from '@test/Touches';
import { clock } from '@/engine/clock';
import { Rect } from '@/engine/ui/Rect';
import { NpcDialog } from './NpcDialog';

afterAll(() => clock.system());

test('a quick second tap after leaving a talk does nothing to what lies below', () => {
  const stage = commonStage();
  const touches = new Touches(stage.parent as Container);
  const tapped = vi.fn();
  const below = Object.assign(new Rect(), { width: 720, height: 1280, eventMode: 'static' });
  stage.addChild(below).on('pointertap', tapped);
  const dialog = stage.addChild(new NpcDialog());
  dialog.bgRect.on('pointertap', () => dialog.removeFromParent());
  // The counts are running totals. The first tap removes the dialog, the one 200 ms later is
  // swallowed, and the one 500 ms after that gets through.
  for (const [pause, times] of [
    [1000, 0],
    [200, 0],
    [500, 1],
  ] as const) {
    clock.advance(pause);
    touches.tap(20, 20);
    expect(tapped).toHaveBeenCalledTimes(times);
  }
});
