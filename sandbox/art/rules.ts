/*
 * Gathers the drawing kinds of all modules into one table and finds the kind that a resource name
 * asks for. chooseKind first looks for a part of the name that equals a kind, then walks the rules
 * from top to bottom and takes the first match, so a narrow rule has to stand above a wider one.
 * pictureOf calls it with the ending cut off and may still replace the answer when an icon or a
 * place is wished for.
 */
import { missileKind } from './battle/missiles';
import { battlegrounds } from './kinds/battlegrounds';
import { climbs } from './kinds/climbs';
import { controls } from './kinds/controls';
import { creation } from './kinds/creation';
import { crickets } from './kinds/crickets';
import { dials } from './kinds/dials';
import { fishing } from './kinds/fishing';
import { floors } from './kinds/floors';
import { games } from './kinds/games';
import { goods } from './kinds/goods';
import { home } from './kinds/home';
import { lettering } from './kinds/lettering';
import { login } from './kinds/login';
import { maps } from './kinds/maps';
import { marks } from './kinds/marks';
import { people } from './kinds/people';
import { places } from './kinds/places';
import { surfaces } from './kinds/surfaces';
import { yards } from './kinds/yard';
import type { ToneName } from './palette';

/** Every way of drawing a picture, by its name. */
export const kinds = {
  ...surfaces,
  ...controls,
  ...marks,
  ...goods,
  ...people,
  ...places,
  ...yards,
  ...battlegrounds,
  ...maps,
  ...floors,
  ...climbs,
  ...lettering,
  ...login,
  ...crickets,
  ...creation,
  ...dials,
  ...fishing,
  ...games,
  ...home,
  missile: missileKind,
};

/**
 * Taken from the keys of the table, so a rule that names a kind which no module offers doesn't
 * compile.
 */
export type KindName = keyof typeof kinds;

/**
 * Which kind a name asks for: the first rule that fits. Names are made of a module's letters, "img", "btn",
 * "fonts" and the like, and the first letters of what the picture shows.
 */
const rules: [RegExp, KindName, ToneName?][] = [
  [/_xbxz[nv]$/, 'genderSwitch'],
  [/^(tz|mj)_|^yf_\w+_fsh?$/, 'facePart'],
  [/^(cj|yf)_[fm]_/, 'figure'],
  [/^fog\d+$/, 'fog'],
  [/logo_/, 'logo'],
  [/baiyun/, 'cloud'],
  [/_bbh_/, 'advice'],
  [/^zmdj_?\d+$/, 'rank'],

  [/fonts?_(sheng|bai)$/, 'seal'],
  [/fonts?_sz\d$/, 'numeral'],
  [/fonts?_(sl|pj|\w*cg|jhcj|gdjl)$|^zd_fonts|baoj$/, 'word'],
  [/fonts?_(sb|\w+sb)$/, 'word', 'gray'],
  [/^(zm|fz|lc)_fonts?_/, 'caption'],
  [/fonts?_|^bt_|_bt_/, 'title'],

  [/banner/, 'banner'],
  [/rkdb|dajz/, 'strip'],
  [/^zd_bg/, 'scene'],
  [/map/, 'ground'],
  [/zhezhaodi|beijing|bjt\d*|_bg\d*(\.|$|_)/, 'backdrop'],
  [/\.jpg$/, 'scene'],

  [/hongdian|reddot/, 'redDot'],
  [/suos?$|lock/, 'lock'],
  [/star|xingx/, 'star'],
  [/(1st|2nd|3rd)$|_(pm|bfph)\d$/, 'medal'],
  [/_(ylq|yg?m|yidu|tg|sq)$/, 'stamp'],
  [/baoxk?$|_bx(_?\w)?$/, 'chest'],
  [/biaoqian|jiaobiao|jip$|_\w*bq\d?$/, 'tag'],
  [/_kp\d?$|card/, 'card'],
  [/touzi|_sz\d$/, 'die'],
  [/^sx_|^dx_img_[mxz]$/, 'seal'],

  [/_bar_|jdt\d?$|^bar/, 'bar'],
  [/huad$/, 'thumb'],
  [/jt(l|\d+)?$|(lv|hong)j$/, 'arrow'],
  [/gxd$|gxk$/, 'checkbox'],
  [/_gx$|gou$/, 'tick'],
  [/huawen/, 'flourish'],
  [/_hua$/, 'blossom'],
  [/fgx$|_line|^line|_xian$/, 'divider'],
  [/yeqian_(liang|an)$/, 'pageDot'],
  [/zzk$|xzk$/, 'selection'],
  [/wpk|spk|yhk$|jnk$/, 'frame'],
  [/txd$|txk$/, 'ring'],
  [/_(sl|sb|pj|hdjl)d$/, 'band'],

  [/close|guanbi|refresh|jiand$|btn_(jia|help|bangz)$/, 'knob'],
  [/^hd_btn_(lan|huang)$/, 'plate'],
  [/btn_(xz|ct)$/, 'tab'],
  [/^zjm_btn/, 'menu'],
  [/^v1_btn_zyellow/, 'button', 'bronze'],
  [/^com_btn_red/, 'button', 'rose'],
  [/^com_btn_ganlv/, 'button', 'mint'],
  [/btn_\w*(yellow|red|lv|green|blue|gray|xuanze|gh)/, 'button'],
  [/btn/, 'badge'],

  [/qipao/, 'bubble'],
  [/klst|ggkls|_hk$/, 'row'],
  [/(ziyuandi|zyd)2$/, 'slot'],
  [/ziyuandi|zyd$|zyxbu/, 'strip'],
  [/yeqianct|biaotid/, 'plate'],
  [/zhezhao|mask|_mb$/, 'mask'],
  [/_gg$|_rkd$|_dk\d?$|_\w*k$|_d[bt]\d*$|kuang|panel/, 'panel'],

  [/^tx_|head|_(nan|nv)$|_[fm]_\w*$/, 'portrait'],
  [/guai|boss|pet|^lc_|beast/, 'beast'],
  [/_mc_/, 'shine'],
];

/**
 * Keys are in lower case because chooseKind lowers the name before it looks: "pagedot" finds
 * pageDot.
 */
const byPart = new Map(Object.keys(kinds).map((kind) => [kind.toLowerCase(), kind as KindName]));

/**
 * What a name yields. The tone comes from the third entry of a rule, and pictureOf uses it only
 * when the wish has no tone.
 */
export interface Choice {
  kind: KindName;
  tone?: ToneName | undefined;
}

/** A kind named outright in the name ("arena_panel_png") goes before the rules. Undefined when nothing is known. */
export function chooseKind(name: string, ending: string): Choice | undefined {
  // Parts are tried from left to right and must match as a whole: in "arena_btn_panel" the first
  // two are no kinds, so "panel" decides, although a rule for "btn" exists.
  for (const part of name.toLowerCase().split('_')) {
    const kind = byPart.get(part);
    if (kind) return { kind };
  }
  // The ending is put back for the rule on ".jpg", which catches each such name that no earlier
  // rule took. Rules further down therefore matter for png names only.
  const tested = ending === 'jpg' ? `${name}.jpg` : name;
  const rule = rules.find(([words]) => words.test(tested));
  // Stays undefined when no rule fits; without an icon or a place, pictureOf then guesses and
  // reports that the kind is lacking.
  return rule && { kind: rule[1], tone: rule[2] };
}
