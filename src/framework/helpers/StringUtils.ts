import type { Rich, Value, Words } from '@/engine/text/Rich';
import { addAttrObj, attrStrToMap, mulAttrObj } from './attributes';
import { initAwards, initAwards2, initAwards3 } from './awards';
import { NumberToChinese } from './chineseNumber';
import { format, formatTextFlow, toHtmlStr } from './format';
import { getDifI18, getDifI18T } from './limitText';
import { cutOffNum, getResourcesStr } from './numberText';
import { pairListToStr, strArraytoItemVo } from './rewards';
import { splitMuilt } from './splitMuilt';

interface Underlined {
  underline: boolean;
}

/** Rich text from a configured text with markup. */
function parse(text: Words | undefined): Rich {
  return formatTextFlow(text);
}

/** Texts: filling, splitting, numbers, and the compound texts of the configuration. */
export const StringUtils = {
  format,
  formatTextFlow,
  HTML_TEXT_PARSER: { parse, parser: parse },
  /** A log template filled with the values of a record, as rich text. */
  MergeHtml: (template: string | undefined, values: readonly Value[] = []) =>
    formatTextFlow(template, ...values),
  toHtmlStr,
  splitMuilt,
  /** The text without white space at both ends. */
  trimSpace: (text: string) => text.trim(),
  underlineText: (label: Underlined) => {
    label.underline = true;
  },
  removeUnderline: (label: Underlined) => {
    label.underline = false;
  },
  NumberToChinese,
  cutOffNum,
  getResourcesStr,
  getDifI18,
  getDifI18T,
  initAwards,
  initAwards2,
  initAwards3,
  addAttrObj,
  mulAttrObj,
  /** The item records of a reward text. */
  initItemVo: strArraytoItemVo,
  /** The items of a reward with their counts, to be read in a text. */
  parseRewards: pairListToStr,
  /** The attribute map of an attribute text. */
  initAttrConf: attrStrToMap,
};
