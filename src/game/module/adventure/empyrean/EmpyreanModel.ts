import { AwardState } from '@/common/activity/AwardState';
import { FightBodyType, type FightReport } from '@/common/fight/FightReport';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { patchById } from '@/framework/module/rules';
import { EmpyreanConfig } from './EmpyreanConfig';

/** A member of the team; `ty` is one of `FightBodyType`. */
export interface TeamUnit {
  ty: number;
  id: number;
  hp: number;
  thp: number;
}

/** The stars that were earned in a chapter, and the values of its boxes that were claimed. */
export interface ChapterRecord {
  cid: number;
  sm: number;
  rs?: readonly number[];
}

/** A place of the team as it is shown; `hp` is a percentage. */
export interface TeamHead {
  bgImg?: string;
  petImg?: string;
  hp?: number;
}

export interface EmpyreanBody {
  /** What has changed of a chapter's record. */
  uch?: Partial<ChapterRecord>;
  rst?: FightReport;
  ob?: readonly ItemPair[];
}

const PETS = 3;

/** What the server has said of the layered crawl. */
export class EmpyreanModel extends BaseModel {
  static override readonly rules = { ch: patchById('cid'), uch: patchById('cid').into('ch') };

  /** The chapter that is being crawled and the best one cleared; 0 for none. */
  cid = 0;
  b = 0;
  /** The team's cell, and those that it has passed. */
  c = 0;
  o: readonly number[] = [];
  /** The free and the paid entries used. */
  ft = 0;
  ct = 0;
  /** The team and its buffs. */
  us: readonly TeamUnit[] = [];
  bs: readonly number[] = [];
  ch: Readonly<Record<number, ChapterRecord>> = {};

  get freeLeft(): number {
    return Math.max(0, EmpyreanConfig.getInitNumber('freeTimes') - this.ft);
  }

  get paidLeft(): number {
    return Math.max(0, EmpyreanConfig.getInitNumber('extraTimes') - this.ct);
  }

  /** The places of one kind in the team: one for the role and the spirit child, three for pets. */
  getLineupData(ty: number): TeamHead[] {
    const units = this.us.filter((unit) => unit.ty === ty);
    return Array.from({ length: ty === FightBodyType.pet ? PETS : 1 }, (_, place) => {
      const unit = units[place];
      return unit ? { ...lookOf(unit), hp: Math.ceil((unit.hp * 100) / unit.thp) || 0 } : {};
    });
  }

  getAllHp(): [most: number, left: number] {
    const sumOf = (key: 'hp' | 'thp') => this.us.reduce((sum, unit) => sum + unit[key], 0);
    return [sumOf('thp'), sumOf('hp')];
  }

  /** The furthest chapter that is open. */
  getNextId(): number {
    if (!this.b) return EmpyreanConfig.geiFirstDiffChapterId();
    const next = Number(EmpyreanConfig.chapter.get(this.b)?.nextid);
    return next > 0 ? next : this.b;
  }

  getStars(chapterId: number): number {
    return this.ch[chapterId]?.sm ?? 0;
  }

  /** One of `AwardState`. */
  getChapterBoxRed(chapterId: number, value: number): number {
    if (this.ch[chapterId]?.rs?.includes(value)) return AwardState.HAVE_GOT;
    return this.getStars(chapterId) >= value ? AwardState.CAN_GET : AwardState.CANNOT_GET;
  }

  /** Whether the first unclaimed box of any chapter can be claimed. */
  hasBoxToClaim(): boolean {
    return EmpyreanConfig.chapter.rows.some(({ id }) => {
      const states = EmpyreanConfig.getChapterBoxRewardByChapterId(id).map(({ value }) =>
        this.getChapterBoxRed(Number(id), value),
      );
      return states.find((state) => state !== AwardState.HAVE_GOT) === AwardState.CAN_GET;
    });
  }
}

function lookOf({ ty, id }: TeamUnit): TeamHead {
  if (ty === FightBodyType.child) {
    const child = App.ControllerManager.getControllerModel(ControllerConst.Child);
    const form = child.getBaseLineByType(id);
    return { bgImg: form && child.getBgByQua(form.quality), petImg: form?.icon };
  }
  if (ty !== FightBodyType.pet) return { bgImg: '', petImg: '' };
  const pet = App.ControllerManager.getControllerModel(ControllerConst.Pet).getPetVo(id);
  return { bgImg: pet?.getQualityBg(), petImg: pet?.getImgStr() };
}
