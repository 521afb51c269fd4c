/*
 * Plays the making of a role from the story to the home scene against a sandbox server, and checks
 * how faces are drawn and written out. The server's avatar module is wrapped so that a role has no
 * id until it is made. Each played test enters with an account of its own, so it begins with a new
 * player, and then taps through the face and birth screens. Time is moved on by the client, which
 * lets slow or missing answers be tried.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { defineSandbox, type Player, type Reply } from '@sandbox/module';
import figures from '@sandbox/modules/common/common-figures';
import role from '@sandbox/modules/common/common-role';
import avatar from '@sandbox/modules/player/avatar';
import creation from '@sandbox/modules/player/creation';
import { AvaGender, FaceType } from '@/common/config/FaceType';
import { randomFace } from '@/common/figure/randomFace';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { SceneConsts } from '@/framework/view/SceneManager';
import type { FacialChooseView } from './FacialChooseView';
import { faceText } from './faces';
import type { LifeChooseView } from './LifeChooseView';
import type { PlotView } from './PlotView';

const playground = new Playground();

/** This server names the id of a role only once it is made. */
const { AVATAR_LOAD_REQ: load, AVATAR_CREATEROLE_REQ: create } = avatar.replies as Record<
  string,
  (...request: [body: object, state: unknown, player: Player]) => Reply
>;
const lateId = defineSandbox({
  ...avatar,
  replies: {
    ...avatar.replies,
    // As long as the loaded body has no ff, the id is taken out of it, and the client has to
    // manage without one.
    AVATAR_LOAD_REQ: (...request) => {
      const reply = load!(...request)!;
      const { id, ...body } = reply.body as { id?: number; ff?: number };
      return { ...reply, body: body.ff ? { id, ...body } : body };
    },
    AVATAR_CREATEROLE_REQ: (...request) => {
      const reply = create!(...request)!;
      // The third argument is the player, whose aid becomes the id. An id in the body itself would
      // win, since it is spread later. A reply without a body stays without one.
      return { ...reply, body: reply.body && { id: request[2].aid, ...reply.body } };
    },
  },
});

beforeAll(() => playground.start({ avatar: lateId, creation, figures, role }));
afterAll(() => playground.close());
beforeEach(() => {
  for (const method of ['debug', 'log', 'warn', 'error'] as const) {
    vi.spyOn(console, method).mockImplementation(() => {});
  }
});

/**
 * The type is the caller's word alone, as nothing checks it here. A view that isn't open comes
 * back as undefined.
 */
const screen = <View>({ App }: Client, viewId: number) =>
  App.ViewManager.getOpenView(viewId) as unknown as View;
const faceScreen = (client: Client) => screen<FacialChooseView>(client, ViewConst.FacialChoose);
const birthScreen = (client: Client) => screen<LifeChooseView>(client, ViewConst.LifeChoose);
const hair = (client: Client) => faceScreen(client).faceList.selectedIndex;

/** A new player who has read the story. */
async function enter(account: string): Promise<Client> {
  const client = await playground.client(account);
  client.pressStart();
  await client.until(() => client.App.readyNotify);
  const story = screen<PlotView>(client, ViewConst.PlotView);
  // The first tap only completes the text, so no face screen may be there yet. The second one
  // closes the story.
  tap(story.bgImg);
  expect(faceScreen(client)).toBeUndefined();
  tap(story.bgImg);
  expect(story.isShow()).toBe(false);
  return client;
}

/**
 * Emits the event on the part itself, so no pointer position or hit test is involved.
 */
const tap = (part: { emit(event: string): unknown }) => part.emit('pointertap');

