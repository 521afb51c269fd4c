import { perDraw } from '@/common/lottery/drawPrice';
import type { Settings } from '@/framework/config/Settings';
import type { Table } from '@/framework/config/Table';
import { toPair } from '@/framework/helpers/rewards';
import type { ViewName } from '@/framework/ids/ViewConst';
import { type DrawOptions, holidayDraw, type LotteryRow } from './holidayDraw';
import type { GiftRow } from './holidayPacks';
import { ofRun, type Rows, readAs, type Versioned } from './holidayRows';
import { fromStore, type StoreRow } from './holidayShop';
import type { SignInRow } from './holidaySignIn';
import type { PresentRow } from './holidayTasks';
import { holidayTotals, type TotalRow } from './holidayTotals';

/** What the names of the messages begin with, in the holidays that name them alike. */
type Prefix = 'ZHONGQIU' | 'MIDSUMMER' | 'SLOSTICE' | 'QINGM';
type Member = 'MidAutumn' | 'Midsummer' | 'PrairieStyle' | 'QMRecall';

interface UsualTables {
  readonly login: Table<SignInRow>;
  readonly present: Table<PresentRow>;
  readonly gift: Table<GiftRow>;
  readonly store: Table<StoreRow>;
}

interface LotteryTables {
  readonly init: Settings;
  readonly lottery: Table<LotteryRow>;
  readonly totalreward1: Table<TotalRow>;
}

/** The screens, tables and messages of the parts as most holidays name them. Each is spread into its part. */
export function usualNames(
  member: Member,
  prefix: Prefix,
  tables: UsualTables,
  rowsOf: <Row extends Versioned>(table: Table<Row>) => Rows<Row> = ofRun,
) {
  return {
    signIn: {
      view: `${member}LoginView`,
      rows: rowsOf(tables.login),
      claim: `${prefix}_LOGINTAKE_REQ`,
      catchUp: `${prefix}_RETROACTIVE_REQ`,
    },
    tasks: { view: `${member}TaskView`, rows: rowsOf(tables.present), claim: `${prefix}_TAKES_REQ` },
    packs: { view: `${member}GiftView`, rows: rowsOf(tables.gift), buy: `${prefix}_GETGIFTS_REQ` },
    shop: {
      view: `${member}ShopView`,
      rows: readAs(rowsOf(tables.store), fromStore),
      buy: [`${prefix}_STORE_REQ`, 'count'],
    },
  } as const;
}

/** The lottery that most holidays have: a ticket or else a currency for each draw, and running totals. */
export function usualLottery(
  view: ViewName,
  prefix: Exclude<Prefix, 'QINGM'>,
  { init, lottery, totalreward1 }: LotteryTables,
  { totalText, ...options }: Pick<DrawOptions, 'hero' | 'shows'> & { totalText: number },
) {
  return holidayDraw({
    ...options,
    view,
    prizes: ofRun(lottery),
    draw: [`${prefix}_LOTTERY_REQ`, 'num', 'type'],
    price: (count) => perDraw(toPair(init.value('lotteryCost1')), toPair(init.value('lotteryCost2')))(count),
    totals: holidayTotals({ rows: ofRun(totalreward1), claim: `${prefix}_GETS_REQ`, text: totalText }),
  });
}
