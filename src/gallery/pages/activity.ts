/*
 * Builds the gallery page that shows the icons, buttons, plates and tiers of activities side by
 * side in their various states. All data are fixed samples. The same three buttons serve both the
 * hub and the list, and two small makers fill in what their samples share.
 */
import { ActivityTitleItem } from '@/common/activity/ActivityTitleItem';
import { AwardState } from '@/common/activity/AwardState';
import { HomeActItem } from '@/common/activity/HomeActItem';
import type { StripButton } from '@/common/activity/PageStrip';
import { TierItem } from '@/common/activity/TierItem';
import { WonderfulActIcon } from '@/common/activity/WonderfulActIcon';
import { Palette } from '@/engine/Palette';
import { toPairList } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { GalleryPage } from '../GalleryPage';
import { make, page, row, section } from '../parts';

/**
 * The index decides the state: the first is selected, the second has the effect, the third is the
 * last and has the long name.
 */
const buttons: StripButton[] = ['充值返利', '消费返利', '名字很长的活动'].map((name, id) => ({
  id,
  name,
  icon: ['hd_btn_czfl_png', 'hd_btn_xffl_png', 'hd_btn_kffl_png'][id]!,
  isSelect: id === 0,
  isLast: id === 2,
  effect: id === 1,
}));

/**
 * The given data come last, so a sample can also replace the picture.
 */
const icon = (data: object) => make(HomeActItem, { data: { img: 'hd_btn_jchd_png', ...data } });

/**
 * The progress is 320 for all, so 300 is reached and 1280 isn't. The state is passed apart from it
 * and has to fit. The event is a stub that knows only `isEnd`.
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

export const activityPages: GalleryPage[] = [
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
