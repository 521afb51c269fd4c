/*
 * Plays the server's side of four deities, each of which is activated once its six pieces are
 * gathered, and supplies the tables, texts and pictures that go with them. A reply looks up the
 * deity or piece in the player's state, refuses if it isn't there or isn't ready, takes the
 * payment, changes the state in place and answers with what changed. Pieces come first, then
 * activation, and only then offerings and war; pieces can gain levels and stars before that. The
 * attributes are worked out afresh from the state with the same helpers that fill the tables, so a
 * change to a helper reaches both.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import type { PictureRule } from '@sandbox/art/Wishes';
import { bagOf } from '@sandbox/Bag';
import {
  feeding,
  initTable,
  levels,
  mounting,
  numbered,
  pairsText,
  paying,
  REFUSED,
  range,
  SHORT,
} from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer, keptUp } from '@sandbox/levelOf';
import { type Body, defineSandbox } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ViewConst } from '@/framework/ids/ViewConst';

const { GONGJI, FANGYU, QIXUE, GENGU } = AttrId;
const id = itemIds('growth', 'God');
/**
 * Pieces have item numbers from 11 to 46, clear of these four.
 */
const [INCENSE, NECTAR, DEW, CRYSTAL] = [id(1), id(2), id(3), id(4)];
/**
 * Experience for one offering. The keys also decide which items GOD_LV_UP_REQ accepts, and the
 * amounts are repeated in the item descriptions.
 */
const expItems = { [INCENSE]: 50, [NECTAR]: 200, [DEW]: 1000 };
/** How high deities are in battles; their own screens show them larger. */
const HEIGHT = 176;
const FIRST_SKIN = 8160;
/**
 * The god_master table has ten steps of two piece levels each, so a new top level for pieces needs
 * a matching number of steps there.
 */
const [TOP_LEVEL, TOP_PIECE_LEVEL, TOP_STAR] = [30, 20, 5];

/** By deity id from 1: name, quality, pictogram, tone, and its active and passive skill. */
const gods = [
  ['巨灵神', 2, 'deity', 'amber', '开山巨斧', '不动如山'],
  ['火德真君', 3, 'ifrit', 'red', '烈焰焚天', '离火护体'],
  ['东海龙王', 4, 'sea-dragon', 'cyan', '翻江倒海', '龙鳞水幕'],
  ['九天玄女', 4, 'fairy', 'pink', '九天玄雷', '天书庇佑'],
] as const;
/**
 * The place in this list, from 1, is the piece id that the state, the items and the tables share.
 * Six pieces make three pairs, one for each entry of the suit.
 */
const pieces = [
  ['冠', 'jade-crown'],
  ['兵', 'flying-sword'],
  ['臂', 'gauntlet'],
  ['履', 'cloud-boot'],
  ['氅', 'cape'],
  ['甲', 'lamellar-armour'],
] as const;
const PIECE_IDS = range(1, pieces.length);
const GOD_IDS = range(1, gods.length);
/**
 * Piece 3 of deity 2 is item number 23. The single digit leaves room for nine pieces before
 * numbers could run into the next deity's.
 */
const pieceItem = (gid: number, piece: number) => id(gid * 10 + piece);

/**
 * Quality 2 becomes item quality 7, and quality 4 becomes 13.
 */
const items = sampleItems([
  [INCENSE, '香火', 4, 'incense orange', '供奉神灵，可得50点经验。'],
  [NECTAR, '琼浆', 7, 'gourd purple', '供奉神灵，可得200点经验。'],
  [DEW, '甘露', 10, 'water-drop mint', '供奉神灵，可得1000点经验。'],
  [CRYSTAL, '神晶', 5, 'crystal-cluster pink', '提升神格的等级。'],
  ...gods.flatMap(([name, quality, , tone], index) =>
    pieces.map(([piece, icon], place): Parameters<typeof sampleItems>[0][number] => [
      pieceItem(index + 1, place + 1),
      `${name}之${piece}`,
      quality * 3 + 1,
      `${icon} ${tone}`,
      `激活${name}的神格，或提升它的星级。`,
    ]),
  ),
]);

/**
 * The one mix of attributes behind deity levels, piece levels and mastery. Callers vary only the
 * factor, so changing the mix here shifts all of them together.
 */
