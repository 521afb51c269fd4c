import { ChannelType } from '@/common/config/ChannelType';
import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { ChatModel } from '@/game/module/social/chat/ChatModel';
import type { Figure } from './BenchPage';
import { compare } from './compare';
import { openHome, timeChanges } from './home';

const MANY = 5000;
const FEW = 49;
/** Lines that are timed together, since a browser's clock is too coarse for one. */
const LINES = 5;
const SENDERS = 20;

let lastId = 0;

/** A line that arrives in the open chat after 5,000 others, against the fiftieth. */
export async function chat(): Promise<Figure> {
  await openHome();
  clock.manual(clock.now());
  App.ViewManager.open(ViewConst.ChatView);
  const long = modelWith(MANY);
  return compare(
    () => timeLines(long),
    () => timeLines(modelWith(FEW)),
  );
}

/** A frame of home and the open chat while modules change 500 times a second, against the time that a frame has. */
export async function busyChat(): Promise<Figure> {
  await openHome();
  App.ViewManager.open(ViewConst.ChatView);
  const model = App.ControllerManager.getControllerModel(ControllerConst.Chat);
  const talk = () => {
    model.pushChatData({ msgs: [line()] });
    model.notify(ProtoType.TALK_MSG_PUSH);
  };
  return timeChanges(Array(FEW).fill(talk));
}

function line() {
  const id = ++lastId;
  const avo = { id: 100 + (id % SENDERS), n: `道友${id % SENDERS}`, ge: 1, l: 30 };
  return { id, t: ChannelType.world, st: id, msg: `第 ${id} 句话@微笑#`, svo: {}, sAct: { avo } };
}

function modelWith(count: number): ChatModel {
  const model = new ChatModel();
  model.pushChatData({ msgs: Array.from({ length: count }, line) });
  return model;
}

function timeLines(model: ChatModel): number {
  App.ControllerManager.getController(ControllerConst.Chat)!.model = model;
  model.notify();
  clock.advance(100, 100);
  const start = performance.now();
  for (let count = 0; count < LINES; count++) {
    model.pushChatData({ msgs: [line()] });
    model.notify(ProtoType.TALK_MSG_PUSH);
    clock.advance(100, 100);
  }
  return (performance.now() - start) / LINES;
}
