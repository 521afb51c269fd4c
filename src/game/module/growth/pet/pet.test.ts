/*
 * Plays the pet screens and those of their equipment as a player would: a view is opened, its
 * buttons are tapped, and the models and the drawn texts are compared with exact values. One
 * client serves the whole run, and between tests just the open views are closed. What one test
 * draws, wears or raises stays in the models and later tests count on it, so their order matters.
 * Where a state is hard to reach by tapping, a test writes it into the model and tells the views
 * with notify.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { payAtOnce } from '@sandbox/game/payAtOnce';
import { FINE_FODDER } from '@sandbox/modules/growth/pet/petSamples';
import { SettingIds } from '@/common/config/SettingIds';
import type { SlotData } from '@/common/growth/SlotIcon';
import type { SlotList } from '@/common/growth/SlotList';
import type { UpgradePanel } from '@/common/growth/UpgradePanel';
import type { CommonTipView } from '@/common/popup/confirm/CommonTipView';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import type { PetEquipBreakView } from '@/game/module/growth/petequip/PetEquipBreakView';
import type { PetEquipDetailView } from '@/game/module/growth/petequip/PetEquipDetailView';
import type { PetEquipResolveView } from '@/game/module/growth/petequip/PetEquipResolveView';
import type { PetEquipStarMainView } from '@/game/module/growth/petequip/PetEquipStarMainView';
import type { PetEquipStarView } from '@/game/module/growth/petequip/PetEquipStarView';
import type { PetEquipUpgrageView } from '@/game/module/growth/petequip/PetEquipUpgrageView';
import type { PetStoreView } from '@/game/module/growth/petstore/PetStoreView';
import type { PetActivateView } from './PetActivateView';
import type { PetAwakeView } from './PetAwakeView';
import type { PetDetailMainView } from './PetDetailMainView';
import type { PetEquipView } from './PetEquipView';
import type { PetEvoBackView } from './PetEvoBackView';
import type { PetItem } from './PetItem';
import type { PetItemIdle } from './PetItemIdle';
import type { PetMasterView } from './PetMasterView';
import type { PetMeltView } from './PetMeltView';
import type { PetPos } from './PetPos';
import type { PetPosSetView } from './PetPosSetView';
import type { PetQualityTrainView } from './PetQualityTrainView';
import type { PetQuaRefine } from './PetQuaRefine';
import type { PetQuaTrain } from './PetQuaTrain';
import type { PetRenameView } from './PetRenameView';
import type { PetSkillRefineView } from './PetSkillRefineView';
import type { PetTrainUseView } from './PetTrainUseView';
import type { PetUnlockView } from './PetUnlockView';
import type { PetView } from './PetView';

/** The pet whose pieces end each cycle of the draw. */
const DRAGON = 4;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
beforeEach(() => client.App.ViewManager.closeScenceUi());
afterAll(() => playground.close());

/**
 * These are functions because client gets its value in beforeAll, after the module has been read.
 */
const pets = () => client.App.ControllerManager.getControllerModel(ControllerConst.Pet);
const suits = () => client.App.ControllerManager.getControllerModel(ControllerConst.Petequip);
const store = () => client.App.ControllerManager.getControllerModel(ControllerConst.PetStore);
const dragon = () => pets().pet(DRAGON);
/**
 * The exclamation mark speaks to the type checker alone. A view that isn't open gives a falsy
 * value, which the tests check with !!shown(...).
 */
const shown = <View extends BaseView>(viewId: number) => client.App.ViewManager.getOpenView<View>(viewId)!;
const agreeing = () => shown<CommonTipView>(ViewConst.CommonTipView).rightBtn;

/**
 * Some time passes between opening and reading, so the view that is returned has had the chance to
 * load and draw itself.
 */
async function open<View extends BaseView>(viewId: number, ...args: unknown[]): Promise<View> {
  client.App.ViewManager.open(viewId, ...args);
  await client.pass(600);
  return shown<View>(viewId);
}

