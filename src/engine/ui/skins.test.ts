/*
 * Compiles skins from text, puts them into the theme and builds components that wear them, to
 * check parts, states, bindings and the moments at which a component is told of changes. The
 * second half leaves components out and looks at the compiler alone: the errors it throws, with
 * their place in the skin, and the check text it writes. Component classes must be registered
 * before a skin that names them is worn.
 */
import { afterEach, describe, expect, it, vi } from 'vitest';
import { compileSkin } from '../../../tools/skins/compile';
import { type Component, skinned } from './Component';
import { Group } from './Group';
import { PlainButton } from './PlainButton';
import { registerComponents } from './registry';
import { addTheme } from './theme';

registerComponents('', { Group, PlainButton });

function theme(text: string): void {
  // The callback gives a type for whatever tag it is asked about, so no tag is refused as unknown
  // here.
  const { name, data } = compileSkin(text, () => 'unknown');
  addTheme({ skins: { [name]: data } });
}

// Skins made in a test have no compiled types.
const wearing = (skin: string, properties = {}) =>
  skinned(PlainButton, skin as never, properties) as unknown as new () => PlainButton & {
    /**
     * The cast promises both parts for whatever skin is named, though some skins below have
     * neither. Where a part may be absent, `part()` is asked instead, which gives undefined.
     */
    back: Group;
    mark: Group;
  };

afterEach(() => vi.restoreAllMocks());

describe('a skin', () => {
  // Runs while the tests are being collected, so `BoxSkin` is in the theme before the first of
  // them starts.
  theme(`<Skin name="BoxSkin" width="100" states="down,disabled">
    <Group id="back" width="{size}" height="20" height.down="18" alpha.disabled="0.5"/>
    <Group id="mark" only="down"/>
    <Group id="item1" visible="false"/>
  </Skin>`);

  it('has its parts when super() returns, typed values and named states', () => {
    let seen: unknown;
    class Box extends wearing('BoxSkin', { size: 40 }) {
      constructor() {
        super();
        // Read inside the constructor, because a subclass may use its parts straight after
        // `super()`.
        seen = this.back;
      }
    }
    const box = new Box();
    expect(seen).toBeInstanceOf(Group);
    expect([box.width, (seen as Group).width, (seen as Group).height]).toEqual([100, 40, 20]);
    expect(box.part('item1')?.visible).toBe(false);
    expect(box.part('item2')).toBeUndefined();
    box.currentState = 'down';
    // `down` lowers the height to 18 and brings in `mark`. The hidden `item1` counts as a child
    // too, which makes 3.
    expect([(seen as Group).height, box.children.length]).toEqual([18, 3]);
    // `mark` enters at its place in the skin, between `back` and `item1`, not at the end, where it
    // would be drawn over the rest.
    expect(box.getChildIndex(box.mark)).toBe(1);
    box.currentState = '';
    expect([(seen as Group).height, box.children.length]).toEqual([20, 2]);
  });

  it('gives a part another one, also one that stands after it', () => {
    // `back` stands first, so its mask refers to a part that comes later in the text.
    theme('<Skin name="PairSkin"><Group id="back" mask="{mark}"/><Group id="mark"/></Skin>');
    const { back, mark } = new (wearing('PairSkin'))();
    expect(back.mask).toBe(mark);
  });

  it('follows the properties that it binds to', () => {
    const box = new (wearing('BoxSkin', { size: 40 }))();
    // No layout is run and no state changes after this; the assignment alone must reach the width
    // of `back`.
    (box as unknown as { size: number }).size = 60;
    expect((box.part('back') as Group).width).toBe(60);
  });

  it('changes while it is worn, and tells the component', () => {
    theme('<Skin name="OtherSkin"><Group id="front"/></Skin>');
    const changed = vi.fn();
    class Box extends wearing('BoxSkin', { size: 1 }) {
      protected override skinChanged() {
        changed();
      }
    }
    const box = new Box();
    new Group().addChild(box);
    box.skinName = 'OtherSkin';
    expect([box.part('back'), box.part('front') instanceof Group]).toEqual([undefined, true]);
    // Counted from construction on, so putting on the first skin isn't reported as a change.
    expect(changed).toHaveBeenCalledOnce();
  });

  it('creates children once: after construction, before data or a parent is used', () => {
    const created = vi.fn();
    class Box extends wearing('BoxSkin') {
      /**
       * Field values of a subclass are set only after `super()` returns. Were `childrenCreated`
       * called from the base constructor, it would see undefined here instead of 'set'.
       */
      field = 'set';
      protected override childrenCreated() {
        created(this.field);
      }
    }
    const box = new Box();
    expect(created).not.toHaveBeenCalled();
    new Group().addChild(box);
    // Moving to a second parent must not create the children again.
    new Group().addChild(box);
    expect(created.mock.calls).toEqual([['set']]);
  });

  it('a missing skin is named once and leaves the component working', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    // Two components lack the same skin, yet a single warning is expected. The second must still
    // answer for its width.
    const boxes: Component[] = [new (wearing('NoSkin'))(), new (wearing('NoSkin'))()];
    expect(boxes[1]!.width).toBe(0);
    expect(warn.mock.calls).toEqual([['no skin "NoSkin" in the theme']]);
  });
});

