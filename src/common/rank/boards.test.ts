/*
 * Opens ranking screens in a playground client, feeds them server answers and reads what they then
 * say. `Socket.send` is stubbed, so an answer comes only when `reply` dispatches one. The tests
 * share one client and what it holds, so `open` closes the scene's screens before it shows the
 * next.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { RowsPanel } from '@/common/pages/RowsPanel';
import type { TabList } from '@/common/tab/TabList';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { RankIds } from './RankIds';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
  vi.spyOn(client.App.Socket, 'send').mockReturnValue(true);
});
afterAll(() => playground.close());

function open(name: ViewName, args: readonly unknown[]): void {
  const screens = client.App.ViewManager;
  screens.closeScenceUi();
  Reflect.apply(screens.open, screens, [ViewConst[name], ...args]);
}

/** All that stands on a screen. */
function textsOn(part: Container): string[] {
  // A hidden part drops out with all its children, so text that is set but not shown doesn't count
  // as said.
  if (!part.visible) return [];
  return ['text' in part ? String(part.text) : '', ...part.children.flatMap(textsOn)];
}

/**
 * Hands an answer to the message centre as if the socket had brought it, then lets the client run
 * on before the test reads the screen.
 */
async function reply(
  state: number,
  body: object = {},
  protoType: number = ProtoType.RANK_LOOK_RES,
): Promise<void> {
  client.App.MessageCenter.dispatch(protoType, { head: { protoType, state }, body });
  await client.pass(50);
}

async function outwait(): Promise<void> {
  client.skip(11_000);
  await client.pass(50);
}

/** Whether a screen says that nobody is on its board, and that the player is not. */
function says(name: ViewName): boolean[] {
  const texts = textsOn(client.viewOf(name));
  // The pair is in the order nobody, then player; one matching text anywhere on the screen is
  // enough.
  return [/暂时?无|没有/, /未上榜/].map((words) => texts.some((text) => words.test(text)));
}

const NEITHER = [false, false];

// `refused` is what a 500 straight after opening leads to, `empty` what a 200 without rows does.
test.each<[name: ViewName, args: unknown[], refused: boolean[], empty: boolean[]]>([
  ['RankSummaryView', [], [false, true], [true, true]],
  ['ArenaRankView', [], [false, true], [true, true]],
  // This one has words of the server's own for nobody.
  ['ChongbangRankView', [RankIds.CBLingGen], [true, true], [true, true]],
  ['WonderfulAct', [ActivityIds.BEASTMASTERACT], [false, true], [true, true]],
  ['LegionListView', [], NEITHER, [true, false]],
  ['WishSpringGameCellView', [], NEITHER, [true, true]],
])(
  '%s says that nobody is on its board, and that the player is not, when the server has said so',
  async (name, args, refused, empty) => {
    open(name, args);
    // A refusal that comes only after two long waits must leave the screen silent, unlike the
    // prompt one after the next opening.
    await outwait();
    await outwait();
    expect(says(name)).toEqual(NEITHER);
    await reply(500);
    expect(says(name)).toEqual(NEITHER);
    await reply(200);
    expect(says(name)).toEqual(empty);
    open(name, args);
    await reply(500);
    expect(says(name)).toEqual(refused);
    open(name, args);
    await reply(200);
    expect(says(name)).toEqual(empty);
  },
);

test.each<[name: ViewName, args: unknown[], tp: number, stays: boolean[]]>([
  ['ArenaRankView', [], RankIds.ARENA, NEITHER],
  ['WishSpringGameCellView', [], RankIds.WishSpringGame, [true, true]],
  ['HefuMainView', [ActivityIds.Hefu_recharge], RankIds.HF_Recharge, [false, true]],
])(
  '%s: what stays of the rows and of the own place when a further page is refused',
  async (name, args, tp, stays) => {
    open(name, args);
    const shows = () => {
      // Only the screen with this view needs its second row chosen first; for the others the
      // lookup finds nothing and is skipped.
      client.viewOf<{ panel: { rows: RowsPanel } }>('HefuTaskView')?.panel.rows.select(1);
      client.draw();
      const texts = textsOn(client.viewOf(name));
      return [/云鹤/, /名.*7/].map((words) => texts.some((text) => words.test(text)));
    };
    // The own place, 7, is in `me` alone and not among the rows, so the two flags can differ.
    await reply(200, {
      tp,
      currPage: 1,
      allPage: 2,
      as: [{ r: 1, n: '云鹤', act: { n: '云鹤' } }],
      me: { r: 7 },
    });
    expect(shows()).toEqual([true, true]);
    // Page 1 of 2 has come, so `nextPage` gives 2 and the request goes out; with `allPage` 1 it
    // would end as `unsent`.
    void client.applyFunc(ProtoType.RANK_LOOK_REQ, tp);
    await reply(500);
    expect(shows()).toEqual(stays);
  },
);

test.each<[name: ViewName, message: number]>([
  ['CrusadeRankView', ProtoType.CRUSADE_LOADRANK_RES],
  ['RuinsRankView', ProtoType.RUINS_RANK_RES],
  ['LegionDuelRankView', ProtoType.LEGIONDUEL_LOOKRANK_RES],
])('%s says nothing of tabs that are chosen before the last has come, and refused', async (name, message) => {
  open(name, []);
  const said = [];
  client.draw();
  const { tabList } = client.viewOf<{ tabList: TabList }>(name)!;
  // Three presses get three answers here and a fourth follows without a press, so refusals arrive
  // while the last choice is still open.
  for (const [tab, state] of [
    [2, 200],
    [1, 500],
    [2, 500],
  ] as const) {
    await client.press(tabList.getTabBtn(tab)!);
    await reply(state, {}, message);
    said.push(says(name));
  }
  await reply(500, {}, message);
  said.push(says(name));
  await client.press(tabList.getTabBtn(1)!);
  await reply(200, {}, message);
  // Only the flag for nobody is kept here; what is said of the player isn't checked.
  said.push(says(name)[0]);
  expect(said).toEqual([NEITHER, NEITHER, NEITHER, NEITHER, true]);
});
