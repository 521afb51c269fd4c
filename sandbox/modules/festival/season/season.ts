import { defineSandbox } from '@sandbox/module';
import { ofTheRun } from '../holidays/holidayTables';

export const DAYS = ['第一天', '第二天', '第三天', '第四天', '第五天'];

/** What the places of a ranking bring. */
const prizes = {
  '1,1': '1011:1;1207:1;1010:2',
  '2,3': '1207:1;1010:1',
  '4,10': '1206:1;1007:3',
  '11,50': '1007:2;1002:5',
};
export const placeRewards = ofTheRun(Object.entries(prizes).map(([rank, reward]) => ({ rank, reward })));
export const rankingOn = (board: number) => ({ board, prizes });

/** What winter, the lanterns and the hot pot share. */
export default defineSandbox({
  texts: {
    11773: '积分排行榜',
    13564: '第{0}天',
    13565: '累计充值',
    13566: '累计消耗',
    13582: '未到时间',
    13660: '积分',
  },
  pictures: { game_btn_rank_png: { kind: 'badge', icon: 'trophy-cup', tone: 'gold', text: '排行' } },
});
