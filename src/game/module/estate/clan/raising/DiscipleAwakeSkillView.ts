/*
 * Lists a disciple's plain attack and the levels of his skill, each worded by whether his
 * awakening has reached it. A second tab shows a label instead of the list. Refresh fills the list
 * whichever tab is chosen, so changing tabs just swaps what is visible.
 */
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { joinRich, type Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';
import { ClanDiscipleSkillType } from '../ClanConst';
import type { PupilSkillRow } from '../clanRows';
import type { AnyDisciple, DiscipleVo } from '../DiscipleVo';
import { DiscipleScreen } from '../disciples/DiscipleScreen';
import type { SkillLine } from './DiscipleAwakeSkillItem';
import { openTabs } from './popupTabs';

const { direction, detail } = ClanDiscipleSkillType;
const TABS = { [direction]: 12691, [detail]: 12693 };
const LEVEL = 749;
const LOCKED = 12253;
const OPEN = 12254;
const NOT_PROMOTED = 1497;

/** A disciple's attack and the levels of his skill, with the awakening that opens each. */
export class DiscipleAwakeSkillView extends skinned(DiscipleScreen, 'DiscipleAwakeSkillViewSkin') {
  override open(disciple: AnyDisciple, tab: number = direction): void {
    super.open(disciple);
    openTabs(this, TABS, tab, (chosen) => {
      setShown(this.directionLb, chosen === direction);
      setShown(this.list, chosen === detail);
    });
  }

  override refresh(): void {
    const { disciple } = this;
    const reachable = ClanConfig.skillBase
      .where('pupilid', disciple.tid)
      .filter(({ wakeuplv }) => wakeuplv <= ClanConfig.ClanDiscipleMaxAwakeOrder);
    // Keeps the first row of each level: of rows with levels 1, 1 and 2, the first and the third
    // remain. Rows beyond the highest awakening are gone already, so none of them can stand for a
    // level.
    const levels = reachable.filter((row) => reachable.find(({ level }) => level === row.level) === row);
    const lines: SkillLine[] = [
      { isAttack: true, desc: formatTextFlow(disciple.template?.attackdesc) },
      ...levels.map((row) => ({ name: levelName(disciple, row), desc: disciple.getSkillDesc(row) })),
    ];
    setList(this.list, lines);
  }
}

function levelName(disciple: DiscipleVo, { level, wakeuplv }: PupilSkillRow): Rich {
  const name = disciple.getSkillName();
  const at = (shown: number) => joinRich([rich(name), trRich(LEVEL, shown)], ' ');
  if (disciple.wlv < wakeuplv) return trRich(LOCKED, at(level), wakeuplv);
  // A row that needs awakening 0 passes the test above for a disciple at 0, so here his promotion
  // decides. Until then it reads as not promoted, with level 1 whatever the row says.
  return toNumber(wakeuplv) || disciple.up ? trRich(OPEN, name, level) : trRich(NOT_PROMOTED, at(1));
}
