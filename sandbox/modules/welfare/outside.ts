/*
 * Describes two pages by data alone: tables, texts, pictures and visits, with no replies or state.
 * The `cost` of the welfare event is the name of the poster drawn under `pictures`, so the two
 * have to be renamed together. Both pages open within `ActivityMain`.
 */
import { runEvents } from '@sandbox/events';
import { defineSandbox } from '@sandbox/module';
import { ActivityIds } from '@/common/activity/ActivityIds';

const { SURVEY, Welfare } = ActivityIds;

/** The pages that lead out of the game, which `?host=app` opens. */
export default defineSandbox({
  tables: runEvents({
    [SURVEY]: { atmp: { name: '有奖调研', reward: '79000:200;1005:1;1205:2' } },
    [Welfare]: { atmp: { name: '福利中心', cost: 'flzx_img_poster_jpg' } },
  }),
  texts: {
    3360: '问卷奖励',
    3361: '耽误道友片刻，填写一份问卷，助我们把这方天地修得更好。奖励将送到信箱。',
    3362: '前往填写',
    3363: '页面尚未就绪，请稍后再试',
  },
  pictures: {
    wjlb_img_banner_jpg: { icon: 'scroll-unfurled', tone: 'amber', text: '有奖调研', size: [672, 360] },
    flzx_img_poster_jpg: { kind: 'scene', icon: 'open-treasure-chest', tone: 'red', size: [672, 934] },
  },
  visits: [
    { open: ['SurveyActView', SURVEY], within: ['ActivityMain', SURVEY] },
    { open: ['WelfareView', Welfare], within: ['ActivityMain', Welfare] },
  ],
});
