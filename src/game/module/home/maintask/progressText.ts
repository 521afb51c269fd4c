import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { formatTextFlow, toHtmlStr } from '@/framework/helpers/format';
import type { Task } from './MainTaskModel';

const OPEN = Palette.short;

/** What a task asks and how far it is, as "击败妖狐（1/3）"; the progress has the colour once it is done. */
export function progressText({ row, vo }: Task, done: number): Rich {
  const progress = toHtmlStr(vo.p ?? 0, { color: vo.f ? done : OPEN });
  return formatTextFlow('{0}（{1}/{2}）', new Rich(row.targetdes), progress, row.count);
}
