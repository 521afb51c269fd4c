import { setShown } from '@/common/display/setShown';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { Component, skinned } from '@/engine/ui/Component';
import type { SideOf } from './LingBaoAttrItem';
import { LingBaoConfig } from './LingBaoConfig';
import { type LingBaoVo, roleAttributes, sideValues } from './LingBaoVo';
import { skillLines, uiNameOf } from './lingBaoLooks';

const RADIUS = 70;
/** Where the four sides point: up, right, down, left. */
const AXES = [
  [0, -1],
  [1, 0],
  [0, 1],
  [-1, 0],
] as const;

/** The corners of the radar for these values and their full scales. */
export function radarPoints(values: readonly number[], maxima: readonly number[]): number[] {
  return AXES.flatMap(([x, y], index) => {
    const radius = Math.min(RADIUS, Math.floor(((values[index] ?? 0) / (maxima[index] || 1)) * RADIUS));
    return [x * radius, y * radius];
  });
}

/** All there is to read of a treasure: attributes, its four sides, skills and story. The rows that train are for owners. */
export class LingBaoFacts extends skinned(Component, 'LingBaoFactsSkin') {
  show(vo: LingBaoVo): void {
    const values = sideValues(vo);
    const caps = LingBaoConfig.getVoMaxAttr(vo.tid).map(({ v }) => v);
    this.attrList.items = roleAttributes(vo).map(({ k, v }) => ({
      name: uiNameOf(k),
      value: Math.floor(v),
      skinName: 'SwordAttrItemSkin',
    }));
    [this.wuliLab, this.yushenLab, this.tizhiLab, this.lingqiaoLab].forEach((label, index) => {
      label.text = `${LingBaoConfig.side.get(index + 1)?.sidename ?? ''} ${(values[index] ?? 0) + vo.sw}`;
    });
    this.radar
      .clear()
      .poly(radarPoints(caps, caps))
      .fill(Palette.jadeDark)
      .stroke({ color: Palette.bronze, width: 2 });
    this.radar.poly(radarPoints(values, caps)).fill({ color: 0xfffcc2, alpha: 0.6 });
    this.sideList.items =
      vo.lv < 0 ? [] : values.map((_value, index): SideOf => ({ tid: vo.tid, side: index + 1 }));
    setShown(this.sideList, vo.lv >= 0);
    this.effectLab.textFlow = skillLines(vo);
    this.desLab.textFlow = new Rich(LingBaoConfig.base.get(vo.tid)?.text ?? '');
  }
}
