import { Container } from 'pixi.js';
import { expect, it, vi } from 'vitest';
import { Rich } from '../text/Rich';
import { TextSprite } from '../text/TextSprite';
import { layOutNow } from './Box';
import { Group } from './Group';
import { Label } from './Label';

/**
 * The label makes its sprites in arrange, so this is empty before its first layout.
 */
function sprites(label: Label): TextSprite[] {
  return label.children.filter((child): child is TextSprite => child instanceof TextSprite);
}

it('knows its size right after the text is set', () => {
  const label = new Label('道友');
  expect([label.width, label.height]).toEqual([48, 29]);
  label.size = 20;
  label.text = 12345;
  expect(label.text).toBe('12345');
  expect(label.height).toBe(24);
  label.text = undefined;
  expect([label.width, label.height]).toEqual([0, 0]);
});

it('breaks at the width it was given, by code or by its parent', () => {
  const label = new Label('一二三四五六');
  label.size = 20;
  label.width = 60;
  expect([label.height, label.lines.length]).toEqual([48, 2]);
  label.wordWrap = false;
  expect(label.lines.length).toBe(1);
  label.wordWrap = true;
  label.width = Number.NaN;
  const parent = new Group();
  parent.width = 100;
  parent.addChild(label);
  label.left = 10;
  label.right = 50;
  parent.validateNow();
  // The anchors leave 100 - 10 - 50 = 40: two characters a line, three lines of 24.
  expect([label.width, label.height]).toEqual([40, 72]);
  label.maxWidth = 80;
  // NaN frees the width again, so only maxWidth breaks the text, after four characters.
  label.left = label.right = Number.NaN;
  parent.validateNow();
  expect([label.width, label.height]).toEqual([80, 48]);
});

it('stands where its alignment says', () => {
  const label = new Label('道友');
  label.size = 20;
  label.setSize(100, 50);
  label.validateNow();
  const [sprite] = sprites(label);
  const { x, y } = sprite!;
  label.textAlign = 'right';
  label.verticalAlign = 'middle';
  label.validateNow();
  // The text is 40 by 24 in a box of 100 by 50: it moves 100 - 40 = 60 and (50 - 24) / 2 = 13.
  // Differences leave out any offset of the sprite itself.
  expect([sprite!.x - x, sprite!.y - y]).toEqual([60, 13]);
});

it('gets smaller where it does not fit, then breaks where there is room, and is cut last', () => {
  const label = new Label();
  Object.assign(label, { size: 20, width: 100, maxLines: 1 });
  const looks = (text: string) => {
    label.text = text;
    const lines = label.lines.map(({ pieces }) => pieces.map((piece) => piece.text).join(''));
    return [label.lines[0]!.pieces[0]!.run.format.size, ...lines];
  };
  expect(looks('一二三四五')).toEqual([20, '一二三四五']);
  // Six characters need 120 at size 20 and 108 at 18, but 96 at 16.
  expect(looks('一二三四五六')).toEqual([16, '一二三四五六']);
  // Seven need 112 even at 16, so the text is cut at its own size.
  expect(looks('一二三四五六七')).toEqual([20, '一二三四…']);
  expect(looks('一二三四五六七 3/10')).toEqual([20, expect.stringMatching(/^一二?… ?3\/10$/)]);
  expect(looks('1234567890/1234567890')).toEqual([16, '1234567890/1234567890']);
  label.height = 40;
  // The room is 40 plus a quarter of the size, 45. Two lines fit at 16, and that overrides
  // maxLines.
  expect(looks('一二三四五六七')).toEqual([16, '一二三四五', '六七']);
  label.maxLines = 0;
  // Two lines take 48 at size 20, more than 45, but fit at 18.
  expect(looks('一二三四五六七八')).toEqual([18, '一二三四五', '六七八']);
  expect(looks('一二三四五六七八九十一二')).toEqual([16, '一二三四五六', '七八九十一二']);
  // Thirteen need a third line even at 16. The cut text stays small because at 20 only one line
  // fits into 45.
  expect(looks('一二三四五六七八九十一二三')).toEqual([16, '一二三四五六', '七八九十一…']);
});

