import { expect, test } from 'vitest';
import { defineSandbox } from '@sandbox/module';
import { Label } from '@/engine/ui/Label';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseController } from '@/framework/module/BaseController';
import type { ServerBody } from '@/framework/module/rows';
import { tr, trRich } from '@/framework/tr';
import type { ArenaView } from '@/game/module/contest/arena/ArenaView';

/**
 * Each line below makes a mistake on purpose. The compiler must find it: where it doesn't, `npm run check` fails for a
 * directive that expects no error. None of this ever runs.
 */
async function mistakes(view: ArenaView): Promise<void> {
  // @ts-expect-error: an argument is missing
  view.applyFunc(ProtoType.COMPETITIVE_CONTRIBUTE_REQ, 7);
  // @ts-expect-error: it takes a number
  view.applyFunc(ProtoType.COMPETITIVE_CLAIM_REWARD_REQ, { nonsense: true });
  // @ts-expect-error: one is too many
  view.applyFunc(ProtoType.COMPETITIVE_BUY_REQ, 7);
  // @ts-expect-error: a function takes the place of the request, and other arguments
  view.applyFunc(ProtoType.RANK_LOOK_REQ, 'arena');
  // @ts-expect-error: no module answers a push
  view.applyFunc(ProtoType.COMPETITIVE_UPDATE_RES);
  // @ts-expect-error: a number doesn't say what it takes
  view.applyFunc(view.controller.id, 7);

  const answer = await view.applyFunc(ProtoType.MAIL_LOAD_REQ);
  // @ts-expect-error: the reply has no such key
  answer?.body.mial;

  const prayer = await view.applyFunc(ProtoType.WORLDTREE_PRAY_REQ, 1);
  // @ts-expect-error: nothing says so of the reply
  prayer?.body.wish;

  // @ts-expect-error: the inner text would lose its markup; it takes trRich
  trRich(10399, tr(1335));
  // @ts-expect-error: so would this one
  new Label().textFlow = tr(1335);
}

class Mistaken extends BaseController {
  constructor() {
    super(ControllerConst.Arena);
    this.requests({
      // @ts-expect-error: gains come as "ob"
      COMPETITIVE_MATCH_REQ: { gains: 'bo' },
    });
    this.requests({
      // @ts-expect-error: there is no such message
      COMPETITIVE_METCH_REQ: {},
    });
    this.requests<{ rst?: ServerBody }>({
      // @ts-expect-error: the body has no such key
      COMPETITIVE_MATCH_REQ: { replay: 'rts' },
    });
  }
}

const mistaken = () =>
  defineSandbox({
    replies: {
      // @ts-expect-error: the row of the request sends "id"
      COMPETITIVE_CLAIM_REWARD_REQ: ({ ib }) => ({ body: { id: ib } }),
      // @ts-expect-error: it sends a number, not a text
      COMPETITIVE_CONTRIBUTE_REQ: ({ taid }) => ({ body: { taid: taid.trim() } }),
    },
  });

test('all of these are found by npm run check', () => {
  expect([mistakes, Mistaken, mistaken]).toHaveLength(3);
});
