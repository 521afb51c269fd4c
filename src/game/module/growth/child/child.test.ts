/*
 * Plays through the child's pages with a client in a playground: the tests press real buttons,
 * wait for the model or a view to change, and compare the two. One client, and with it one child,
 * serves the whole suite, so levels, logs and bags carry over from test to test. Order therefore
 * matters, and several tests first put the model into the state they need. `playground.trouble`
 * makes chosen requests fail, vanish or come late.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { ChildBagView } from './ChildBagView';
import { ChildLearPlay } from './ChildConst';
import type { ChildHuanHuaView } from './ChildHuanHuaView';
import type { ChildJnpView } from './ChildJnpView';
import type { ChildLearView } from './ChildLearView';
import type { ChildLogView } from './ChildLogView';
import type { ChildNewSkillDesView } from './ChildNewSkillDesView';
import type { ChildNewSkillUpView } from './ChildNewSkillUpView';
import type { ChildRaisePage } from './ChildRaisePage';
import type { ChildRewardView } from './ChildRewardView';
import type { ChildRiskView } from './ChildRiskView';
import type { ChildSkillItem } from './ChildSkillItem';
import type { ChildTravelView } from './ChildTravelView';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
// Views are closed between tests, but the state of the model remains.
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * A function, because `client` is set only in `beforeAll`; it also reads the current model each
 * time.
 */
const model = () => client.App.ControllerManager.getControllerModel(ControllerConst.Child);
/**
 * The `!` only quiets the type check: the result is undefined for a closed view, and several tests
 * rely on that.
 */
const shown = <View extends BaseView>(viewId: number) => client.App.ViewManager.getOpenView<View>(viewId)!;

/**
 * The pages are tabs of the main view, so that one is opened with the page's id. The pause lets
 * the page appear before it is looked up.
 */
async function turnTo<View extends BaseView>(viewId: number): Promise<View> {
  client.App.ViewManager.open(ViewConst.ChildMainView, viewId);
  await client.pass(600);
  return shown(viewId);
}

test('the child is fed, renamed and washed, and raises a side skill', async () => {
  const page = await turnTo<ChildRaisePage>(ViewConst.ChildLvUpView);
  // Cell 0 holds the main skill; the side skills follow from 1.
  const raised = (page.skillList.cellAt(1) as ChildSkillItem).slot;
  expect([page.panel.upBtn, raised.glowGp].map(({ children }) => children.at(-1)?.name)).toEqual([
    'buttonEff',
    'jyan_mc_tx',
  ]);
  await client.press(page.panel.upBtn, () => page.gainLb.text);
  expect([page.gainLb.text, model().getLvAttr()[301]]).toEqual(['+10', 40]);
  // A step and one key after it: the second reply tells only what it has used up itself.
  const held = () => model().advanceStep().cost[0]!.held;
  // Say 20 are held before. The step uses one and the key uses the rest of what is spent: if 5 are
  // left, the second reply tells of 20 - 1 - 5 = 14 and the label reads +140. Had it counted the
  // step too, it would read +150.
  const before = held();
  client.tap(page.panel.upBtn);
  await client.press(page.panel.twinBtn, () => model().ch.lv > 2);
  expect(page.gainLb.text).toBe(`+${10 * (before - 1 - held())}`);
  expect(model().getLvAttr()[301]).toBeGreaterThan(120);

  page.nameInput.text = ' 小豆 ';
  page.nameInput.emit('blur');
  // The blanks around the name are cut off before it is sent, and the field then takes the name
  // from the model.
  await client.until(() => page.nameInput.text === '小豆');
  await playground.trouble('refuse?at=CHILD_RENAME_REQ');
  page.nameInput.text = '大豆';
  page.nameInput.emit('blur');
  await client.pass(600);
  // After a refusal the field keeps what was typed, so the player can correct it, while the model
  // keeps the old name.
  expect([page.nameInput.text, model().n]).toEqual(['大豆', '小豆']);

  // A side skill that is still locked: the tap describes it and names the level that unlocks it.
  await client.press((page.skillList.cellAt(5) as ChildSkillItem).slot);
  expect(shown<ChildNewSkillDesView>(ViewConst.ChildNewSkillDesView).nextLb.text).toContain('20级');
  client.App.ViewManager.close(ViewConst.ChildNewSkillDesView);
  await client.pass(600);
  const sideSkill = (page.skillList.cellAt(1) as ChildSkillItem).slot;
  // Pointer down without up is a long press. It is held until the tip is there, then released, so
  // that the following press counts as a plain tap.
  sideSkill.emit('pointerdown', undefined as never);
  await client.until(() => shown(ViewConst.ChildFuSkillDesView));
  sideSkill.emit('pointerup', undefined as never);
  client.App.ViewManager.close(ViewConst.ChildFuSkillDesView);
  await client.press(sideSkill);
  await client.press(
    shown<ChildNewSkillUpView>(ViewConst.ChildNewSkillUpView).panel.upBtn,
    () => model().fuSkillInfo[1]?.lv,
  );
  expect(Object.keys(model().fuSkillInfo)).toHaveLength(5);

  const aptitude = await turnTo<ChildRaisePage>(ViewConst.ChildLvUp2View);
  await client.press(aptitude.panel.upBtn, () => model().a > 10);
  expect(aptitude.aBar.numLb.text).toBe('+20');
});

