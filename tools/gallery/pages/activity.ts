/*
 * Shows the pieces of activities with made-up data: sign-in, stages, a prize to choose, icons and
 * tiers. Helpers build one sample each, and the list at the end arranges them in sections. The
 * samples need no running event: small objects stand for it, and their callbacks do nothing or
 * return a fixed answer.
 */
import { ActivityTitleItem } from '@/common/activity/ActivityTitleItem';
import { AwardState } from '@/common/activity/AwardState';
import { HomeActItem } from '@/common/activity/HomeActItem';
import type { StripButton } from '@/common/activity/PageStrip';
import { TierItem } from '@/common/activity/TierItem';
import { WonderfulActIcon } from '@/common/activity/WonderfulActIcon';
import { BoxBar } from '@/common/boxes/BoxBar';
import { PrizePanel } from '@/common/pages/PrizePanel';
import { SignInPanel } from '@/common/pages/SignInPanel';
import { Palette } from '@/engine/Palette';
import { toPairList } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { GalleryPage } from '../GalleryPage';
import { make, page, row, section } from '../parts';

/**
 * The three entries differ on purpose: the first is selected, the second has the effect, and the
 * third is the last and has a long name to try the width. Both the hub buttons and the list plates
 * use them.
 */
const buttons: StripButton[] = ['充值返利', '消费返利', '名字很长的活动'].map((name, id) => ({
  id,
  name,
  icon: ['hd_btn_czfl_png', 'hd_btn_xffl_png', 'hd_btn_kffl_png'][id]!,
  isSelect: id === 0,
  isLast: id === 2,
  count: 3,
  effect: id === 1,
}));

/**
 * `data` is spread last, so a sample may replace the image too.
 */
const icon = (data: object) => make(HomeActItem, { data: { img: 'hd_btn_jchd_png', ...data } });

/**
 * Only the target and the state vary; `reached` stays 320, so the state shown comes from the
 * argument and is not worked out from the numbers.
 */
const tier = (t: number, awdState: TierItem['data']['awdState']) =>
  make(TierItem, {
    data: {
      event: { isEnd: () => false } as never,
      title: trRich(10220, t),
      t,
      rw: toPairList('79001:2000;1002:5;1206:1'),
      awdState,
      reached: 320,
      claim: () => {},
      go: () => {},
    },
  });

/**
 * The percentages are set to NaN so that the fixed width and height can hold inside a section.
 */
function signIn(): SignInPanel {
  const panel = make(SignInPanel, {
    percentWidth: Number.NaN,
    percentHeight: Number.NaN,
    width: 672,
    height: 660,
  });
  // Rewards are built from the day: day 3 gets `1003:3;79001:2000`. Of the logins 1, 3 and 4 only
  // day 1 is taken, so the days do not look alike.
  panel.show({
    event: { isEnd: () => false },
    days: [1, 2, 3, 4, 5, 6, 7].map((day) => ({
      day,
      reward: `${1000 + day}:${day};79001:2000`,
      price: '79000:20',
    })),
    signIn: { ad: 4, logins: [1, 3, 4], loginTake: [1] },
    texts: { day: 14393, claim: 14395, catchUp: 14396, toCome: 14394 },
    claim: () => null,
    catchUp: () => null,
  });
  return panel;
}

function prizes(): PrizePanel {
  const panel = make(PrizePanel, { percentWidth: Number.NaN, width: 624 });
  const all = [1007, 1008, 1009, 1010, 1011, 1207].map((id) => ({ id, item: { i: id, c: 1 } }));
  // `chosen` must be the id of one of the prizes; 1009 is the third.
  panel.show({
    title: '',
    prizes: all,
    chosen: 1009,
    note: '选定之后仍可更换',
    label: '确定',
    // Returns false whichever prize is tapped.
    choose: () => false,
  });
  return panel;
}

function stages(): BoxBar {
  const bar = make(BoxBar, { width: 580, isEven: true, showsPrizes: true, labelColor: Palette.cream });
  const box = (num: number, place: number) => ({
    num,
    reward: [{ k: 1006 + place, v: 1 }],
    isReceive: place === 0,
  });
  // `map` passes each number with its index, so 10 becomes the received box with item 1006 and 500
  // the fifth with item 1010. The 55 lies between the boxes of 30 and 80.
  bar.show([10, 30, 80, 200, 500].map(box), 55);
  return bar;
}

/**
 * Each `make` builds its samples when called, so a page destroyed on leaving can be shown again.
 */
export const activityPages: GalleryPage[] = [
  {
    module: 'activity',
    name: '签到',
    make: () => page(section('Sign-in', signIn()), section('Stages', stages())),
  },
  { module: 'activity', name: '自选', make: () => page(section('A chosen prize', prizes())) },
  {
    module: 'activity',
    name: '活动',
    make: () =>
      page(
        section(
          'Icons of the home screen',
          row(
            icon({}),
            icon({ showEff: true }),
            icon({ showCount: 3 }),
            icon({ isCD: true, cd: 3725, color: Palette.lime }),
            icon({ lab: '即将开启' }),
          ),
        ),
        section('Buttons of a hub', row(...buttons.map((data) => make(WonderfulActIcon, { data })))),
        section('Plates of the list', row(...buttons.map((data) => make(ActivityTitleItem, { data })))),
        section(
          'Tiers',
          tier(300, AwardState.CAN_GET),
          tier(1280, AwardState.CANNOT_GET),
          tier(60, AwardState.HAVE_GOT),
        ),
      ),
  },
];
