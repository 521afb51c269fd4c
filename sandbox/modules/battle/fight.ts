import { defineSandbox } from '@sandbox/module';

/** Battles, and what helps those who lose them. */
export default defineSandbox({
  tables: {
    fight_init: {
      turnId: { value: '1:jsjm_btn_zhuangbei_png;2:jsjm_btn_gongfa_png;3:jsjm_btn_fabao_png' },
    },
    fight_defeat: { 1: { lv: '1,19', turn: '1,2' }, 2: { lv: '20,200', turn: '1,2,3' } },
  },
  titles: { zd_img_dui_png: '对决' },
  pictures: { zd_img_dui_png: { kind: 'word', size: [170, 90], tone: 'red' } },
  visits: [['FightBattle']],
});
