import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { defineSandbox } from '@sandbox/module';
import { alone } from '@sandbox/modules/common/common-npcs';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import type { Encounter } from '@/game/module/adventure/encounter/EncounterModel';

const REFUSED = 400;
const SHORT = 401;

const ALMS = `${ItemIds.stone}:50`;

/** By the id of the story and the number of the choice. */
const endings: Record<number, { story: string; gains: string; price?: string; fights?: boolean }> = {
  11: { story: '老者收下{0}，哈哈一笑，塞给你一只丹瓶便不见了。', gains: '1007:1', price: ALMS },
  12: { story: '你听他絮叨半日，临别得了几株草药。', gains: '1104:3' },
  13: { story: '你径自走开。回头望时，路旁已空无一人。', gains: '' },
  21: { story: '妖狐不敌，丢下所窃之物遁走。', gains: '1204:2', fights: true },
};

/** Encounters with the two people by turns. */
const meet = (count: number): Encounter[] =>
  Array.from({ length: count }, (_, index) => ({ k: index + 1, v: 1 + (index % 2) }));

/** Two encounters wait at first, and each run through the dungeon brings another. */
export default defineSandbox<{ ads: Encounter[]; met: number }>({
  state: () => ({ ads: meet(2), met: 2 }),
  replies: {
    ADVEANTURE_LOAD_REQ: (_request, { ads }) => ({ body: { ads } }),
    ADVEANTURE_OPT_REQ: ({ uid, opt }, state, player) => {
      const end = Number(`${state.ads.find(({ k }) => k === uid)?.v}${opt}`);
      const ending = endings[end];
      const bag = bagOf(player);
      if (!ending) return { state: REFUSED };
      const [ob, cob] = [toPairList(ending.gains), toPairList(ending.price)];
      if (!bag.pay(cob)) return { state: SHORT };
      state.ads = state.ads.filter(({ k }) => k !== uid);
      const rst = ending.fights
        ? fightReport(player, { foe: { group: alone('fox') }, ground: 'wilds_forest' })
        : undefined;
      return { body: { ad: uid, end, ob, cob, rst }, pushes: bag.give(ob).news() };
    },
  },
  sees: (request, _body, state) => {
    if (request !== 'DRAGON_FIGHT_REQ' || state.ads.length > 2) return undefined;
    state.ads.push({ k: ++state.met, v: 2 - (state.met % 2) });
    return { ADVEANTURE_PUSH: { ads: state.ads } };
  },
  tables: {
    adventure_adventure: {
      1: {
        name: '路遇老者',
        image: 'npc_head_m_60_png',
        npcname: '邋遢老者',
        chat: '小友留步。老朽赶了三天的路，囊中羞涩，可否周济一二？',
        option1: '2|赠他{0}',
        event1: ALMS,
        option2: '1|陪他说说话',
        event2: 0,
        option3: '1|不予理会',
      },
      2: {
        name: '林中妖狐',
        image: 'npc_beast_1001_png',
        npcname: '妖狐',
        chat: '这星辰砂是我捡来的，凭什么还你？',
        option1: '4|拔剑',
      },
    },
    adventure_ending: Object.fromEntries(Object.entries(endings).map(([id, { story }]) => [id, { story }])),
  },
  texts: {
    3045: '机缘未至',
    3046: '多去秘境走走，或有奇遇',
    3135: '确定',
    3251: '机缘',
    3253: '获得 <font color="0x4c773a">{0}</font> × {1}',
    3255: '一无所获',
  },
  pictures: { qy_img_kong_png: { kind: 'banner', size: [540, 200], place: 'dusk', icon: 'falling-leaf' } },
  visits: [
    { open: ['Encounter'], given: (state) => void Object.assign(state, { ads: meet(6), met: 6 }) },
    ['EncounterEmpty'],
  ],
});
