/*
 * This page gathers the shared widgets of the growth screens: a slot list, a gift shop and a few
 * short effects. Each helper builds one widget with fixed sample data, and the page lays them on
 * paper in three sections. The effects repeat on a timer owned by their part, so they can be
 * watched without tapping.
 */
import { gainPop, stampBurst, typeOut } from '@/common/growth/effects';
import { GiftShop } from '@/common/growth/GiftShop';
import { SlotList } from '@/common/growth/SlotList';
import { TalkBubble } from '@/common/growth/TalkBubble';
import { Palette } from '@/engine/Palette';
import { Label } from '@/engine/ui/Label';
import { BasePart } from '@/framework/view/BasePart';
import type { GalleryPage } from '../GalleryPage';
import { page, paper, section } from '../parts';

const WIDTH = 600;

function slots(): SlotList {
  const list = Object.assign(new SlotList(), { width: WIDTH, height: 170 });
  // One record per look: selected, red mark, grey with a note, an empty slot with its own picture,
  // and locked.
  list.show([
    { item: 3001, corner: '+12', stars: 5, name: '青锋剑', isSelected: true },
    { item: 3002, stars: 12, name: '束发玉冠', isRed: true },
    { item: 3003, name: '流云道袍', note: '未激活', isGray: true },
    { empty: 'com_btn_jia_png' },
    { isLocked: true },
  ]);
  return list;
}

function giftShop(): GiftShop {
  const shop = Object.assign(new GiftShop(), { width: WIDTH });
  // The buy handler does nothing, so the button can be tapped without a purchase.
  const price = { price: { k: 1205, v: 30 }, oldPrice: { k: 1205, v: 90 }, label: 3182, buy: () => {} };
  shop.show([{ name: '经脉礼包', items: '1003:5;1006:1', ...price }], 0);
  return shop;
}

/** A bubble, a text that is typed, a gain and a stamp, again and again. */
function effects(): BasePart {
  const part = Object.assign(new BasePart(), { width: WIDTH, height: 260 });
  const label = (x: number, y: number) =>
    part.addChild(Object.assign(new Label(), { x, y, color: Palette.enough }));
  const [typed, gain] = [label(0, 160), label(480, 160)];
  const bubble = part.addChild(new TalkBubble());
  const stamped = part.addChild(Object.assign(new BasePart(), { x: 300, y: 80, width: 300 }));
  // The first two text effects run in the part's scope, while the stamp gets a part of its own to
  // draw in.
  const play = () => {
    bubble.say('师父，今天学什么？', 2500);
    typeOut(part.scope, typed, '山中无甲子，寒尽不知年。');
    gainPop(part.scope, gain, '+120');
    stampBurst(stamped, 'com_fonts_jhcg_png');
  };
  // Waits for the stage before the first round, and once keeps a later re-adding from starting an
  // extra one. The timer below then repeats the round every 3000, longer than the 2500 given to
  // the bubble.
  part.once('addedToStage', play);
  part.every(3000, play);
  return part;
}

export const growthPages: GalleryPage[] = [
  {
    module: 'common',
    name: '养成',
    // The widgets are built inside make, so the effect timer does not exist until the page is
    // asked for.
    make: () =>
      page(
        section('SlotList', paper(slots())),
        section('GiftShop', paper(giftShop())),
        section('TalkBubble, typeOut, gainPop, stampBurst', paper(effects())),
      ),
  },
];
