import type { ServerRecord } from '@/framework/loginState';

const NAMES = [
  '青云',
  '凌霄',
  '听雪',
  '望月',
  '沧海',
  '长风',
  '栖霞',
  '玉衡',
  '紫宸',
  '扶摇',
  '归墟',
  '云梦',
];
const COUNT = 23;

/** Every state that a game server can be in; the last is the newest. */
const SPECIAL: Record<number, Partial<ServerRecord>> = {
  1: { label: '7' },
  2: { label: '3', tips: '凌霄一区正在修缮，预计十二点重新开放。' },
  3: { label: '3' },
  [COUNT]: { label: '8_4' },
};

/** What players know a server by. */
export function serverName(id: number): string {
  const index = id - 1;
  return `${NAMES[index % NAMES.length]}${['一', '二'][Math.floor(index / NAMES.length)]}区`;
}

/** The game servers, whose sockets are at the address that the account server itself was asked at. */
export function gameServers(host: string): ServerRecord[] {
  return Array.from({ length: COUNT }, (_, index) => {
    const id = index + 1;
    return { id, ne: serverName(id), label: '1', ad: `ws://${host}/game/${id}`, ...SPECIAL[id] };
  });
}