/** Taps, and waits until the server has changed something. */
async function change(button: Parameters<Client['tap']>[0]): Promise<void> {
  // The models are compared as text. A Map is written as {} in JSON, so the size of petEquipDic is
  // added to notice pieces that come or go.
  const state = () => JSON.stringify([pets(), suits(), suits().petEquipDic.size, store()]);
  // The state has to be taken before the tap. A tap that changes none of these models would leave
  // the wait below unfulfilled, so such buttons are pressed with client.press instead.
  const before = state();
  client.tap(button);
  await client.until(() => state() !== before);
  await client.pass(600);
}

// The free draw takes the shown count from 7 to 6, clears the red point and changes the label of
// the button. The ten draws after it have to be confirmed first.
test('a free draw and ten more bring the pieces of a pet, which is then activated', async () => {
  const view = await open<PetStoreView>(ViewConst.PetStore);
  expect([store().isRed(), view.desLb.text, view.freeBtn.btn.label]).toEqual([true, '7', '免费一次']);
  await change(view.freeBtn.btn);
  shown(ViewConst.CommDrawResultView).closeSelf();
  expect([store().isRed(), view.desLb.text, view.freeBtn.btn.label]).toEqual([false, '6', '召唤一次']);
  await client.press(view.tenBtn.btn);
  await change(agreeing());
  // What was won is shown first, and the result of the draw follows later; hence the check that it
  // isn't there yet and the wait for it.
  expect([!!shown(ViewConst.CommGet), !!shown(ViewConst.CommDrawResultView)]).toEqual([true, false]);
  await client.until(() => !!shown(ViewConst.CommDrawResultView));
  client.App.ViewManager.closeScenceUi();

  const list = await open<PetView>(ViewConst.PetView);
  expect(
    pets()
      .getPets()
      .map(({ tid }) => tid)
      .slice(0, 4),
  ).toEqual([1, 3, DRAGON, 2]);
  // The places are 0, 2 and 4 in the list, so cells[1] is the pet at place 2, which is DRAGON by
  // the order checked above. The last of the three is still dark because it isn't ready to be
  // activated.
  const cells = [0, 2, 4].map((place) => list.list.cellAt(place) as PetItem);
  expect(cells.map(({ darkRect }) => darkRect.visible)).toEqual([false, false, true]);
  await client.press(cells[1]!.btnGp);
  await change(shown<PetActivateView>(ViewConst.PetActivate).activeBtn);
  expect([dragon().getIsActivated(), !!shown(ViewConst.PetActivate), !!shown(ViewConst.PetGetView)]).toEqual([
    true,
    false,
    true,
  ]);
});

test('who has nothing to feed a pet with is told where to get it', async () => {
  const { ItemUtils } = await import('@/common/ItemUtils');
  // The count is 0 for the length of one press, which should then lead to the item's details. It
  // is restored before the expectation, so that a failure there doesn't leave later tests with
  // nothing.
  const held = vi.spyOn(ItemUtils, 'getItemCount').mockReturnValue(0);
  const host = await open<PetDetailMainView>(ViewConst.PetMianDetail, pets().pet(1));
  await client.press(host.page!.part<UpgradePanel>('panel')!.upBtn);
  held.mockRestore();
  expect(shown(ViewConst.ItemDetail)).toBeDefined();
});