const basic = (factor: number) => pairsText({ [GONGJI]: 10, [FANGYU]: 5, [QIXUE]: 100 }, factor);
/** What each two active pieces of a deity bring. */
const suit = [`${GONGJI}:120`, `${FANGYU}:90;${QIXUE}:1500`, `${GONGJI}:300;${GENGU}:60`];
/**
 * What a single star adds, not the total up to it: star 1 brings attack alone, stars 2 and 3 also
 * QIXUE, stars 4 and 5 also GENGU. The attributes below therefore go through every star that a
 * piece has.
 */
const starAttr = (quality: number, star: number) =>
  pairsText({ [GONGJI]: 15, [QIXUE]: star < 2 ? 0 : 160, [GENGU]: star < 4 ? 0 : 8 }, quality);
/**
 * Level 29 needs 2900. At the top there is no next level, told by undefined here and by 0 in the
 * table.
 */
const expNeeded = (lv: number) => (lv < TOP_LEVEL ? lv * 100 : undefined);
/**
 * Going from level 19 to 20 costs 38 crystals. At the top level this is false instead of a price,
 * and the table writes -1 for it.
 */
const levelCost = (lv: number) => lv < TOP_PIECE_LEVEL && `${CRYSTAL}:${lv * 2}`;

/**
 * Makes a new object at each call, so no two pieces share their level or stars.
 */
const newPiece = (p: number) => ({ p, lv: 1, s: 0 });
/**
 * The deity gets pieces 1 to count. A count of 0 relies on range(1, 0) being empty.
 */
const godAt = (tid: number, count: number, isa = false) => ({
  tid,
  isa,
  lv: 1,
  exp: 0,
  ps: range(1, count).map(newPiece),
});

interface State {
  gs: ReturnType<typeof godAt>[];
  /**
   * The id of the deity at war, or 0 when there is none.
   */
  w: number;
}

/**
 * The comparison is strict, so the request has to carry the id as a number; the string "2" would
 * find nothing.
 */
const godOf = ({ gid }: Body, { gs }: State) => gs.find(({ tid }) => tid === gid);
/**
 * Gives undefined if either the deity or the piece is missing, so callers need just one check.
 */
const pieceOf = (request: Body, state: State) => godOf(request, state)?.ps.find(({ p }) => p === request.pid);

