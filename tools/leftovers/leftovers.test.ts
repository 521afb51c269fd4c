/*
 * Tests the checker from single lines up to whole folders. Most cases describe a class as method
 * names with their bodies; `source` writes it out in a given style and `examine` returns what was
 * printed, followed by the findings. Cases that hold for both styles run with and without marks,
 * and those that need bracket matching or the scope run in the plain style. The file functions
 * work on real temporary folders, which are removed after each test.
 */
import { mkdirSync, mkdtempSync, readFileSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { ROOT } from '../command';
import { check } from './check';
import { Examination } from './Examination';
import {
  getDirectoryAllListing,
  getFileName,
  joinPath,
  remove,
  removeSymbol,
  searchByFunction,
} from './files';

/**
 * The second argument is the number of runs. The cases replace ` 0,` by ` 1,` to get a timer that
 * ends by itself, so the spacing matters.
 */
const TIMER = 'App.TimerManager.doTimer(1000, 0, this.tick, this);';
const UNTIMER = 'App.TimerManager.remove(this.tick, this);';
const EFFECT = "App.MCUtils.addUIEffect(this.box, 'glow');";
const TWEEN = 'tween(this.arrow, { loop: true }).to({ y: 6 }, 600);';
const LEFT = 'tick定时器没有移除';

/** What is printed at once, then the findings. */
function examine(text: string): string[] {
  // Printed lines are put before the findings, so a case can expect both in one list.
  const printed: string[] = [];
  const findings = new Examination('View', text, (line) => printed.push(line)).run();
  return [...printed, ...findings];
}

/**
 * An empty mark gives the plain style. A mark also brings a constructor, because the marked
 * reading finds its blocks behind that word. The names may carry modifiers, such as `override
 * close`.
 */
function source(mark: string, methods: Record<string, string>): string {
  const members = Object.entries(methods).map(
    ([name, body]) => `  ${mark}${name}(): void {\n    ${body}\n  }`,
  );
  return `class View extends BaseView {\n${mark && '  constructor() {\n  }\n'}${members.join('\n')}\n}\n`;
}

function folderOf(files: Record<string, string>): string {
  const folder = mkdtempSync(joinPath(tmpdir(), 'leftovers-'));
  // Registered before the files are written, so the folder also goes when writing or an
  // expectation fails.
  onTestFinished(() => remove(folder));
  for (const [name, text] of Object.entries(files)) {
    mkdirSync(dirname(joinPath(folder, name)), { recursive: true });
    writeFileSync(joinPath(folder, name), text);
  }
  return folder;
}

// Each row holds a title, the methods and the expected output. In the circle, `stop` calls itself
// and no closing function calls it, so the search gives up with a message and the timer is still
// reported.
test.each<[string, Record<string, string>, string[]]>([
  ['a listener', { open: "this.btn.on('tap', this.go);" }, ['btn.off']],
  ['one that is removed anywhere', { open: "this.btn.on('tap', go);", go: "this.btn.off('tap', go);" }, []],
  ['what only looks like its removal', { open: "this.btn.on('tap', go); this.btn.offset = 6;" }, ['btn.off']],
  ['one for the stage', { open: "this.on('added', this.go);" }, []],
  ['a timer', { open: TIMER }, [LEFT]],
  ['one in a comment', { open: `// ${TIMER}` }, []],
  ['one that runs once', { open: TIMER.replace(' 0,', ' 1,') }, []],
  ['the same, but kept', { open: `this.h = ${TIMER.replace(' 0,', ' 1,')}` }, ['h定时器没有移除']],
  [
    'removed by handle',
    { open: `this.h = ${TIMER}`, close: 'App.TimerManager.removeByHandler(this.h);' },
    [],
  ],
  ['removed off the stage', { open: TIMER, removeStage: UNTIMER }, []],
  ['removed through others', { open: TIMER, stop: UNTIMER, rest: 'this.stop();', close: 'this.rest();' }, []],
  [
    'removed at opening only',
    { open: `this.stop(); ${TIMER}`, stop: UNTIMER, close: 'this.open();' },
    [LEFT],
  ],
  [
    'a circle',
    { open: TIMER, stop: `${UNTIMER} this.stop();` },
    ['View 递归检测方法进入死循环，请检查代码', LEFT],
  ],
  [
    'an effect',
    { open: EFFECT, close: "App.MCUtils.removeEffect(this.other, 'glow');" },
    ["'glow' 特效没有移除"],
  ],
  ['one that plays once', { open: EFFECT.replace(')', ', 0, 0, 1)') }, []],
  ['one that is removed', { open: EFFECT, close: "App.MCUtils.removeEffect(this.box, 'glow');" }, []],
  ['a tween', { open: TWEEN }, ['arrow 缓动没有移除']],
  ['one that ends', { open: 'tween(this.arrow).to({ y: 6 }, 600);' }, []],
  ['one of the scope', { open: `this.${TWEEN}` }, []],
  [
    'a local',
    { open: 'this.kept = own;\n    tween(own, { loop: true });', close: 'removeTweens(this.kept);' },
    [],
  ],
])('%s, in either style', (_name, methods, expected) => {
  // The mark is passed as the message of the expectation, so that a failure tells the style.
  for (const mark of ['', 'private ', 'public '])
    expect(examine(source(mark, methods)), mark).toEqual(expected);
});

/**
 * The call's line ends at the bracket, so its arguments are found only by a reading that follows
 * the brackets across lines.
 */
const WRAPPED = 'App.TimerManager.doTimer(\n      1000,\n      0,\n      this.tick,\n      this,\n    );';

// These cases rest on how the plain style is read. What `own` is given counts as a closing
// function up to its matching bracket; a removal behind that bracket belongs to `open` again and
// doesn't help.
test.each<[string, Record<string, string>, string[]]>([
  ['a wrapped call', { open: WRAPPED }, [LEFT]],
  [
    'what the scope undoes',
    { open: `${TWEEN}\n    this.own(() => {\n      removeTweens(this.arrow);\n    });` },
    [],
  ],
  ['but nothing behind it', { open: `${TIMER}\n    this.own(() => go());\n    ${UNTIMER}` }, [LEFT]],
  ['all timers at once', { open: TIMER, 'override close': 'App.TimerManager.removeAll(this);' }, []],
  [
    'a hidden method',
    { open: TIMER, '#stop': UNTIMER, 'protected override leaveStage': 'this.#stop();' },
    [],
  ],
  ['a play count by name', { open: "App.MCUtils.addUIEffectS(this.box, 'glow', { playNum: 1 });" }, []],
  ['a listener to the object itself', { open: "this.on('tap', go);" }, []],
  ['to what it makes', { open: "const icon = this.addChild(new Icon());\nicon.on('tap', go);" }, []],
  ['a call behind a condition', { open: "if (isOn()) stage.on('resize', go);" }, ['stage.off']],
])('our own style: %s', (_name, methods, expected) => {
  expect(examine(source('', methods))).toEqual(expected);
});

test('a marked source needs a constructor and whole calls; its listeners are checked in any case', () => {
  const text = source('private ', { open: `this.btn.on('tap', go);\n${WRAPPED}\n${TWEEN}` });
  // The wrapped timer throws for want of a second argument, which ends the walk before the tween
  // is looked at. The listeners were gathered earlier and stay.
  expect(examine(text)).toEqual([expect.stringMatching(/^View 异常报错了：/), 'btn.off']);
  // Without the word `constructor` there are no blocks, so the timer and the tween aren't checked
  // at all.
  expect(examine(text.replace('constructor', 'made'))).toEqual(['View:不存在constructor', 'btn.off']);
});

test('finds all four when they are planted in a real screen', () => {
  const text = readFileSync(`${ROOT}/src/game/module/contest/arena/ArenaView.ts`, 'utf-8');
  const planted = [TWEEN, EFFECT, TIMER, "stage.on('resize', this.tick);"].join('\n    ');
  // The screen must have no findings of its own, or the list below would not show just the planted
  // ones.
  expect(examine(text)).toEqual([]);
  // `$&` puts the matched method head back, and the planted lines become the first of its body.
  // The listener is planted last but reported first; the others keep the order of their lines.
  expect(examine(text.replace(/override \w+\(.*\{\n/, `$&    ${planted}\n`))).toEqual([
    'stage.off',
    'arrow 缓动没有移除',
    "'glow' 特效没有移除",
    LEFT,
  ]);
});

test("reports screens only, in the order of the walk, and nothing where a file can't be read", () => {
  const screen = source('', { open: TIMER });
  // Each file differs in one respect. `Late.ts` names `BaseModel` only as the bound of a type
  // parameter and is still a screen; the last four are passed over for a hidden folder, a test
  // name, a controller as base class and no base class.
  const folder = folderOf({
    'b/Late.ts': screen.replace('View', 'View<Model extends BaseModel & { id: number }>'),
    'Early.txt': screen,
    '.hidden/View.ts': screen,
    'View.test.ts': screen,
    'Controller.ts': screen.replace('BaseView', 'BaseController'),
    'Plain.ts': screen.replace(' extends BaseView', '<T extends object>'),
  });
  const printed: string[] = [];
  const print = (line: string) => printed.push(line);
  check(folder, print);
  // A link to nowhere is no folder, so the walk returns it as a file, and reading it throws.
  symlinkSync('nowhere', `${folder}/z.ts`);
  expect(() => check(folder, print)).toThrow('ENOENT');
  expect(() => check(`${folder}/missing`, print)).toThrow('ENOENT');
  // The report is printed once at the end, so the two failed runs add nothing. Capitals sort
  // before small letters, which puts `Early` before the folder `b`.
  expect(printed).toEqual([`Early : ${LEFT}\nLate : ${LEFT}\n`]);
});

test('names, searches and removals', () => {
  // A slash at the end marks a folder, whose name keeps its dot: `shop.old`, not `shop`.
  expect(['shop\\ShopView.txt', 'module/shop.old//', ''].map(getFileName)).toEqual([
    'ShopView',
    'shop.old',
    '',
  ]);
  expect(joinPath('module\\shop', '..', 'mail')).toBe('module/mail');
  expect(removeSymbol('a-b c,d#\\.')).toBe('abcd.');

  const folder = folderOf({ 'no/a.ts': '', 'yes/no/b.ts': '', 'yes/.c.ts': '' });
  const accepts = (path: string) => !path.endsWith('/no');
  expect(searchByFunction(folder, accepts).map(getFileName)).toEqual(['a', 'b']);
  // With the flag, the topmost folder `no` is refused and `a` is lost. The flag isn't passed
  // further down, so `yes/no` is entered without asking and `b` is found.
  expect(searchByFunction(folder, accepts, true).map(getFileName)).toEqual(['b']);
  expect(searchByFunction(`${folder}/missing`)).toEqual([]);

  symlinkSync(`${folder}/no`, `${folder}/link`);
  symlinkSync(`${folder}/no`, `${folder}/yes/link`);
  // Outside Windows this is one file name with backslashes in it. Were they turned into slashes
  // during the removal, the path would lead to `no/a.ts`.
  writeFileSync(`${folder}/yes/..\\no\\a.ts`, '');
  // A path that ends in `..` is refused. The next call cuts the slash and deletes the link itself,
  // and the last one deletes the link inside `yes` without entering its target, so `no/a.ts`
  // remains.
  remove(`${folder}/link/..`);
  remove(`${folder}/link/`);
  remove(`${folder}/yes`);
  expect(getDirectoryAllListing(folder)).toEqual([`${folder}/no/a.ts`]);
});
