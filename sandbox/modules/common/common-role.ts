/*
 * Builds the tables of attributes, qualities and pills, along with the role's settings and the
 * tips by number. Names and looks are joined by position, so the order of the lists below decides
 * which number gets which name.
 */
import { attributes } from '@sandbox/attributes';
import { initTable } from '@sandbox/growth';
import { defineSandbox, type Row } from '@sandbox/module';
import { lookOfQuality } from '@sandbox/qualities';

/**
 * Used for the names of the first nine qualities and for the count of rows in `avatar_danexpand`.
 */
const pillNames = [...'一二三四五六七八九'].map((digit) => `${digit}品`);
/**
 * Six ranks of three steps make 18 names, from 凡阶下品 at quality 1 to 仙阶上品 at 18.
 */
const ranks = [...'凡灵玄地天仙'].flatMap((rank) => [...'下中上'].map((step) => `${rank}阶${step}品`));

/**
 * Keys the rows by position, from 1 unless told otherwise.
 */
const byPlace = (rows: Row[], first = 1) =>
  Object.fromEntries(rows.map((row, index) => [index + first, row]));

/** The role's tables that every module reads, why the server refuses, and the help texts. */
export default defineSandbox({
  tables: {
    avatar_attribute: Object.fromEntries(
      attributes.map(([id, name, uiname, power, columns]) => [
        id,
        { id, name, uiname, power, show: 1, ...columns },
      ]),
    ),
    avatar_quality: byPlace(
      ranks.map((quaname, index) => {
        // Qualities count from 1, as the table's keys do.
        const { frame, onPaper, onInk } = lookOfQuality(index + 1);
        // The nine names run out at quality 10; from there to 18 all are 仙品.
        const danname = pillNames[index] ?? '仙品';
        return { quaname, danname, quaimage: frame, colour1: onPaper, colour2: onInk };
      }),
    ),
    avatar_init: initTable({
      nameMax: 6,
      guideLv: 20,
      condLv: 5,
      culSpeedLv: 6,
      auraSpeedLv: 10,
      jiulimit: 20,
      expandCost: 1301,
      subscribe: '',
      blockChannels: '',
    }),
    avatar_refine: byPlace(
      [1, 2, 4, 7, 10, 13].map((quality) => {
        // The table's keys are 0 to 5, not the qualities: key 3 has the look of quality 7.
        const { frame, onPaper } = lookOfQuality(quality);
        return { colour: onPaper, image: frame };
      }),
      0,
    ),
    avatar_danexpand: byPlace(
      pillNames.map((_, index) => ({ lv: index + 1, limit: 20, addnum: 5, maxnum: 10, cost: index + 1 })),
    ),
    avatar_special: { 1011: { id: 1011, show: 1, limit: 10 }, 1012: { id: 1012, show: 1, limit: 5 } },
    tips_tips: {
      400: { value: '此时还不能这样做' },
      401: { value: '所需之物不足' },
      402: { value: '次数已尽' },
      403: { value: '境界未到，不可强求' },
      404: { value: '查无此人' },
      409: { value: '手速太快，请稍候再试' },
      415: { value: '此刻并无战事，开战之后再来' },
    },
  },
});
