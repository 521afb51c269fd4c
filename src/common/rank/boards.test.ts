import type { Container } from 'pixi.js';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { RowsPanel } from '@/common/pages/RowsPanel';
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
  if (!part.visible) return [];
  return ['text' in part ? String(part.text) : '', ...part.children.flatMap(textsOn)];
}

async function reply(state: number, body: object = {}): Promise<void> {
  const protoType = ProtoType.RANK_LOOK_RES;
  client.App.MessageCenter.dispatch(protoType, { head: { protoType, state }, body });
  await client.pass(50);
}

async function outwait(): Promise<void> {
  client.skip(11_000);
  await client.pass(50);
}

const NEITHER = [false, false];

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
    const says = () => {
      const texts = textsOn(client.viewOf(name));
      return [/暂时?无|没有人/, /未上榜/].map((words) => texts.some((text) => words.test(text)));
    };
    open(name, args);
    await outwait();
    await outwait();
    expect(says()).toEqual(NEITHER);
    await reply(500);
    expect(says()).toEqual(NEITHER);
    await reply(200);
    expect(says()).toEqual(empty);
    open(name, args);
    await reply(500);
    expect(says()).toEqual(refused);
    open(name, args);
    await reply(200);
    expect(says()).toEqual(empty);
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
      client.viewOf<{ panel: { rows: RowsPanel } }>('HefuTaskView')?.panel.rows.select(1);
      client.draw();
      const texts = textsOn(client.viewOf(name));
      return [/云鹤/, /名.*7/].map((words) => texts.some((text) => words.test(text)));
    };
    await reply(200, {
      tp,
      currPage: 1,
      allPage: 2,
      as: [{ r: 1, n: '云鹤', act: { n: '云鹤' } }],
      me: { r: 7 },
    });
    expect(shows()).toEqual([true, true]);
    void client.applyFunc(ProtoType.RANK_LOOK_REQ, tp);
    await reply(500);
    expect(shows()).toEqual(stays);
  },
);
