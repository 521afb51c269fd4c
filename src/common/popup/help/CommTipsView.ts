import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** Which label shows which text of the record; what it doesn't give stays as the skin has it. */
const LABELS = ['itemLb', 'perLb', 'itemNameLb', 'itemPerLb', 'descLb'] as const;

type TipsTexts = Partial<Record<(typeof LABELS)[number], Words>> & {
  title?: string;
  /** The picture behind the headings. */
  bg?: string;
};

/** Prizes and their odds in two columns, one prize a line. */
export class CommTipsView extends skinned(BaseView, 'CommTipsSkin') {
  /** What the skin shows by itself. */
  #defaults = {} as Required<TipsTexts>;

  override open(texts: TipsTexts = {}): void {
    super.open(texts);
    const shown = { ...this.#defaults, ...texts };
    this.commDlg.title = shown.title;
    this.bgImg.source = shown.bg;
    for (const label of LABELS) this[label].textFlow = shown[label];
    this.contentScr.scrollY = 0;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const texts = Object.fromEntries(LABELS.map((label) => [label, this[label].textFlow]));
    const { title } = this.commDlg;
    this.#defaults = { ...texts, title, bg: this.bgImg.source } as Required<TipsTexts>;
  }
}