// One subject raised alone leaves the mastery at 0. It becomes 1 only when the twin button has
// brought the others up as well, which the wait for subject 4 detects.
test('the lowest subject decides the mastery', async () => {
  const page = await turnTo<ChildLearView>(ViewConst.ChildLearView);
  await client.press(page.panel.upBtn, () => model().st[1]);
  expect(model().lessons(ChildLearPlay.lear).masteryLv).toBe(0);
  await client.press(page.panel.twinBtn, () => model().st[4]);
  expect(model().lessons(ChildLearPlay.lear).masteryLv).toBe(1);
  await client.press((await turnTo<ChildLearView>(ViewConst.ChildPlayView)).panel.upBtn, () => model().pl[1]);
});

test('a skin is activated, gets a star and is worn', async () => {
  const page = await turnTo<ChildHuanHuaView>(ViewConst.ChildHuanHuaView);
  await client.press(page.skinList.list.cellAt(1)!);
  // A skin that isn't owned can't be worn, so the button is hidden. The first press below
  // activates the skin and the second gives it a star.
  expect(page.changeBtn.visible).toBe(false);
  await client.press(page.panel.upBtn, () => shown(ViewConst.CommGet));
  client.App.ViewManager.close(ViewConst.CommGet);
  await client.pass(600);
  await client.press(page.panel.upBtn, () => model().getStar(2) === 1);
  await client.press(page.changeBtn, () => model().ch.skId === 2);
  // The button is hidden again because the skin is now worn. The star went to skin 2 alone.
  expect([page.changeBtn.visible, model().getStar(1)]).toEqual([false, 0]);

  // A skin reported without a request from this page is taken into the model with 0 stars, but
  // opens no popup.
  client.tell(ProtoType.CHILD_SKIN_ACTIVE_RES, { skn: [{ tid: 3, lv: 0 }] });
  expect([model().getStar(3), shown(ViewConst.CommGet)]).toEqual([0, undefined]);
});

// Ten places show up to twenty stars: the second ten replace the first from the left. With 13,
// three places show the higher picture and seven the lower. A grey place is written as a dash, and
// of the other pictures only the digits in the name are compared.
test.each([
  [0, '----------'],
  [7, '1111111---'],
  [10, '1111111111'],
  [13, '2221111111'],
  [20, '2222222222'],
])('%i stars show as %s', async (stars, row) => {
  const skins = await import('./ChildHuanHuaView');
  expect(
    skins
      .starRow(stars)
      .map(({ source, isGray }) => (isGray ? '-' : source.replace(/\D/g, '')))
      .join(''),
  ).toBe(row);
});

test('a journey fills log and bag, and its souvenir is used', async () => {
  const page = await turnTo<ChildTravelView>(ViewConst.ChildTravelView);
  await client.press(page.travelBtn, () => model().s);
  // Another place is tapped while the child is away, which has to be refused with a message.
  await client.press(page.placeList.cellAt(2)!);
  expect(client.toasts.at(-1)).toContain('游历中');
  // The journey must be over before log and bag are checked, as both fill up on the way.
  await client.until(() => !model().s);
  await client.press(page.logBtn);
  expect(shown<ChildLogView>(ViewConst.ChildLogView).list.items).toHaveLength(5);
  client.App.ViewManager.close(ViewConst.ChildLogView);
  await client.pass(600);
  await client.press(page.bagBtn);
  await client.press(shown<ChildBagView>(ViewConst.ChildBagView).claimBtn, () => !model().getBagReward());
  await client.press(page.jnpBtn);
  await client.press(shown<ChildJnpView>(ViewConst.ChildJnpView).panel.upBtn, () => !model().isJnpRed());
  expect(Object.values(model().sm)).toEqual([3]);
});

// The bag is changed behind an open view. `updateData` alone sets the data; `notify` and a drawn
// frame bring it to the list.
test('the open bag shows what the journey brings meanwhile', () => {
  model().updateData({ bag: [{ k: 1011, v: 1 }] });
  const { list } = client.App.ViewManager.open(ViewConst.ChildBagView) as ChildBagView;
  model().updateData({
    bag: [
      { k: 1011, v: 1 },
      { k: 1012, v: 2 },
    ],
  });
  model().notify();
  client.draw();
  expect(list.items).toHaveLength(2);
  // Empties the bag again for the tests that share this model.
  model().updateData({ bag: [] });
});

