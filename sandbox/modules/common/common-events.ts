/*
 * Supplies the wording and pictures that event and draw pages share, with three purchase limits
 * built from one template.
 */
import { defineSandbox } from '../../module';

/**
 * Leaves three placeholders to be filled later: {0} is the colour, {1} the number drawn in it, {2}
 * the number after the slash.
 */
const limit = (words: string) => `${words} <font color="{0}">{1}</font>/{2}`;

/** What the shared pages of events and draws read and show. */
export default defineSandbox({
  texts: {
    9057: '一键领取',
    11319: '<font color="0x4c773a">{0}</font>{1}',
    11320: '<font color="0xbf4949">{0}</font>{1}',
    11536: '累计奖励',
    11916: '奖励请在活动结束前领取',
    11944: '不限次数',
    11945: limit('每日限购'),
    11946: limit('每周限购'),
    11947: limit('活动限购'),
    14393: '第{0}天',
    14394: '未开启',
    14395: '领取',
    14396: '补签',
  },
  pictures: {
    com_img_draw_glow_png: { kind: 'shine', size: [400, 400] },
    hd_btn_dwjlyl_png: { kind: 'badge', icon: 'magnifying-glass', text: '奖励预览' },
    hd_btn_dwtljjl_png: { kind: 'badge', icon: 'open-treasure-chest', text: '累计奖励' },
  },
});