it('says which link was tapped', () => {
  const label = new Label();
  label.textFlow = new Rich('去<font href="event:shop">商店</font>看看');
  expect(label.text).toBe('去商店看看');
  label.setSize(300, 60);
  label.textAlign = 'right';
  label.validateNow();
  const heard = vi.fn();
  label.on('link', heard);
  const tap = (x: number, y: number) =>
    label.emit('pointertap', { getLocalPosition: () => ({ x, y }) } as never);
  tap(10, 10);
  expect(heard).not.toHaveBeenCalled();
  // The text is 120 wide and starts at 180; its link covers 204 to 252, so 228 hits it.
  tap(300 - 24 * 3, 10);
  expect(heard).toHaveBeenCalledExactlyOnceWith('shop');
  label.text = '商店商店商店';
  label.validateNow();
  // The same spot still lies on text, but showing a text without links took the listener off.
  tap(300 - 24 * 3, 10);
  expect(heard).toHaveBeenCalledOnce();
});

it('shows markup that came as plain text as it stands', () => {
  const label = new Label();
  (label as { textFlow: unknown }).textFlow = '<b>某人</b>';
  expect(label.text).toBe('<b>某人</b>');
});

it('shows nothing for a configured text that its table lacks, and a number that stands in its place', () => {
  const label = new Label();
  const read = (text: unknown) => {
    label.textFlow = new Rich(text as string);
    return label.text;
  };
  expect([read(undefined), read(null), read(15)]).toEqual(['', '', '15']);
});

it('frees what it painted when it is destroyed', () => {
  const label = new Label('道友请留步');
  new Container().addChild(label);
  label.validateNow();
  const [sprite] = sprites(label);
  sprite!.paint();
  // Without options PixiJS only detaches children, so the label itself has to destroy its sprites.
  label.destroy();
  expect(sprite!.destroyed).toBe(true);
});

it('keeps a lone number in one piece, however narrow its group is', () => {
  const group = new Group();
  const label = Object.assign(new Label(), { size: 20, horizontalCenter: 0 });
  group.addChild(label);
  group.setSize(60, 100);
  const count = (text: string) => {
    label.text = text;
    // Setting the text forgets the parent's room; this pass hands it over again through fitInto.
    layOutNow();
    return label.lines.length;
  };
  expect([count('12345678/12345678'), count('一二三四五六')]).toEqual([1, 2]);
  label.maxWidth = 50;
  expect(count('12345678/12345678')).toBe(1);
});

it('makes a number smaller, and never lets it go on in the next line', () => {
  const label = Object.assign(new Label(), { size: 20, width: 90 });
  const sizes = (text: string) => {
    label.text = text;
    return label.lines.map(({ pieces }) => pieces[0]!.run.format.size);
  };
  // Twelve digits are too wide even at 16, so they leave the box in one line.
  expect(['一二三四五', '123456789', '123456789123'].map(sizes)).toEqual([[20, 20], [18], [16]]);
});

it('gets smaller where it would leave its group, and grows again with it', () => {
  const group = new Group();
  const row = Object.assign(new Group(), { layout: 'row gap=10', horizontalCenter: 0 });
  const [name, count] = [new Label('一二三四五'), new Label('100')];
  name.size = count.size = 20;
  row.addChild(name, count);
  group.addChild(row);
  group.setSize(200, 30);
  const sizes = () => {
    layOutNow();
    return [name, count].map((label) => label.lines[0]!.pieces[0]!.run.format.size);
  };
  const full = name.width + count.width + 10;
  expect(sizes()).toEqual([20, 20]);
  group.width = full - 10;
  // At 18 the name alone saves the missing 10.
  expect(sizes()).toEqual([18, 18]);
  expect(row.width).toBeLessThanOrEqual(group.width);
  name.text = '一二三';
  expect(sizes()).toEqual([20, 20]);
  name.text = '一二三四五';
  expect(sizes()).toEqual([18, 18]);
  group.width = full;
  // The width needed at full size is remembered while the text is small, which lets it grow back.
  expect(sizes()).toEqual([20, 20]);
  // Alone in a group that is high enough, a text breaks.
  group.removeChildren();
  group.addChild(name);
  // Five characters need 80 even at 16, so they break into three and two, within the height of 40.
  group.setSize(50, 40);
  layOutNow();
  expect([name.lines.length, name.isCut]).toEqual([2, false]);
});
