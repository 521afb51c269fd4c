/*
 * Turns recovery records into what the page and the popups show. An offer holds the title, the
 * rewards and costs of both grades, and the call that claims them, so a popup needn't know whether
 * it stands for one activity or for all. `recoveryRow` builds the part of a row that page and
 * popup share.
 */
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { Palette } from '@/engine/Palette';
import type { Words } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { toHtmlStr } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr } from '@/framework/tr';
import { ResRecoveryConfig } from './ResRecoveryConfig';
import type { RecoveryRecord } from './ResRecoveryModel';

export const RECOVER_ALL = 13387;
export const NORMAL = 13390;
const RECOVER = 13386;
const TITLE_OUTLINE = 0xb86954;

/** What a popup offers: one activity, or all of them. */
export interface Offer {
  title: string;
  normal: { r: ItemPair[]; c: ItemPair[] };
  perfect: { r: ItemPair[]; c: ItemPair[] };
  /**
   * Takes a value of `Grade`: 1 for normal, 2 for perfect.
   */
  recover(grade: number): void;
}

/**
 * Looks the model up at each call, so no reference to it is kept here.
 */
export function recovery() {
  return App.ControllerManager.getControllerModel(ControllerConst.ResRecovery);
}

/** The offer for one activity; without one, for all. */
export function offerOf(record?: RecoveryRecord): Offer {
  if (!record) {
    return {
      title: tr(RECOVER_ALL),
      normal: recovery().getRecoveryData(false),
      perfect: recovery().getRecoveryData(true),
      // This request takes the grade alone, while the one for a single activity takes the id
      // first.
      recover: (grade) => void applyFunc(ProtoType.RECOVERED_FINDALL_REQ, grade),
    };
  }
  // Missing lists become empty ones, so callers can test their length or take the first cost
  // without a check.
  return {
    title: ResRecoveryConfig.nameOf(record.id),
    normal: { r: record.fr ?? [], c: record.fc ?? [] },
    perfect: { r: record.pr ?? [], c: record.pc ?? [] },
    recover: (grade) => void applyFunc(ProtoType.RECOVERED_FIND_REQ, record.id, grade),
  };
}

/** A row of the page or of the popup. */
export function recoveryRow(
  title: Words,
  rewards: ItemPair[] | undefined,
  callback: () => void,
): CommTaskItemData {
  // Callers spread this row and add their own item width, and the popup adds the cost.
  return {
    event: toHtmlStr(title, { color: Palette.white, strokeColor: TITLE_OUTLINE }),
    btnLb: tr(RECOVER),
    iconList: strToCommIconRenderData(rewards),
    isReceive: false,
    bgImg: 'scjs_img_dk_png',
    titleBgImg: 'ghxc_img_bq_png',
    callback,
  };
}
