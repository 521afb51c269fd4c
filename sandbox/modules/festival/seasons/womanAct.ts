/*
 * Sets up the goddess's blessing as a second event on the server that sampleEquinox builds.
 */
import { sampleEquinox } from './sampleEquinox';

/**
 * hidx -1 finds no wish, so the player has yet to choose one, and nobody holds the blessing.
 */
export default sampleEquinox({
  controller: 'WomanAct',
  prefix: 'GODDESSBLESS',
  name: '女神祝福',
  icon: 'rose pink',
  ticket: ['祈福花', 'rose rose'],
  first: { hidx: -1, fv: null },
  texts: {
    12020:
      '1. 先许下一个心愿，再以祈福花祈愿，不足时以仙石代替。\n2. 抽中心愿者获得女神赐福，按受福时长领取奖励。\n3. 任务奖励须依次领取。',
    12027: '向女神祈愿时，心愿奖励中只有所选的一项可被抽中',
  },
  titles: { nszf_fonts_nszf_png: '女神祝福' },
  pictures: {
    nszf_img_bg_jpg: { kind: 'backdrop', tone: 'rose', place: 'palace' },
    nszf_img_banner2_png: { kind: 'banner', tone: 'rose', icon: 'rose', text: '女神赐礼', size: [720, 272] },
  },
});
