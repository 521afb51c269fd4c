/*
 * Lists the secret arts in one section for each type and counts the types that have one in use.
 */
import { secretArts } from './arts';
import { artSection, GongListView } from './GongListView';
import { MethodConfig } from './MethodConfig';

/**
 * The place gives the type, so index 0 is type 1. The length is also the total in the summary: two
 * arts in use read 2/3.
 */
const TYPES = ['攻击秘法', '防御秘法', '特殊秘法'];

/** All secret arts by type, and the way to those in use. */
export class GongMfView extends GongListView {
  override open(): void {
    super.open();
    this.currentState = 'arts';
    const idsOf = (type: number) => MethodConfig.getAllMifaByType(type).map(({ mifaid }) => mifaid);
    this.showSections(TYPES.map((title, index) => artSection(title, secretArts, idsOf(index + 1))));
  }

  override refresh(): void {
    super.refresh();
    this.summaryLb.text = `使用中 ${Object.keys(this.model.smfs).length}/${TYPES.length}`;
  }
}
