/*
 * Plays through the hall with one client that enters a sandbox once and stays for the whole run.
 * Before each test the open screens are closed and the hall is opened anew on page 1, but what the
 * models hold is carried over. The tests tap buttons as a player would and wait for the page label
 * to tell that a reply has come. Those about lost, late or refused replies first ask the
 * playground for that trouble, naming the request it should strike.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { PageTab } from '@/common/growth/PageTab';
import { RankIds } from '@/common/rank/RankIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { boards } from './boards';
import type { RankMiddleItem } from './RankMiddleItem';
import type { RankRoleView } from './RankRoleView';
import type { RankSummaryView } from './RankSummaryView';
import type { RankTabView } from './RankTabView';

const playground = new Playground();
let client: Client;
let hall: RankSummaryView;

/**
 * Looked up at each use, since the hall puts in another page when the tab or the size changes.
 */
const page = () => hall.page as RankTabView;
const rankings = () => client.App.ControllerManager.getControllerModel(ControllerConst.Rank);
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.RankSummary);
/**
 * The slash belongs to the match: without it, waiting for page 1 would also accept page 10.
 */
const shows = (number: number) => client.until(() => page().pageLb.text.startsWith(`${number}/`));

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(async () => {
  client.App.ViewManager.closeScenceUi();
  hall = client.App.ViewManager.open(ViewConst.RankSummaryView) as RankSummaryView;
  await shows(1);
});
afterAll(() => playground.close());

test.each(boards)('the board of $key pages, shows the own place and opens its detail', async (board) => {
  hall.select(board.page);
  await shows(1);
  const first = hall.top1.nameLb.text;
  client.tap(page().rightBtn);
  await shows(2);
  await client.pass(100);
  const row = page().list.cellAt(0) as RankMiddleItem;
  // The first row of page 2 follows the last of page 1: with 7 rows on a page it has rank 8. The
  // size is read from the model because it depends on the measured height.
  expect([row.rankLb.text, row.bgImg.visible]).toEqual([String(model().size + 1), true]);
  // Turning the page must leave the podium with the first of the board.
  expect([hall.top1.visible, hall.top1.nameLb.text]).toEqual([true, first]);
  // Either place 27 with a value of at least three digits, or place 65 with the value 137.
  expect([page().placeLb.text, page().valueLb.text].join()).toMatch(/27.*：[1-9]\d{2,}|65.*137/);

  // The pet board names no detail screen; its rows open the pet module's preview.
  const detail = board.detail ?? ViewConst.PetActivate;
  client.tap(row.lookBtn);
  await client.until(() => client.App.ViewManager.isOpen(detail));
  client.App.ViewManager.close(detail);
});

test('who looks into himself finds himself, and the swords, child and formation that he has', async () => {
  // The own aid is taken from the board that is loaded, then sent as the one to look into. What
  // comes back must agree with what the growth models hold about the player.
  const aid = rankings().getMyRank()?.act?.aid;
  await client.applyFunc(ProtoType.RANK_LOOKDATA_REQ, RankIds.inactivityXianLi, aid);
  expect(model().act?.aid).toBe(aid);
  await client.applyFunc(ProtoType.RANK_LOOKDATA_REQ, RankIds.Sword, aid);
  const swords = client.App.ControllerManager.getControllerModel(ControllerConst.Sword);
  // Without this check an empty list would pass, as the loop below would compare nothing.
  expect(model().svo.length).toBeGreaterThan(0);
  for (const { tid, lv, star } of model().svo) expect(swords.sword(tid)).toMatchObject({ lv, star });
  await client.applyFunc(ProtoType.RANK_LOOKDATA_REQ, RankIds.Ltxl, aid);
  const { lv } = client.App.ControllerManager.getControllerModel(ControllerConst.Child).ch;
  expect(model().cvo?.ch).toMatchObject({ lv });
  await client.applyFunc(ProtoType.RANK_LOOKDATA_REQ, RankIds.Circle, aid);
  const { g, spLv } = client.App.ControllerManager.getControllerModel(ControllerConst.Circle);
  expect(model().clvo).toMatchObject({ g, spLv });
});

test('no tab is marked, as there is nothing to claim', () => {
  // Counting for each tab lets a failure tell which one is marked.
  const marks = boards.map((_board, index) => (hall.tabList.cellAt(index) as PageTab).glowGp.children.length);
  expect(marks).toEqual(boards.map(() => 0));
});