test('a pet is fed, raised, awakened and reset, and its bloodline grows', async () => {
  const host = await open<PetDetailMainView>(ViewConst.PetMianDetail, dragon());
  // Another page stands in host.page after each select, so the panel is looked up at every use.
  const panel = () => host.page!.part<UpgradePanel>('panel')!;
  // The first level has yet to be paid for, while the pet can awaken already.
  expect(host.pageId).toBe(ViewConst.PetAwake);
  host.select(ViewConst.PetDetail);
  // The replacement holds for one call, the one made as the feeding view opens. At 300 an item,
  // 700 lacking makes 3 the most; the two that are then fed bring the 600 of the toast.
  vi.spyOn(pets(), 'expToTop').mockReturnValueOnce(700);
  const feeding = await open<PetTrainUseView>(ViewConst.PetTrainUse, DRAGON, FINE_FODDER);
  expect(feeding.stepper.most).toBe(3);
  feeding.stepper.value = 2;
  await change(feeding.useBtn);
  expect(client.toasts).toContain('灵宠修为 +600');
  await change(panel().upBtn);
  host.select(ViewConst.PetBloodView);
  await change(panel().upBtn);
  expect(dragon()).toMatchObject({ lv: 2, exp: 500, xLv: 1 });

  host.select(ViewConst.PetAwake);
  const page = host.page as PetAwakeView;
  // The second way has to be confirmed and the first doesn't, so the change is awaited on a
  // different button. The label shows what the last step alone has brought.
  await change(page.doBtn1);
  await client.press(page.doBtn2);
  await change(agreeing());
  expect([dragon().eLv, dragon().eExp, page.upLb.text]).toEqual([3, 100, '+500']);
  const stages = pets().getSkillEvoList(dragon(), 1);
  // Each row holds the showState and then the skill ids: here the entries with state 1 give two
  // ids and the others one.
  expect(stages.map((entry) => [entry.showState, ...pets().getSkillEvoIDs(entry)])).toEqual([
    [1, 12, 13],
    [2, 22],
    [1, 32, 33],
    [0, 42],
  ]);

  await client.press(page.evoBackBtn);
  await client.press(shown<PetEvoBackView>(ViewConst.PetEvoBack).resetBtn);
  await change(agreeing());
  // The reset takes DRAGON back to evolution level 0 and hides the button, while pet 1 keeps its
  // 2.
  expect([dragon().eLv, pets().pet(1).eLv, page.evoBackBtn.visible]).toEqual([0, 2, false]);
});

test('pets train by themselves, also after an answer that came too late', async () => {
  const { exp } = pets().pet(1);
  // The reply is played by hand: the model gets a short bdyCd and is told of PET_CALCBDY_RES. The
  // training has to go on from there and bring 10 more experience.
  pets().updateData({ bdyCd: 1 });
  pets().notify(ProtoType.PET_CALCBDY_RES);
  await client.until(() => pets().pet(1).exp === exp + 10);
});

test('two slots that are locked at once both are, the last stays free, and saving keeps the locked', async () => {
  const view = await open<PetSkillRefineView>(ViewConst.PetSkillRefine, dragon());
  // Both taps go out without waiting for a reply, so the second lock is asked for while the first
  // is under way.
  for (const index of [0, 1]) client.tap(view.leftList.cellAt(index)!);
  await client.until(() => dragon().getSkillLockNum() === 2);
  // With two of three skills locked the third tap is refused on the spot by 2 >= 3 - 1, and the
  // toast says why. There is nothing to save yet, so the save button is hidden.
  await client.press(view.leftList.cellAt(2)!);
  expect([client.toasts.at(-1), view.saveBtn.visible, view.lockCostUi.textLb.text]).toEqual([
    '至少要留一个技能不锁定',
    false,
    '锁灵符 20/3',
  ]);
  await change(view.doBtn2);
  // Index 2 is slot 3, the one that isn't locked. After saving, the locked skills 11 and 21 are
  // still there and just the third has been replaced.
  const found = dragon().ps[2];
  await change(view.saveBtn);
  expect([dragon().ts, view.saveBtn.visible]).toEqual([[11, 21, found], false]);
});

test('what is refined waits to be seen before it is refined again or saved', async () => {
  const view = await open<PetSkillRefineView>(ViewConst.PetSkillRefine, dragon());
  const { tn } = dragon();
  // All three buttons are tapped in one go. The count rises by one and not by two, so the second
  // refining was held back; the save button is visible, so the result is still waiting.
  for (const button of [view.doBtn1, view.doBtn2, view.saveBtn]) client.tap(button);
  await client.until(() => dragon().tn > tn);
  await client.pass(600);
  expect([dragon().tn, view.saveBtn.visible]).toEqual([tn + 1, true]);
});

