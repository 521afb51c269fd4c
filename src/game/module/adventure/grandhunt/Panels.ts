import { type FigureId, Figures, type MapFigure } from '@/common/warmap/Figures';
import type { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';

/** How many figures are made in one frame. */
const AT_ONCE = 5;

interface PanelKind<Data, Panel> {
  /** Its class in the object pool. */
  className: string;
  records(): ReadonlyMap<string, Data>;
  /** Whether a record has a figure now. */
  shows?(record: Data): boolean;
  open(panel: Panel, record: Data): void;
}

/** The figures of one kind, kept in step with their records. */
export class Panels<Data, Panel extends MapFigure & { update(record: Data): void }> extends Figures<Panel> {
  /** Whether `addAll` has come to its end. */
  isComplete = false;
  #waiting: string[] = [];

  constructor(
    group: Group,
    private readonly kind: PanelKind<Data, Panel>,
  ) {
    super(group, kind.className);
  }

  /** Adds, redraws or removes the figure of a key, as its record says. */
  updatePanel(key: FigureId): void {
    const { records, shows, open } = this.kind;
    const record = records().get(String(key));
    if (!record || shows?.(record) === false) this.remove(key);
    else
      this.arrive(
        key,
        (panel) => open(panel, record),
        (panel) => panel.update(record),
      );
  }

  /** Adds all that are missing, a few in each frame. */
  addAll(): void {
    this.#waiting = [...this.kind.records().keys()];
    this.isComplete = false;
    App.TimerManager.doFrame(1, 0, this.#addSome, this);
  }

  /** Removes all but one, and adds no more. */
  override clear(kept?: FigureId): void {
    App.TimerManager.remove(this.#addSome, this);
    this.remove(...this.ids.filter((id) => id !== String(kept)));
  }

  #addSome(): void {
    for (const key of this.#waiting.splice(0, AT_ONCE)) if (!this.get(key)) this.updatePanel(key);
    this.isComplete = this.#waiting.length === 0;
    if (this.isComplete) App.TimerManager.remove(this.#addSome, this);
  }
}
