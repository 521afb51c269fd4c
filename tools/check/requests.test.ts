/*
 * Tries `requests.ts` on sources written as text. The functions read from one controller serve the
 * tests below: first they are compared themselves, then calls of screens are held against them,
 * and last made-up compiler output is translated with their help. Lines and columns in that output
 * must fall into the right call or property of the source beside it, so a change to one needs a
 * change to the other.
 */
import { describe, expect, it, test } from 'vitest';
import { functionsIn, strayRequests, tellOfRequests, tellOfStandIns } from './requests';
import { SourceFile } from './SourceFile';

const ARENA = 'src/game/module/contest/arena/';

/**
 * The rows come in different forms: written out, spread from a constant, returned by a method and
 * described by `satisfies`. COMPETITIVE_LOAD_REQ has a row and a registered function, and so it is
 * found twice.
 */
const controller = new SourceFile(
  `${ARENA}ArenaController.ts`,
  `import type { ArenaBody } from './ArenaModel';
  const thrown = { body: (taid: string, isEgg: boolean) => ({ taid, isEgg }) };
  class ArenaController extends BaseController<ArenaModel> {
    constructor() {
      super(ControllerConst.Arena, new ArenaModel());
      this.requests<ArenaBody>({
        COMPETITIVE_LOAD_REQ: { load: 'done' },
        COMPETITIVE_CONTRIBUTE_REQ: { ...thrown, gains: 'ob' },
        COMPETITIVE_CLAIM_REWARD_REQ: this.claim(),
        COMPETITIVE_BUY_REQ: {
          body: (count = 1, _isFree?: boolean) => ({ n: count }),
        } satisfies RequestRow<BoughtBody>,
      });
      this.registerFunc(ProtoType.COMPETITIVE_LOAD_REQ, this.#load);
    }
    claim() {
      return { body: (id: number, count?: number) => ({ id, count }) };
    }
    async #load(page: number) {}
  }`,
);
const functions = functionsIn([controller]);

test('rows and functions say what can be asked of a module, and what is sent', () => {
  // What stands before `): ` is compared, so the closing bracket and the type of the reply are
  // missing from the expected texts.
  const told = functions.map(({ name, signature, body }) => [name, signature.split('): ')[0], body]);
  // A default value makes an argument optional: `count = 1` is told as `count?: number`, while the
  // body still sends a plain number. The order is that of the rows, then the registered function.
  expect(told).toEqual([
    ['COMPETITIVE_LOAD_REQ', '(', '{}'],
    ['COMPETITIVE_CONTRIBUTE_REQ', '(taid: string, isEgg: boolean', '{ taid: string; isEgg: boolean }'],
    ['COMPETITIVE_CLAIM_REWARD_REQ', '(id: number, count?: number', '{ id: number; count?: number }'],
    ['COMPETITIVE_BUY_REQ', '(count?: number, _isFree?: boolean', '{ n: number }'],
    ['COMPETITIVE_LOAD_REQ', '(page: number', 'Record<string, unknown>'],
  ]);
});

test('a row may describe its own reply in place of that of the module', () => {
  // Only what follows the last dot is compared, so a path in front of the type's name plays no
  // part.
  const replies = functions.filter(({ isRequest }) => isRequest).map(({ reply }) => reply?.split('.').at(-1));
  expect(replies).toEqual(['ArenaBody', 'ArenaBody', 'ArenaBody', 'BoughtBody']);
});

describe('strayRequests', () => {
  // The last value counts the faults. MailView may ask for the arena's request once it names
  // `ControllerConst.Arena`, which the controller gives to `super`; naming Rank is a fault, though
  // such a call is otherwise allowed to leave the module.
  it.each([
    ['of its own module', `${ARENA}ArenaView.ts`, 'this.applyFunc(ProtoType.COMPETITIVE_BUY_REQ)', 0],
    [
      'of another one',
      'src/game/module/social/mail/MailView.ts',
      'this.applyFunc(ProtoType.COMPETITIVE_BUY_REQ)',
      1,
    ],
    [
      'of the controller that it names',
      'src/game/module/social/mail/MailView.ts',
      'this.applyControllerFunc(ControllerConst.Arena, ProtoType.COMPETITIVE_BUY_REQ)',
      0,
    ],
    [
      'of a wrong controller',
      'src/game/module/social/mail/MailView.ts',
      'this.applyControllerFunc(ControllerConst.Rank, ProtoType.COMPETITIVE_BUY_REQ)',
      1,
    ],
  ])('a screen asks for a request %s', (_, path, call, faults) => {
    const found = strayRequests([new SourceFile(path, `\n${call};`)], functions);
    expect(found).toHaveLength(faults);
    for (const line of found)
      expect(line).toContain(`${path}:2: COMPETITIVE_BUY_REQ belongs to ${controller.path}`);
  });
});

test('a fault of the compiler names the request, and what it takes or lacks', () => {
  const view = new SourceFile(
    `${ARENA}ArenaView.ts`,
    'this.applyFunc(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, 5);\nthis.applyFunc(ProtoType.GM_REQ);',
  );
  const output = [
    `${view.path}(1,6): error TS2554: Expected 3 arguments, but got 2.`,
    `${view.path}(2,16): error TS2345: Argument of type '1007' is not assignable to parameter of type '1007 & Unanswered'.`,
    `.generated/requests.ts(4,9): error TS2694: Namespace '"/home/src/game/Mail"' has no exported member 'Body'.`,
    `.generated/requests.ts(9,5): error TS2300: Duplicate identifier 'COMPETITIVE_BUY_REQ'.`,
  ];
  // The same request with another file stands for a second module that has a row for it; both
  // paths must then appear, in the order of the list.
  const shop = { ...functions.find(({ name }) => name === 'COMPETITIVE_BUY_REQ')!, file: view };
  expect(tellOfRequests(output.join('\n'), [view], [...functions, shop]).split('\n')).toEqual([
    `${view.path}:1: COMPETITIVE_CONTRIBUTE_REQ takes (taid: string, isEgg: boolean). Expected 3 arguments, but got 2.`,
    `${view.path}:2: GM_REQ: no module answers this; add a row to its controller`,
    'src/game/Mail.ts: export Body, which the type of a request names',
    `COMPETITIVE_BUY_REQ has a row in ${controller.path} and ${view.path}; one module answers it, others call the free applyFunc`,
  ]);
});

test('a stand-in that takes what a request doesn’t send is told what it does', () => {
  const path = 'sandbox/modules/contest/arena.ts';
  // It is handed over through the `read` argument, so nothing is opened at this path.
  const standIn = new SourceFile(
    path,
    'defineSandbox({ replies: {\n  COMPETITIVE_BUY_REQ: ({ m }) => m,\n  other: 1,\n} });',
  );
  const output = [
    `${path}(2,27): error TS2339: Property 'm' does not exist on type 'Readonly<{ n: number; }>'.`,
    `${path}(2,35): error TS2322: Type 'number' is not assignable to type 'string'.`,
    `${path}(3,3): error TS2322: Type 'number' is not assignable to type 'string'.`,
  ];
  expect(tellOfStandIns(output.join('\n'), functions, () => standIn).split('\n')).toEqual([
    `${path}:2: COMPETITIVE_BUY_REQ sends { n: number }, no "m"; write a key that it sends, or add this one to its row in ${controller.path}`,
    `${path}:2: COMPETITIVE_BUY_REQ sends { n: number }. Type 'number' is not assignable to type 'string'.`,
    output[2],
  ]);
});
