/*
 * Plays through the deities' screens with one client, and checks the tables and a separate model
 * directly. The client is entered once and only its views are closed between tests, so what one
 * test does to the player's deities is still there for the next. The order of the tests therefore
 * matters.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { AttrId } from '@/common/config/AttrId';
import type { CostItemData } from '@/common/growth/CostItem';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { GodGodView } from './GodGodView';
import type { GodMainView } from './GodMainView';
import type { GodSpiritView } from './GodSpiritView';

/** The deity whose last two pieces lie in the bag, and one of which the player has nothing. */
const [FIRE, DRAGON] = [2, 3];

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.God);

async function open(page?: number, gid?: number): Promise<GodMainView> {
  const host = client.App.ViewManager.open(ViewConst.GodMainView, page, gid) as GodMainView;
  await client.pass(100);
  return host;
}

/** Taps, and waits until the state is another and buttons take taps again. */
async function change(button: Container): Promise<void> {
  const before = JSON.stringify(model());
  client.tap(button);
  await client.until(() => JSON.stringify(model()) !== before);
  await client.pass(600);
}

test('below the first rows mastery and skills are of level 0, and the active skill comes last', async () => {
  const { GodConfig } = await import('./GodConfig');
  // Levels 1, 2 and 5 fall into mastery 0, 1 and 2, so the levels between two rows keep the lower
  // one.
  expect([1, 2, 5].map((level) => GodConfig.getMasterCfg(1, level)?.masterlv)).toEqual([0, 1, 2]);
  // Mastery 0 still lists three attributes, each with the value 0.
  expect(GodConfig.getMasterCfg(1, 1)?.attraward).toMatch(/^(\d+:0;?){3}$/);
  expect(GodConfig.getSkillCfg(1, 0)).toMatchObject([
    { groupid: 2, skilllv: 0, desc: '尚未领悟' },
    { groupid: 1, skilllv: 1 },
  ]);
  expect(GodConfig.getPieceStarAttrUnlock(1, 1)).toEqual({
    [AttrId.GONGJI]: 1,
    [AttrId.QIXUE]: 2,
    [AttrId.GENGU]: 4,
  });
});

test('updates change only what they carry, and pieces count before their deity is active', async () => {
  const { GodModel } = await import('./GodModel');
  const own = new GodModel();
  // The pieces arrive for a deity the model doesn't know yet, which makes it create the record.
  own.updateData({ w: 1, ups: [1, 2].map((p) => ({ gid: FIRE, p, lv: 3 })) });
  // Piece 1 gains a star and keeps level 3. The deity's level 9 isn't reported, since it was never
  // activated.
  own.updateData({ ups: [{ gid: FIRE, p: 1, s: 1 }], ugs: [{ tid: FIRE, lv: 9 }] });
  expect([
    own.w,
    own.getLv(FIRE),
    own.getPieceLv(FIRE, 1),
    own.getPieceLv(FIRE),
    own.getPieceStar(FIRE),
  ]).toEqual([1, 1, 3, 1, 0]);
  // The first tier of the set, the levels of all six pieces, one star.
  expect(own.getAttr(own.gs[FIRE])[AttrId.GONGJI]).toBe(120 + (2 * 60 + 4 * 10) + 45);
  // The empty list has to clear all records, and the explicit 0 has to replace the 1.
  own.updateData({ gs: [], w: 0 });
  expect([own.w, own.getActiveNum(FIRE)]).toEqual([0, 0]);
});

test('a deity is put together, activated, fed and sent to war', async () => {
  // The player has no piece for this deity, so the button can only answer with a message.
  const host = await open(ViewConst.GodSpiritView, DRAGON);
  const pieces = host.page as GodSpiritView;
  client.tap(pieces.panel.upBtn);
  expect(client.toasts.at(-1)).toContain('没有可以激活的神格');
  pieces.setData(FIRE);
  await client.pass(600);
  // Goes on until no piece can be activated, which leaves the set complete for the activation
  // below.
  while (model().getSpiritActiveRed(FIRE)) await change(pieces.panel.upBtn);

  host.select(ViewConst.GodGodView);
  // Selecting a tab changes host.page, so it has to be read again.
  const page = host.page as GodGodView;
  await change(page.activeBtn);
  await client.pass(600);
  expect([model().isActive(FIRE), client.isOpen('GodGetView')]).toEqual([true, true]);
  // The view that announces the new deity is closed before the test goes on with the page's
  // buttons.
  client.App.ViewManager.close(ViewConst.GodGetView);
  await change(page.panel.upBtn);
  expect(model().getLv(FIRE)).toBe(2);
  await change(page.warBtn);
  expect([model().w, page.warBtn.label]).toEqual([FIRE, '召回']);
  // The same button calls the deity back once it is at war.
  await change(page.warBtn);
  expect(model().w).toBe(0);

  (page.panel.costRow.list.items.at(2) as CostItemData).callBack?.(page, undefined);
  client.tap(page.panel.twinBtn);
  expect(client.toasts.at(-1)).toContain('甘露');
});

test('the marks of pieces lead to levels and stars until nothing can be paid', async () => {
  const page = (await open(ViewConst.GodSpiritView, FIRE)).page as GodSpiritView;
  // Cell 1 is the level tab and cell 2 the star tab, following the order of TABS.
  client.tap(page.tabList.cellAt(1)!);
  await change(page.panel.upBtn);
  while (model().getSpiritLvRed(FIRE)) await change(page.panel.twinBtn);
  // Nothing can be raised any more, so this tap has to name the item that is short.
  client.tap(page.panel.twinBtn);
  expect([model().getPieceLv(FIRE) > 2, client.toasts.at(-1)]).toEqual([
    true,
    expect.stringContaining('神晶'),
  ]);

  client.tap(page.tabList.cellAt(2)!);
  for (const position of [1, 2, 3, 4, 5, 6]) {
    // The diagram's event is sent directly, with the piece's id as the position.
    page.diagram.emit('pick', position);
    while (model().getSpiritStarRed(FIRE, position)) await change(page.panel.upBtn);
  }
  // The lowest star is 1, so every piece has gained at least one.
  expect([model().getPieceStar(FIRE), model().getSpiritRed(FIRE)]).toEqual([1, false]);
});

test('a deity at war that the tables lack leaves no empty page', async () => {
  // The message puts a deity at war that has no slot, so the page has to fall back to another.
  client.tell(ProtoType.GOD_WAR_RES, { w: 99 });
  const page = (await open()).page as GodGodView;
  expect(page.nameLb.text).not.toBe('');
});
