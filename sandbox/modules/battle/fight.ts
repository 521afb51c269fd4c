import { defineSandbox } from '@sandbox/module';

/** Battles, and what helps those who lose them. */
export default defineSandbox({
  tables: {
    fight_init: {
      turnId: { value: '1:jsjm_btn_zhuangbei_png;2:jsjm_btn_gongfa_png;3:jsjm_btn_fabao_png' },
    },
    fight_defeat: { 1: { lv: '1,19', turn: '1,2' }, 2: { lv: '20,200', turn: '1,2,3' } },
  },
  spareTables: {
    pet_base: { 1: { name: '小狐', model: 3001, scale: 0.8 } },
    child_base: { 1: { name: '灵童', model: 1002 } },
    god_base: { 1: { name: '月狮神将', model: 3002 } },
    clan_pupil: { 1: { name: '大弟子', model: 1001 } },
  },
  titles: { zd_img_dui_png: '对决' },
  pictures: { zd_img_dui_png: { kind: 'word', size: [170, 90], tone: 'red' } },
  visits: [['FightBattle']],
});