test('only a good result asks before the next refining', async () => {
  const view = await open<PetSkillRefineView>(ViewConst.PetSkillRefine, dragon());
  for (const [ps, asks] of [
    [[13, 22, 32], false],
    [[13, 22, 35], true],
  ] as const) {
    // The skills are written into the model to choose their grade, which a real refining would
    // leave to chance. The two cases differ in the last skill alone: 32 lets the request through
    // at once, while 35 brings up the question and leaves the count as it was.
    pets().updateData({ pvs: [{ tid: DRAGON, ts: [11, 21, 31], ps }] });
    const { tn } = dragon();
    await client.press(view.doBtn1);
    await client.pass(600);
    expect([dragon().tn - tn, !!shown(ViewConst.CommonTipView)]).toEqual(asks ? [0, true] : [1, false]);
  }
});

test('talents rise, are refined in a batch while that can be paid, and open their masters', async () => {
  const host = await open<PetQualityTrainView>(ViewConst.PetQualityTrain);
  const train = host.page as PetQuaTrain;
  // Below the required level the button answers with the reason. The single rise after it is
  // enough to open the view.
  await client.press(train.masterBtn);
  expect(client.toasts.at(-1)).toBe('资质达到3级后开启');
  await change(train.panel.upBtn);
  await client.press(train.masterBtn);
  const master = shown<PetMasterView>(ViewConst.PetMasterTalentView);
  client.tap(master.panel.costRow.list.cellAt(1)!);
  await client.press(master.panel.twinBtn);
  // Both are fed, though the one still waits as the other is confirmed, and each reply tells its own gain.
  client.tap(master.panel.upBtn);
  client.tap(agreeing());
  // The two replies write to the same label, so +100 has to be seen before the second turns it
  // into +300. Waiting for the level first could miss it.
  await client.until(() => master.labUpEff.text === '+100');
  await client.until(() => pets().tmlv === 2);
  expect([pets().cmlv, master.labUpEff.text, master.imgLvUp1.visible]).toEqual([0, '+300', true]);
  master.closeSelf();

  host.select(ViewConst.PetQuaRefine);
  const refine = host.page as PetQuaRefine;
  await change(refine.doBtn1);
  await change(refine.doBtn2);
  expect([refine.costRow1, refine.costRow2].map(({ list }) => list.items.at(0))).toMatchObject([
    { item: { c: 35 } },
    { item: { c: 5 } },
  ]);
});

test('a talent level that names both costs is paid with elixirs', async () => {
  const { PetConfig } = await import('./PetConfig');
  // The row for level 12 is changed in place and keeps the value afterwards. The result has to
  // name the item under talentItem1 and isn't a breakthrough, though the row names that cost as
  // well.
  Object.assign(PetConfig.talentLv.get(12)!, { item: 1 });
  expect(PetConfig.talentCost(12)).toEqual({
    k: PetConfig.getInitNumber('talentItem1'),
    v: 24,
    isBreakthrough: false,
  });
});

test('positions are arranged first and sent together; the chooser takes the place of another pet', async () => {
  const view = await open<PetEquipView>(ViewConst.PetEquip);
  await client.press((view.idleList.cellAt(0) as PetItemIdle).setBtn);
  // The model still has pet 1 alone, as the new arrangement is held in the view until changeBtn
  // sends it.
  expect(pets().poss).toEqual({ 1: 1 });
  await change(view.changeBtn);
  expect([pets().poss, client.toasts.at(-1)]).toEqual([{ 1: 1, 2: DRAGON }, '阵容已更换']);
  const chooser = await open<PetPosSetView>(ViewConst.PetPosSet, dragon());
  await change((chooser.posList.cellAt(0) as PetPos).setBtn);
  // DRAGON takes position 1 from pet 1 and gives up its own position 2, so a single pet is left in
  // battle.
  expect(pets().poss).toEqual({ 1: DRAGON });
});

