/*
 * Sets up the spring equinox event by handing sampleEquinox its names, texts and pictures; draws,
 * blessing, tasks and packs are worked out there.
 */
import { person } from '@sandbox/people';
import { sampleEquinox } from './sampleEquinox';

const BANNER = { kind: 'banner', place: 'spring', tone: 'green', size: [720, 272] } as const;

/**
 * hidx 1 is the second wish, '1011:1', and the blessing already has a holder.
 */
export default sampleEquinox({
  controller: 'VernalEquinox',
  prefix: 'SPRINGEQUINOX',
  name: '万春春分',
  icon: 'hummingbird green',
  ticket: ['春风笺', 'feather green'],
  first: { hidx: 1, fv: person(4) },
  texts: {
    12049:
      '1. 先许下一个心愿，再以春风笺祈愿，不足时以仙石代替。\n2. 抽中心愿者获得赐福，按受福时长领取奖励。\n3. 任务奖励须依次领取。',
    12051: '春分祈愿时，心愿奖励中只有所选的一项可被抽中',
  },
  titles: { wccf_fonts_cf_png: '万春春分' },
  pictures: {
    wccf_img_bg_jpg: { kind: 'backdrop', place: 'spring', tone: 'green' },
    wccf_img_banner1_jpg: { ...BANNER, icon: 'present', text: '春分好礼' },
    wccf_img_banner2_jpg: { ...BANNER, icon: 'hummingbird', text: '踏青历练' },
  },
});
