/*
 * Handles the life of a disciple, from the draw through training and healing to his dismissal. A
 * draw puts a candidate on the clan's waiting list, and `decide` moves him among the disciples or
 * turns him into goods. Most later requests are built with `change`, which finds the disciple by
 * `uid`, asks a first function for the cost and lets a second one alter him. The reply then
 * carries what `pupilNews` finds new, so handlers change the stored `Pupil` and needn't list the
 * changed fields.
 */
import { bagOf } from '@sandbox/Bag';
import { chance } from '@sandbox/chance';
import { pairsText, paying, REFUSED, raisingOf, range } from '@sandbox/growth';
import { type Body, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import {
  ClanDiscipleRecordType,
  ClanDiscipleSkillType,
  DiscipleType,
} from '@/game/module/estate/clan/ClanConst';
import { disciplePictures, discipleTexts, discipleTitles } from './discipleWords';
import {
  clanOf,
  flourish,
  newcomer,
  newPupil,
  noClan,
  type Pupil,
  pupilNews,
  pupilOf,
  pupilRecord,
  withClan,
} from './state';
import { fragmentOf, Goods, settings, tables, universalOf } from './tables';

const MINUTE = 60_000;

/** A change of one disciple: `cost` is false where it can't be made. The reply tells of him. */
const change = raisingOf(
  ({ uid }, _state: unknown, player) => pupilOf(player, uid),
  (pupil: Pupil) => ({ ud: pupilNews(pupil) }),
);

const qualityOf = ({ tid }: Pupil) => tables.clan_pupil[tid]!.quality;
/**
 * What a dismissal brings whatever was invested; it depends on the quality of his template alone.
 */
const farewell = (pupil: Pupil) => toPairList(tables.clan_quality[qualityOf(pupil)]?.firereward);
/** For one who was promoted, all that was spent on him comes back too. */
function refund(pupil: Pupil): ItemPair[] {
  // This mirrors the prices charged by the handlers below, so a change of price there has to be
  // repeated here.
  const { tid, lv, up, n, jllv, wlv, ws } = pupil;
  if (!up) return farewell(pupil);
  const quality = qualityOf(pupil);
  const aura = Object.values(tables.clan_aura).find((row) => row.quality === quality && row.lv === jllv);
  // Counts the steps from one grade to the next, which are paid at levels 3, 6 and 9. Level 7 has
  // two behind it, so the numbers of rows 3 and 6 are added; up to level 3 there is none.
  const grades = range(1, Math.ceil(lv / 3) - 1).map((grade) => tables.clan_pupillv[grade * 3]!.num);
  // Awakening number `rank`, counted from 0, cost `rank + 2` fragments. With `wlv` 1 and `ws` 1
  // four are done: 2 + 3 + 4 + 5 = 14. They come back as his own fragments, even where universal
  // ones were spent.
  const awakenings = range(0, wlv * 3 + ws - 1).map((rank) => rank + 2);
  const spent = [
    ...toPairList(tables.clan_quality[quality]?.promotion),
    ...toPairList(settings.potentialItem1).map(({ k, v }) => ({ k, v: v * n })),
    ...toPairList(aura?.back),
    { k: fragmentOf(tid), v: [...grades, ...awakenings].reduce((sum, count) => sum + count, 0) },
  ];
  // Drops the entries that come to zero, such as the training items of one who never trained.
  return [...farewell(pupil), ...spent.filter(({ v }) => v > 0)];
}
/**
 * The first value is the number of a message, the rest fill in its words.
 */
const note = (pupil: Pupil, ...a: (number | string)[]) => pupil.ns.push({ t: Date.now(), a });
/**
 * Both bounds can come up, hence the added one.
 */
const roll = (least: number, most: number) => least + chance(most - least + 1);
/**
 * Splits a setting into the cost, at 0, and the span of the gain such as `10-20`, at 1. A kind
 * outside 1 to 3 gives an empty list.
 */
const gathering = (kind: unknown) =>
  [settings.auraItem1, settings.auraItem2, settings.auraItem3][Number(kind) - 1]?.split(';') ?? [];

/** His own fragments, and on request universal ones for the rest. */
function fragments(pupil: Pupil, need: number, use: unknown, player: Player): ItemPair[] {
  const k = fragmentOf(pupil.tid);
  // With `use`, 4 own fragments towards a need of 10 give the pairs 4 and 6. Without it the whole
  // need falls on his own, so a shortage can't be covered by universal ones.
  const v = use ? Math.min(need, bagOf(player).count(k)) : need;
  return [
    { k, v },
    { k: universalOf(qualityOf(pupil)), v: need - v },
  ];
}

/**
 * Clearing `ccd` matters as much as the health: a cure that stays set would be settled again by
 * the next CLAN_UPDATEHP_REQ.
 */
function recover(pupil: Pupil): void {
  pupil.hp = 100;
  pupil.ends.ccd = 0;
}

function gather(pupil: Pupil, { type }: Body): void {
  const [least = 0, most = 0] = String(gathering(type)[1]).split('-').map(Number);
  pupil.lq += roll(least, most);
  // Reaching level n takes n × 100, and the surplus carries over, perhaps through several levels.
  // From level 1, 210 points lead to level 2 with 10 left, and level 3 then needs 300. At level 5
  // points just pile up.
  while (pupil.jllv < 5 && pupil.lq >= (pupil.jllv + 1) * 100) pupil.lq -= ++pupil.jllv * 100;
}

function draw({ isn }: Body, _state: unknown, player: Player): Reply {
  const clan = clanOf(player);
  // A ticket in the bag decides which price applies, so the other currency isn't touched while one
  // is left.
  const special = bagOf(player).count(Goods.ticket) ? settings.specialItem : settings.specialCost;
  // Says that a place is free, not that the draw costs nothing: one candidate of each kind may
  // wait, and ordinary draws also stop at `normalNum`.
  const isFree = !clan.candidates.some((one) => one.isn === isn) && !(isn && clan.rn >= settings.normalNum);
  return paying(player, isFree && (isn ? settings.normalCost : special), () => {
    // Ordinary draws reach templates 2 to 8, special ones 6 to 10, so 6 to 8 can come from both.
    const candidate = newPupil(clan, isn ? roll(2, 8) : roll(6, 10), { isn: Boolean(isn) });
    clan.candidates.push(candidate);
    if (isn) clan.rn++;
    return { c: { rn: clan.rn, w: [newcomer(candidate)] } };
  });
}

/** A second of one template becomes fragments. */
function decide({ uid, take }: Body, _state: unknown, player: Player): Reply {
  const clan = clanOf(player);
  const candidate = clan.candidates.find((one) => one.uid === uid);
  if (!candidate) return REFUSED;
  // He leaves the waiting list whether he is taken or not, which frees the place for the next draw
  // of his kind.
  clan.candidates = clan.candidates.filter((one) => one !== candidate);
  return paying(player, '', () => {
    if (!take) return { ob: farewell(candidate) };
    // Compares with the present disciples only, so a template whose disciple was dismissed can
    // join again.
    if (clan.pupils.some(({ tid }) => tid === candidate.tid))
      return { ob: [{ k: fragmentOf(candidate.tid), v: 10 }] };
    clan.pupils.push(candidate);
    return { c: { d: [newcomer(candidate)] } };
  });
}

/** Leaves one patient, who is in a cure. */
function cure(_state: unknown, player: Player): void {
  const clan = clanOf(player);
  flourish(clan);
  clan.pupils = clan.pupils.filter(({ hp, ends }) => hp === 100 || ends.ccd);
}

/** Who comes to a clan with nine disciples. */
const candidate = { ...pupilRecord(newPupil(noClan(), 10)), uid: 'd10' };

/** Lets him wait for the player. */
function call(_state: unknown, player: Player): void {
  const clan = clanOf(player);
  flourish(clan);
  // `flourish` has just made nine disciples and counted them, so this one becomes d10, the `uid`
  // of the `candidate` with which the view opens.
  clan.candidates = [newPupil(clan, 10)];
}

const tab = (name: ViewName) => withClan('DiscipleMainView', ViewConst[name]);
const way = (name: ViewName, uid = 'd1') => withClan('DiscipleRaiseMainView', ViewConst[name], { uid });

/** Recruiting, raising, healing and dismissing the disciples of the clan. */
export default defineSandbox({
  texts: discipleTexts,
  titles: discipleTitles,
  pictures: disciplePictures,
  supplies: pairsText({
    [Goods.ticket]: 3,
    [Goods.token]: 12,
    [Goods.pill]: 20,
    [Goods.dew]: 20,
    [Goods.crystal]: 5,
    [fragmentOf(9)]: 16,
    ...Object.fromEntries(range(2, 5).map((quality) => [universalOf(quality), 20])),
  }),
  firstSupplies: pairsText({ [Goods.ticket]: 1, [Goods.token]: 1, [Goods.pill]: 2 }),
  replies: {
    CLAN_DRAW_REQ: draw,
    CLAN_ISTAKE_REQ: decide,
    CLAN_DISBAND_REQ: ({ uid }, _state, player) => {
      const [clan, pupil] = [clanOf(player), pupilOf(player, uid)];
      if (!pupil) return REFUSED;
      // He is taken off the list of assistants as well, so that no id there points to nobody. The
      // refund still works because `pupil` holds the removed record.
      clan.pupils = clan.pupils.filter((one) => one !== pupil);
      clan.asis = clan.asis.filter((held) => held !== uid);
      return paying(player, '', () => ({ c: { asis: clan.asis }, ob: refund(pupil) }));
    },
    CLAN_ASSIST_REQ: ({ uids }, _state, player) => {
      const asis = String(uids).split(';').filter(Boolean);
      // The list is replaced as a whole, so an empty text dismisses all assistants.
      clanOf(player).asis = asis;
      return { body: { c: { asis } } };
    },
    CLAN_UP_REQ: change(
      (pupil) => !pupil.up && tables.clan_quality[qualityOf(pupil)]?.promotion,
      (pupil) => note(Object.assign(pupil, { up: true }), 102),
    ),
    CLAN_UPGRADE_REQ: change(
      (pupil, { use }, player) =>
        pupil.lv < 12 && fragments(pupil, tables.clan_pupillv[pupil.lv]!.num, use, player),
      (pupil) => note(Object.assign(pupil, { exp: 0 }), 103, tables.clan_pupillv[++pupil.lv]!.name),
    ),
    CLAN_TRAIN_REQ: change(
      ({ po }) => po >= settings.proficiency && settings.potentialItem1,
      (pupil) => Object.assign(pupil, { n: pupil.n + 1, pending: pupil.pending.map(() => roll(1, 12)) }),
    ),
    CLAN_SAVETRAIN_REQ: change(
      ({ pending }) => pending.some(Boolean) && '',
      (pupil, { save }) => {
        // Rolled results wait in `pending` until the player decides. Saving adds them place by
        // place and uses up the proficiency; discarding leaves `trained` and `po` as they are.
        // Both clear the results, so they can't be applied twice.
        if (save) pupil.trained = pupil.trained.map((value, place) => value + pupil.pending[place]!);
        if (save) pupil.po -= settings.proficiency;
        pupil.pending = [0, 0, 0];
      },
    ),
    CLAN_JULING_REQ: change(({ jllv }, { type }) => jllv < 5 && gathering(type)[0], gather),
    CLAN_WAKEUP_REQ: change(
      (pupil, { use }, player) =>
        pupil.wlv < 3 && fragments(pupil, pupil.wlv * 3 + pupil.ws + 2, use, player),
      (pupil) => Object.assign(pupil, pupil.ws < 2 ? { ws: pupil.ws + 1 } : { ws: 0, wlv: pupil.wlv + 1 }),
    ),
    CLAN_CURE_REQ: change(
      ({ hp, ends }) => hp > 0 && hp < 100 && !ends.ccd && '',
      ({ hp, ends }) =>
        Object.assign(ends, { ccd: Date.now() + (hp >= 60 ? 2 : hp >= 30 ? 10 : 30) * MINUTE }),
    ),
    CLAN_EAT_REQ: change(
      ({ ends }, request) => ends.ccd > 0 && String(request.items),
      (pupil, request) => {
        // A herb shortens the cure by one minute and any other item by five: three herbs and one
        // other take off 8 minutes.
        for (const { k, v } of toPairList(String(request.items)))
          pupil.ends.ccd -= v * (k === Goods.herb ? 1 : 5) * MINUTE;
        // Looks at the clock after the whole list is applied, so items that overshoot the end cure
        // him at once and the excess is lost.
        if (pupil.ends.ccd <= Date.now()) recover(pupil);
      },
    ),
    CLAN_REBORN_REQ: change(({ hp }) => !hp && settings.deadCost, recover),
    CLAN_UPDATEHP_REQ: (_request, _state, player) => {
      // The first test leaves out those without a cure, whose 0 would otherwise pass as long over
      // and heal the hurt and the dead for nothing. The extra second allows for a client that asks
      // slightly early.
      const cured = clanOf(player).pupils.filter(({ ends }) => ends.ccd && ends.ccd <= Date.now() + 1000);
      // They recover before the reply is built, since `pupilNews` reads their state at that
      // moment.
      for (const pupil of cured) recover(pupil);
      return { body: { uds: cured.map(pupilNews) } };
    },
  },
  visits: [
    tab('DiscipleView'),
    tab('DiscipleGetView'),
    tab('DiscipleRemoveView'),
    tab('DiscipleHealingView'),
    { ...tab('DiscipleHealingView'), given: cure },
    tab('DiscipleAssistantView'),
    way('DiscipleMsgView'),
    way('DiscipleMsgView', 'd9'),
    way('DisciplePotentialView'),
    way('DiscipleGatherView'),
    way('DiscipleAwakeView'),
    { open: ['DiscipleGetSureView', candidate], given: call },
    withClan('DiscipleGetDetailView', true),
    withClan('DiscipleRemoveSureView', { uid: 'd1' }),
    withClan('DiscipleAssistantSelectView', DiscipleType.force),
    withClan('DiscipleHealingEatView', { uid: 'd6' }),
    withClan('DiscipleHealingRebornView', { uid: 'd8' }),
    withClan('DiscipleUpSureView', { uid: 'd9' }),
    withClan('DiscipleTransView', { uid: 'd1' }),
    withClan('DiscipleStateLogView', ClanDiscipleRecordType.log, { uid: 'd1' }),
    withClan('DiscipleAwakeSkillView', { uid: 'd1' }, ClanDiscipleSkillType.detail),
  ],
});
