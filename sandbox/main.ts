/** The stand-ins as a process of their own, on a free port that it tells its parent. It ends with the parent. */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { readContent } from './content';
import { keepUsualEvents } from './events';
import { createSandbox } from './server';

process.on('disconnect', () => process.exit());

const content = await readContent();
keepUsualEvents();
const sandbox = createSandbox({ content: Promise.resolve(content) });

// Who plays past midnight finds a new day, as on a real server.
setInterval(() => void sandbox.beginDays(), 10_000);

const server = createServer(async (request, response) => {
  try {
    if (!(await sandbox.handle(request, response))) response.writeHead(404).end();
  } catch (error) {
    console.error(`${request.url}: ${error}`);
    response.writeHead(500, { 'Content-Type': 'text/plain; charset=utf-8' }).end(String(error));
  }
});
// The parent keeps its connections, and would meet one that is just being closed.
server.keepAliveTimeout = 0;
server.on('upgrade', (request, socket, head) => sandbox.upgrade(request, socket, head) || socket.destroy());
server.listen(0, '127.0.0.1', () => process.send?.((server.address() as AddressInfo).port));