test('a pet that is placed while another one still waits for its place leaves it there', async () => {
  // The second number is the index of a cell and counts from 0: place 1 is position 2 and place 2
  // is position 3. That is why the result reads { 2: 1, 3: DRAGON }.
  for (const [tid, place] of [
    [1, 1],
    [DRAGON, 2],
  ] as const) {
    const { posList } = client.App.ViewManager.open(ViewConst.PetPosSet, { tid }) as PetPosSetView;
    // The cells have to be drawn before one can be tapped. Nothing is awaited between the two
    // rounds, so the second pet is placed while the first request is still open.
    client.draw();
    client.tap((posList.cellAt(place) as PetPos).setBtn);
  }
  await client.until(() => pets().poss[3]);
  expect(pets().poss).toEqual({ 2: 1, 3: DRAGON });
  // DRAGON goes back to position 1 alone, which the tests that follow start from.
  await client.applyFunc(ProtoType.PET_POS_REQ, `1:${DRAGON}`);
});

test('what is arranged stays while other news come, until the positions are loaded anew', async () => {
  const view = await open<PetEquipView>(ViewConst.PetEquip);
  const placed = () => view.posList.items.items.map((pos) => (pos as PetPos['data']).vo?.tid);
  const first = view.idleList.cellAt(0) as PetItemIdle;
  const { tid } = first.data.petVo;
  await client.press(first.setBtn);
  // A push that changes nothing about positions is told to the views. The pet that was set stays
  // in the second place, though it hasn't been sent.
  pets().notify(ProtoType.PET_PUSH);
  client.draw();
  expect(placed()).toEqual([DRAGON, tid, undefined]);
  // The load brings the positions anew, and the second place, which was arranged but not saved,
  // becomes empty again.
  void client.applyFunc(ProtoType.PET_LOAD_REQ);
  await client.until(() => placed()[1] === undefined);
});

test('a pet that grows stays in its place, and the one marked for a reset stays marked', async () => {
  // Pets 1 and 3 get the same low levels, so that what happens next doesn't depend on how far
  // earlier tests have raised them.
  pets().updateData({ pvs: [1, 3].map((tid) => ({ tid, lv: 1, eLv: 1, xLv: 0 })) });
  const slots = (list: SlotList) => list.list.items.items as (SlotData & { tid?: number; id?: number })[];
  const host = await open<PetDetailMainView>(ViewConst.PetMianDetail, dragon());
  const view = await open<PetEvoBackView>(ViewConst.PetEvoBack, dragon());
  // Two things are remembered: the order of the pets in the detail view and the one marked in the
  // reset view.
  const seen = () => [
    slots(host.thingList).map(({ id }) => id),
    slots(view.petList).find(({ isSelected }) => isSelected)?.tid,
  ];
  const before = seen();
  pets().updateData({ pvs: [{ tid: pets().getAwakeList().at(-1)!.tid, eLv: 9 }] });
  pets().notify(ProtoType.PET_PUSH);
  client.draw();
  // The first value proves that the model's own order has moved, without which the second would
  // hold for no reason. What is seen has to stay as it was before the rise to 9.
  expect([pets().getAwakeList()[0]?.tid === before[1], seen()]).toEqual([false, before]);
});

test('the pet whose evolution can be reset is in view, also once another was reset', async () => {
  // Seven pets fill the list beyond its width, so the last one can be seen only after scrolling.
  pets().updateData({ pvs: [1, 2, 3, 4, 5, 6, 7].map((tid) => ({ tid, eLv: 1 })) });
  const listed = pets().getAwakeList();
  const view = await open<PetEvoBackView>(ViewConst.PetEvoBack, listed.at(-1)!);
  const { scroller, list } = view.petList;
  expect(scroller.scrollX).toBeGreaterThan(0);
  // The list is scrolled back and its first pet tapped. That pet then drops to evolution level 0,
  // played by the model and a PET_EVOBACK_RES, and the list has to scroll again by itself.
  scroller.scrollX = 0;
  client.tap(list.cellAt(0)!);
  pets().updateData({ pvs: [{ tid: listed[0]!.tid, eLv: 0, eExp: 0 }] });
  pets().notify(ProtoType.PET_EVOBACK_RES);
  await client.pass(100);
  expect(scroller.scrollX).toBeGreaterThan(0);
});

