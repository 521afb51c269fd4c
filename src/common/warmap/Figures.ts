import { removeTweens } from '@/engine/motion/tween';
import type { Box } from '@/engine/ui/Box';
import type { Group } from '@/engine/ui/Group';
import { ObjectPool } from '@/framework/timer/ObjectPool';

/** Servers write the same id as a number here and as a text there. */
export type FigureId = number | string;

/** What stands on a war map. It drops what it shows when it is closed. */
export type MapFigure = Box & { close(): void };

/** The figures of one kind on a map, by id. They come from the object pool and go back to it. */
export class Figures<Figure extends MapFigure> {
  readonly #shown = new Map<string, Figure>();

  constructor(
    private readonly group: Group,
    /** Their class in the object pool. */
    private readonly className: string,
  ) {}

  /** In the order of their arrival. */
  get all(): Figure[] {
    return [...this.#shown.values()];
  }

  get ids(): string[] {
    return [...this.#shown.keys()];
  }

  get(id: FigureId | undefined): Figure | undefined {
    return this.#shown.get(String(id));
  }

  /** A blank figure on top of the others, in place of an older one with this id. The caller dresses and places it. */
  add(id: FigureId): Figure {
    this.remove(id);
    const figure = ObjectPool.pop<Figure>(this.className);
    figure.includeInLayout = false;
    figure.visible = true;
    this.#shown.set(String(id), figure);
    this.group.addChild(figure);
    return figure;
  }

  /** Somebody is reported: his figure is `created` if he is new here, else `moved`. */
  arrive(id: FigureId, created: (figure: Figure) => void, moved: (figure: Figure) => void): void {
    const figure = this.get(id);
    if (figure) moved(figure);
    else created(this.add(id));
  }

  /** Those who have left; an id without a figure is passed over. */
  remove(...ids: (FigureId | undefined)[]): void {
    for (const id of ids) {
      const figure = this.get(id);
      if (!figure) continue;
      this.#shown.delete(String(id));
      removeTweens(figure);
      figure.close();
      this.group.removeChild(figure);
      ObjectPool.push(figure);
    }
  }

  clear(): void {
    this.remove(...this.ids);
  }
}