/** The deities. One is at war, and the last pieces of a second lie in the bag. */
export default defineSandbox<State>({
  supplies: [
    `${INCENSE}:60;${NECTAR}:12;${CRYSTAL}:300`,
    ...PIECE_IDS.flatMap((piece) => [`${pieceItem(1, piece)}:3`, `${pieceItem(2, piece)}:2`]),
  ].join(';'),
  firstSupplies: PIECE_IDS.map((piece) => `${pieceItem(1, piece)}:1`).join(';'),
  // Every deity is listed from the start, in the order of the ids, because a deity that isn't in
  // the list can't be found by any request. The later hooks also count on deity 2 lying at index
  // 1. Deity 2 starts with pieces 1 to 4, and the supplies hold what it takes to add 5 and 6.
  state: (player) =>
    isNewcomer(player)
      ? { gs: GOD_IDS.map((tid) => godAt(tid, 0)), w: 0 }
      : { gs: [godAt(1, 6, true), godAt(2, 4), godAt(3, 0), godAt(4, 0)], w: 1 },
  // His second deity is whole and only waits to be activated.
  veteran: ({ gs }) => {
    // Replaces the whole entry, so levels and stars reached before are dropped.
    gs[1] = godAt(2, 6);
  },
  yesterday: ({ gs }, player) => {
    // Has to come before the loop, which raises active deities only and would otherwise pass over
    // this one.
    gs[1] = godAt(2, 6, true);
    for (const god of gs.filter(({ isa }) => isa)) {
      god.lv = keptUp(player, 20);
      for (const piece of god.ps) piece.lv = keptUp(player, 14);
    }
  },
  // Only the deity's own share depends on its being active. Pieces, suit and mastery count as soon
  // as the pieces are there.
  attributes: ({ gs }) =>
    gs.flatMap(({ tid, isa, lv, ps }) => {
      const quality = gods[tid - 1]?.[1] ?? 0;
      // Mastery follows the weakest piece of a full set. With all six at level 7 or above and one
      // at exactly 7, floor(7 / 2) = 3 gives a factor of 15, the same as row 3 of god_master. An
      // incomplete set counts as 1 and so yields 0, which also keeps Math.min from returning
      // Infinity for an empty list.
      const lowest = ps.length < pieces.length ? 1 : Math.min(...ps.map((piece) => piece.lv));
      // A deity with four pieces gets floor(4 / 2) = 2 entries of the suit and a factor of 2 for
      // the two pieces it lacks. The 20 in the first entry matches the attr column of god_base,
      // and the level part matches god_lv.
      return [
        ...(isa ? [basic(quality * (20 + mounting(lv))), `${GENGU}:${quality * 15}`] : []),
        ...suit.slice(0, Math.floor(ps.length / 2)),
        basic(Math.floor(lowest / 2) * 5),
        // Pieces that are missing count at their first level.
        basic(pieces.length - ps.length),
        ...ps.flatMap((piece) => [
          basic(mounting(piece.lv)),
          ...range(1, piece.s).map((star) => starAttr(quality, star)),
        ]),
      ];
    }),
  replies: {
    GOD_LOAD_REQ: (_request, state) => ({ body: state }),
    // The request names only the deity. The piece is chosen here: the first one in id order that
    // is missing and lies in the bag, one for each request.
    GOD_ACT_PIECE_REQ: (request, state, player) => {
      const god = godOf(request, state);
      if (!god) return REFUSED;
      const missing = PIECE_IDS.filter((piece) => !god.ps.some(({ p }) => p === piece));
      const p = missing.find((piece) => bagOf(player).count(pieceItem(god.tid, piece)));
      if (!p) return SHORT;
      return paying(player, `${pieceItem(god.tid, p)}:1`, () => {
        // Pieces are kept in the order of activation, which needn't be that of their ids, so they
        // must be looked up by p and not by index. The reply gets an object of its own, apart from
        // the one in the state.
        god.ps.push(newPiece(p));
        return { ups: [{ gid: god.tid, ...newPiece(p) }] };
      });
    },
    GOD_ACT_REQ: (request, state) => {
      const god = godOf(request, state);
      // A second activation is refused too. Nothing is paid here, as the pieces were paid for one
      // by one.
      if (!god || god.isa || god.ps.length < pieces.length) return REFUSED;
      god.isa = true;
      return { body: { ugs: [{ tid: god.tid, isa: true }] } };
    },
    GOD_LV_UP_REQ: (request, state, player) => {
      const god = godOf(request, state);
      const item = Number(request.iid);
      // An iid that isn't a number turns into NaN, has no entry in expItems and is refused like
      // any other wrong item.
      if (!god?.isa || !expItems[item]) return REFUSED;
      // Type 2 allows as many levels as there are in total; any other type allows one.
      const how = {
        items: { [item]: expItems[item] },
        need: expNeeded,
        levels: request.type === 2 ? TOP_LEVEL : 1,
      };
      // The answer is a function so that it reads the level and experience after the feeding and
      // not before.
      return feeding(player, god, how, () => ({ ugs: [{ tid: god.tid, lv: god.lv, exp: god.exp }] }));
    },
    GOD_PIECE_LV_UP_REQ: (request, state, player) => {
      const piece = pieceOf(request, state);
      if (!piece) return REFUSED;
      // The level goes up inside the callback, together with the answer, and the prefix form makes
      // the answer carry the new level.
      return paying(player, levelCost(piece.lv), () => ({
        ups: [{ gid: request.gid, p: piece.p, lv: ++piece.lv }],
      }));
    },
    // As far as can be paid, the lowest first.
    GOD_PIECE_ONE_UP_REQ: (request, state, player) => {
      const bag = bagOf(player);
      const held = godOf(request, state)?.ps ?? [];
      // A piece may rise several times in one request; the set makes it appear once in the answer.
      const raised = new Set<(typeof held)[number]>();
      // Each pass lifts the pieces standing at exactly this level, which the next pass then finds
      // one higher. With levels 1, 1 and 2 and 8 crystals, the first pass spends 2 + 2 and leaves
      // 2, 2 and 2; the second spends the last 4 on the first piece, ending at 3, 2 and 2. It
      // stops one short of the top, where nothing is left to buy.
      for (const lv of range(1, TOP_PIECE_LEVEL - 1)) {
        for (const piece of held) {
          // The level is compared before paying, so that no crystals are spent on a piece that
          // isn't due.
          if (piece.lv !== lv || !bag.pay([{ k: CRYSTAL, v: lv * 2 }])) continue;
          piece.lv++;
          raised.add(piece);
        }
      }
      // Read after the loop, so the levels are the final ones. An unknown deity has no pieces here
      // and ends in SHORT, not REFUSED.
      const ups = [...raised].map(({ p, lv }) => ({ gid: request.gid, p, lv }));
      return ups.length ? { body: { ups }, pushes: bag.news() } : SHORT;
    },
    GOD_PIECE_STAR_UP_REQ: (request, state, player) => {
      const piece = pieceOf(request, state);
      if (!piece || piece.s >= TOP_STAR) return REFUSED;
      // The price goes by the stars already there: the first and second star cost one piece each,
      // the third two and the fifth four.
      const cost = `${pieceItem(Number(request.gid), piece.p)}:${Math.max(1, piece.s)}`;
      return paying(player, cost, () => ({ ups: [{ gid: request.gid, p: piece.p, s: ++piece.s }] }));
    },
    GOD_WAR_REQ: (request, state) => {
      // A gid of 0 skips the check and calls the deity back; any other must belong to an active
      // deity. Since w holds a single id, sending one out replaces the one before.
      if (request.gid && !godOf(request, state)?.isa) return REFUSED;
      state.w = Number(request.gid);
      return { body: { w: state.w } };
    },
  },
  tables: {
    item_base: items.rows,
    god_init: initTable({
      defaultLv: 1,
      defaultLv2: 1,
      defaultStar: 0,
      lvItem: pairsText(expItems),
      openDay: 1,
      openLv: 21,
      imm: 0,
    }),
    god_base: numbered(
      gods.map(([name, quality], index) => ({
        id: index + 1,
        name,
        quality,
        image: `sl_head${index + 1}_png`,
        model: FIRST_SKIN + index,
        spicon: 'sl_img_broken_png,sl_img_whole_png',
        attr: `${basic(quality * 20)};${GENGU}:${quality * 15}`,
        suit: suit.map((attr, index) => `${index * 2 + 2},${attr}`).join('|'),
        skillgroup: `${index * 2 + 1},${index * 2 + 2}`,
      })),
    ),
    skin_skin: levels(FIRST_SKIN, FIRST_SKIN + gods.length - 1, (skin) =>
      figureRow(`sl_figure${skin - FIRST_SKIN + 1}`, HEIGHT),
    ),
    god_lv: numbered(
      range(2, 4).flatMap((quality) =>
        range(1, TOP_LEVEL).map((lv) => ({
          quality,
          lv,
          exp: expNeeded(lv) ?? 0,
          attr: basic(quality * mounting(lv)),
        })),
      ),
    ),
    god_piece: numbered(
      GOD_IDS.flatMap((godid) =>
        PIECE_IDS.map((pieceid) => ({ godid, pieceid, activate: pieceItem(godid, pieceid) })),
      ),
    ),
    god_piece_lv: levels(1, TOP_PIECE_LEVEL, (lv) => ({
      cost: levelCost(lv) || '-1',
      attr: basic(mounting(lv)),
    })),
    god_master: numbered(
      GOD_IDS.flatMap((swordid) =>
        range(1, 10).map((masterlv) => ({
          swordid,
          masterlv,
          lv: masterlv * 2,
          attraward: basic(masterlv * 5),
        })),
      ),
    ),
    god_piece_star: numbered(
      range(2, 4).flatMap((quality) =>
        PIECE_IDS.flatMap((pieceid) =>
          range(1, TOP_STAR).map((star) => ({
            quality,
            pieceid,
            star,
            cost: star,
            attr: starAttr(quality, star),
          })),
        ),
      ),
    ),
    god_skill: numbered(
      gods.flatMap(([, , , , ...names], index) =>
        names.flatMap((skillname, place) =>
          range(1, 3).map((skilllv) => ({
            groupid: index * 2 + place + 1,
            skilllv,
            needstar: skilllv * 2 - 2 + place,
            type: place + 1,
            icon: `sl_skill_${index * 2 + place + 1}_png`,
            skillname,
            desc: place
              ? `出战时全队受到的伤害降低<font color="0x4c773a">${skilllv * 3}%</font>。`
              : `对敌方全体造成<font color="0x4c773a">${80 + skilllv * 30}%</font>攻击的伤害。`,
          })),
        ),
      ),
    ),
  },
  texts: {
    711: '{0}',
    713: '已满星',
    745: '已满级',
    749: '{0}级',
    14751: '神灵说明',
    14752:
      '集齐六枚神格即可激活神灵。<br/>供奉香火可提升神灵的等级。<br/>全部神格的等级决定精通，星级决定神灵的技能。',
    14756: '尚未领悟',
    14758: '<font color="0x8a7a63">{0}（{1}星解锁）</font>',
    14759: '神格精通',
    14760: '精通{0}级',
    14761: '全部神格达到{0}级可提升精通',
    14762: '当前加成',
    14763: '下级加成',
    14764: '精通已至圆满',
    14765: '{0} +{1}',
    14766: '{0}级',
    14767: '{0}级（未激活）',
    14768: '{0}级',
    14769: '出战',
    14770: '召回',
    14771: '激活',
    14772: '集齐{0}的神格即可激活（<font color="0xbf4949">{1}/{2}</font>）',
    14773: '{0}的神格已经集齐（<font color="0x4c773a">{1}/{2}</font>）',
    14774: '神灵等级：{0}',
    14775: '{0}/{1}',
    14776: '<font color="0x4c773a">+{0}</font>',
    14777: '升级',
    14778: '一键升级',
    14779: '神格尚未集齐，仙缘坊三层有售',
    14781: '激活',
    14782: '升级',
    14783: '升星',
    14784: '激活',
    14787: '升级',
    14788: '一键升级',
    14789: '{0}星解锁{1}',
    14791: '升星',
    14792: '<font color="0x833f03">{0}件：</font>{1}',
    14793: '<font color="0x4c773a">{0}+{1}</font>',
    14794: '<font color="0x8a7a63">{0}件：</font>{1}',
    14795: '<font color="0x8a7a63">{0}+{1}</font>',
    14796: '没有可以激活的神格，仙缘坊三层有售',
    14797: '{0} +{1}',
    14798: '{0} {1}级',
    14799: '基础属性',
    14800: '{0} +{1}',
  },
  titles: { sl_fonts_title_png: '神灵' },
  groups: { release_god: ['sl_img_bg_jpg'] },
  pictures: {
    ...items.pictures,
    ...Object.fromEntries(
      gods.flatMap(([, , icon, tone], index): [string, PictureRule][] => [
        [`sl_head${index + 1}_png`, { kind: 'item', icon, tone, size: [120, 120] }],
        [`sl_figure${index + 1}`, { icon, tone, size: [HEIGHT, HEIGHT] }],
      ]),
    ),
    'sl_skill_*_png': {
      kind: 'skill',
      icon: [
        'battle-axe',
        'peaks',
        'fireball',
        'fire-shield',
        'big-wave',
        'dorsal-scales',
        'lightning-storm',
        'scroll-unfurled',
      ],
      tone: ['amber', 'bronze', 'red', 'orange', 'blue', 'cyan', 'purple', 'pink'],
    },
    sl_img_bg_jpg: { kind: 'backdrop', tone: 'blue', place: 'cave' },
    sl_img_broken_png: { kind: 'hero', icon: 'crystal-shine', tone: 'gray' },
    sl_img_whole_png: { kind: 'hero', icon: 'crystal-shine', tone: 'gold' },
    sl_img_master_png: { kind: 'skill', icon: 'sun-radiations', tone: 'gold', size: [160, 160] },
    sl_img_war_png: { kind: 'tag', text: '战', size: [36, 32] },
    sl_fonts_war_png: { kind: 'word', text: '神灵出战' },
    sl_fonts_full_png: { kind: 'stamp', text: '已满级' },
    lt_com_zdjn_png: { kind: 'tag', text: '主', size: [36, 36] },
    img_slxt_bdjn_png: { kind: 'tag', text: '被', tone: 'jade', size: [36, 36] },
    ...entries({
      sl_btn_attr_png: ['属性', 'magnifying-glass cyan'],
      sl_btn_master_png: ['精通', 'sun-radiations gold'],
    }),
  },
  visits: [
    {
      open: ['GodMainView'],
      idle: {
        激活: 'the deity that lacks pieces has been left by then; the visit of its page activates them',
      },
      opensMore: true,
    },
    ['GodMainView', ViewConst.GodGodView, 2],
    ['GodMainView', ViewConst.GodSpiritView, 2],
    ['GodLvView', 1],
    ['GodSkillView', 1, 1],
    ['GodAttrView', 1],
    ['GodGetView', 2],
  ],
});
