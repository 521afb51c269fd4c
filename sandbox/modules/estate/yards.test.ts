/*
 * Checks that the ways painted in the backgrounds of the cave and the sect end at the houses that
 * the views place on top. One client enters before the test, and the test opens both views in it.
 * The wanted ends come from the `text` of each picture, the doors from the live layout.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { Box } from '@/engine/ui/Box';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { CaveView } from '@/game/module/estate/cave/CaveView';
import type { SectView } from '@/game/module/estate/sect/SectView';
import cave from './cave';
import { pictures } from './sect/words';

const playground = new Playground();
/**
 * Set by `beforeAll`, so it can't be used while the tests are being declared.
 */
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('the ways of the yards lead to the doors of their houses', async () => {
  const { stage } = await import('@/engine/Stage');
  const open = <View>(id: number) => client.App.ViewManager.open(id) as View;
  /** Below the door lies the name of a house. */
  const doorOf = (house: Box) =>
    stage.toLocal(house.toGlobal({ x: house.width / 2, y: house.height * 0.82 }));
  const expectWays = (picture: unknown, houses: Box[]) => {
    // The text holds points such as `100,200 300,400`, split into pairs of numbers.
    const ends = (picture as { text: string }).text.split(' ').map((end) => end.split(',').map(Number));
    const doors = houses.map(doorOf);
    expect(ends.length).toBe(doors.length);
    for (const { x, y } of doors) {
      // The order of the ends doesn't matter: each door needs one less than 12 units away.
      expect(ends.some(([endX = 0, endY = 0]) => Math.hypot(endX - x, endY - y) < 12)).toBe(true);
    }
  };
  const home = open<CaveView>(ViewConst.Cave);
  client.skip(16);
  expectWays(cave.pictures?.df_bg_dfbjt_png, [home.ycImg, home.ldsImg, home.lqfImg, home.ckImg]);
  expectWays(cave.pictures?.df_bg_dfbjt2_png, [
    home.jjImg,
    home.xfImg,
    home.jgsImg,
    home.lcImg,
    home.hmmcImg,
  ]);
  const sect = open<SectView>(ViewConst.Sect);
  client.skip(16);
  expectWays(pictures?.mp_img_bg_jpg, [sect.btnMpdd, sect.btnCjg, sect.btnCbg, sect.btnGdd, sect.btnLg]);
});
