/*
 * Sets up three pages of the event on shared jubilee parts: the daily sign-in, the gift packs and
 * the bag of rewards. Each hands over its banner and content, and claims and purchases go out as
 * requests named by ProtoType. The bag page also turns its reward into one line of words.
 */
import { offersInOrder } from '@/common/activity/offers';
import { packRow } from '@/common/activity/packRows';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { RowsContent } from '@/common/pages/RowsPanel';
import { listOf } from '@/common/pages/RowsPanel';
import { formatTextFlow } from '@/framework/helpers/format';
import { toNumber, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { limited } from '@/game/module/festival/shared/holiday/soldRows';
import { leaveFor } from '@/game/module/festival/shared/jubilee/jubilee';
import { jubileePage } from '@/game/module/festival/shared/jubilee/jubileePage';
import { jubileeSignIn } from '@/game/module/festival/shared/jubilee/jubileeSignIn';
import { type ThanksContent, ThanksPanel } from '@/game/module/festival/shared/jubilee/ThanksPanel';
import { thanksOf } from '@/game/module/festival/shared/jubilee/thanks';
import { TwoYearConfig } from './TwoYearConfig';
import { TwoYearLoginMaxDay } from './TwoYearConst';
import type { TwoYearEvent } from './TwoYearEvent';
import { type PicturedPack, TwoYearGiftItem } from './TwoYearGiftItem';

const PACKS = { priceText: 14574, freeText: 14620, checksBag: false };
const BAG = { line: 14569, entry: 14570, note: 14571, link: 14572 };

export const signIn = jubileeSignIn<TwoYearEvent>({
  title: '周年签到',
  banner: 'eznq_img_qd_banner_jpg',
  rows: ofRun(TwoYearConfig.login),
  dayText: 14564,
  claim: ProtoType.TWOYEAR_LOGINTAKE_REQ,
  catchUp: ProtoType.TWOYEAR_RETROACTIVE_REQ,
  // The name grows by xz for the selected day and by 2 for the last one: the last day gives
  // img_znq_qddxz2_png when selected, and an earlier day img_znq_qdd_png when not.
  dayLook: (day, isSelect) => ({
    showsTwo: true,
    background: `img_znq_qdd${isSelect ? 'xz' : ''}${day === TwoYearLoginMaxDay ? '2' : ''}_png`,
  }),
});

export const TwoYearGiftView = jubileePage<TwoYearEvent, RowsContent<PicturedPack>>(
  { title: '周年礼包', banner: 'eznq_img_lb_banner_jpg', mark: 'isGiftJoin' },
  listOf(TwoYearGiftItem),
  (event) => {
    // Sequences are compared as numbers, so 10 comes behind 9 even if the table holds text. A row
    // without a cost gets an empty dedicate instead of the word undefined.
    const packs = ofRun(TwoYearConfig.gift)(event)
      .sort((one, other) => toNumber(one.sequence) - toNumber(other.sequence))
      .map((row) => ({
        ...limited(row),
        name: '',
        reward: row.giftreward,
        dedicate: String(row.cost ?? ''),
      }));
    // The icon is set after packRow's result is spread in, so the pack's own picture is the one
    // passed on.
    return {
      rows: offersInOrder(packs, event.state.gifts).map((pack) => ({
        ...packRow(pack, () => void event.applyFunc(ProtoType.TWOYEAR_BUYGIFTS_REQ, pack.id), {
          event,
          ...PACKS,
        }),
        icon: pack.icon,
      })),
    };
  },
);

export const TwoYearBagView = jubileePage<TwoYearEvent, ThanksContent>(
  { title: '感恩福袋', banner: 'eznq_img_fd_banner_jpg' },
  () => new ThanksPanel(),
  (event) => {
    const { count, reward } = thanksOf(TwoYearConfig.bag.rows, event.state);
    return {
      event,
      reward,
      claim: ProtoType.TWOYEAR_REWARD_REQ,
      hero: 'eznq_img_fd_png',
      line: trRich(BAG.line, count, formatTextFlow(inWords(reward))),
      note: trRich(BAG.note),
      links: TwoYearConfig.bagJump.map(([name, jump]) => ({
        text: trRich(BAG.link, name),
        go: () => leaveFor(jump, ['TwoYearMainView', 'TwoYearBagView']),
      })),
    };
  },
);

/** Lists a reward. The text of an entry has the separator outside its placeholders; the last one is cut off. */
function inWords(reward: string): string {
  // Filling the placeholders with themselves gives back the raw text, and what lies outside them
  // is the separator. For a text like '{1}x{0}, ' that is 9 - 7 = 2. Text before the first
  // placeholder would be counted too, so none may stand there.
  const pattern = tr(BAG.entry, '{0}', '{1}');
  const separator = pattern.length - (pattern.lastIndexOf('}') - pattern.indexOf('{') + 1);
  const words = toPairList(reward)
    .map(({ k, v }) => tr(BAG.entry, v, ItemConfig.getItemName(k)))
    .join('');
  // Counting from the length keeps the whole text when the separator is 0 long, where slice(0, -0)
  // would return nothing. An empty reward stays empty.
  return words.slice(0, words.length - separator);
}
