/*
 * Switches one text field between a fixed explanation and the notes of a disciple. The chosen tab
 * and the disciple are kept as fields, and refresh writes the text from them. Choosing a tab
 * stores it and refreshes.
 */
import { joinRich, type Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import { ClanDiscipleRecordType } from '../ClanConst';
import type { ClanModel } from '../ClanModel';
import type { AnyDisciple, DiscipleVo } from '../DiscipleVo';
import { momentOf } from '../momentOf';
import { openTabs } from './popupTabs';

const { direction, log } = ClanDiscipleRecordType;
const TABS = { [direction]: 1488, [log]: 1489 };
const DIRECTION = 1490;

/** What the states of a disciple mean, and what has happened to him. */
export class DiscipleStateLogView extends skinned(BaseView<ClanModel>, 'DiscipleStateLogViewSkin') {
  #tab = 0;
  #disciple: AnyDisciple = {};

  override open(tab: number | undefined, disciple: AnyDisciple): void {
    super.open(tab, disciple);
    // Must be stored before openTabs, which calls back at once for the first tab and so already
    // refreshes with this disciple.
    this.#disciple = disciple;
    openTabs(this, TABS, tab ?? direction, (chosen) => {
      this.#tab = chosen;
      this.refresh();
    });
  }

  override refresh(): void {
    this.textLb.textFlow =
      this.#tab === log ? notesOf(this.model.discipleOf(this.#disciple)) : trRich(DIRECTION);
  }
}

function notesOf(disciple: DiscipleVo): Rich {
  // The first element of `a` picks the note's row, and the rest fill its text after the disciple's
  // name, so a = [7, 3] reads row 7 with the name and then 3.
  const notes = disciple.ns.map(({ t, a: [noteId, ...values] }) => {
    return joinRich(
      [
        rich(momentOf(t).time),
        formatTextFlow(ClanConfig.note.get(noteId)?.desc, disciple.getName(), ...values),
      ],
      ' ',
    );
  });
  return joinRich(notes, '<br/><br/>');
}