// The faked request answers at once with unchanged times, the case that could turn into an endless
// rush of requests. In the first part both times are 0 too, but the child is at home with full
// energy, so neither timer may run.
test('with nothing due nothing is asked, and replies of no time are a second apart', async () => {
  model().updateData({ s: 0, act: 99, rcd: 0, acd: 0 });
  const page = await turnTo<ChildTravelView>(ViewConst.ChildTravelView);
  const asked = vi.spyOn(page, 'applyFunc').mockImplementation(() => {
    void Promise.resolve().then(() => model().notify());
    return null;
  });
  await client.pass(3000);
  expect(asked).not.toHaveBeenCalled();
  model().updateData({ act: 0, acd: 0 });
  model().notify();
  await client.pass(3500);
  // Within 3.5 seconds requests go out at about 0, 1, 2 and 3 seconds, which makes four. None of
  // them asks for events, since there is no journey.
  expect(asked.mock.calls).toEqual(Array(4).fill([ProtoType.CHILD_RECOVER_REQ]));
});

test('an adventure runs its time and is claimed twice over; the travel log stays', async () => {
  const view = client.App.ViewManager.open(ViewConst.ChildRiskView) as ChildRiskView;
  await client.press(view.riskBtn, () => model().cj);
  // The second press meets the running adventure and gets the reason instead of a new start.
  await client.press(view.riskBtn);
  expect(client.toasts.at(-1)).toContain('正在探险');
  await client.until(() => view.claimLb.visible);
  await client.press(view.boxImg);
  await client.press(shown<ChildRewardView>(ViewConst.ChildRewardView).doubleBtn);
  await client.press(
    shown<CommonTipView>(ViewConst.CommonTipView).rightBtn,
    () => !shown(ViewConst.ChildRewardView),
  );
  // `cj` is back to 0, so a new adventure can begin, and the record has `ty` 2 for a doubled
  // claim.
  expect(model()).toMatchObject({ cj: 0, atNum: 2, rc: [{ ty: 2 }] });
  expect(model().rs).toHaveLength(3);

  // Claimed, but the reply is lost with the connection.
  await client.press(view.riskBtn, () => view.claimLb.visible);
  await client.press(view.boxImg);
  await playground.trouble('lose?at=CHILD_REWARD_REQ');
  client.tap(shown<ChildRewardView>(ViewConst.ChildRewardView).plainBtn);
  // No reply tells the popup to close. It goes because the model, once up to date again, has no
  // finished adventure any more.
  await client.until(() => !shown(ViewConst.ChildRewardView));
  expect(model()).toMatchObject({ cj: 0, atNum: 1 });
});

// The confirmation lies over the popup and is still unanswered when the push arrives. Closing the
// popup has to take the question along, or a player could agree to pay for a reward that is gone.
test('the question about a double reward goes when the reward was claimed meanwhile', async () => {
  model().updateData({ cj: 1, nt: 0 });
  const view = client.App.ViewManager.open(ViewConst.ChildRewardView, 1) as ChildRewardView;
  await client.press(view.doubleBtn, () => shown(ViewConst.CommonTipView));
  client.tell(ProtoType.CHILD_PUSH, { cj: 0 });
  await client.until(() => !shown(ViewConst.ChildRewardView));
  expect(shown(ViewConst.CommonTipView)).toBeUndefined();
});

test('a claim that is on its way also closes the popup that was opened anew meanwhile', async () => {
  model().updateData({ cj: 1, nt: 0 });
  await playground.trouble('delay?at=CHILD_REWARD_REQ&milliseconds=200');
  // The first round claims and closes the popup while the reply is delayed; the second opens it
  // anew and claims again. The popup then has to close whichever claim the reply belongs to.
  for (let opening = 0; opening < 2; opening++) {
    const view = client.App.ViewManager.open(ViewConst.ChildRewardView, 1) as ChildRewardView;
    client.tap(view.plainBtn);
    if (!opening) view.closeSelf();
  }
  client.tell(ProtoType.CHILD_REWARD_RES, { cj: 0, ob: [] });
  await client.until(() => !shown(ViewConst.ChildRewardView));
});

test('the home button glows from its first day, though the child counts as open only from the next', async () => {
  const { AvatarUtil } = await import('@/common/AvatarUtil');
  const { ChildConfig } = await import('./ChildConfig');
  // The day is set to exactly `openDay`, the border case: `isOpen` is still false while the red
  // point already shows for the full bag.
  const day = vi.spyOn(AvatarUtil, 'getSod').mockReturnValue(ChildConfig.getInitNumber('openDay'));
  model().updateData({ bag: [{ k: 1001, v: 1 }] });
  expect([model().isOpen(), model().getAllRedPoint()]).toEqual([false, true]);
  day.mockRestore();
});
