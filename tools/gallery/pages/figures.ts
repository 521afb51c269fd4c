/*
 * These pages put the game's figures, portraits, list rows and boards on show without a running
 * game. The builders that draw figures or game rows first call pretend, which overwrites shared
 * feature and lookup functions, and those replacements stay in force afterwards. The sample people
 * then feed bodies, portraits, flyers and the ranking, while literal records feed the lists
 * through listOf. The floating icon is the exception: it lives on the stage and is tied to its
 * page only by the page's destroyed event.
 */
import { BaseButton } from '@/common/button/BaseButton';
import { CommRewardItem } from '@/common/cell/CommRewardItem';
import { CommShopItem } from '@/common/cell/CommShopItem';
import { CommShopItem2 } from '@/common/cell/CommShopItem2';
import { HefuRankItem } from '@/common/cell/HefuRankItem';
import { HefuTaskItem } from '@/common/cell/HefuTaskItem';
import { SectExchangeItem } from '@/common/cell/SectExchangeItem';
import { ShenbingIconBase } from '@/common/cell/ShenbingIconBase';
import { ShenhunTextItem } from '@/common/cell/ShenhunTextItem';
import { AvaGender } from '@/common/config/FaceType';
import { ItemIds } from '@/common/config/ItemIds';
import { AvatarBody } from '@/common/figure/AvatarBody';
import { AvatarIcon } from '@/common/figure/AvatarIcon';
import { AvatarIconCircle } from '@/common/figure/AvatarIconCircle';
import { AvatarIconRect } from '@/common/figure/AvatarIconRect';
import { BodyScale } from '@/common/figure/BodyScale';
import { CommMC } from '@/common/figure/CommMC';
import { FigureClip } from '@/common/figure/FigureClip';
import { DaDHeroDir } from '@/common/figure/facing';
import { figureSources } from '@/common/figure/figureSources';
import type { Look } from '@/common/figure/look';
import { Mitsurugi } from '@/common/figure/Mitsurugi';
import { Monster } from '@/common/figure/Monster';
import { WxKeFuIcon } from '@/common/figure/WxKeFuIcon';
import { GameUtils } from '@/common/GameUtils';
import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import { stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { Image } from '@/engine/ui/Image';
import { type CellClass, List } from '@/engine/ui/List';
import { Rect } from '@/engine/ui/Rect';
import { Action, MovieName } from '@/framework/effects/clipNames';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { services } from '@/framework/services';
import { FunctionID } from '@/platform/FunctionID';
import type { GalleryPage } from '../GalleryPage';
import { page, row, section } from '../parts';

const { MALE, FEMALE } = AvaGender;
/**
 * Packs gender, slot and style into one number: gender in the thousands, the one-based slot in the
 * hundreds, the style in the rest. For gender 1, styles 3 and 2 give 1103 and 1202. A style must
 * stay below 100, or it would run into the next slot.
 */
const face = (ge: number, ...styles: number[]) =>
  styles.map((style, index) => ge * 1000 + (index + 1) * 100 + style);

/**
 * The order matters to the pages below, which pick by index or slice: the first entry is also the
 * role and the sleeper, and the first two fly. Women carry seven styles and men eight, so only men
 * get an id in the 800 range.
 */
const people: Look[] = [
  { n: '云中客', ge: FEMALE, ics: face(FEMALE, 1, 1, 1, 1, 1, 1, 5), cw: 2, job: 1 },
  { n: '北冥散人', ge: MALE, ics: face(MALE, 1, 1, 1, 1, 1, 1, 5, 4), cw: 1, job: 2 },
  { n: '青莲剑仙', ge: FEMALE, ics: face(FEMALE, 3, 1, 3, 3, 1, 1, 2), cw: 6, vw: 201, tw: 69102, job: 3 },
  { n: '醉卧长街', ge: MALE, ics: face(MALE, 3, 1, 3, 3, 1, 1, 5, 2), cw: 11, vw: 202, tw: 69103, job: 1 },
  { n: '月下听松', ge: FEMALE, ics: face(FEMALE, 2, 2, 2, 2, 1, 2, 1), cw: 10, hi: 1, mw: 102, job: 2 },
  { n: '一苇渡江', ge: MALE, ics: face(MALE, 2, 2, 2, 2, 1, 2, 1, 3), cw: 7, job: 3 },
];

/** The gallery has no channel and no role; figures move and portraits are round as in the game. */
function pretend(): void {
  const features: readonly number[] = [FunctionID.MASK, FunctionID.IS_SUPPORT_DB_MESH];
  // A feature outside the two listed above is reported as off.
  services.hasFeature = (id) => features.includes(id);
  // Assigns into the existing object rather than replacing it, so modules that already imported
  // figureSources see these functions too. Calling pretend again sets equivalent functions, so the
  // pages can be opened in any order.
  Object.assign(figureSources, {
    role: () => people[0],
    hasPaths: () => true,
    job: () => 1,
    // A group number serves as its own model number here, so group 3001 gives model 3001.
    bossModel: (group: number) => group,
    sword: () => 2002,
    guildPosition: () => ({ name: '长老', icon: 'dx_img_z_png' }),
  });
}

function figureOf(look: Look, set: Partial<AvatarBody> = {}): AvatarBody {
  // The options are set before updatePeople runs, so they are already in place when the look is
  // applied.
  const body = Object.assign(new AvatarBody(), set);
  // The female scale is used for both genders, so men and women are enlarged by the same factor.
  body.scale.set(BodyScale.BIG.FEMALE);
  body.updatePeople(look);
  return body;
}

function figures(): Group {
  pretend();
  // Left out of the layout, so its 720 by 1600 neither pushes the rows down nor takes a place
  // among them.
  const scenery = Object.assign(new Image('zjm_img_beijing_jpg'), {
    includeInLayout: false,
    width: 720,
    height: 1600,
  });
  const sleeping = figureOf(people[0]!);
  // Called for its effect, despite a name that reads like a question, and only after figureOf has
  // applied the look.
  sleeping.isCloseEyes();
  // Cuts the six people into three rows of two. A seventh would join the last row, as the final
  // slice has no end.
  const groups = [people.slice(0, 2), people.slice(2, 4), people.slice(4)].map((pair) =>
    row(...pair.map((look) => figureOf(look))),
  );
  const content = page(...groups, row(sleeping));
  // Index 0 puts the scenery behind the figures; appended at the end, it would be drawn over them.
  content.addChildAt(scenery, 0);
  return content;
}

function portraits(): Group {
  pretend();
  const plain = people.slice(0, 5).map((fvo) => {
    const icon = new AvatarIcon();
    icon.update({ fvo });
    return icon;
  });
  const round = people.slice(0, 5).map((avo, index) => {
    const icon = new AvatarIconCircle();
    // This portrait takes the person under avo, while the plain and square ones take the same
    // record under fvo.
    icon.update({ avo }, Palette.cream);
    // The 2 agrees with the job of the person at index 1, so the badge and the record match.
    if (index === 1) icon.showJob(2);
    if (index === 4) icon.setDikuang();
    return icon;
  });
  const square = people.slice(0, 5).map((fvo) => {
    const icon = new AvatarIconRect();
    icon.update({ fvo });
    return icon;
  });
  return page(
    section('头像', row(...plain)),
    section('圆框', row(...round)),
    section('方框', Object.assign(row(...square), { top: 30 })),
  );
}

function moving(): Group {
  pretend();
  const field = Object.assign(new Group(), { width: 672, height: 260 });
  field.addChild(Object.assign(new Rect(), { width: 672, height: 260, radius: 10, fillColor: 0x6f9290 }));
  [1001, 1002, 3001].forEach((model, index) => {
    const clip = field.addChild(new FigureClip());
    // Spaces the three clips 210 apart, at x 120, 330 and 540.
    clip.position.set(120 + index * 210, 230);
    clip.show(model);
  });

  const fighter = new CommMC();
  // The three keys name a clip for standing, moving and attacking. The buttons below ask for the
  // latter two through Action, so a further button needs its clip listed here as well.
  fighter.open(
    { stand: 'orlithnan_stand', move: 'orlithnan_move', attack1: 'orlithnan_attack' },
    250,
    350,
    Action.Stand,
  );
  const stand = Object.assign(new Group(), { width: 220, height: 250 });
  fighter.position.set(74, 190);
  stand.addChild(fighter);
  const buttons = [
    ['出招', Action.Attack1],
    ['行走', Action.Move],
  ].map(([label, action]) => {
    const button = Object.assign(new BaseButton(), { label, width: 130 });
    // The label and action pairs are typed as plain string arrays, so the compiler can't tell that
    // a second element exists. The assertion holds as long as each pair above has two entries.
    button.on('pointertap', () => fighter.changeStateFC(action!));
    return button;
  });

  const sky = Object.assign(new Group(), { width: 672, height: 340 });
  sky.addChild(Object.assign(new Rect(), { width: 672, height: 340, radius: 10, fillColor: 0x47696a }));
  // Limited to eight because the sky is laid out as two rows of four.
  Object.values(DaDHeroDir)
    .slice(0, 8)
    .forEach((direction, index) => {
      const flyer = sky.addChild(new Mitsurugi());
      // Even positions carry the second person and odd ones the first, so neighbours in a row
      // differ.
      flyer.open(index % 2 ? people[0] : people[1], direction);
      // The remainder gives the column and the division the row: index 5 lands in column 1, row 1,
      // at x 252 and y 250.
      flyer.position.set(84 + (index % 4) * 168, 90 + Math.floor(index / 4) * 160);
      if (index === 3) flyer.updateHp(100, 62);
    });

  const cave = Object.assign(new Group(), { width: 672, height: 230 });
  cave.addChild(
    Object.assign(new Rect(), { width: 672, height: 230, radius: 10, fillColor: Palette.inkLight }),
  );
  // The three differ on purpose: the first stands, the other two use MOVE2, only the second gets
  // an extra effect, and only the third is given a direction.
  const monsters = [3001, 3002, 3003].map((group, index) => {
    const monster = cave.addChild(new Monster());
    monster.open(
      group,
      index ? MovieName.MOVE2 : MovieName.Stand,
      index === 2 ? DaDHeroDir.lSand : undefined,
    );
    monster.position.set(120 + index * 210, 150);
    monster.showN('ab12cd');
    if (index === 1) monster.showEff('shenmoFaZhen');
    return monster;
  });
  const bang = Object.assign(new BaseButton(), { label: '自爆', width: 130 });
  // The callback opens the same group again once the explosion reports back, so the button can be
  // used repeatedly. This second open passes neither movie nor direction, so those fall back to
  // whatever open does without them.
  bang.on('pointertap', () => monsters[2]!.showExplosionEff(() => monsters[2]!.open(3003), 386));
  return page(
    section('站立', field),
    section('动作', row(stand, ...buttons)),
    section('御剑', sky),
    section('妖兽', cave, bang),
  );
}

/**
 * Records arrive as unknown, so the compiler does not match them against the cell class. A
 * misspelt field shows up only on the page.
 */
function listOf(cell: CellClass, items: readonly unknown[], layout = 'column gap=8'): List {
  const list = Object.assign(new List(), { layout });
  list.setCell(cell);
  list.items = items;
  return list;
}

function rows(): Group {
  pretend();
  const exchange = { i: 1206, c: 1 };
  // The second shop row uses slice(1), which drops the first cost and leaves only the stone.
  const needItem = [
    { i: 1601, c: 3 },
    { i: ItemIds.stone, c: 1200 },
  ];
  const callback = () => services.toast('兑换');
  // The records walk through the states of each row type. Exchanges show 2 of 5 used, 3 of 3 used
  // and no limit. Goals show one complete at 3 of 3, one open at 4 of 10 and one already received.
  return page(
    section(
      '兑换',
      listOf(SectExchangeItem, [
        { id: 1, reward: '1010:2', dedicate: '1601:5', num: 5, hasExchange: 2 },
        {
          id: 2,
          reward: '1106:5',
          dedicate: '1001:5;1101:20',
          num: 3,
          hasExchange: 3,
          limit: 3,
          isShowResetLb: true,
        },
        { id: 3, reward: '1208:1', dedicate: '1206:1;1207:1;1601:2', num: 0, isShowNoLimit: true },
      ]),
    ),
    section(
      '活动商店',
      listOf(CommShopItem, [
        { exchange, needItem, txt: '可购 1/5', callback },
        { exchange: { i: 1613, c: 1 }, needItem: needItem.slice(1), txt: '可购 5/5', isSellOut: true },
      ]),
      listOf(CommShopItem2, [
        { title: '补天石', exchange: { i: 1207, c: 1 }, needItem, txt: '可购 0/3', callback },
        { title: '每日赠礼', exchange: { i: 1612, c: 1 }, num: 1, btnLb: '免费', txt: '每日一次' },
      ]),
    ),
    section(
      '目标',
      listOf(HefuTaskItem, [
        {
          event: '累计修炼三个时辰',
          cur: 3,
          needMax: 3,
          iconList: strToCommIconRenderData('1002:5;79001:2000'),
        },
        { event: '论剑台获胜十场', cur: 4, needMax: 10, iconList: strToCommIconRenderData('1601:2') },
        {
          event: '登上登天塔五层',
          cur: 5,
          needMax: 5,
          isReceive: true,
          iconList: strToCommIconRenderData('1305:3'),
        },
      ]),
    ),
  );
}

function boards(): Group {
  pretend();
  // Shared by two sections. The reward rows take all of it, then the part from index 2, then from
  // index 4. The draw section spreads each record into a new object before adding the corner mark,
  // so the mark does not leak into the reward rows.
  const reward = strToCommIconRenderData('1010:2;1206:5;1305:10;79001:128000;1207:1;1208:1');
  // Read once while building, so the cells in the draw section all get the same moment.
  const time = clock.timeOfDay() + 50;
  const lines = GameUtils.attrMapToData('101:120;102:85;103:2400;106:36');
  const paper = Object.assign(new Group(), { width: 672, height: 250 });
  // The paper goes in first to lie underneath. The two lists then stand side by side at x 30 and
  // 350, placed by hand in a plain group.
  paper.addChild(
    Object.assign(new Rect(), { width: 672, height: 250, radius: 10, fillColor: Palette.paper }),
    Object.assign(listOf(ShenhunTextItem, lines), { x: 30, y: 24 }),
    Object.assign(
      listOf(ShenhunTextItem, [
        { name: '魂力', value: 0 },
        { name: '神识', value: 1280 },
        { name: '窍穴', value: '三十六', noBg: true },
      ]),
      { x: 350, y: 24 },
    ),
  );
  // The ranking is derived from the index: the third person gets rank 3, xl 98105 - 4800 = 93305
  // and czxs 880 - 120 = 760. Both scores fall with rank, so the order looks plausible.
  return page(
    section(
      '榜单',
      listOf(
        HefuRankItem,
        people.slice(0, 4).map((act, index) => ({
          rank: { r: index + 1, act, xl: 98105 - index * 2400, czxs: 880 - index * 60 },
        })),
      ),
    ),
    section(
      '排名奖励',
      listOf(CommRewardItem, [
        { txt: 1, reward },
        { txt: '2', reward: reward.slice(2) },
        { txt: '4-10', reward: reward.slice(4) },
      ]),
    ),
    section('属性', paper),
    section(
      '抽取',
      Object.assign(
        listOf(
          ShenbingIconBase,
          reward.map((data, index) => ({
            data: { ...data, isShowJiaoBiao: index === 1, jiaoBiaoSource: 'xfzp_img_jip_png' },
            index,
            time,
          })),
          'tile columns=6 gap=12',
        ),
        { height: 140 },
      ),
    ),
  );
}

function floating(): Group {
  // Added to the stage and not to the page content, so removing the page would not take it along.
  const icon = stage.addChild(new WxKeFuIcon());
  icon.position.set(20, 700);
  const content = page(section('客服浮标：拖动、展开'));
  // Ties the icon's life to the page. Without this listener it would stay on the stage after the
  // page was destroyed, and each visit would add another.
  content.on('destroyed', () => icon.destroy({ children: true }));
  return content;
}

export const figurePages: GalleryPage[] = [
  { module: 'figures', name: '人物', make: figures },
  { module: 'figures', name: '头像', make: portraits },
  { module: 'figures', name: '动作', make: moving },
  { module: 'figures', name: '兑换行', make: rows },
  { module: 'figures', name: '榜单', make: boards },
  { module: 'figures', name: '浮标', make: floating },
];
