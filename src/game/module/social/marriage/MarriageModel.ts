import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { Value } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import { type MergeOptions, merge } from '@/framework/module/merge';
import { append, patch, set } from '@/framework/module/rules';
import type { Sent } from '@/framework/module/Sent';
import { toast } from '@/framework/toast';
import { BuffConfig } from '@/game/module/player/buff/BuffConfig';
import { MarriageCardVo, type Partner } from './MarriageCardVo';
import { MarriageConfig } from './MarriageConfig';
import { PLAIN_GRADE } from './MarriageConst';

const TOO_LOW = 10918;
const TOO_YOUNG = 10919;
const TOO_OFTEN = 10931;
const PROPOSAL_RUNS = 10920;

/** Experience that the home has gathered: its kind, and the two numbers of its line. */
interface ExpRecord {
  t: number;
  y: number;
  e: number;
}

type CardRecord = Sent<MarriageCardVo, 'uid' | 'n' | 'sd' | 'rd' | 'grade' | 'cd'>;

export interface MarriageBody {
  /** Of a push: one of `MarriageNews`. */
  state?: number;
  house?: object;
  fo?: Partner;
  opt?: number;
  /** The cards that wait, and one more of them. */
  cvs?: readonly CardRecord[];
  cup?: CardRecord;
}

const toCard = (card: CardRecord) => merge(new MarriageCardVo(), card);

/** The player's marriage or the way to one, and the weddings of others. */
export class MarriageModel extends BaseModel {
  static override readonly rules = { house: patch, mpv: patch, bv: patch, fo: set.orClear, mrs: append() };

  /** The spouse. */
  sd: Partner | undefined;
  /** How often the player has married. */
  mn = 0;
  /** The home: level, experience within it, and grade; 0 where there is none. */
  house = { lv: 1, exp: 0, g: 0 };
  /** The experience that waits to be collected, and how it came about. */
  exp = 0;
  mrs: readonly ExpRecord[] = [];
  /** The joint cultivation; `nic` is 1 while none can be started. */
  bv = { cd: new Countdown(0, 'ms') };
  nic = 0;
  /** The last proposal. */
  mpv = new MarriageCardVo();
  /** The weddings to bless, the oldest first. */
  cvs: readonly MarriageCardVo[] = [];
  /** The book of those who look for a partner, the result of a search, and whom the player has chosen. */
  fvs: readonly Partner[] = [];
  fo: Partner | undefined;
  curMarriageObj: Partner | undefined;

  /** The book without the player himself. */
  get rebuildFvs(): Partner[] {
    return this.fvs.filter(({ aid }) => !AvatarUtil.isMe(aid));
  }

  get isProposalPending(): boolean {
    return this.mpv.cd.left() > 0;
  }

  override updateData({ cvs, cup, ...body }: MarriageBody, options?: MergeOptions): void {
    // A load tells all; so a divorce while the player was away is not missed. Whom he has chosen only he knows.
    const { curMarriageObj } = this;
    if (options?.replace) Object.assign(this, new MarriageModel(), { curMarriageObj });
    super.updateData(body, options);
    this.curMarriageObj = this.fo ?? this.curMarriageObj;
    this.mrs = this.mrs.slice(-MarriageConfig.getInitNumber('recordNum'));
    if (cvs) this.cvs = [...cvs.map(toCard), ...this.cvs.slice(cvs.length)];
    if (cup) this.cvs = [...this.cvs, toCard(cup)];
  }

  endProposal(): void {
    this.mpv.cd = new Countdown(0, 'ms');
  }

  divorce(): void {
    this.sd = undefined;
    this.endProposal();
  }

  getFirstCard(): MarriageCardVo | undefined {
    return this.cvs[0];
  }

  getCardNum(): number {
    return this.cvs.length;
  }

  dropCards(isGone: (card: MarriageCardVo) => boolean): void {
    this.cvs = this.cvs.filter((card) => !isGone(card));
  }

  /** Whether the player has come far enough for marriage; a toast says why not. */
  isEnter(): boolean {
    const level = MarriageConfig.getInitNumber('openLv');
    const years = MarriageConfig.getInitNumber('openTime');
    if (AvatarUtil.getLv() < level) return refuse(TOO_LOW, CultivationConfig.getBoundaryName(level));
    const cultivation = App.ControllerManager.getControllerModel(ControllerConst.Cultivation);
    return cultivation.getCurXLYear() >= years || refuse(TOO_YOUNG, years);
  }

  /** Whether he may propose now. */
  checkMarriageCondition(): boolean {
    if (!this.isEnter()) return false;
    if (this.mn >= MarriageConfig.getInitNumber('marryNum')) return refuse(TOO_OFTEN);
    return !this.isProposalPending || refuse(PROPOSAL_RUNS);
  }

  /** What joint cultivation adds, in percent. */
  getShaungXiuSpeed(): number {
    const [plain = 0, grand = 0] = MarriageConfig.getInitList('sexBuff', ';');
    const { g } = this.house;
    return g ? accMul(100, BuffConfig.getEffectValue(g === PLAIN_GRADE ? plain : grand)) : 0;
  }
}

function refuse(textId: number, ...values: Value[]): false {
  toast(textId, ...values);
  return false;
}
