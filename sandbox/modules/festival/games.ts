import { entries } from '@sandbox/art/look';
import { defineSandbox } from '@sandbox/module';

/** What the games of all events show. */
export default defineSandbox({
  titles: { zqdw_fonts_xl_png: '血量' },
  pictures: {
    ...entries({ game_btn_shop_png: ['商店', 'shop amber'], game_btn_reward_png: ['奖励', 'present red'] }),
    zqdw_fonts_xl_png: { kind: 'caption' },
  },
});
