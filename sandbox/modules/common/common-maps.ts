import { DEFEAT } from '@sandbox/fights/fightReport';
import { defineSandbox } from '@sandbox/module';

const races = { ren: '人', yao: '妖', mo: '魔', shou: '兽', long: '龙', xian: '仙' };

/** What all grid maps show, and the dialogs on them. */
export default defineSandbox({
  // A piece of fog that came late would leave a hole in it.
  groups: { release_map: Array.from({ length: 15 }, (_, index) => `fog${index}_png`) },
  texts: { 225: '宝箱里空空如也', 12353: DEFEAT },
  pictures: {
    fb_line_xzlj_png: { kind: 'selection', size: [78, 78] },
    fb_img_bushu_png: { kind: 'plate', size: [52, 52], tone: 'ink' },
    fb_img_dqwz_png: { icon: 'plain-circle', tone: 'gold' },
    // Each figure before its own land; the modules know that of theirs.
    'fb_img_guaiwudi_*_png': {
      kind: 'banner',
      place: ['forest', 'gorge', 'ruins', 'autumn', 'volcano', 'stairs', 'winter', 'grove'],
      size: [540, 280],
    },
    'fs_mc_dtck_sx_*_png': { kind: 'shine', tone: 'cyan', size: [209, 209] },
    fs_img_dtck_png: { kind: 'item', icon: 'city-gate', tone: 'red', size: [92, 92] },
    qy_btn_xuanzean_png: { kind: 'button', tone: 'jade', size: [480, 68] },
    ...Object.fromEntries(
      Object.entries(races).map(([race, text]) => [
        `fb_fonts_${race}_png`,
        { kind: 'tag', text: `${text}族` },
      ]),
    ),
  },
  visits: [
    { open: ['DragonMonster', { groupId: 3 }], cause: 'a walk over a map comes upon monsters' },
    ['DragonMonster', { groupId: 2 }, 2012],
  ],
});
