import { runsFor } from '@sandbox/events';
import type { Body, Player, Reply, SandboxModule } from '@sandbox/module';
import { countPayment, countSpending } from '@sandbox/offers';
import type { MessageName } from '@/framework/ids/ProtoType';
import { FestivalServer, FIGHTS } from './FestivalServer';
import type { FestivalTables } from './festivalTables';

/** What a festival's pack for money costs. */
export const PRICE = 30;

interface Counted {
  id: number;
  tables: FestivalTables;
  /** How the server words what is new, and with which message it tells it. */
  tell?(news: Body): Body;
  message?: MessageName | undefined;
}

/**
 * What a festival counts while its player is elsewhere: payments, spending, fights, and the time online. A new day
 * begins its tasks and its daily stock anew.
 */
export function counting({ id, tables, tell = (news) => news, message = 'ACTIVITY_REFRESH_PUSH' }: Counted) {
  const serverOf = (player: Player) => new FestivalServer(id, tables, player);
  const told = ({ ACTIVITY_REFRESH_PUSH: news, ...others }: NonNullable<Reply['pushes']> = {}) => ({
    ...others,
    ...(news && { [message]: [news].flat().map((body) => tell(body as Body)) }),
  });
  return {
    paid: (productId, _state, player) => {
      const pack = tables.packs.find(({ type, price }) => type === 2 && price === productId);
      if (!pack) return told(countPayment(productId, player, { [id]: 'recharge' }));
      const server = serverOf(player);
      const { body, pushes } = server.pack(pack.id, true);
      const recharge = server.recharged(10 * Number(player.tables.sandbox_product?.[productId]?.price));
      return told({ ...pushes, ACTIVITY_REFRESH_PUSH: { id, ...body, recharge } });
    },
    sees: (request, _body, _state, player) => {
      const { ACTIVITY_REFRESH_PUSH: spending = [] } = countSpending(player, { [id]: 'consume' }) ?? {};
      const fights = request === 'COMPETITIVE_MATCH_REQ' && serverOf(player).count(FIGHTS);
      const news = [spending, fights || []].flat();
      return news.length && runsFor(player, id) ? told({ ACTIVITY_REFRESH_PUSH: news }) : undefined;
    },
    beat: (_state, player) => {
      const news = runsFor(player, id) && serverOf(player).second();
      return news ? told({ ACTIVITY_REFRESH_PUSH: news }) : undefined;
    },
    newDay: (_state, player) =>
      runsFor(player, id) ? told({ ACTIVITY_REFRESH_PUSH: serverOf(player).nextDay() }) : undefined,
  } satisfies SandboxModule;
}