test('each melting takes its pieces, and the buttons come back after its effect', async () => {
  const view = await open<PetMeltView>(ViewConst.PetMeltView);
  const [pieces] = dragon().getPieceNums();
  for (const button of [view.tenBtn, view.oneBtn]) client.tap(button);
  // The buttons must first be seen disabled. Waiting for enabled alone would be fulfilled at once,
  // before the melting has begun.
  await client.until(() => !view.oneBtn.enabled);
  await client.until(() => view.oneBtn.enabled);
  // The tap for ten and the tap for one were made together, and both count: 10 + 1 = 11 pieces are
  // gone.
  expect(view.numLb.text).toBe(String(pieces - 11));
});

test('a suit is worn, raised, given a star and a break, and its spares are resolved', async () => {
  const view = await open<PetEquipUpgrageView>(ViewConst.PetEquipUpgradeView, DRAGON, 1);
  await change(view.upBtn);
  // One tap puts on seven pieces at once, after which there is nothing better to wear and the
  // button goes.
  expect([suits().wearList(1).length, view.upBtn.visible]).toEqual([7, false]);
  // One step, and one key after it: the second reply tells only what it has brought itself.
  client.tap(view.panel.upBtn);
  client.tap(view.panel.twinBtn);
  await client.until(() => suits().suit(1).lv === 5);
  await client.pass(600);
  expect([suits().suit(1).lv, view.upLb.text, !!shown(ViewConst.PetEquipMasterUpView)]).toEqual([
    5,
    '经验+400',
    true,
  ]);
  shown(ViewConst.PetEquipMasterUpView).closeSelf();

  await open(ViewConst.PetEquipStarMainView, 1);
  const host = await open<PetEquipStarMainView>(ViewConst.PetEquipStarMainView, 1);
  const stars = host.page as PetEquipStarView;
  expect(stars.lBtn.visible).toBe(false);
  await client.press(stars.rBtn);
  expect(host.thingList.scroller.scrollX).toBeGreaterThan(0);
  // The promise is kept and not awaited here, so that another slot can be chosen between the tap
  // and its reply.
  const raised = change(stars.panel.upBtn);
  // The total of the suit counts, whichever slot is shown when the star comes.
  host.choose(1);
  await raised;
  // The reply raised the suit to 3 and 2, which makes 5 in total, and the view for it opens
  // although slot 1 is no longer the one shown.
  expect([suits().suit(1).ss, !!shown(ViewConst.PetEquipMasterStarView)]).toEqual([{ 1: 3, 2: 2 }, true]);
  shown(ViewConst.PetEquipMasterStarView).closeSelf();
  host.select(ViewConst.PetEquipBreakView);
  const breaks = host.page as PetEquipBreakView;
  await change(breaks.doBtn);
  expect([suits().worn(1, 1)?.brLv, breaks.lbNum.text]).toEqual([1, '2/1']);
  // How it ended is told of the piece that was broken through, not of the next one.
  host.choose(6);
  // The wait gives the reply and its effect time to come; no success may then show on the slot
  // that was chosen meanwhile.
  await client.pass(1200);
  expect(breaks.imgSuc.visible).toBe(false);

  // What another pet in battle lacks isn't to spare.
  const { poss } = pets();
  // With pet 1 placed second, its empty suit has a claim on the pieces and none is to spare. Once
  // DRAGON stands alone there are some to resolve, and afterwards the button has nothing left to
  // do.
  pets().poss = { 1: DRAGON, 2: 1 };
  expect([suits().getSpares(), suits().hasEquip(2)]).toEqual([[], true]);
  pets().poss = { 1: DRAGON };
  const resolve = await open<PetEquipResolveView>(ViewConst.PetEquipResolveView, 1);
  await client.press(resolve.spareBtn);
  await change(resolve.doBtn);
  expect([suits().getUnWearList().length, suits().getBagList().length, resolve.doBtn.enabled]).toEqual([
    2,
    35,
    false,
  ]);
  pets().poss = poss;
});

