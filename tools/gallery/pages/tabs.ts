/*
 * Shows the tab button types on two pages, along with tabs laid on an existing list and tabs made
 * from scrolling cells. A common helper fills a TabList, selects the first tab and then lets the
 * caller lock, grey or decorate single tabs. The scrolling variant has no tab class behind it:
 * each press rebuilds its records with another one marked as selected.
 */
import { CommonListBase } from '@/common/list/CommonListBase';
import { ListDirection } from '@/common/list/ListDirection';
import { BtnListDirection } from '@/common/tab/BtnListDirection';
import { CommTabList } from '@/common/tab/CommTabList';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { TabList } from '@/common/tab/TabList';
import { TabListBtn2 } from '@/common/tab/TabListBtn2';
import { Group } from '@/engine/ui/Group';
import { List } from '@/engine/ui/List';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import type { GalleryPage } from '../GalleryPage';
import { page, row, section } from '../parts';

const names = ['灵兽', '法宝', '丹药', '功法', '洞府'];
/**
 * Each entry holds two picture names split by a bar, as in zjm_btn_gf_png|zjm_btn_gf1_png. There
 * are four, so a TAB_BTN17 list can have at most four tabs.
 */
const pictures = ['gf', 'sl', 'sp', 'jn'].map((name) => `zjm_btn_${name}_png|zjm_btn_${name}1_png`);

/**
 * Keys are the positions 0 to count - 1, cut from the five names, so a count above five adds
 * nothing. The change callback runs last, when the tabs it addresses by index have been set up.
 */
function tabs(type: TabBtnType, count: number, change: (list: TabList) => void = () => {}): TabList {
  const list = new TabList();
  const labels = type === TabBtnType.TAB_BTN17 ? pictures : names;
  const keys = names.slice(0, count).map((_, index) => index);
  const select = (key: number) => list.openSeclect(key);
  const param = getTabListParam(labels.slice(0, count), keys, select, type);
  // Has to be set before initData is handed the param.
  if (type === TabBtnType.TAB_BTN_LEGION) param.direction = BtnListDirection.horizontal;
  list.initData(param);
  list.openSeclect(0);
  change(list);
  return list;
}

/** Tabs on a list that the screen has in its skin. */
function tabsOnList(): List {
  const list = Object.assign(new List(), { layout: 'row gap=10' });
  const tabs = new CommTabList();
  const views = [0, 1, 2];
  tabs.initData({ list, names, views, itemW: 150, labelSize: 24, onSelect: (key) => tabs.openSeclect(key) });
  tabs.openSeclect(0);
  tabs.setBtnLock(2, true);
  return list;
}

/** Tabs that scroll: the cells of a common list. */
function scrollingTabs(): Group {
  const holder = new Group();
  holder.setSize(560, 56);
  // Makes ten new records at each call with exactly one selected, so the old mark needs no
  // clearing.
  const rows = (chosen: number) =>
    [...names, ...names].map((name, index) => ({
      name,
      isSelected: index === chosen,
      btnType: TabBtnType.TAB_BTN16,
    }));
  const list = new CommonListBase<object>({
    render: TabListBtn2,
    width: 560,
    height: 56,
    direction: ListDirection.horizontal,
    // Naming list inside its own initialiser works because the handler runs on a later press, when
    // the constant has been assigned.
    onSelect: (_, index) => list.refreshList(rows(index)),
  });
  list.setArrowStr('com_img_xialajt_png');
  list.open();
  list.refreshList(rows(0));
  holder.addChild(list);
  return holder;
}

function looks(): Group {
  const { TAB_BTN1, TAB_BTN2, TAB_BTN3, TAB_BTN5, TAB_BTN12, TAB_BTN17 } = TabBtnType;
  return page(
    section('两个、三个、四个', tabs(TAB_BTN1, 2), tabs(TAB_BTN1, 3), tabs(TAB_BTN1, 4)),
    section(
      '锁、灰、特惠、提醒',
      tabs(TAB_BTN2, 3, (list) => {
        list.setBtnLock(1, true);
        list.setBtnGray(1, true);
        list.setBtnZk(2, true);
      }),
      tabs(TAB_BTN12, 5, (list) => list.setBtnEff(2, null, jyan_mc_tx, true)),
    ),
    section('二级', tabs(TAB_BTN3, 5)),
    section('左右两端', tabs(TAB_BTN5, 2)),
    section('图片', tabs(TAB_BTN17, 4)),
    section('在皮肤的列表上', tabsOnList()),
    section('多得放不下', scrollingTabs()),
  );
}

function moreLooks(): Group {
  // The const assertion keeps each number a literal type, so it can be checked against TabBtnType
  // when passed to tabs. Type 14 is shown with two tabs, the others with three.
  const flat = [8, 11, 13, 14, 15, 16, 18, 19, 20] as const;
  return page(
    section(
      '竖着的',
      row(tabs(TabBtnType.TAB_BTN6, 3), tabs(TabBtnType.TAB_BTN_LEGION, 4), tabs(TabBtnType.TAB_BTN9, 2)),
    ),
    section('其余的', ...flat.map((type) => tabs(type, type === 14 ? 2 : 3))),
  );
}

export const tabPages: GalleryPage[] = [
  { module: 'common', name: '页签', make: looks },
  { module: 'common', name: '页签二', make: moreLooks },
];
