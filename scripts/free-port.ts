import { createServer, type AddressInfo } from 'node:net';

/** The first free port from this one on; 0: any. */
export const freePort = (from = 0): Promise<number> =>
  new Promise((found) => {
    const server = createServer()
      .once('error', () => found(freePort(from + 1)))
      .listen(from, () => {
        const { port } = server.address() as AddressInfo;
        server.close(() => found(port));
      });
  });
