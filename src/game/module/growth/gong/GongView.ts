/*
 * Builds one section for each grade of the opened type and keeps the type, since a refresh gets no
 * argument and needs it for the heading and the attribute's sum.
 */
import { GongItem } from './GongItem';
import { GongListView, gradesOf } from './GongListView';
import { MethodConfig } from './MethodConfig';

/** The collection of one type of method, by grade. */
export class GongView extends GongListView {
  #type = 0;

  override open(type: number): void {
    super.open(type);
    this.#type = type;
    this.fullDlg.titleImgStr = 'gf_fonts_title_png';
    this.heroImg.source = MethodConfig.getSkillIcon(type);
    this.showSections(
      gradesOf(MethodConfig.getCollection(type)).map(([quality, grade]) => {
        // These rows stay fixed while the sections stand. Both functions below ask the model at
        // every call, so a method learned meanwhile counts without new sections.
        const rows = MethodConfig.getAllMethodByTypeAndQuality(type, quality);
        return {
          title: `${grade}功法`,
          cell: GongItem,
          records: () => this.model.filterBaseGongData(rows),
          learned: () => rows.filter(({ id }) => this.model.getHasGong(id)).length,
        };
      }),
    );
  }

  override refresh(): void {
    super.refresh();
    const { name, value } = this.model.getAllAttr(this.#type);
    this.headLb.text = `${name}功法`;
    this.summaryLb.text = `${name}共计 +${value}`;
  }
}
