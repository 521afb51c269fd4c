/*
 * Opens the popups of this folder, and the exchange shop, on one stage and reads back what their
 * labels, rows and buttons show. The helper `open` lays everything out before it returns, so that
 * sizes and scroll places can be compared at once. Where a test opens the same popup again, it
 * goes on reading the view it got first, and so also checks that nothing of the earlier record is
 * left.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { commonStage } from '@test/common';
import { clock } from '@/engine/clock';
import { layOutNow } from '@/engine/ui/Box';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { LayerManager } from '@/framework/view/layers';
import type { ExchangeData } from '../../cell/SectExchangeItem';
import { CommonController } from '../CommonController';
import { ExchangeType } from '../exchange/ExchangeType';
import type { ExchangeView } from '../exchange/ExchangeView';
import { exchangeShops } from '../exchange/exchangeShops';
import type { CommRecordView } from './CommRecordView';
import type { CommRewardShowView } from './CommRewardShowView';
import { oddsCells } from './oddsCells';
import type { ProbabilityView } from './ProbabilityView';
import type { RewardRow } from './RewardRow';

const stage = commonStage(10528);
stage.addChild(LayerManager.UI_Popup);
App.readyNotify = true;
new CommonController();
afterAll(() => clock.system());

/**
 * `View` is only the caller's word: the cast isn't checked against `name`.
 */
function open<View>(name: keyof typeof ViewConst, record: unknown): View {
  const view = App.ViewManager.open(ViewConst[name], record) as View;
  layOutNow();
  return view;
}

// Shares are taken of all groups together: 30, 10 and 60 make 100. One of three gives 33.33% and
// two give 66.66%, cut and not rounded up, so a sum may stay below 100. A leading "|" leaves an
// empty group, which keeps the later ones in their places.
test.each([
  ['11:5,30;12:1,10|13:1,60', [['11 30%', '12 10%'], ['13 60%']]],
  ['11:1,1;12:1,2', [['11 33.33%', '12 66.66%']]],
  ['|13:1,1|14:1,3', [[], ['13 25%'], ['14 75%']]],
])('odds %s', (text, groups) => {
  const shares = oddsCells(text).map((cells) => cells.map(({ item, newName }) => `${item?.i} ${newName}`));
  expect(shares).toEqual(groups);
});

// Three cells of 100 with two gaps of 10 make 320. Seven are capped at five, which makes 500 and
// four gaps, 540.
test.each([
  [3, 320],
  [7, 540],
])('%i rewards of an offer take a row of %i points', (count, width) => {
  const iconList = strToCommIconRenderData(Array.from({ length: count }, () => [1, 1]));
  const view = open<CommRewardShowView>('CommRewardShowView', { iconList, isHideLeftBtn: count === 3 });
  expect((view.linesGp.children[0] as RewardRow).width).toBe(width);
  // The case of three also hides the left button; the right one then no longer stands right of the
  // centre.
  expect([view.leftBtn.visible, view.rightBtn.horizontalCenter > 0]).toEqual([count !== 3, count !== 3]);
});

test('a row that is drawn again stays where the player has scrolled it, unless it shows other rewards', () => {
  const cells = (count: number) => strToCommIconRenderData(Array.from({ length: 7 }, () => [1, count]));
  const view = open<CommRewardShowView>('CommRewardShowView', { iconList: cells(1) });
  const row = view.linesGp.children[0] as RewardRow;
  row.scroller.scrollX = 50;
  // The cells are new objects both times. The first set has the same ids and counts as before, so
  // 50 stays; the second differs in its count alone, and that is enough to scroll back to 0.
  const places = [1, 2].map((count) => {
    row.show(cells(count));
    layOutNow();
    return row.scroller.scrollX;
  });
  expect(places).toEqual([50, 0]);
});

