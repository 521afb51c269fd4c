import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { enter } from './gates';

const NOT_OPEN = 3336;

/** Where a jump leads: the id of a screen, which gets the jump's arguments, or what opens it. */
type JumpTarget = number | ((argument: unknown, extra: unknown) => void);

/** What jumps need to know of timed activities; the activity module fills it in. */
interface Activities {
  /** The entries of the home screen with the jump behind each. */
  entries(): readonly { id: number; jump: number | string }[];
  /** All activities with the entry that leads to them. */
  activities(): readonly { id: number; enter: number }[];
  /** Whether the player can enter the activity now; a toast says why not. */
  isOpen(activityId: number): boolean;
}

/** Jumps from one screen to another by the ids that tables hold. */
export class ViewMapUtils {
  /** The targets by jump id; each module enters its own. */
  static readonly jumps = new Map<number, JumpTarget>();
  static activities: Activities = { entries: () => [], activities: () => [], isOpen: () => true };

  /** The maps and contests that a lost connection ends. */
  static readonly closeList: readonly number[] = [
    ViewConst.WarfareMapView,
    ViewConst.SVDiffcultySelectView,
    ViewConst.SVDragonView,
    ViewConst.SVMonsterView,
    ViewConst.FourView,
    ViewConst.FourMapView,
    ViewConst.TreasureMapView,
    ViewConst.LightLampView,
    ViewConst.FourTipsView,
    ViewConst.FillVacancyView,
    ViewConst.BaGuaView,
    ViewConst.TreasureMapOdView,
    ViewConst.ImmmatchView,
    ViewConst.ImmmatchPrelimView,
    ViewConst.ImmmatchElimView,
    ViewConst.ImmmatchZhanqu,
    ViewConst.ImmmatchTask,
    ViewConst.ImmmatchRankView,
    ViewConst.ImmmatchRankRewView,
    ViewConst.ImmmatchPrelimPop,
    ViewConst.ImmmatchPrelimTipsView,
    ViewConst.NewCityWarMainView,
    ViewConst.NewCityWarView,
    ViewConst.NewCityWarEndView,
    ViewConst.NewCityWarAddTimeView,
    ViewConst.NewCityWarOreView,
    ViewConst.NewCityWarRankView,
    ViewConst.NewCityWarRecordView,
    ViewConst.NewCityWarAddProView,
    ViewConst.NewCityWarRewardView,
    ViewConst.NewCityWarTaskView,
    ViewConst.NewCityWarBuyView,
  ];

  /** Opens the screen of a jump id. One that leads nowhere yet, or to a closed activity, says so to the player. */
  static jumpToDlg(jumpId: number | string, argument?: unknown, extra?: unknown): void {
    const target = this.jumps.get(Number(jumpId));
    if (target === undefined) {
      toast(NOT_OPEN);
      return;
    }
    if (this.unActOpen(jumpId)) return;
    const args = [argument, extra].map(readArgument);
    if (typeof target === 'number') enter(target, ...withoutEnd(args));
    else target(args[0], args[1]);
  }

  /** Whether the jump leads to a timed activity that the player can't enter now; a toast says why. */
  static unActOpen(jumpId: number | string): boolean {
    const activityId = activityBehind(Number(jumpId), this.activities);
    return activityId !== undefined && !this.activities.isOpen(activityId);
  }

  /** Closes those of the screens that are open. */
  static closeView(viewIds: number | readonly number[]): void {
    for (const viewId of [viewIds].flat()) App.ViewManager.close(viewId);
  }
}

/** An entry that several activities share opens their hub, which may be open while some of them are not. */
function activityBehind(jumpId: number, { entries, activities }: Activities): number | undefined {
  return entries()
    .filter(({ jump }) => Number(jump) === jumpId)
    .map(({ id }) => activities().filter(({ enter }) => enter === id))
    .filter((behind) => behind.length === 1)
    .at(-1)?.[0]?.id;
}

/** Tables give the arguments of jumps as texts; screens take numbers. */
function readArgument(argument: unknown): unknown {
  if (argument === '') return undefined;
  return typeof argument === 'string' && /^-?\d+$/.test(argument) ? Number(argument) : argument;
}

/** Screens tell by the number of their arguments how they were opened. */
function withoutEnd(args: unknown[]): unknown[] {
  while (args.length && args.at(-1) === undefined) args.pop();
  return args;
}