test('methods are summed by type, and treasures of equal power stand by rising id', () => {
  // The method of type 2 comes first, so the expected order can't come from the order of input.
  // Likewise tid 3 stands before 2 among the equal treasures, while 5 has a level and comes out
  // strongest.
  const methods = [211, 111, 112].map((id) => ({ id, attr: 7 }));
  model().updateData({ methods, fvs: [{ tid: 3 }, { tid: 2 }, { tid: 5, lv: 1, act: 1 }] });
  expect(model().getGoogFaAttr()).toMatchObject([
    { type: 1, totalValue: 14 },
    { type: 2, totalValue: 7 },
  ]);
  expect(
    model()
      .getFaBaoInfo()
      .map(({ vo }) => vo.tid),
  ).toEqual([5, 2, 3]);
});

test('a board that a screen above has loaded leaves the podium alone', async () => {
  const { nameLb } = hall.top1;
  const before = nameLb.text;
  client.App.ViewManager.open(ViewConst.EmpyreanRankView);
  // The name is compared only after the other board has arrived; before that it would be unchanged
  // in any case.
  await client.until(() => rankings().tp === RankIds.Empyrean);
  expect(nameLb.text).toBe(before);
});

test('two pages that were asked for at once never share the list', async () => {
  const { tp, allPage } = rankings();
  const next = [{ r: model().size + 1 }, { r: model().size + 2 }];
  // Hands the client a reply for page 2 while page 1 is on show. Its two rows must replace those
  // of page 1, not join them.
  client.tell(ProtoType.RANK_LOOK_RES, { tp, currPage: 2, allPage, as: next });
  expect(page().list.items).toHaveLength(next.length);
});

test('a page that gets lost leaves the one before, and its buttons work', async () => {
  await playground.trouble('ignore?at=RANK_LOOK_REQ');
  client.tap(page().rightBtn);
  // Moves the time on far enough for the unanswered request to be given up.
  client.skip(11_000);
  await client.pass(100);
  expect([page().pageLb.text, page().list.items.length]).toEqual([`1/${rankings().allPage}`, model().size]);
  // The page is still 1 after the loss, so the same button asks for page 2 again.
  client.tap(page().rightBtn);
  await shows(2);
});

test('whoever is looked into shows, although the page was turned meanwhile', async () => {
  await playground.trouble('delay?milliseconds=100&at=RANK_LOOKDATA_REQ');
  const row = page().list.cellAt(3) as RankMiddleItem;
  // Read before the page turns, because the cell may hold another player afterwards.
  const name = row.data.rank?.act?.n;
  client.tap(row.lookBtn);
  client.tap(page().rightBtn);
  const view = await client.sees<RankRoleView>('RankRoleView');
  expect([view.roleGp.visible, view.commName.text]).toEqual([true, name]);
});

test('a board that was on its way when the connection broke comes after the return', async () => {
  // The connection breaks on the request for the pet board. On the next connection the page asks
  // again by itself, without another tap.
  await playground.trouble('drop?at=RANK_LOOK_REQ');
  hall.select(ViewConst.RankPetTabView);
  await client.until(() => page().list.items.length > 0);
  expect(page().pageLb.text).toMatch(/^1\//);
});

// Each entry is the start of a trouble; the test adds the request that it strikes.
test.each(['refuse?', 'delay?milliseconds=60000&'])(
  'the tabs wait for their board, and come back after trouble: %s',
  async (trouble) => {
    await playground.trouble(`${trouble}at=RANK_LOOK_REQ`);
    hall.select(ViewConst.RankPetTabView);
    // Ignored, since the hall is locked until it hears of the pet board.
    hall.select(ViewConst.RankGodTabView);
    expect(hall.pageId).toBe(ViewConst.RankPetTabView);
    await client.until(() => page().placeLb.text.includes('未上榜'));
    // With a refusal the label says that the player has no place. After a lost reply that isn't
    // known, so the label is hidden though its text is set.
    expect([hall.top1.visible, page().placeLb.visible]).toEqual([false, trouble === 'refuse?']);
    // The same tap that was ignored above works now, which shows that the lock was lifted.
    hall.select(ViewConst.RankGodTabView);
    expect(hall.pageId).toBe(ViewConst.RankGodTabView);
  },
);