test('each gender keeps its face, and a name is asked for until the server takes it', async () => {
  const client = await enter('newcomer');
  const face = faceScreen(client);
  // The man gets the entry at index 2. The woman starts from 0, and on the way back the man's 2
  // must be there again.
  face.faceList.emit('itemtap', { item: face.faceList.items.at(2) });
  expect(hair(client)).toBe(2);
  tap(face.femaleGp);
  expect([hair(client), face.tabList.items.length, face.layer8.visible]).toEqual([0, 7, false]);
  tap(face.maleGp);
  expect([hair(client), face.tabList.items.length]).toEqual([2, 8]);
  tap(face.saveBtn);

  const birth = birthScreen(client);
  const role = () => client.App.ControllerManager.getControllerModel(ControllerConst.Avatar).avatarInfo;
  // An update for a role that isn't made yet must be taken in, although there is no id to go by.
  client.tell(ProtoType.AVATAR_UPDATE_PUSH, { sod: 9 });
  expect([role().id, role().sod]).toEqual([undefined, 9]);
  // Each of these names is refused: the button comes back, and the missing ff shows that no role
  // was made.
  for (const name of ['', '青莲剑仙', '客服小二']) {
    await client.pass(500);
    birth.nameInput.text = name;
    tap(birth.startBtn);
    expect(birth.startBtn.enabled).toBe(false);
    await client.until(() => birth.startBtn.enabled);
    expect(role().ff).toBeUndefined();
  }
  await client.pass(500);
  birth.nameInput.text = '听雨';
  tap(birth.startBtn);
  await client.until(() => client.App.SceneManager.getCurrScene() === SceneConsts.HOME);
  expect(role()).toMatchObject({ n: '听雨', ge: AvaGender.MALE });
  expect(role().ics).toContain(1103);
});

test('a name that the host has not checked in time gives way to another', async () => {
  const client = await enter('censored');
  tap(faceScreen(client).saveBtn);
  const birth = birthScreen(client);
  const { platform } = await import('@/platform/platforms');
  platform.switchFeature('CHECK_WORD', true);
  // The promise never settles, like a host that gives no verdict, so only the passing of time can
  // free the button.
  const check = vi.spyOn(platform, 'fireEvent').mockReturnValue(new Promise(() => {}));
  birth.nameInput.text = '沉默';
  tap(birth.startBtn);
  expect(birth.startBtn.enabled).toBe(false);
  await client.pass(10_000);
  await client.until(() => birth.startBtn.enabled);
  expect(check).toHaveBeenCalledWith('checkWord', expect.any(Function), '沉默', 1);

  const sent = vi.spyOn(client.App.Socket, 'send');
  birth.nameInput.text = '开口';
  tap(birth.startBtn);
  // The second argument of each checkWord call is the callback that lets the name through. The
  // calls stand in the order of the taps, so the first belongs to the name that was given up.
  const [first, second] = check.mock.calls
    .filter(([event]) => event === 'checkWord')
    .map(([, send]) => send as () => void);
  // A verdict that comes too late for the first name must send nothing. The one for the second
  // name sends exactly one message.
  first!();
  expect(sent).not.toHaveBeenCalled();
  second!();
  expect(sent).toHaveBeenCalledOnce();
  check.mockRestore();
  platform.switchFeature('CHECK_WORD', false);
});

test('a role whose making is confirmed late goes home all the same', async () => {
  const client = await enter('patient');
  tap(faceScreen(client).saveBtn);
  const birth = birthScreen(client);
  birth.nameInput.text = '晚晴';
  tap(birth.startBtn);
  // The wait for the answer runs out and the button comes back, yet the confirmation that follows
  // must still lead home.
  client.skip(10_000);
  await client.until(() => birth.startBtn.enabled);
  await client.until(() => client.App.SceneManager.getCurrScene() === SceneConsts.HOME);
});

test('chance picks face parts by their weight, and women are sent without a beard', () => {
  const row = (id: number, weight: number) => ({ id, weight, gender: 1, type: 1, icon: '' });
  const parts = { 1: [row(11, 1), row(12, 1), row(13, 2)] };
  // The weights 1, 1 and 2 add up to 4. A chance of 0.25 comes to 1 and falls to the second row;
  // 0.5 comes to 2 and falls to the third, as does 0.99.
  const drawn = [0, 0.25, 0.5, 0.99].map((chance) => randomFace(parts, () => chance)[1]);
  expect(drawn).toEqual([11, 12, 13, 13]);
  // Integer keys of an object come out in ascending order however they were written, so the beard,
  // written first here, ends up last in the text.
  const face = { [FaceType.BEARD]: 18, [FaceType.HAIR]: 11, [FaceType.EYES]: 14 };
  expect(faceText(AvaGender.MALE, face)).toBe('11,14,18,');
  expect(faceText(AvaGender.FEMALE, face)).toBe('11,14,');
});

test('who takes his time over his face finds the pictures of home, which were loaded before', async () => {
  const client = await enter('dreamer');
  const { resources } = await import('@/engine/loader/resources');
  // Two minutes go by on the face screen before the picture is looked up, and it must still be
  // held.
  client.skip(60_000);
  client.skip(60_000);
  expect(resources.getRes('zjm_img_ziyuandi_png')).toBeDefined();
});
