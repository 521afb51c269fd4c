import { setGrayFilter, setGrayFilterE, setImageColor } from './display/colours';
import { addIconText } from './display/costs';
import { setNewImg, setRedPoint } from './display/marks';
import { addLvUpEffect, bseAction, doAddToStageAction, showStarEffect } from './display/motions';
import {
  popBmpLab,
  popGroup,
  popImage,
  popLabel,
  pushBmpLab,
  pushGroup,
  pushImage,
  pushLabel,
} from './display/pool';
import { addStarDiffColor, addStarImage } from './display/stars';
import { scrollerFinish } from './list/scrollerFinish';
import { setList } from './list/setList';
import { setScrollerBest } from './list/setScrollerBest';
import { getCommTabBtnConf, getTabListParam } from './tab/getTabListParam';

/** The small display routines of all screens; each lives in a file of its own. */
export const UIUtils = {
  setGrayFilter,
  setGrayFilterE,
  setImageColor,

  setNewImg,
  setRedPoint,

  popImage,
  popLabel,
  popGroup,
  popBmpLab,
  pushImage,
  pushLabel,
  pushGroup,
  pushBmpLab,

  addStarImage,
  addStarDiffColor,
  addIconText,

  setList,
  setScrollerBest,
  scrollerFinish,
  getTabListParam,
  getCommTabBtnConf,

  showStarEffect,
  bseAction,
  addLvUpEffect,
  doAddToStageAction,
};
