import { AvatarUtil } from '@/common/AvatarUtil';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { App } from '@/framework/App';
import { accAdd } from '@/framework/helpers/decimals';
import { isAmong } from '@/framework/helpers/isAmong';
import { type Numeric, toNumber, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { removeById, setById } from '@/framework/module/rules';
import { ROOT_EFFECTS, SpiritRootConfig } from '@/game/module/growth/spiritroot/SpiritRootConfig';
import { GongType } from './GongConst';
import { GongVo, type MethodRecord } from './GongVo';
import { type CostRow, MethodConfig, type MethodRow } from './MethodConfig';

type Numbers = Readonly<Record<number, number>>;

/** The methods, unique skills and secret arts that the player has learned, and which of them he fights with. */
export class GongModel extends BaseModel {
  /** Methods that are new or changed, and the ids of those forgotten. Every other map comes whole. */
  static override readonly rules = {
    methods: setById()
      .into('methodDic')
      .as((record: MethodRecord) => new GongVo(record)),
    forgotten: removeById().into('methodDic'),
  };

  methodDic: Readonly<Record<number, GongVo>> = {};
  /** The levels of unique skills and of secret arts, by their ids. */
  mls: Numbers = {};
  mfls: Numbers = {};
  /** The secret art in use by type, and the unique skill by round position. */
  smfs: Numbers = {};
  mArr: Numbers = {};
  /** The slots bought. */
  cellNum = 0;
  /** Whether methods are raised by themselves, one at each collection of the spirit roots. */
  au = false;

  /** How many methods the slots hold. */
  get capacity(): number {
    return MethodConfig.getInitNumber('initNum') + this.cellNum;
  }

  getGongVo(id: Numeric): GongVo | undefined {
    return this.methodDic[Number(id)];
  }

  getHasGong(id: Numeric): boolean {
    return this.getGongVo(id) !== undefined;
  }

  getGongDataByType(type: number): GongVo[] {
    return Object.values(this.methodDic).filter(({ conf }) => Number(conf?.type) === type);
  }

  /** The methods in the slots. */
  getGongSkillDataByType(): GongVo[] {
    return Object.values(this.methodDic).filter(({ conf }) => Number(conf?.type2) === GongType.SKILL);
  }

  /** A record for each row; the learned ones come first. */
  filterBaseGongData(rows: readonly MethodRow[]): GongVo[] {
    return rows
      .map(({ id }) => this.getGongVo(id) ?? new GongVo({ id }))
      .sort((a, b) => Number(this.getHasGong(b.id)) - Number(this.getHasGong(a.id)));
  }

  /** The attribute that a method gives. */
  getGongAttrById(id: Numeric) {
    const type = toNumber(MethodConfig.getBaseGongDataById(id)?.type);
    return AvatarConfig.getAttrInfoById(MethodConfig.gongAtrrId[type] ?? 0);
  }

  /** What the methods of a type give together. */
  getAllAttr(type: number): { name: string; value: number } {
    return {
      name: AvatarConfig.getAttrNameById(MethodConfig.gongAtrrId[type] ?? 0),
      value: this.getGongDataByType(type).reduce((sum, { attr }) => accAdd(sum, attr), 0),
    };
  }

  /** The attribute that follows from that of a type, and how much of it a point brings. */
  getGongConvertAttr(type: number): { cvId: number; value: number } {
    const primary = MethodConfig.gongAtrrId[type];
    const [cvId = 0] = AvatarConfig.attribute.entries.find(([, { turn }]) => Number(turn) === primary) ?? [];
    return { cvId: Number(cvId), value: AvatarConfig.getAttrRatio(cvId) };
  }

  /** What the player's spirit root adds to a method of its element, for each grade of the method. */
  getRootAddtionByElement(kind: number): number {
    const level = App.ControllerManager.getControllerModel(ControllerConst.SpiritRoot).levelOf(kind);
    return toNumber(SpiritRootConfig.getSpiriElement(level)?.addition);
  }

  /** The id of the text that says so. */
  getGfId(kind: number): number | undefined {
    return ROOT_EFFECTS[kind];
  }

  getCost(row: CostRow | undefined): { id: number; num: number; name: string } {
    const { k, v } = toPair(row?.cost);
    return { id: k, num: v, name: ItemConfig.getItemName(k) };
  }

  /** The method to raise by itself: the lowest that can be raised and paid for. */
  getGongAuId(): number | undefined {
    const canRise = ({ lv }: GongVo) => {
      const row = MethodConfig.getConsumeByLevel(lv);
      if (!row || MethodConfig.isFullLevel(lv) || !AvatarUtil.getIsLvEnough(row.limit)) return false;
      return ItemUtils.isItemEnough(toPair(row.cost));
    };
    return Object.values(this.methodDic)
      .sort((a, b) => a.lv - b.lv)
      .find(canRise)?.id;
  }

  getHasSkill(jxid: Numeric): boolean {
    return Boolean(this.mls[Number(jxid)]);
  }

  /** The learned unique skills that can stand in a round: all but the innate one. */
  getArrangeable(): number[] {
    const innate = MethodConfig.getInitNumber('attrSkill');
    return Object.keys(this.mls)
      .map(Number)
      .filter((jxid) => jxid !== innate);
  }

  getCurMove(jxid: Numeric): boolean {
    return this.getJxUpRound(jxid) !== undefined;
  }

  getJxUpRound(jxid: Numeric): number | undefined {
    const [round] = Object.entries(this.mArr).find(([, id]) => Number(id) === Number(jxid)) ?? [];
    return round === undefined ? undefined : Number(round);
  }

  getHasMf(mifaid: Numeric): boolean {
    return Boolean(this.mfls[Number(mifaid)]);
  }

  /** The learned secret arts of a type. */
  getMifaByType(type: number): number[] {
    return Object.entries(this.mfls)
      .filter(([mifaid, lv]) => Number(MethodConfig.getMfDataById(mifaid, lv)?.type) === type)
      .map(([mifaid]) => Number(mifaid));
  }

  getCurMf(mifaid: Numeric): boolean {
    return isAmong(Object.values(this.smfs), mifaid);
  }
}
