import { type LoverRow, LoversConfig } from './LoversConfig';
import type { LoversModel } from './LoversModel';
import type { LoverVo } from './LoverVo';

/** `FLY` are those whose friendship is at its height. */
export const LoverListFilte = { ALL: 1, FLY: 2, KNOW: 3, UNKNOW: 4 } as const;

export interface LoverEntry {
  conf: LoverRow;
  loverVo: LoverVo | undefined;
}

const KEEPS: Readonly<Record<number, (known: LoverVo | undefined) => boolean>> = {
  [LoverListFilte.FLY]: (known) => known !== undefined && LoversConfig.getIsFriendShipMax(known.f),
  [LoverListFilte.KNOW]: (known) => known !== undefined,
  [LoverListFilte.UNKNOW]: (known) => known === undefined,
};

/** Who is listed under a filter: no residents, the closest friends first, strangers last. */
export function loversList(model: LoversModel, filter: number): LoverEntry[] {
  return LoversConfig.lovers.rows
    .map((conf) => ({ conf, loverVo: model.getLoverVo(conf.npc) }))
    .filter(({ loverVo }) => !loverVo?.xf && (KEEPS[filter]?.(loverVo) ?? true))
    .sort((one, other) => {
      if (one.loverVo && other.loverVo) return other.loverVo.f - one.loverVo.f;
      if (one.loverVo || other.loverVo) return one.loverVo ? -1 : 1;
      return one.conf.id - other.conf.id;
    });
}
