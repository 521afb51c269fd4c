/*
 * Pins what a player who holds nothing gets from a tap on a raising button: a toast, the item's
 * window, a request to the server, or two of these. Each row of the table names the page, the host
 * that opens it, the host's arguments, the button and the expected outcome in order.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { StepButton } from '@/common/growth/StepButton';
import type { UpgradePanel } from '@/common/growth/UpgradePanel';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { PointsBoard } from './PointsBoard';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

const { WeaponStageView, WeaponClearView, SwordStarView, SwordAwakeView, SpiritSkView } = ViewConst;
const { PetAwake, PetBloodView } = ViewConst;

test.each<[page: ViewName, host: ViewName, args: unknown[], button: string | undefined, expected: string[]]>([
  ['WeaponStageView', 'WeaponRaiseView', [WeaponStageView, 1], undefined, ['toast']],
  ['WeaponClearView', 'WeaponRaiseView', [WeaponClearView, 1], undefined, ['toast']],
  ['SpiritSkView', 'SpiritView', [1, SpiritSkView], undefined, ['toast']],
  ['SwordStarView', 'SwordRaiseView', [SwordStarView, 2], undefined, ['toast', 'store']],
  ['SwordAwakeView', 'SwordRaiseView', [SwordAwakeView, 2], undefined, ['request']],
  ['PetAwake', 'PetMianDetail', [PetAwake, 1], 'doBtn', ['toast', 'store']],
  ['PetAwake', 'PetMianDetail', [PetAwake, 1], 'doBtn1', ['toast']],
  ['PetBloodView', 'PetMianDetail', [PetBloodView, 1], undefined, ['request']],
  ['ChildNewSkillUpView', 'ChildNewSkillUpView', [{ type: 1 }], undefined, ['request']],
  ['AcupointView', 'AcupointMainView', [], undefined, ['request']],
  ['ShenHunView', 'ShenHunView', [], undefined, ['store', 'request']],
])('who holds nothing and taps on %s of %s with %j %s gets: %j', async (page, host, args, name, expected) => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  // Set before the host opens, so that the page is also drawn for an empty bag.
  vi.spyOn(ItemUtils, 'getItemCount').mockReturnValue(0);
  client.App.ViewManager.open(ViewConst[host], ...args);
  await client.pass(600);
  const view = client.App.ViewManager.getOpenView(ViewConst[page])!;
  // Pages with points keep their panel inside the board. Rows that name a button don't use the
  // panel.
  const panel = view.part<UpgradePanel>('panel') ?? view.part<PointsBoard>('board')?.panel;
  const button = name ? view.part<StepButton>(name)! : panel!.upBtn;
  const happened: string[] = [];
  vi.spyOn(ItemUtils, 'showTips').mockImplementation(() => void happened.push('store'));
  vi.spyOn(client.App.Socket, 'send').mockImplementation(() => happened.push('request') > 0);
  const { length } = client.toasts;
  client.tap(button);
  // Toasts are only counted after the tap and put in front, so their place in the list says
  // nothing about timing. Store and request stand in the order in which they happened.
  if (client.toasts.length > length) happened.unshift('toast');
  // Comes before the assertion, so that a failing row doesn't leave its mocks to the next one.
  vi.restoreAllMocks();
  expect(happened).toEqual(expected);
});
