/*
 * Checks as a player with everything open that the screens keep calm. The first test compares the
 * lights of all events before and after their time has run out. The second goes through every
 * screen, refreshes it without news and compares where its parts stand, and meanwhile looks for
 * markup that shows as text. Both use one client, so the first has to put back what it changes.
 */
import type { Container } from 'pixi.js';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { everyScreen } from '@test/everyScreen';

/** Points, hundredths or degrees by which a part may jump without anybody's notice. */
const UNSEEN = 5;
/** Changes nothing about a rich text, but shows as soon as its markup isn't followed. */
const MARKUP = '<b></b>';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  // For the veteran all is open, and something glows everywhere.
  client = await playground.enter('chuguan');
  client.keepServerTime();
});
afterAll(() => playground.close());

/** The events that light nothing more after their end. */
const DARK = `
  Celebrate ChongyangAct ChunhuiAct ClanAct CoolAct DailyRechargeAct DoubleTenAct DuJieGiftAct DuanWu DuanzaoHhAct
  FabaoHhAct GrainAct HuahaoAct Khactivity LandmoneyAct LidongAct LingchongHhAct MarriageAct MoonAct Newyear NewyearAct
  OnlineGiftAct PeerlessSkill PetCome QingMing QixiAct RuixueAct ScxbAct SevenDayLogin SkylanternAct SummerDayAct
  SwordDrawnAct TgslAct VernalEquinox WishSpring WomanAct XinfuZkAct XyfwAct YhjdAct Zhaixinglou`;

/** The tabs that stay lit where only others go out. */
const LASTING = {
  GoldenAutumn: '摘果',
  MelonFieldSummer: '捉鼠 切瓜',
  MidAutumn: '拜月',
  Midsummer: '采莲',
  NQDuanWu: '祈福',
  NydAct: '签到 转盘',
  PrairieStyle: '祈福',
  QMRecall: '飞刀',
  Springtide: '寻春',
  SummerFair: '商店',
  WarmAct: '签到 雪人',
  Yuandan: '七日登录',
};

test('the lights of these events go out with their end, and no others', async () => {
  const { ActivityUtil } = await import('@/common/activity/ActivityUtil');
  const { ActivityVo } = await import('@/common/activity/ActivityVo');
  const events = ActivityUtil.getExisting();
  // Gives one text for each event: empty if it is hidden or doesn't glow, else the names of its
  // lit tabs, or "lit" if no tab is. MelonFieldSummer with two lit tabs gives "捉鼠 切瓜".
  const lights = () =>
    events.map((event) => {
      event.updateRed();
      const { isShow, showEff } = event.getShowData();
      if (!isShow || !(showEff || event.getActEff())) return '';
      const tabs = event.record.tabs?.(event).filter(({ isRed }) => isRed) ?? [];
      return tabs.map(({ name }) => name).join(' ') || 'lit';
    });
  const before = lights();
  // Replaced on the prototype, so that the time of all events ends at once.
  const timeLeft = vi.spyOn(ActivityVo.prototype, 'getActivityLeftCD').mockReturnValue(0);
  const after = lights();
  timeLeft.mockRestore();
  // The lights were last reckoned with no time left, so they are reckoned again for the next test.
  for (const event of events) event.updateRed();
  // Only events whose text changed are kept. The comparison below therefore fails both for an
  // event that is missing from the lists and for a listed one that didn't change.
  const changed = events.flatMap(({ record }, place) =>
    after[place] === before[place] ? [] : [[record.name, after[place]]],
  );
  expect(Object.fromEntries(changed)).toEqual({
    ...Object.fromEntries(
      DARK.trim()
        .split(/\s+/)
        .map((name) => [name, '']),
    ),
    ...LASTING,
  });
});

test('a refresh without news moves nothing and lets effects play on, and texts within rich ones keep their markup', async () => {
  const { texts } = await import('@/framework/tr');
  const { rich } = await import('@/engine/text/Rich');
  const { MovieClip } = await import('@/engine/motion/MovieClip');
  const { Skeleton } = await import('@/engine/motion/Skeleton');
  const { Label } = await import('@/engine/ui/Label');

  /** How each part stands that can be seen, by its place. */
  const posesIn = (part: Container, place = part.constructor.name, poses = new Map<string, unknown[]>()) => {
    // Hidden parts are left out with all that they hold. One that appears only with the refresh
    // has no earlier pose, so it counts as restless.
    if (!part.visible) return poses;
    const { x, y, scale, alpha, angle } = part;
    // Scale and alpha are taken times 100 to share one tolerance with points and degrees: a scale
    // that goes from 1 to 1.04 differs by 4 and passes, one that goes to 1.06 doesn't.
    const pose: unknown[] = [x, y, scale.x * 100, scale.y * 100, alpha * 100, angle];
    poses.set(place, pose);
    // An effect that begins anew is another one, or back at its start.
    if (part instanceof MovieClip) pose.push(`clip ${part.uid} at ${part.frame}`);
    else if (part instanceof Skeleton) pose.push(`skeleton ${part.uid}`);
    // A countdown may be just about to change.
    else if (part instanceof Label) pose.push(part.text.replace(/\d+/g, '0'));
    else
      part.children.forEach((child, index) => {
        // The path of names, or of indexes where there is no name, lets a part be found again even
        // if the refresh has made it anew.
        posesIn(child, `${place} ${(child as { name?: string }).name || index}`, poses);
      });
    return poses;
  };
  const isSame = (one: unknown, other: unknown) =>
    typeof one === 'number' ? Math.abs(one - Number(other)) <= UNSEEN : one === other;

  const { lookup } = texts;
  // Every text that is found gets the empty tags at its end, while a missing one stays undefined.
  texts.lookup = (id) => lookup(id)?.concat(MARKUP);
  // The spy only listens, and the setter still does its work.
  const written = vi.spyOn(Label.prototype, 'textFlow', 'set');

  const restless = new Set<string>();
  const escaped = new Set<string>();
  let screens = 0;
  await everyScreen(client, (name, views) => {
    screens++;
    client.skip(1000);
    for (const view of views) {
      const before = posesIn(view);
      view.refresh();
      client.draw();
      for (const [place, pose] of posesIn(view)) {
        if (!pose.every((value, index) => isSame(value, before.get(place)?.[index])))
          restless.add(`${name}: ${place}`);
      }
    }
    for (const [words] of written.mock.calls) {
      const { markup } = rich(words);
      // The right side is how the tags look once they are taken for plain text. Finding that in a
      // label means that a text was put into a rich one without its markup being followed.
      if (markup.includes(rich(MARKUP).markup)) escaped.add(`${name}: ${markup}`);
    }
    // Cleared for each screen, so that a text is reported under the screen that wrote it.
    written.mockClear();
  });
  expect(screens).toBeGreaterThan(500);
  expect({ restless: [...restless], escaped: [...escaped] }).toEqual({ restless: [], escaped: [] });
});
