/*
 * Checks that open screens follow the role's currencies without being opened again. Each case sets
 * the currencies to 0, opens a screen, notes its texts, raises the currencies to 9,000,000 and
 * expects other texts. The cases share one client, so screens left over are closed before each.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { ItemIds } from '@/common/config/ItemIds';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { resourceKeys } from './resourceKeys';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

async function holdOfEach(amount: number): Promise<void> {
  const role = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar);
  // Gives every key of resourceKeys the same amount, so a case needn't say which currency its
  // screen shows.
  role.updateAvatarData(Object.fromEntries(Object.values(resourceKeys).map((key) => [key, amount])));
  // Lists fill with the next frames.
  await client.pass(300);
}

/**
 * Gathers the texts of a part and of all that lies within it. As JSON, rich texts are compared by
 * content and not by identity.
 */
const textsIn = (part: Container): string[] => [
  ...('textFlow' in part ? [JSON.stringify(part.textFlow)] : []),
  ...part.children.flatMap(textsIn),
];

test.each<[string, (views: Client['App']['ViewManager']) => Container | undefined]>([
  ['the details of a currency', (views) => views.open(ViewConst.ItemDetail, ItemIds.gold)],
  ['the pool of the spirit roots', (views) => views.open(ViewConst.SpiritRoot)],
  ['a spirit root', (views) => views.open(ViewConst.SpiritRootTip, 1)],
  ['the smelting of treasures', (views) => views.open(ViewConst.SmeltTreasure)],
  ['the journey of the soul', (views) => views.open(ViewConst.SoulOut)],
  ['a purchase in the city war', (views) => views.open(ViewConst.CitywarBuyView)],
])('%s shows what comes in while it is open', async (_name, open) => {
  await holdOfEach(0);
  const screen = open(client.App.ViewManager)!;
  // If the lists were still empty here, their filling alone would make the texts differ later.
  await client.pass(300);
  const before = textsIn(screen);
  await holdOfEach(9_000_000);
  expect(textsIn(screen)).not.toEqual(before);
});
