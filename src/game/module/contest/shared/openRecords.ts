import { joinRich, type Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';

const NONE = 11738;
const WIDTH = 525;

/** Shows records, a line each, or says that there are none. */
export function openRecords(titleId: number, lines: readonly Rich[], isEmpty = !lines.length): void {
  App.ViewManager.open(ViewConst.CommRecord, {
    title: tr(titleId),
    content: joinRich(lines),
    contentWidth: WIDTH,
    desLab: isEmpty ? trRich(NONE) : undefined,
  });
}
