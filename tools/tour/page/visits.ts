import { guarded, type Opening, type SandboxModule } from '@sandbox/module';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { type ViewName, viewName } from '@/framework/ids/ViewConst';
import type { TourScreen } from '../TourPage';
import { screenOwners } from './owners';

/** A screen of the game to visit. */
export interface Visit extends TourScreen {
  /** What opens it: first the screen that holds it, if there is one. */
  openings: Opening[];
  /** Its place among the visits of the module's file, when the player must have come somewhere first. */
  place?: number;
  idle?: Record<string, string> | undefined;
  /** The button that starts what is only watched to its end, or true where that starts by itself. */
  plays?: string | true | undefined;
}

const files = import.meta.glob<{ default?: SandboxModule }>(['/sandbox/modules/**/*.ts', '!**/*.test.ts'], {
  eager: true,
});
const controllers = new Map(Object.entries(ControllerConst).map(([name, id]) => [id as number, name]));

/** The visits that the modules' files name, then the registered screens that none of them names. */
export function allVisits(): Visit[] {
  const visits = Object.entries(files).flatMap(([path, file]) => {
    const visits = file.default?.visits ?? [];
    const module = path.replace(/^.*\/|\.ts$/g, '');
    return visits.map((visit, place): Visit => {
      const { open, within, given, ...told } = guarded(visit);
      const openings = within ? [within, open] : [open];
      return { module, id: open[0], view: open[0], openings, ...told, ...(given && { place }) };
    });
  });
  const named = new Set(visits.map(({ id }) => id));
  const others = registered().filter(({ id }) => !named.has(id));
  return numbered([...visits, ...others]);
}

function registered(): Visit[] {
  return [...screenOwners()].map(([viewId, controllerId]) => ({
    module: controllers.get(controllerId)?.toLowerCase() ?? '',
    id: viewName(viewId) as ViewName,
    openings: [],
    fault: 'no sample arguments; its file in sandbox/modules lacks a visit',
  }));
}

/** Gives the second and later visits of one screen a number. */
function numbered(visits: Visit[]): Visit[] {
  const counts = new Map<string, number>();
  return visits.map((visit) => {
    const key = `${visit.module}/${visit.id}`;
    const count = (counts.get(key) ?? 0) + 1;
    counts.set(key, count);
    return count > 1 ? { ...visit, id: `${visit.id}-${count}` } : visit;
  });
}
