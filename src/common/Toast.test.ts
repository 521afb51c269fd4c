/*
 * Checks how tips stack, time out, reuse their boxes and fit long texts, by moving the engine's
 * clock forward by hand. The list and the pool of `Toast` are static, so what one test leaves
 * there would reach the next unless it is cleared.
 */
import { beforeEach, expect, test } from 'vitest';
import { commonStage } from '@test/common';
import { clock } from '@/engine/clock';
import { stage } from '@/engine/Stage';
import { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { Toast } from './Toast';

beforeEach(() => {
  commonStage();
  Toast.closeAllTips();
  App.readyNotify = true;
});

/**
 * How far each holder was pushed above the middle, oldest first. The rise of the tip inside its
 * holder isn't counted.
 */
const heights = () => Toast.contentList.map(({ y }) => Math.round(stage.height / 2 - y));

test('later tips push the earlier ones up, each goes after 2400 ms', () => {
  for (const text of ['一', '二', '三']) Toast.showTipsDownToUp(text);
  clock.advance(160);
  // At 250 points a second, 160 ms carry a holder 40 points. The first has a target of 80 and is
  // halfway; the second has arrived at its 40.
  expect(heights()).toEqual([40, 40, 0]);
  clock.advance(320);
  expect(heights()).toEqual([80, 40, 0]);
  // This makes 2380 ms in all, just short of 500 + 1500 + 400; the next 40 pass the end.
  clock.advance(1900);
  expect(Toast.contentList).toHaveLength(3);
  clock.advance(40);
  expect(Toast.contentList).toHaveLength(0);
});

test('a tip is as wide as its text, its markup counts only as rich text, and it keeps no earlier look', () => {
  Toast.showTipsDownToUp('短', true, { isShow: false, size: 36 });
  const first = Toast.contentList[0]!.tip;
  expect([first.width, first.bgImg.visible, first.txtLb.size]).toEqual([339, false, 36]);
  Toast.closeAllTips();
  Toast.showTipsDownToUp('<b>长</b>'.repeat(12));
  const { tip } = Toast.contentList[0]!;
  // The closed tip comes back from the pool, so size and band must have been set anew.
  expect(tip).toBe(first);
  expect([tip.width, tip.bgImg.visible, tip.txtLb.size]).toEqual([tip.txtLb.width + 80, true, 20]);
  expect(tip.txtLb.text).toContain('<b>');
  Toast.showTipsDownToUp(new Rich('<b>长</b>'));
  expect(Toast.contentList[1]!.tip.txtLb.text).toBe('长');
});

test('a tip without its band has a shade of its own, to be read on paper', () => {
  Toast.showTipsDownToUp('短', true, { isShow: false });
  const { tip } = Toast.contentList[0]!;
  expect(tip.txtLb.filters).toHaveLength(1);
  Toast.closeAllTips();
  Toast.showTipsDownToUp('短');
  expect([Toast.contentList[0]!.tip, tip.txtLb.filters ?? []]).toEqual([tip, []]);
});

test('a tip too long for the screen takes more lines, and those before it make room', () => {
  Toast.showTipsDownToUp('短');
  Toast.showTipsDownToUp('长'.repeat(60));
  const [short, long] = Toast.contentList.map(({ tip }) => tip);
  clock.advance(1000);
  expect([long!.txtLb.lines.length, long!.width <= stage.width - 40]).toEqual([3, true]);
  expect([short!.height, long!.bgImg.height >= long!.txtLb.height]).toEqual([40, true]);
  // The push is the new tip's height where that exceeds the usual 40.
  expect(heights()[0]).toBe(long!.height);
});

test('nothing is shown, then or later, of a tip that comes before the game is ready', () => {
  App.readyNotify = false;
  Toast.showTipsDownToUp('早');
  // Ready again before the clock moves, so a tip that had merely been put off would show up here.
  App.readyNotify = true;
  clock.advance(100);
  expect(Toast.contentList).toHaveLength(0);
});
