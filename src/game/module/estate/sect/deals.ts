import type { Wording } from '@/common/growth/wording';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, says } from '@/common/shortage';
import type { Rich } from '@/engine/text/Rich';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import type { SectRole } from '@/game/module/estate/shared/SectRole';
import { drawSalary } from './career';
import { SectJobType } from './SectConst';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';

/** Something that a member settles with the sect in one tap. */
export interface Deal {
  /** Text ids: the title, the paragraphs and the button. */
  title: number;
  lines: readonly number[];
  button: number;
  /** Whom the card shows; the player, unless it says so. */
  showPerson?(card: SectRole): void;
  condition?: Wording;
  /** An item and what is said of it. Where there is none, there is nothing to do either. */
  amount?: { itemId: number; text: Rich };
  /** It is settled for today; a tap only says so. */
  isSettled?: boolean;
  /** Does it, and says whether the popup is done. */
  run(): boolean;
}

const SALARY = 190;
const IS_LEADER = 177;
const JOB_HELD = 172;
const JOB_LACKING = 173;
const NOT_YET = 178;
const SHORT_OF = 180;

function salary({ lid, pos, am }: SectModel): Deal {
  const text = trRich(SALARY, SectsConfig.getSectSalaryCount(lid, pos));
  const amount = { itemId: SectsConfig.getInitNumber('salary'), text };
  return {
    title: 188,
    lines: [189],
    button: 192,
    amount,
    isSettled: Boolean(am),
    run: () => drawSalary(),
  };
}

function challenge({ lid, pos, scv }: SectModel): Deal {
  const { LEADER } = SectJobType;
  const job = SectsConfig.getJobBelow(LEADER);
  const cost = SectsConfig.getRiseCost(job);
  const isLeader = pos === LEADER;
  return {
    title: 167,
    lines: [168, 169, 170, 171],
    button: 176,
    showPerson: (card) => card.setBoss(lid, scv),
    condition: isLeader
      ? IS_LEADER
      : trRich(pos === job ? JOB_HELD : JOB_LACKING, SectsConfig.getJobName(job)),
    amount: isLeader ? undefined : heldAndNeeded(cost, 174, 175),
    run: () => {
      if (pos !== job) toast(NOT_YET);
      else if (canPay(cost, says(SHORT_OF))) applyFunc(ProtoType.SECTS_UPBOSS_REQ, LEADER);
      return false;
    },
  };
}

function betrayal({ lid }: SectModel): Deal {
  const { costId, costPrice } = SectsConfig.getBetrayCost(lid);
  return {
    title: 181,
    lines: [182],
    button: 187,
    amount: heldAndNeeded({ k: costId, v: costPrice }, 185, 186),
    run: () => {
      applyFunc(ProtoType.SECTS_QUIT_REQ);
      return true;
    },
  };
}

function heldAndNeeded({ k, v }: ItemPair, enough: number, short: number): Deal['amount'] {
  const held = ItemUtils.getItemCount(k);
  return { itemId: k, text: trRich(held >= v ? enough : short, held, v) };
}

/** The deal of a screen, as things are now. */
export function dealOf(viewId: number | undefined, career: SectModel): Deal {
  if (viewId === ViewConst.SectChallenge) return challenge(career);
  return viewId === ViewConst.SectBetray ? betrayal(career) : salary(career);
}