test('the ways to the equipment tell for which pet something can be done', async () => {
  const poss = pets().poss;
  pets().poss = { 1: DRAGON, 2: 1 };
  // The check is replaced so that suit 2 alone is red, whatever is worn. DRAGON stands on position
  // 1 and shows no mark, while the pet chosen after it does.
  const isRed = vi.spyOn(suits(), 'suitRed').mockImplementation((suit) => suit === 2);
  // A button that hasn't been marked yet may have no newImg, which counts as unmarked.
  const isMarked = (button: object) => Boolean((button as { newImg?: { visible: boolean } }).newImg?.visible);
  const host = await open<PetDetailMainView>(ViewConst.PetMianDetail, dragon());
  expect(isMarked(host.equipBtn)).toBe(false);
  host.choose(1);
  expect(isMarked(host.equipBtn)).toBe(true);
  isRed.mockReturnValue(false);
  // The changed answer of the spy reaches no view by itself; the notice and the redraw make the
  // button ask again.
  suits().notify(ProtoType.PETEQUIP_UPLEVEL_RES);
  client.draw();
  expect(isMarked(host.equipBtn)).toBe(false);

  // PetView has pets on positions 1 and 2, and its button has to lead to the second because that
  // suit is red, not to the first that is held.
  isRed.mockImplementation((suit) => suit === 2);
  const list = await open<PetView>(ViewConst.PetView);
  await client.press(list.equipBtn);
  const view = shown<PetEquipUpgrageView>(ViewConst.PetEquipUpgradeView);
  expect(view.posList.items.items.map((pos) => (pos as PetPos['data']).select)).toEqual([false, true, false]);
  isRed.mockRestore();
  // The positions are put back for the tests that come after.
  pets().poss = poss;
});

test('a pet gets another name', async () => {
  const host = await open<PetDetailMainView>(ViewConst.PetMianDetail, dragon());
  await client.press(host.renameBtn);
  const view = shown<PetRenameView>(ViewConst.PetRenameView);
  // The spaces around the name are there to be cut: the pet ends up with the two characters alone.
  view.nameInput.text = ' 小青 ';
  await change(view.okBtn);
  expect([dragon().n, !!shown(ViewConst.PetRenameView)]).toEqual(['小青', false]);
  // An empty name from the server doesn't replace the one the pet has from its kind, by the
  // notZero rule in PetVo.
  pets().updateData({ pvs: [{ tid: 1, n: '' }] });
  expect(pets().pet(1).n).toBe('白狐');
});

