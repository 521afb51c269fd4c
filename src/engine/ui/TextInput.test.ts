/*
 * Drives `TextInput` through a fake keyboard that remembers which field is open, so a test types
 * by calling `typed` on that field. Each test starts with a new keyboard and a clock that it
 * advances itself. `field` puts an input on the stage and records its events together with the
 * text at that moment.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock } from '../clock';
import { stage } from '../Stage';
import { type Keyboard, setKeyboard, type TypingField } from '../text/keyboard';
import { Label } from './Label';
import { TextInput } from './TextInput';

class FakeKeyboard implements Keyboard {
  readonly showsText = true;
  field: TypingField | undefined;

  open(field: TypingField) {
    this.field = field;
    return {
      follow: () => {},
      close: () => {
        // Closes only its own field: when focus moves on, a late close from the former input must
        // not clear the one opened since.
        if (this.field === field) this.field = undefined;
      },
    };
  }
}

let keyboard: FakeKeyboard;

beforeEach(() => {
  clock.manual();
  setKeyboard((keyboard = new FakeKeyboard()));
});
afterEach(() => setKeyboard(undefined));

function field(properties: Partial<TextInput> = {}) {
  // The properties are set before the listeners are added, so the recorded events begin after the
  // setup.
  const input = stage.addChild(Object.assign(new TextInput(), properties));
  const events: string[] = [];
  for (const name of ['focus', 'blur', 'change']) input.on(name, () => events.push(`${name} ${input.text}`));
  const label = input.children.find((child) => child instanceof Label)!;
  return { input, events, label };
}

// Length counts in UTF-16 units: an emoji takes two and is never halved, so a limit of 3 keeps one
// of two. What was inserted is cut, not the text behind it: 第二 typed into 天下一 with a limit of 4
// leaves 天下第一. Text already over the limit may shrink but not grow.
it.each<[Partial<TextInput>, string, string]>([
  [{ maxChars: 3 }, '天下第一', '天下第'],
  [{ maxChars: 4 }, '😀😀😀', '😀😀'],
  [{ maxChars: 3 }, '天😀地', '天😀'],
  [{ maxChars: 4, text: '天地' }, '天😀😀地', '天😀地'],
  [{ maxChars: 3, text: '天地人' }, '😀😀', '😀'],
  [{ maxChars: 2, text: '天下第一' }, '天下一', '天下一'],
  [{ maxChars: 2, text: '天下第一' }, '天下人第一', '天下第一'],
  [{ maxChars: 4, text: '天下第一' }, '天下无双剑', '天下无双'],
  [{ maxChars: 4, text: '天下一' }, '天下第二一', '天下第一'],
  [{ digitsOnly: true }, 'a1 2三', '12'],
  [{ digitsOnly: true, maxChars: 2 }, 'a123', '12'],
  [{}, '一\n二', '一 二'],
  [{ multiline: true }, '一\n二', '一\n二'],
])('%j takes %j as %j', (properties, typed, taken) => {
  const { input } = field(properties);
  input.focus();
  // The returned text must match what the input holds, or keyboard and input would show different
  // things.
  expect(keyboard.field!.typed(typed)).toBe(taken);
  expect(input.text).toBe(taken);
});

it('tells of focus and of what the player changed, not of what code set', () => {
  const one = field();
  const two = field();
  one.input.text = '旧';
  one.input.focus();
  // Focusing again, like typing the same text again below, must add no event.
  one.input.focus();
  keyboard.field!.typed('新');
  keyboard.field!.typed('新');
  two.input.focus();
  expect(one.events).toEqual(['focus 旧', 'change 新', 'blur 新']);
  expect(two.events).toEqual(['focus ']);
  expect(keyboard.field).toBe(two.input);
});

it('draws prompt or text while no keyboard shows them', () => {
  const { input, label } = field({ prompt: '请输入', promptColor: 0x111111, color: 0x222222 });
  expect([label.text, label.color]).toEqual(['请输入', 0x111111]);
  input.text = 'abc';
  expect([label.text, label.color]).toEqual(['abc', 0x222222]);
  input.focus();
  expect(label.visible).toBe(false);
  input.blur();
  expect(label.visible).toBe(true);
});

it('shows the end of a line that is too long', () => {
  const { input, label } = field({ width: 120, height: 30, size: 20 });
  clock.advance(16);
  input.text = '道友请留步，贫道有一言相告';
  // The start gives way to the ellipsis, so the latest words stay in view, and the label has
  // nothing left to cut itself.
  expect(label.text).toMatch(/^….*相告$/);
  expect(label.isCut).toBe(false);
  input.text = '道友';
  expect(label.text).toBe('道友');
});

it.each<[string, (input: TextInput) => void]>([
  ['leaves the stage', (input) => input.removeFromParent()],
  ['is hidden', (input) => (input.visible = false)],
  ['is destroyed', (input) => input.destroy()],
])('closes the keyboard when it %s', (_, end) => {
  const { input } = field();
  input.focus();
  expect(keyboard.field).toBe(input);
  end(input);
  // Allows one frame for the input to notice; closing at once isn't required here.
  clock.advance(16);
  expect(keyboard.field).toBeUndefined();
  expect(input.isFocused).toBe(false);
});

it('can be focused where there is no keyboard', () => {
  setKeyboard(undefined);
  const { input, events, label } = field({ text: 'a' });
  input.focus();
  expect(label.visible).toBe(true);
  expect(events).toEqual(['focus a']);
  vi.spyOn(input, 'blur');
  input.removeFromParent();
  // No frame has passed, so leaving the stage must blur immediately, even without a keyboard to
  // close.
  expect(events).toEqual(['focus a', 'blur a']);
});
