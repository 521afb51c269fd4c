/*
 * Checks the helpers for stars, marks, costs, filters and pooled pictures, mostly as UIUtils
 * offers them. Before each test a new row goes on a stage; the test calls a helper on it and reads
 * back its children or its own state. Timed effects run only as far as the test moves the clock.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { clock } from '@/engine/clock';
import { GlowFilter } from '@/engine/ui/filters';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { pictures } from '@/engine/ui/pictures';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { IconText } from '../label/IconText';
import { UIUtils } from '../UIUtils';
import { addFittingStars } from './stars';

let stage: Group;
let row: Group;

beforeEach(() => {
  stage = commonStage(5);
  row = stage.addChild(new Group());
});

/**
 * Reads each star as its picture, with ' gray' behind it if it has a filter.
 */
const stars = () =>
  row.children.map((star) => `${(star as Image).source}${star.filters?.length ? ' gray' : ''}`);

test('gray spares a filter that is there, and takes all filters along when it goes', () => {
  const glow = new GlowFilter();
  row.filters = [glow];
  // The glow already there is enough, so no gray is added; turning gray off still empties the
  // whole list, glow included.
  UIUtils.setGrayFilterE(row, true);
  expect([row.filters, row.eventMode]).toEqual([[glow], 'none']);
  UIUtils.setGrayFilterE(row, false);
  expect([row.filters, row.eventMode]).toEqual([[], 'static']);
  UIUtils.setGrayFilter(row, true);
  UIUtils.setGrayFilter(row, true);
  expect(row.filters).toHaveLength(1);
});

test('a row of stars gives its pictures back before it takes new ones', () => {
  // Starts with an empty pool, so that the second row can be checked against the five pictures
  // that the first one gave back.
  ObjectPool.clear();
  UIUtils.addStarImage(row, 5, 3, 'star');
  expect(stars()).toEqual(['star', 'star', 'star', 'star gray', 'star gray']);
  const used = new Set(row.children);
  UIUtils.addStarImage(row, 4, 1, 'star', 'dim', 2);
  expect(stars()).toEqual(['star', 'dim', 'dim', 'dim']);
  expect(row.children.every((star) => used.has(star))).toBe(true);
  expect(row.children.map(({ scale }) => scale.x)).toEqual([2, 1, 1, 1]);
  UIUtils.addStarImage(row, 5, -1);
  expect(row.children).toHaveLength(0);
});

test('stars for which there is no room are smaller', () => {
  const sizeOf = (total: number) => {
    addFittingStars(row, total, 1, 5, 0.8);
    return row.children[0]!.scale.x;
  };
  // Six stars would need 5 / 6 = 0.83, which the given 0.8 already keeps to; ten need 5 / 10 =
  // 0.5.
  expect([5, 6, 10].map(sizeOf)).toEqual([0.8, 0.8, 0.5]);
});

test.each([
  [0, ['dim', 'dim']],
  [1, ['a', 'dim']],
  [3, ['b', 'a', 'a']],
  [5, ['b', 'b', 'b']],
])('star level %d shows its tier', (level, expected) => {
  // Level 3 begins the second tier: it has 6 - 3 = 3 places, 3 - (3 - 1) = 1 of them lit with b,
  // and the rest show a from the tier before.
  UIUtils.addStarDiffColor(row, level, '1,a;3,b;6,c', 'dim');
  expect(stars()).toEqual(expected);
});

test('a star level beyond the tiers is logged and changes nothing', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  UIUtils.addStarDiffColor(row, 1, '1,a;3,b');
  // The last tier has no later one to tell its length, so level 3 fails before the row is cleared.
  UIUtils.addStarDiffColor(row, 3, '1,a;3,b');
  expect(error).toHaveBeenCalledOnce();
  expect(stars()).toEqual(['a', 'a gray']);
  error.mockRestore();
});

test('marks count up to 99 and stay where they were first', () => {
  row.setSize(100, 40);
  UIUtils.setNewImg(true, row, 150);
  const mark = (row as unknown as { newImg: { count: { text: string }; visible: boolean } }).newImg;
  expect(mark.count.text).toBe('99');
  UIUtils.setNewImg(false, row);
  expect(mark.visible).toBe(false);
  UIUtils.setRedPoint(row, 1, 0.5, 3, 4);
  UIUtils.setRedPoint(row, 0);
  // The first call settled place and scale: 4 from the right edge of 100 gives x = 96, and the 9s
  // are ignored.
  UIUtils.setRedPoint(row, true, 1, 9, 9);
  const dot = row.children.at(-1)!;
  expect([dot.visible, dot.scale.x, dot.x, dot.y]).toEqual([true, 0.5, 96, 3]);
});

test('a star that is won while it still falls for the last one falls all the way', () => {
  const star = row.addChild(new Image());
  const burst = vi.fn();
  UIUtils.showStarEffect(row, star, 0, 0, 40, 40, burst);
  clock.advance(200);
  UIUtils.showStarEffect(row, star, 40, 0, 40, 40, burst);
  // This is 400 ms after the first win but only 200 into the second fall of 270, and the first
  // fall was stopped without its callback.
  clock.advance(200);
  expect([star.visible, burst.mock.calls.length]).toEqual([true, 0]);
  clock.advance(100);
  expect([star.visible, burst.mock.calls.length]).toEqual([false, 1]);
});

test('a row of costs uses its entries again and hides those left over', () => {
  UIUtils.addIconText(row, [1, '2:3', [1, 4], { k: 2, v: 0 }]);
  const texts = () => row.children.map((entry) => (entry.visible ? (entry as IconText).getLab().text : ''));
  expect(texts()).toEqual(['10', '3', '4', '0']);
  // Item 1 is held 10 times and 12000 are needed, shortened to 1.2万.
  UIUtils.addIconText(row, ['1:12000', [2, 5]], 0, { i18nList: 5, isShowHave: true, isAbb: true });
  expect(texts()).toEqual(['5:10,1.2万', '5:0,5', '', '']);
  expect(row.boxes).toHaveLength(2);
  expect(row.children.every((entry) => entry instanceof IconText)).toBe(true);
});

test('only what came from the pool goes back, as good as new', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  UIUtils.pushImage(new Image());
  expect(error).toHaveBeenCalledWith('pushImage error');
  error.mockRestore();
  const image = UIUtils.popImage('a');
  const tapped = vi.fn();
  image.on('pointertap', tapped);
  Object.assign(image, { width: 10, left: 3, alpha: 0.5, eventMode: 'none', name: 'x', visible: false });
  UIUtils.pushImage(image);
  expect(UIUtils.popImage()).toBe(image);
  image.emit('pointertap', {} as never);
  expect(tapped).not.toHaveBeenCalled();
  expect([image.source, image.hasOwnWidth, image.left, image.alpha, image.name, image.visible]).toEqual([
    '',
    false,
    Number.NaN,
    1,
    '',
    true,
  ]);
});

test('a word of success rises once its picture is there', () => {
  const coming = vi.spyOn(pictures, 'isComing').mockReturnValue(true);
  UIUtils.addLvUpEffect(row, 'late_png');
  coming.mockRestore();
  // The word lasts 130 + 80 + 540 + 420 = 1170 ms, so without waiting for its picture it would be
  // gone by now.
  clock.advance(2000);
  const [word] = row.children;
  expect(word).toBeInstanceOf(Image);
  word?.emit('load' as never);
  clock.advance(2000);
  expect(row.children.filter((child) => child instanceof Image)).toEqual([]);
});
