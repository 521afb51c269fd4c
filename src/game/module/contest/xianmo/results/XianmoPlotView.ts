/*
 * Shows the picture of a camp and hands its configured opening lines, as rich text, to
 * `tellLines`.
 */
import { tellLines } from '@/common/display/tellLines';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { XianmoConfig } from '../XianmoConfig';
import { XianmoUtils } from '../XianmoUtils';

/** The story with which a camp goes into battle. */
export class XianmoPlotView extends skinned(BaseView, 'XianmoPlotViewSkin') {
  /**
   * The camp must be given on opening, since both picture and lines are looked up by it.
   */
  override open(camp: number): void {
    super.open(camp);
    this.campImg.source = XianmoUtils.getRoleCampSource(camp);
    const lines = XianmoConfig.getCampOpenning(camp).map(({ des }) => new Rich(des));
    tellLines(this, lines);
  }
}