test('a row in a list, which takes it off the screen and uses it again, still points to what is beside it', () => {
  const view = open<CommRewardShowView>('CommRewardShowView', {
    iconList: strToCommIconRenderData(Array.from({ length: 7 }, () => [1, 1])),
  });
  const row = view.linesGp.children[0] as RewardRow;
  // Counts the visible images directly in the row, after time has moved on by 16 milliseconds.
  const arrows = () => {
    clock.advance(16);
    return row.children.filter((part) => part instanceof Image && part.visible).length;
  };
  const before = arrows();
  row.removeFromParent();
  // Time passes while the row is off the stage, so whatever it gives up on removal is gone before
  // it returns.
  clock.advance(16);
  view.linesGp.addChild(row);
  // Seven cells exceed the five that fit, and at the start they are hidden on one side only: hence
  // one arrow.
  expect([before, arrows()]).toEqual([1, 1]);
});

test('records name who got what, and a name is never markup', () => {
  const voList = [
    { name: '<b>甲</b>', ob: { k: 1, v: 2 } },
    { name: '乙', ob: { k: 2, v: 1 } },
  ];
  const view = open<CommRecordView>('CommRecord', { voList, contentWidth: 300 });
  // The tags of the first name come out as plain characters, and each record ends with a line
  // break, the last one too.
  expect(view.contentLb.text).toBe('10528:<b>甲</b>,item 1*2\n10528:乙,item 2*1\n');
  const isEmpty = () => [view.emptyLb.visible, view.contentScr.visible];
  expect(isEmpty()).toEqual([false, true]);
  // An empty list gives an empty text, so the notice takes the place of the scroller.
  open('CommRecord', { voList: [] });
  expect(isEmpty()).toEqual([true, false]);
  // Without content but with a description, both the notice and the scroller stay hidden.
  open('CommRecord', { desLab: '无' });
  expect(isEmpty()).toEqual([false, false]);
  open('CommRecord', { content: '无', desLab: '说明' });
  // The width of 300 was for the first record only; without `contentWidth` the label returns to
  // the 540 it had when the view was made.
  expect([view.contentLb.text, view.contentLb.width, view.descLb.text]).toEqual(['无', 540, '说明']);
  const dataList = [
    { name: '狐<', radio: '1%' },
    { name: '龟', radio: '99%' },
  ];
  const odds = open<ProbabilityView>('Probability', { title: '概率', dataList });
  expect([odds.itemNameLb.text, odds.itemPerLb.text]).toEqual(['狐<\n龟', '1%\n99%']);
});

test('an exchange shop follows the module that its rows come from', () => {
  const furnace = new BaseController(ControllerConst.TgslAct, new BaseModel());
  const exchange = vi.fn();
  const toast = vi.spyOn(services, 'toast').mockImplementation(() => {});
  // `rows` reads this variable at each call, so a change shows only once the view asks for its
  // rows again.
  let hasExchange = 0;
  const rows = (): ExchangeData[] =>
    furnace.model ? [{ id: 7, reward: '1:1', dedicate: '1:1', num: 5, hasExchange }] : [];
  exchangeShops.set(ExchangeType.TgslAct, { title: 1, rows, exchange });

  const view = open<ExchangeView>('ExchangeView', ExchangeType.TgslAct);
  const row = () => view.list.items.at(0) as ExchangeData;
  row().exchangeFunc?.(row());
  expect(exchange).toHaveBeenCalledWith(7);
  hasExchange = 1;
  furnace.model.notify();
  // A frame passes between the notification and the look at the row.
  clock.frame();
  expect(row().hasExchange).toBe(1);

  // Closed first, so that `isOpen` below speaks for the opening with 99 alone.
  App.ViewManager.close(ViewConst.ExchangeView);
  // No shop is set for 99: the view must not stay open, and the message must be the only one of
  // the whole test.
  open('ExchangeView', 99);
  expect([toast.mock.calls, App.ViewManager.isOpen(ViewConst.ExchangeView)]).toEqual([
    [['类型不存在']],
    false,
  ]);
});