describe('the skin compiler', () => {
  // Returns a function instead of compiling at once, since `toThrow` has to make the call itself.
  // Tags outside the list get undefined, which makes them unknown.
  const compile = (text: string) => () =>
    compileSkin(text, (tag) => (['Group', 'Component', 'List'].includes(tag) ? 'Group' : undefined));

  // Lines count from 1 and are those of the fault, not of the element's start: `x.up` is reported
  // on 3 though its `<Group` opens on 2. For an id given twice it is the second one that is named.
  it.each([
    ['an unknown component', '<Skin name="A">\n<Grup/>\n</Skin>', 2, 'unknown component <Grup>'],
    ['an unknown state', '<Skin name="A">\n<Group\n x.up="1"/></Skin>', 3, 'unknown state "up"'],
    [
      'a place that goes for nothing',
      '<Skin name="A">\n<Group top="1" includeInLayout="false"/></Skin>',
      2,
      '"top" does nothing to what the layout leaves out',
    ],
    [
      'an id given twice',
      '<Skin name="A"><Group id="a"/>\n<Group id="a"/></Skin>',
      2,
      'the id "a" stands twice',
    ],
    [
      'a wrong layout',
      '<Skin name="A">\n<Group layout="row gab=1"/></Skin>',
      2,
      'a row layout has no option "gab"',
    ],
    [
      'a state of the skin itself',
      '<Skin name="A" states="up"\n height.up="1"/>',
      2,
      '"height.up" belongs to an element inside the skin',
    ],
    [
      'a list that leaves it to the screen to say that it is empty',
      '<Skin name="A"><List id="list"/>\n<Group id="emptyLb"/></Skin>',
      2,
      'its list says whenEmpty="{emptyLb}"',
    ],
    [
      'a list that names no part',
      '<Skin name="A">\n<List id="list" whenEmpty="{emtpyLb}"/></Skin>',
      2,
      'whenEmpty="{emtpyLb}" names no part of this skin',
    ],
    ['an element left open', '<Skin name="A">\n<Group></Skin>', 2, '</Skin> closes <Group>'],
  ])('names the line of %s', (_name, text, line, message) => {
    // The message is compared whole, so changing a word in the compiler's errors means changing it
    // here.
    expect(compile(text)).toThrow(expect.objectContaining({ line, message }));
  });

  it('writes checks on the lines of the skin', () => {
    const { check } = compile('<Skin name="A">\n<Group\n  width="5"\n  height="{h}"/>\n</Skin>')();
    // The check has its entries on the same lines as the skin: `width` stands on the third line,
    // index 2, and `height` on the fourth.
    const lines = check.split('\n');
    expect(lines[2]).toContain('width: "5"');
    // A binding has no value to write down while compiling, so `bound` stands in its place, where
    // `width` has its literal text.
    expect(lines[3]).toContain('height: bound');
  });
});
