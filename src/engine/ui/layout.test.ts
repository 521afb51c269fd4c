/*
 * Checks the layouts from outside: boxes are put into a parent, layOutNow runs the layout at once,
 * and the resulting places are compared with fixed numbers. Rows, columns and tiles are given as
 * text, so parsing and arranging are tested together, and their places must come out the same when
 * cellAt is asked for them by index.
 */
import { describe, expect, it } from 'vitest';
import { type Box, layOutNow } from './Box';
import { Group } from './Group';
import type { CellLayout } from './layouts';

function box(set: Partial<Box> = {}, parent?: Group): Group {
  const group = new Group();
  Object.assign(group, set);
  parent?.addChild(group);
  return group;
}

const place = ({ x, y, width, height }: Box) => [x, y, width, height];

describe('constraints', () => {
  // The parent is 200 by 100. Tied to both sides, the width is 200 - 10 - 20 = 170. At half scale
  // a width of 40 takes up 20, hence x 180; mirrored, the box reaches left from its x, so x 50
  // puts its left edge at 10.
  it.each([
    ['both sides', { left: 10, right: 20, height: 5, top: 3 }, [10, 3, 170, 5]],
    ['right and bottom', { right: 20, bottom: 10, width: 30, height: 5 }, [150, 85, 30, 5]],
    ['centres', { horizontalCenter: 5, verticalCenter: -5, width: 30, height: 10 }, [90, 40, 30, 10]],
    ['per cent', { width: '50%', height: '10%', x: 7 }, [7, 0, 100, 10]],
    ['free', { x: 4, y: 6, width: 8, height: 9 }, [4, 6, 8, 9]],
    ['scaled, tied to the right', { right: 0, width: 40, height: 10, scaleX: 0.5 }, [180, 0, 40, 10]],
    ['mirrored', { left: 10, width: 40, height: 10, scaleX: -1 }, [50, 0, 40, 10]],
  ])('%s', (_name, set, expected) => {
    const outer = box({ width: 200, height: 100 });
    const inner = box(set as Partial<Box>, outer);
    layOutNow();
    expect(place(inner)).toEqual(expected);
  });

  it('follow the parent and changes at run time, and keep a transform about an origin out of it', () => {
    const outer = box({ width: 200, height: 100 });
    const inner = box({ right: 10, width: 20, height: 20 }, outer);
    layOutNow();
    outer.width = 300;
    inner.top = 7;
    // With an origin set, the scale doesn't count: x is 300 - 10 - 20 = 270, not 272 as for a
    // width of 18.
    inner.origin.set(10, 10);
    inner.scale.set(0.9);
    layOutNow();
    expect(place(inner)).toEqual([270, 7, 20, 20]);
  });
});

describe('a group', () => {
  it('is as large as its content, known before the next frame', () => {
    const outer = box();
    const inner = box({}, outer);
    box({ x: 10, y: 5, width: 30, height: 40 }, inner);
    // Read without layOutNow, so the size must be measured when it is asked for: 10 + 30 and 5 +
    // 40.
    expect([outer.width, outer.height]).toEqual([40, 45]);
    box({ x: 100, width: 1, height: 1 }, inner);
    expect(outer.width).toBe(101);
  });

  it.each([
    [
      'row gap=10 padding=5',
      [
        [5, 5],
        [35, 5],
        [65, 5],
      ],
    ],
    [
      'column gap=0 align=center',
      [
        [90, 0],
        [90, 10],
        [90, 20],
      ],
    ],
    [
      'row gap=0 pack=end align=end',
      [
        [140, 90],
        [160, 90],
        [180, 90],
      ],
    ],
    [
      'tile columns=2 gap=4',
      [
        [0, 0],
        [24, 0],
        [0, 14],
      ],
    ],
    [
      'tile columns=2 gap=4 justify=true',
      [
        [0, 0],
        [180, 0],
        [0, 14],
      ],
    ],
  ])('lays out "%s"', (layout, expected) => {
    const group = box({ width: 200, height: 100 });
    group.layout = layout;
    const children = [0, 1, 2].map(() => box({ width: 20, height: 10 }, group));
    layOutNow();
    expect(children.map(({ x, y }) => [x, y])).toEqual(expected);
    // A list that makes only the cells that are seen asks for their places one by one.
    const cells = group.layout as CellLayout;
    // The count of 3 is needed for pack=end, where the first cell stands at 200 - 3 * 20 = 140.
    const placeOf = (index: number) => cells.cellAt(index, { width: 20, height: 10 }, group, 3);
    expect([0, 1, 2].map(placeOf).map(({ x, y }) => [x, y])).toEqual(expected);
  });

  it('shares what a row leaves over and passes over children left out of the layout', () => {
    const row = box({ width: 100, height: 10 });
    row.layout = 'row gap=0 align=stretch';
    const fixed = box({ width: 40 }, row);
    const out = box({ width: 500, x: 3, includeInLayout: false }, row);
    // Its share is of the 60 that the fixed child leaves; the 500 of the child left out takes
    // nothing from it.
    const rest = box({ percentWidth: 100 }, row);
    layOutNow();
    expect([place(fixed), out.x, place(rest)]).toEqual([[0, 0, 40, 10], 3, [40, 0, 60, 10]]);
  });

  it('arranges each box once a frame, and nothing when nothing changed', () => {
    let count = 0;
    class Counting extends Group {
      protected override arrange(width: number, height: number) {
        count++;
        super.arrange(width, height);
      }
    }
    const outer = new Counting();
    outer.setSize(100, 100);
    const inner = new Counting();
    inner.percentWidth = 100;
    outer.addChild(inner);
    for (let index = 0; index < 5; index++) box({ width: 10, height: 10 }, inner);
    layOutNow();
    // One call for each of the two groups, though the inner one got five children.
    expect(count).toBe(2);
    layOutNow();
    expect(count).toBe(2);
  });
});
