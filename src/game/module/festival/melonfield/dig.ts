import { pause } from '@/common/lottery/drawEffects';
import { isSameCell } from '@/common/map/GridPos';
import { App } from '@/framework/App';
import type { Point } from '@/framework/helpers/MathUtils';
import type { Cost } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { isInRange, narrow, rangeOf, readCell, withDig, writeRecord } from './digRules';
import { type MelonEvent, melonEvent } from './MelonEvent';
import { MelonFieldSummerConfig } from './MelonFieldSummerConfig';

const TEXTS = { hint: 14206, caught: 14211, result: 14082 };
const DIRECTIONS = { down: 14208, up: 14207, right: 14210, left: 14209 };
const RESULT = { descTextY: 350, descColor: 0xfbf0ca, itemY: 400 };

/** Milliseconds for which the mole is seen before the server hears of it, and until the next field takes taps. */
const MOLE_SHOWN = 3000;
const AFTER_CATCH = 300;

/**
 * Digs in a cell. A miss is sent at once, and others may follow before its reply. While the mole is out, after a catch or
 * the last miss, no other dig begins. All of it goes its way whether or not the screen stays open.
 */
export async function dig(event: MelonEvent, cell: Point): Promise<void> {
  const { state, own } = event;
  const mole = readCell(state.dishu);
  const before = state.progress;
  const range = rangeOf(before, MelonFieldSummerConfig.getMapNum(state.cur));
  const isCaught = isSameCell(cell, mole);
  if (own.isFind || !(isCaught || isInRange(cell, range))) return;

  if (isCaught) {
    toast(TEXTS.caught, MelonFieldSummerConfig.getItemNum(state.cur));
    return showMole(event, cell, { isCaught });
  }
  const [narrowed, direction] = narrow(range, cell, mole);
  const hint = tr(TEXTS.hint, tr(DIRECTIONS[direction]));
  if (state.step - own.waiting <= 1) return showMole(event, cell, { isCaught, hint });
  const record = (state.progress = withDig(before, cell, narrowed, hint));
  own.waiting++;
  event.notify();
  const answer = await event.applyFunc(ProtoType.YUEXIA_MOVE_REQ, `${cell.x},${cell.y}`, writeRecord(record));
  // Another run, which begins at 0, may have come meanwhile.
  own.waiting = Math.max(0, own.waiting - 1);
  if (answer?.ok) showGains(answer.body.ob, state.step <= 0);
  else if (state.progress === record) state.progress = before;
  event.notify();
}

/** The server hears of the dig once the mole has been seen. */
async function showMole(event: MelonEvent, cell: Point, mole: NonNullable<MelonEvent['own']['mole']>) {
  const { state, own } = event;
  own.isFind = true;
  own.mole = mole;
  event.notify();
  await pause(new ModuleScope(), MOLE_SHOWN);
  // Another account may have entered meanwhile, or another run have begun.
  if (event !== melonEvent() || own.mole !== mole) return;
  mole.isSent = true;
  const answer = await event.applyFunc(ProtoType.YUEXIA_MOVE_REQ, `${cell.x},${cell.y}`);
  if (answer?.ok) showGains(answer.body.ob, !mole.isCaught && state.step <= 0);
  own.mole = undefined;
  event.notify();
  if (answer?.ok && mole.isCaught) await pause(new ModuleScope(), AFTER_CATCH);
  own.isFind = false;
}

function showGains(gains: Cost | undefined, isOver: boolean): void {
  if (isOver) {
    const descText = trRich(TEXTS.result);
    App.ViewManager.open(ViewConst.CommResultView, { ...RESULT, descText, rewardList: gains });
  } else if (gains) services.showItems(gains);
}
