import { Rich, type Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ItemConfig } from '../../config/ItemConfig';
import { setShown } from '../../display/setShown';
import { say } from '../../growth/wording';

const TITLE = 11516;
const GOT = 10528;

export interface RecordTexts {
  title?: string;
  /** Who got what; without it the whole text is given. */
  voList?: readonly { name: string; ob: ItemPair }[];
  /** The text of such a line, which gets the name and the item with its count. */
  lineText?: number;
  content?: Words;
  contentWidth?: number;
  /** A line below. */
  desLab?: Words;
}

/** What has happened: mostly who drew what. */
export class CommRecordView extends skinned(BaseView, 'CommRecordViewSkin') {
  readonly #width = this.contentLb.width;

  override open(record: RecordTexts = {}): void {
    super.open(record);
    const { title, voList, content, contentWidth, desLab } = record;
    this.commDlg.title = title ?? tr(TITLE);
    this.contentLb.width = contentWidth ?? this.#width;
    this.contentLb.textFlow = voList ? linesOf(voList, record.lineText) : content;
    const isEmpty = this.contentLb.text.trim() === '';
    setShown(this.contentScr, !isEmpty);
    // A description may say it already.
    setShown(this.emptyLb, isEmpty && !desLab);
    say(this.descLb, desLab);
  }
}

function linesOf(records: NonNullable<RecordTexts['voList']>, textId = GOT): Rich {
  const lines = records.map(({ name, ob }) =>
    trRich(textId, name, `${ItemConfig.getItemName(ob.k)}*${ob.v}`),
  );
  return new Rich(lines.map((line) => `${line}\n`).join(''));
}
