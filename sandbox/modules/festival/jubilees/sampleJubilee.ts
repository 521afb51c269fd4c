import { entries, type Look, wishOf } from '@sandbox/art/look';
import type { PictureWish } from '@sandbox/art/pictures';
import type { SandboxModule } from '@sandbox/module';
import { HolidayServer } from '@sandbox/modules/festival/holidays/HolidayServer';
import { DRAW_PRICE, holidayItems, holidayTables } from '@sandbox/modules/festival/holidays/holidayTables';
import { missionNews } from '@sandbox/modules/festival/holidays/missions';
import {
  type HolidayAnswer,
  type SampleHoliday,
  sampleHoliday,
} from '@sandbox/modules/festival/holidays/sampleHoliday';
import type { ViewName } from '@/framework/ids/ViewConst';
import { JubileeServer, type Offer, prizeRows } from './JubileeServer';

/** A row that is sold for money: what counts it, its id, and the product. */
export type Sale = readonly [key: 'gifts' | 'stores' | 'lg', id: number, offer: Offer, product: number];

export interface SampleJubilee extends Omit<SampleHoliday, 'tabs' | 'art'> {
  /** What the names of its pictures begin with. */
  prefix: string;
  /** The pictograms of the hub's buttons, and its banners by their word: what they read and show. */
  entryIcons: readonly Look[];
  banners: Readonly<Record<string, readonly [text: string, icon: string]>>;
  /** The screens over the hub, each with the popups that open from it. */
  windows: { readonly [Name in ViewName]?: readonly ViewName[] };
  sales: readonly Sale[];
}

/** The answers that both jubilees give alike. */
export function jubileeAnswers(controller: SampleHoliday['controller']) {
  const { ticket, coin } = holidayItems(controller);
  return {
    thank: (server) => new JubileeServer(server).thank(),
    choose: (server, { id }) => new JubileeServer(server).choose(Number(id)),
    draw: (server, { n, t }) =>
      new JubileeServer(server).draw(
        Number(n),
        Number(t) === 1 ? `${ticket}:1` : DRAW_PRICE,
        prizeRows(coin),
      ),
  } satisfies Record<string, HolidayAnswer>;
}

/** A jubilee in the sandbox: a holiday with a hub in place of tabs. */
export function sampleJubilee(jubilee: SampleJubilee): SandboxModule {
  const { id, controller, main, prefix, entryIcons, banners, windows, sales, scene } = jubilee;
  const pictures: Record<string, PictureWish> = {};
  for (const [place, look] of entryIcons.entries()) {
    pictures[`${prefix}_btn_rk${place + 1}_png`] = { kind: 'skill', size: [124, 124], ...wishOf(look) };
  }
  for (const [word, [text, icon]] of Object.entries(banners)) {
    pictures[`${prefix}_img_${word}_banner_jpg`] = { kind: 'banner', size: [720, 210], ...scene, text, icon };
  }
  const holiday = sampleHoliday({
    ...jubilee,
    waitsForSwitch: true,
    tabs: [],
    art: {
      title: `${prefix}_fonts_title_png`,
      background: `${prefix}_img_bg_jpg`,
      banner: `${prefix}_img_banner_jpg`,
      hero: [`${prefix}_img_hero_png`, `${jubilee.emblem} gold`],
    },
    keys: { ts: 'times', sp: 'stores', ...jubilee.keys },
    progress: { c: 268, d: 0, n: 0, lid: 0, lg: {}, ...jubilee.progress },
    tables: {
      ...jubilee.tables,
      sandbox_product: Object.fromEntries(
        sales.map(([, , , product]) => [
          product,
          { id: product, name: `${jubilee.name}礼包`, price: 30, money: 30 },
        ]),
      ),
    },
    pictures: { ...entries({ znq_btn_cjlb_png: ['礼包', 'present red'] }), ...pictures, ...jubilee.pictures },
    visits: [
      [main],
      ...Object.entries(windows).flatMap(([name, popups]) => {
        const view = name as ViewName;
        const visit = (opened: ViewName, within: ViewName) => ({
          open: [opened] as [ViewName],
          within: [within] as [ViewName],
        });
        return [visit(view, main), ...popups.map((popup) => visit(popup, view))];
      }),
    ],
  });
  return {
    ...holiday,
    paid: (productId, _state, player) => {
      const sale = sales.find(([, , , product]) => String(product) === productId);
      if (!sale) return holiday.paid?.(productId, _state, player);
      const [key, row, offer] = sale;
      const server = new HolidayServer(id, holidayTables(holidayItems(controller), 0), player);
      const { body, pushes } = new JubileeServer(server).buy(key, row, { ...offer, cost: '' });
      server.progress.recharge += 300;
      const { stores: sp, recharge: m } = server.progress;
      const missions = missionNews(jubilee.missions, server.progress);
      return { ...pushes, ACTIVITY_REFRESH_PUSH: { id, ...body, sp, m, ...missions } };
    },
  };
}

/** A count against its target, as the texts of rows colour it. */
export const ON_INK = {
  enough: '<font color="0x4fdd67">{0}</font>/{1}',
  short: '<font color="0xee9a82">{0}</font>/{1}',
};
