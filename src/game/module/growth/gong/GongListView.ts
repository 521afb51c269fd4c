import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { ArtKind } from './arts';
import { GongArtItem } from './GongArtItem';
import type { GongModel } from './GongModel';
import { GongOutItem, type Section } from './GongOutItem';

/** Base of the screens that list methods or arts in sections, of which one at most is open. */
export class GongListView extends skinned(BaseView<GongModel>, 'GongListSkin') {
  sections: readonly GongOutItem[] = [];

  override refresh(): void {
    for (const section of this.sections) section.refresh();
  }

  /** Shows these sections, with the first open of which something is learned. */
  protected showSections(sections: readonly Section[]): void {
    for (const old of this.sectionsGp.removeChildren()) old.destroy();
    this.sections = sections.map((section) => this.sectionsGp.addChild(new GongOutItem(section)));
    for (const item of this.sections) {
      this.listen(item, 'unfolding', () => {
        for (const other of this.sections) other.fold();
      });
      this.listen(item, 'unfolded', () => {
        // On a slow device the other section has only just folded.
        this.listView.validateNow();
        const beyond = item.y + item.height - this.listView.height;
        // The section that has folded may have stood above, and taken this one up with it.
        this.listView.scrollY = beyond > 0 ? beyond : Math.min(item.y, this.listView.scrollY);
      });
    }
    this.emptyLb.visible = !sections.length;
    const learned = sections.findIndex((section) => section.learned());
    this.sections[Math.max(0, learned)]?.unfold();
  }
}

/** The grades that these rows have, the lowest first, each with its name. */
export function gradesOf(rows: readonly { quality: number }[]): [quality: number, title: string][] {
  return [...new Set(rows.map(({ quality }) => Number(quality)))]
    .sort((a, b) => a - b)
    .map((quality) => [quality, `${GameUtils.parseNumberToChinese(quality)}阶`]);
}

/** A section of unique skills or secret arts, each once however many levels it has. */
export function artSection(title: string, kind: ArtKind, artIds: readonly number[]): Section {
  const arts = [...new Set(artIds.map(Number))].map((id) => ({ kind, id }));
  return {
    title,
    cell: GongArtItem,
    records: () => arts,
    learned: () => arts.filter(({ id }) => kind.levelOf(id)).length,
  };
}
