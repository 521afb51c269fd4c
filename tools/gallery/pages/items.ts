/*
 * These pages show item cells in their many states, the ways gained items are announced, the host
 * features and every configured quality. Records from item or from a reward string go through
 * cells into a five-column list, and onPaper puts that list on a panel. The gain and loading
 * buttons work on layers outside the page, so their code mounts the tips layer on the stage. The
 * gallery's own page function is imported as column, because page here means the platform object.
 */
import { BaseButton } from '@/common/button/BaseButton';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { type CommIconData, CommIconRender } from '@/common/item/CommIconRender';
import { ItemIconBase } from '@/common/item/ItemIconBase';
import { MoreGamesBox } from '@/common/MoreGamesBox';
import { Palette } from '@/engine/Palette';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { Label } from '@/engine/ui/Label';
import { List } from '@/engine/ui/List';
import { Rect } from '@/engine/ui/Rect';
import { wdsg_hsswpk } from '@/framework/effects/descriptors';
import { toHtmlStr } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { TimerManager } from '@/framework/timer/TimerManager';
import { LayerManager } from '@/framework/view/layers';
import { page } from '@/platform/page';
import type { GalleryPage } from '../GalleryPage';
import { page as column, row, section } from '../parts';

/** Item cells lie on paper, as in the game. */
function onPaper(content: Group, height = 0): Group {
  const panel = new Group();
  // The paper follows the panel's height by percentage, so it grows with the number of cells laid
  // on it.
  const paper = Object.assign(new Rect(), {
    width: 672,
    percentHeight: 100,
    radius: 10,
    fillColor: Palette.paper,
  });
  // The extra height goes only to the bottom margin: 34 makes it 50, leaving room below the last
  // row for captions that hang under the cells.
  Object.assign(content, { left: 16, right: 16, top: 16, bottom: 16 + height });
  panel.addChild(paper, content);
  return panel;
}

function cells(records: readonly CommIconData[], gap = 35): Group {
  const list = new List();
  list.layout = `tile columns=5 gap=${gap}`;
  list.setCell(CommIconRender);
  list.items = records;
  return list;
}

/**
 * The result is spread into larger records by the callers, so the state flags sit beside the item.
 * The count is 1 if left out, as on the quality page.
 */
function item(id: number, c = 1): CommIconData {
  return { item: { i: id, c } };
}

function states(): Group {
  const tapped = Object.assign(new Label('点一点'), { size: 20, color: Palette.cream });
  // Used by two cells, once as callBack and once as jianHaoFunc, so either one writes to the same
  // label.
  const callBack = () => {
    tapped.text = '点了一下';
  };
  // Already marked up as coloured text and passed as numStr, beside an item whose own count is 2.
  const count = toHtmlStr('3/5', { color: Palette.shortOnInk });
  return column(
    section('奖励', onPaper(cells(strToCommIconRenderData('1002:20;1205:5;1303:50;79001:128000;79000:880')))),
    section(
      '带名字',
      onPaper(cells(strToCommIconRenderData('1001:1;1106:2;1403:1;1305:3;1208:1', true)), 34),
    ),
    section(
      '选中、锁、勾、角标、红点、减号',
      onPaper(
        cells([
          { ...item(1203, 3), isSel: true, enable: true },
          { ...item(1204, 3), isShowLock: true },
          { ...item(1205, 3), isShowTick: true },
          { ...item(1206, 3), isShowJiaoBiao: true, jiaoBiaoSource: 'xfzp_img_jip_png' },
          { ...item(1207, 3), isRed: true, jianHaoFunc: callBack },
        ]),
      ),
    ),
    section(
      '空格、无框、光圈、换名、换数、说明',
      onPaper(
        cells([
          { bgStr: 'com_img_wpk3_png' },
          { ...item(1001, 2), showBg: false },
          { ...item(1105, 2), showName: true, newName: '茯苓', nameColor: true, effectData: wdsg_hsswpk },
          { ...item(1108, 2), numStr: count, callBack },
          { ...item(1109, 2), des: '已拥有' },
        ]),
        34,
      ),
    ),
    section('图标', icon(ItemIds.gold, 880), tapped),
  );
}

