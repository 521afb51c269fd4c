/*
 * Plays one long run through a sandbox client: win the first chapter, use up what it offers,
 * revive the team, follow the scrolling and open the shop. The steps build on each other, since
 * the fight supplies the box, the merchant, the buffs and the wounds that later steps need. Most
 * steps tap a button and then check the model, while pushes put the client into states that would
 * take long to reach by play.
 */
import { afterAll, expect, test } from 'vitest';
import { Playground } from '@sandbox/game/Playground';
import { ItemIds } from '@/common/config/ItemIds';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import type { CommonShopBuyView } from '@/common/popup/count/CommonShopBuyView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { MiracleBoxView } from './MiracleBoxView';
import type { MiracleBuffView } from './MiracleBuffView';
import { MiracleItemType } from './MiracleConst';
import type { MiracleDetailView } from './MiracleDetailView';
import type { MiracleMainView } from './MiracleMainView';
import type { MiracleMerchantView } from './MiracleMerchantView';
import type { MiracleShopItem } from './MiracleShopItem';
import type { MiracleShopView } from './MiracleShopView';

/**
 * The playground is shared by the whole file and closed only after the last test.
 */
const playground = new Playground();
afterAll(() => playground.close());

test('a chapter is won, its box, buff and merchant are used, and the wounded are revived', async () => {
  const client = await playground.enter();
  const model = client.App.ControllerManager.getControllerModel(ControllerConst.Miracle);
  await client.closes('OfflineEarn');
  const view = client.App.ViewManager.open(ViewConst.MiracleMainView) as MiracleMainView;
  const first = view.items[0]!;
  // Nothing to start anew, so nothing to pay for.
  expect(view.refreshBtn.enabled).toBe(false);
  // With no chapter passed the tap gives just a message, so no buff view may appear.
  first.onItem(MiracleItemType.buff);
  expect([client.viewOf('MiracleBuffView'), model.getCanBoxStr(), model.getCanRelife()]).toEqual([
    undefined,
    '',
    false,
  ]);

  first.onChallenge();
  client.tap((await client.sees<MiracleDetailView>('MiracleDetailView')).challengeBtn);
  await client.closes('FightBattle');
  await client.closes('CommResultView');
  // Chapter 1 now waits with both box and merchant, and the fight has left somebody below full
  // health.
  expect([model.getCanBoxStr(), model.getCanMerchantStr(), model.getCanRelife()]).toEqual(['1', '1', true]);
  // The fight report must not stay in the model; `updateData` takes it out of the body before
  // merging.
  expect(model.data).not.toHaveProperty('frst');
  expect(view.refreshBtn.enabled).toBe(true);

  first.onItem(MiracleItemType.box);
  client.tap((await client.sees<MiracleBoxView>('MiracleBoxView')).claimBtn);
  first.onItem(MiracleItemType.merchant);
  client.tap((await client.sees<MiracleMerchantView>('MiracleMerchantView')).buyBtn);
  first.onItem(MiracleItemType.buff);
  const buffs = await client.sees<MiracleBuffView>('MiracleBuffView');
  // The offer is kept as a string, so that a later comparison goes by content and not by array
  // identity.
  const offered = String(model.getRecord(1).bs);
  client.tap(buffs.rerollBtn);
  // Nobody chooses among buffs that he hasn't seen yet.
  client.tap(buffs.sureBtn);
  await client.until(() => String(model.getRecord(1).bs) !== offered);
  // The new offer has arrived, yet the button must still refuse the touch while the choice remains
  // open.
  expect([client.touch(buffs.sureBtn), buffs.choiceGp.visible]).toEqual([false, true]);
  // The wait lets the reroll finish before a buff is picked.
  await client.pass(1000);
  buffs.buffList.emit('itemtap', { index: 2 });
  client.tap(buffs.sureBtn);
  await client.pass(500);
  // Box and merchant are used up, and buff 4 has been chosen once.
  expect([model.getCanBoxStr(), model.getCanMerchantStr(), [...model.getBuffMap()]]).toEqual([
    '',
    '',
    [[4, 1]],
  ]);
  expect(buffs.choiceGp.visible).toBe(false);
  // Only `bs` changes for chapter 1, so the choice made before stays in the record. Four buffs at
  // once must still fit into the width of the body.
  client.tell(ProtoType.MIRACLE_PUSH, { uhs: [{ id: 1, bs: [4, 1, 2, 3] }] });
  expect(buffs.buffScr.width).toBeLessThanOrEqual(buffs.bodyGp.width);
  buffs.closeSelf();
  const { multiply } = await import('./MiracleStateView');
  // 2.5 times 3 is 7.5 and 100 times 3 is 300, while the digits inside the colour tag stay as they
  // are.
  expect(multiply('<font color="0x58ff47">攻击 +2.5%</font>，生命 +100', 3)).toBe(
    '<font color="0x58ff47">攻击 +7.5%</font>，生命 +300',
  );

  const { ItemUtils } = await import('@/common/ItemUtils');
  // Counted before both attempts to revive, so the difference at the end covers the two together.
  const stones = ItemUtils.getItemCount(ItemIds.stone);
  const { army = [] } = model.data;
  client.tap(view.reviveBtn);
  const question = await client.sees<CommonTipView>('CommonTipView');
  expect(String(question.contLb.textFlow)).toContain('消耗 灵石 ×100');
  // A new start has healed the team since, so there is nothing to pay for.
  client.tell(ProtoType.MIRACLE_PUSH, { army: army.map((unit) => ({ ...unit, hp: unit.thp })) });
  // The button is disabled by now, so `#buy` ends after the confirmation without sending its
  // request.
  await client.press(question.rightBtn);
  // Of who has fallen the server may leave out that he has no health.
  client.tell(ProtoType.MIRACLE_PUSH, { army: army.map(({ hp: _none, ...fallen }) => fallen) });
  client.tap(view.reviveBtn);
  client.tap((await client.sees<CommonTipView>('CommonTipView')).rightBtn);
  await client.until(() => !model.getCanRelife());
  // Exactly 100 stones are gone: the second attempt was paid and the first cost nothing.
  expect([stones - ItemUtils.getItemCount(ItemIds.stone), view.reviveBtn.enabled]).toEqual([100, false]);

  // The next boss is in sight, however far a sweep has led, and after a new start.
  client.tell(ProtoType.MIRACLE_PUSH, { pid: 4 });
  // The view scrolls to (4 - 1) × 196 = 588, which puts chapter 5 in sight.
  expect(view.chapterScr.scrollY).toBeGreaterThan(0);
  client.tell(ProtoType.MIRACLE_PUSH, { pid: 0 });
  // For `pid` 0 the same formula gives -196, and the position is expected to end at 0.
  expect(view.chapterScr.scrollY).toBe(0);

  // Of a good without a limit many can be had at once.
  client.App.ViewManager.open(ViewConst.MiracleShopView);
  const { list } = await client.sees<MiracleShopView>('MiracleShopView');
  // The cell at index 3 is expected to hold a priced good without a limit; another order of goods
  // would upset this step.
  client.tap((list.cellAt(3) as MiracleShopItem).exchangeBtn);
  const { stepper } = await client.sees<CommonShopBuyView>('CommShopBuyView');
  expect(stepper.most).toBeGreaterThan(1);
});