test('a worn piece is shared once in five seconds, and a tap in the chat shows it', async () => {
  const { followLink } = await import('@/game/module/social/chat/followLink');
  const chat = client.App.ControllerManager.getControllerModel(ControllerConst.Chat);
  // The spy just listens and lets the call through, so the chat gets its messages as usual. shares
  // picks out those that carry a piece of equipment.
  const pushed = vi.spyOn(chat, 'pushChatData');
  const shares = () => pushed.mock.calls.flatMap(([{ msgs = [] }]) => msgs.filter(({ svo }) => svo?.pevo));
  const view = await open<PetEquipUpgrageView>(ViewConst.PetEquipUpgradeView, DRAGON, 1);
  await client.press(view.equip1.slot);
  // The view is looked up at every use, since it is closed and then opened again from the chat.
  const detail = () => shown<PetEquipDetailView>(ViewConst.PetEquipDetail);
  const power = detail().powLb.text;
  // The next share is made to be refused. The count of toasts tells when the refusal has arrived,
  // and no waiting time may have begun by then.
  await playground.trouble('refuse?at=TALK_SHARE_REQ');
  const said = client.toasts.length;
  await client.press(detail().shareBtn);
  await client.until(() => client.toasts.length > said);
  expect(suits().showCd).toBeUndefined();
  await client.press(detail().shareBtn);
  await client.until(() => suits().showCd !== undefined);
  // This third press falls into the waiting time that the second has started, and is answered with
  // the seconds that remain.
  await client.press(detail().shareBtn);
  expect(client.toasts.at(-1)).toMatch(/^\d秒后可再次分享$/);
  await client.until(() => shares().length > 0);
  detail().closeSelf();
  followLink(shares()[0]!);
  // Three presses have led to one share. The piece opened from the chat shows the same power as
  // the worn one, but without its buttons.
  expect([shares().length, detail().powLb.text, detail().buttonGp.visible]).toEqual([1, power, false]);
  await client.pass(5000);
  expect(suits().showCd).toBeUndefined();
});

test('who has paid enough is offered pets early, until he ticks the offer away or they are open', async () => {
  const { PetConfig } = await import('./PetConfig');
  const { homeGreetings } = await import('@/common/frame/homePieces');
  const { services } = await import('@/framework/services');
  const role = client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo!;
  const before = { l: role.l, r: role.r };
  // The changes pile up on the same role, so each case builds on the ones before it.
  const isOffered = (changes: object) => {
    Object.assign(role, changes);
    homeGreetings.get(ControllerConst.Pet)!();
    return !!shown(ViewConst.PetUnlockView);
  };
  const r = PetConfig.getInitNumber('advanceUnlock');
  pets().iop = 0;
  // One below the limit isn't enough, and the limit itself is. The third case takes l back to what
  // it was and keeps r, which ends the offer; l at 1 brings it back.
  expect([{ l: 1, r: r - 1 }, { r }, { l: before.l }, { l: 1 }].map(isOffered)).toEqual([
    false,
    true,
    false,
    true,
  ]);
  await client.pass(600);
  client.tap(shown<PetUnlockView>(ViewConst.PetUnlockView).skipbtn);
  await client.until(() => services.hasSetting(SettingIds.PetUnlock));
  expect(shown<PetUnlockView>(ViewConst.PetUnlockView).skipbtn.data).toMatchObject({ isShow: true });
  // The role is as it was when the offer last came, so the saved setting alone holds it back now.
  expect(isOffered({})).toBe(false);

  const { buyProduct } = await import('@/common/products');
  await payAtOnce();
  // The products are bought one after the other, the second when the first has been dealt with.
  for (const product of [5, 4]) await buyProduct(product);
  await client.until(() => pets().isPetOpen(false));
  // As l is still 1, it was the purchases that opened the pets and not a change of the role.
  expect(role.l).toBe(1);
  Object.assign(role, before);
});

test('only a load that brings them replaces the suits and pieces that are known', async () => {
  // Outside a load the lists pep and pevs are passed over: suit 1 keeps the level 5 it reached
  // when it was worn and raised, not 9. The single suit named beside them does take its level 7.
  suits().updateData({ pep: [{ suit: 1, lv: 9 }], pevs: [{ uuid: 99, tid: 1 }], suit: 2, lv: 7 });
  // A replacement without any lists must leave what is known alone.
  suits().updateData({}, { replace: true });
  expect([suits().suit(1).lv, suits().suit(2).lv]).toEqual([5, 7]);
  void client.applyFunc(ProtoType.PETEQUIP_LOAD_REQ);
  // The real load brings both lists, so suit 2 returns to the server's level 1 and there is no
  // piece 99.
  await client.until(() => suits().suit(2).lv === 1);
  expect(suits().petEquipDic.has('99')).toBe(false);
});