function icon(i: number, c: number): ItemIconBase {
  const shown = new ItemIconBase();
  shown.update({ i, c });
  return shown;
}

function allItems(): Group {
  const rows = AvatarConfig.quality.entries.map(([quality, { quaname }]) => {
    // One section per quality entry, filled with the items of that quality. A quality without
    // items still gets its heading, above an empty list.
    const items = ItemConfig.itemObj.where('quality', quality);
    return section(
      quaname,
      onPaper(
        cells(
          items.map(({ id }) => ({ ...item(id), showName: true })),
          36,
        ),
        18,
      ),
    );
  });
  return column(...rows);
}

function gains(): Group {
  // Pixi moves a child that is already there instead of adding it twice, so opening the page again
  // leaves a single tips layer, now on top.
  stage.addChild(LayerManager.UI_Tips);
  // Each entry is a label followed by the exact arguments of showItems. Taking them from its
  // signature lets the compiler check every entry, and a change to that method shows up here.
  const ways: [label: string, ...show: Parameters<typeof ItemUtils.showItems>][] = [
    ['一件', '1101:3'],
    ['许多', '1002:20;1205:5;1208:1;79001:128000;1404:1;1303:50'],
    ['散开', '1002:20;1205:5;1208:1;1303:50', { showType: 2, fDelay: 150 }],
    ['两列', ['真元 +3', '根骨 +5', '体魄 +2', '敏捷 +1'], { showType: 3, showBg: false }],
  ];
  const buttons = ways.map(([label, ...show]) => {
    const button = Object.assign(new BaseButton(), { label, width: 150 });
    // Spreads the rest of the entry back into the call: 散开 passes its reward string and then the
    // options with showType 2 and fDelay 150.
    button.on('pointertap', () => ItemUtils.showItems(...show));
    return button;
  });
  return section('获得', row(...buttons));
}

/** Stands in for a mini-game host that has other games to offer. */
function offerGames(): void {
  const titles = ['仙山种菜', '飞剑问道', '斗兽棋', '灵宠连连看', '五子棋'];
  // The id is the place in the list and also picks the picture: 斗兽棋 has id 2 and shows
  // item_1002_png.
  const games = titles.map((title, id) => ({ id, title, icon: `item_${1000 + id}_png` }));
  const ShSdk = {
    // Resolves to a list nested under data twice, so a reader has to unwrap both levels. Being
    // async, it delivers the games only after the caller has yielded.
    syGetBoxList: async () => ({ data: { data: games } }),
    syClickOpenBox() {},
    syClickBox() {},
  };
  // Writes onto the shared platform object, so the games stay on offer after this page is left.
  Object.assign(page, { ShSdk });
}

function outside(): Group {
  const wait = Object.assign(new BaseButton(), { label: '等待', width: 150 });
  wait.on('pointertap', () => {
    stage.addChild(LayerManager.UI_Tips);
    GameUtils.openLoading();
    // Runs once after 2000 and closes the loading display again, as nothing else on this page
    // would.
    TimerManager.getInstance().doTimer(2000, 1, () => GameUtils.closeLoading(), GameUtils);
  });
  // Has to come before the box is created below, so that ShSdk is already there when the box is
  // built.
  offerGames();
  const space = Object.assign(new Group(), { width: 720, height: 800 });
  space.addChild(new MoreGamesBox());
  return column(section('等待宿主', wait), space);
}

export const itemPages: GalleryPage[] = [
  { module: 'items', name: '物品', make: states },
  { module: 'items', name: '获得', make: gains },
  { module: 'items', name: '宿主', make: outside },
  { module: 'items', name: '品质', make: allItems },
];
