import { type Rich, rich } from '@/engine/text/Rich';
import type { Table } from '@/framework/config/Table';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { accAdd, accMul } from '@/framework/helpers/decimals';
import { formatTextFlow } from '@/framework/helpers/format';
import { type ItemPair, type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { Countdown } from '@/framework/module/Countdown';
import { merge, type Rules } from '@/framework/module/merge';
import { set } from '@/framework/module/rules';
import type { Sent } from '@/framework/module/Sent';
import { trRich } from '@/framework/tr';
import { ClanConfig } from './ClanConfig';
import { ClanDiscipleHealthType, ClanDiscipleUseState, ClanEffectType } from './ClanConst';
import type { ClanVo } from './ClanVo';
import type {
  AuraRow,
  ClanEffectRow,
  ClanQualityRow,
  ClanTypeRow,
  PupilLvRow,
  PupilRow,
  PupilSkillRow,
  WakeupRow,
} from './clanRows';

/** What the server tells of a disciple. */
type Told =
  | (
      | 'uid'
      | 'tid'
      | 'a'
      | 'lv'
      | 'exp'
      | 'g'
      | 'f'
      | 't'
      | 'c'
      | 'isn'
      | 'hp'
      | 'up'
      | 'score'
      | 'upa'
      | 'ns'
    )
  | ('jllv' | 'lq' | 'wlv' | 'ws' | 'n' | 'po' | 'w' | 'h' | 'm' | 'uw' | 'uh' | 'um')
  | ('p' | 'exe' | 'canTravel' | 'ccd' | 'elt' | 'edl' | 'r');

/** A disciple as the server tells of him. */
export type DiscipleRecord = Sent<DiscipleVo, Told>;

/** What screens about one disciple are opened with. */
export type AnyDisciple = DiscipleVo | DiscipleRecord;

const { healthy, mInjuries, sInjuries, dying, death } = ClanDiscipleHealthType;
/** The least health of each state. */
const HEALTH = [
  [100, healthy],
  [60, mInjuries],
  [30, sInjuries],
  [1, dying],
] as const;

/** A disciple of the clan, a candidate, or the preview of a template. */
export class DiscipleVo {
  static readonly rules: Rules = { p: set.orNull.as((position) => position || 0) };

  uid = '';
  /** The alias. */
  a = '';
  lv = 1;
  exp = 0;
  /** The office; 0 for none. */
  p = 0;
  /** He has had today's gift. */
  g = false;
  /** Force, trick and charm. */
  f = 0;
  t = 0;
  c = 0;
  /** A candidate of the normal recruit. */
  isn = false;
  hp = 100;
  /** Promoted. */
  up: boolean | number = false;
  /** The level of gathering, and the aura towards the next. */
  jllv = 0;
  lq = 0;
  /** Level and star of awakening. */
  wlv = 0;
  ws = 0;
  /** How often he was trained, and the potential that is left. */
  n = 0;
  po = 0;
  /** What training has added to the three attributes, and its results that aren't saved yet. */
  w = 0;
  h = 0;
  m = 0;
  uw: number | undefined;
  uh: number | undefined;
  um: number | undefined;
  score = 0;
  /** The attributes that he passes to the player. */
  upa: { ats?: ItemPair[] } = {};
  /** His notes: the time, then the id of the note and its values. */
  ns: { t: number; a: Numeric[] }[] = [];
  /** How often he has guarded a room, and whether he has yet to travel. */
  exe = 0;
  canTravel = true;
  /** Cure, protection, and the multiplier of protection with its time. */
  ccd = new Countdown(0, 'ms');
  elt = new Countdown(0, 'ms');
  edl = new Countdown(0, 'ms');
  r = 0;
  /** His rows of `clan_aura` and `clan_wakeup`. */
  gatherId = 0;
  awakeId = 0;

  readonly #clan: ClanVo | undefined;

  /** The clan is given for those who belong to the player's. */
  constructor(
    readonly tid: number,
    clan?: ClanVo,
  ) {
    this.#clan = clan;
  }

  get template(): PupilRow | undefined {
    return ClanConfig.pupil.get(this.tid);
  }

  get name(): string {
    return this.template?.name ?? '';
  }

  get quality(): number {
    return toNumber(this.template?.quality);
  }

  get type(): number {
    return toNumber(this.template?.type);
  }

  get qualityRow(): ClanQualityRow | undefined {
    return ClanConfig.quality.get(this.quality);
  }

  get typeRow(): ClanTypeRow | undefined {
    return ClanConfig.type.get(this.type);
  }

  get auraRow(): AuraRow | undefined {
    return ClanConfig.aura.get(this.gatherId);
  }

  get awakeRow(): WakeupRow | undefined {
    return ClanConfig.wakeup.get(this.awakeId);
  }

  /** One of `DiscipleType`. */
  get showType(): number {
    return toNumber(this.typeRow?.show);
  }

  get talents(): ClanEffectRow[] {
    return ClanConfig.getEffects(this.template?.talent);
  }

  get addProtect(): number {
    return this.talentsOf(ClanEffectType.protect).reduce((sum, { value }) => sum + toNumber(value), 0);
  }

  /** The item of his own fragments, and the one that stands in for them. */
  get fragMent(): number {
    return toNumber(this.template?.fragment);
  }

  get universal(): number {
    return toNumber(this.qualityRow?.universal);
  }

  get lvName(): string {
    return ClanConfig.pupilLv.get(this.lv)?.name ?? '';
  }

  get lvExp(): number {
    return toNumber(ClanConfig.pupilLv.get(this.lv)?.exp);
  }

  /** His grade. */
  get transNum(): number {
    return toNumber(Object.values(ClanConfig.lvMaxMap).find(({ id }) => id >= this.lv)?.grade);
  }

  /** Results of training wait to be saved or dropped. */
  get hasPending(): boolean {
    return Boolean(this.uw || this.uh || this.um);
  }

  updateData(record: DiscipleRecord): this {
    merge(this, record);
    if (this.edl.value < 1) this.r = 0;
    if ([this.uw, this.uh, this.um].every((value = 0) => value < 1)) this.dropPending();
    this.gatherId = this.#keyOf(ClanConfig.aura, ({ lv }) => lv === this.jllv) ?? this.gatherId;
    const isReached = ({ lv, star }: WakeupRow) => lv === this.wlv && star === this.ws;
    this.awakeId = this.#keyOf(ClanConfig.wakeup, isReached) ?? this.awakeId;
    return this;
  }

  dropPending(): void {
    this.uw = this.uh = this.um = undefined;
  }

  copy(): DiscipleVo {
    return Object.assign(new DiscipleVo(this.tid, this.#clan), this);
  }

  /** Plain text: the alias where he has one. */
  getName(): string {
    return this.a || this.name;
  }

  talentsOf(...effectTypes: number[]): ClanEffectRow[] {
    return this.talents.filter(({ effecttype }) => effectTypes.includes(Number(effecttype)));
  }

  getAttrById(attrId: number): number {
    return [this.f, this.t, this.c][ClanConfig.attrList.indexOf(attrId)] ?? 0;
  }

  /** What his level and his talents give. */
  getBaseAttrByIdC(attrId: number): number {
    const bonuses = this.talentsOf(ClanEffectType.attribute).map(({ value }) => toPair(String(value)));
    return bonuses.reduce((sum, { k, v }) => (k === attrId ? sum + v : sum), Math.floor(this.#grown(attrId)));
  }

  /** Moves him to a level, with the attributes that this alone gives; for previews. */
  previewAt(lv: number): this {
    this.lv = lv;
    const [f, t, c] = ClanConfig.attrList.map((id) => this.getBaseAttrByIdC(id));
    return this.updateData({ f, t, c });
  }

  /** What gathering gives, now or at its next level. */
  getGatherAttr(next = false): AttributeMap {
    const factor = toNumber(((next && ClanConfig.aura.get(this.gatherId + 1)) || this.auraRow)?.attr);
    return Object.fromEntries(
      ClanConfig.attrList.map((id) => [id, Math.floor(accMul(this.#grown(id), factor))]),
    );
  }

  getAwakeAttr(): AttributeMap {
    return ClanConfig.getAwakeAttr(this.#awakenings());
  }

  /** What he passes to an attribute of the role. */
  getTrans(roleAttrId: number): ItemPair | undefined {
    return this.upa.ats?.find(({ k }) => Number(k) === roleAttrId);
  }

  /** The highest skill that his awakening has opened. */
  getSkillData(wlv = this.wlv): PupilSkillRow | undefined {
    const open = ClanConfig.skillBase.where('pupilid', this.tid).filter(({ wakeuplv }) => wakeuplv <= wlv);
    return sortList(open, ['level'], true)[0];
  }

  getSkillName(): string {
    return this.template?.skillname ?? '';
  }

  /** When a skill fires and what it does. */
  getSkillDesc(skill = this.getSkillData()): Rich {
    if (!skill) return rich('');
    return trRich(
      12263,
      formatTextFlow(ClanConfig.skillTrigger.get(skill.triggerid)?.desc),
      formatTextFlow(skill.desc),
    );
  }

  getRemPotential(): number {
    return this.po;
  }

  getProtectTime(): number {
    return this.elt.left();
  }

  getDoubleTime(): number {
    return this.edl.left();
  }

  getHealingTime(): number {
    return this.ccd.left();
  }

  getHealthState(): number {
    return HEALTH.find(([least]) => this.hp >= least)?.[1] ?? death;
  }

  getIsHurt(): boolean {
    return this.getHealthState() !== healthy;
  }

  /** Dying or dead: he can be sent nowhere. */
  isLaidUp(): boolean {
    return this.getHealthState() >= dying;
  }

  /** One of `ClanDiscipleUseState`. */
  getUseState(): number {
    return this.#clan?.getUseState(this.uid) ?? ClanDiscipleUseState.none;
  }

  isNowProtect(): boolean {
    return this.getProtectTime() > 0;
  }

  isProtect(): boolean {
    return Boolean(this.exe);
  }

  isTravel(): boolean {
    return !this.canTravel;
  }

  isHasPos(): boolean {
    return Boolean(this.p);
  }

  /** The top of his grade, with the fragments that lead beyond it; nothing in the last grade. */
  getTransCfg(): PupilLvRow | undefined {
    return this.transNum < ClanConfig.ClanMaxTransNum ? ClanConfig.lvMaxMap[this.transNum] : undefined;
  }

  /** Only fragments lead further. */
  isAtGradeTop(): boolean {
    return this.getTransCfg()?.id === this.lv;
  }

  /** The fragments that his grade has cost, and his awakening. */
  getTransCost(): number {
    return fragmentsOf(Object.values(ClanConfig.lvMaxMap).filter(({ grade }) => grade < this.transNum));
  }

  getAwakeCost(): number {
    return fragmentsOf(this.#awakenings().filter((row) => row !== this.awakeRow));
  }

  #grown(attrId: number): number {
    const { template, typeRow } = this;
    const place = ClanConfig.attrList.indexOf(attrId);
    const initial = toNumber([template?.initforce, template?.inittrick, template?.initcharm][place]);
    const factor = toNumber([typeRow?.forceparm, typeRow?.trickparm, typeRow?.charmparm][place]);
    return accAdd(initial, accMul(accMul(this.lv, factor), toNumber(this.qualityRow?.attrparm)));
  }

  #awakenings(): WakeupRow[] {
    const rows = ClanConfig.wakeup.where('quality', this.quality);
    return rows.filter(({ lv, star }) => lv < this.wlv || (lv === this.wlv && star <= this.ws));
  }

  /** The key of the first row of his quality that fits. */
  #keyOf<Row extends { quality: number }>(
    table: Table<Row>,
    fits: (row: Row) => boolean,
  ): number | undefined {
    const entry = table.entries.find(([, row]) => Number(row.quality) === this.quality && fits(row));
    return entry && Number(entry[0]);
  }
}

function fragmentsOf(rows: readonly { num?: number }[]): number {
  return rows.reduce((sum, { num }) => sum + toNumber(num), 0);
}
