/**
 * The socket on which WebKit offers its inspector: the page itself, as developers inspect it, and beside
 * it the automation, which presses keys and moves the mouse. Both speak JSON.
 */
import { EventEmitter, once } from 'node:events';
import { connect, type Socket } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import type { ConnectOverCDPTransport } from 'playwright-core';

/** Each message begins with the length of what follows its head, and a mark for the order of its bytes. */
const HEAD_LENGTH = 5;
const LITTLE_ENDIAN = 1;

/** GVariant aligns what follows a text: with its zero this one takes eight bytes, as its last one says. */
const START_AUTOMATION = 'journey\0\b';

/** An entry of the list of targets. */
const TARGET = /([^]{8})(WebPage|Automation)\0/g;
type TargetEvent = 'WebPage' | 'Automation';

/** Lets a request go on that a route has held. The page crashes when it has cancelled that one since. */
const GO_ON = /\\"Network.interceptWithRequest\\",\\"params\\":{(\\"requestId\\":\\"[^"]+")}/;
/** Does the same, and bears it. */
const GO_ON_SAFELY = '\\"Network.interceptContinue\\",\\"params\\":{$1,\\"stage\\":\\"request\\"}';

/** Tells of each target once it is there. */
export class Inspector extends EventEmitter<Record<TargetEvent, [ConnectOverCDPTransport]>> {
  readonly #socket: Socket;
  readonly #targets = new Map<bigint, ConnectOverCDPTransport>();
  #received = Buffer.alloc(0);

  private constructor(socket: Socket) {
    super();
    this.#socket = socket;
    socket.on('data', (data) => this.#receive(data));
    // The browser has ended: whoever waits for an answer hears of it.
    socket.on('error', () => {}).on('close', () => this.#keep([]));
    this.#send('StartAutomationSession', START_AUTOMATION);
  }

  /** Waits for a browser that has only just been started. */
  static async connect(port: number, signal: AbortSignal): Promise<Inspector> {
    for (;;) {
      const socket = connect(port, '127.0.0.1');
      try {
        await once(socket, 'connect', { signal });
        return new Inspector(socket);
      } catch {
        socket.destroy();
        signal.throwIfAborted();
        await pause(20);
      }
    }
  }

  #send(name: string, ...content: (string | Buffer)[]): void {
    const body = Buffer.concat([`${name}\0`, ...content].map((part) => Buffer.from(part)));
    const head = Buffer.alloc(HEAD_LENGTH, LITTLE_ENDIAN);
    head.writeUInt32BE(body.length);
    this.#socket.write(Buffer.concat([head, body]));
  }

  #receive(data: Buffer): void {
    this.#received = Buffer.concat([this.#received, data]);
    for (;;) {
      if (this.#received.length < HEAD_LENGTH) return;
      const end = HEAD_LENGTH + this.#received.readUInt32BE(0);
      if (this.#received.length < end) return;
      const body = this.#received.subarray(HEAD_LENGTH, end);
      this.#received = this.#received.subarray(end);
      const nameEnd = body.indexOf(0);
      this.#hear(body.toString('latin1', 0, nameEnd), body.subarray(nameEnd + 1));
    }
  }

  #hear(name: string, content: Buffer): void {
    if (name === 'SendMessageToFrontend') {
      const message = JSON.parse(content.toString('utf8', 16, content.length - 1));
      this.#targets.get(content.readBigUInt64LE(8))?.onmessage?.(message);
    } else if (name === 'SetTargetList') {
      const connection = content.subarray(0, 8);
      const list = [...content.toString('latin1').matchAll(TARGET)].map(([, id, type]) => ({
        type: type as TargetEvent,
        address: Buffer.concat([connection, Buffer.from(id, 'latin1')]),
      }));
      this.#keep(list.map(({ address }) => address.readBigUInt64LE(8)));
      for (const { type, address } of list) this.#add(type, address);
    }
  }

  /** The others have gone. When a page crashes, its process sends a last, empty list: that ends them all. */
  #keep(ids: bigint[]): void {
    for (const [id, target] of this.#targets) {
      if (ids.includes(id)) continue;
      this.#targets.delete(id);
      target.onclose?.();
    }
  }

  #add(type: TargetEvent, address: Buffer): void {
    const id = address.readBigUInt64LE(8);
    if (this.#targets.has(id)) return;
    const target: ConnectOverCDPTransport = {
      open: () => this.#send('Setup', address),
      send: (message) => {
        const text = JSON.stringify(message).replace(GO_ON, GO_ON_SAFELY);
        this.#send('SendMessageToBackend', address, `${text}\0`);
      },
      close: () => this.#send('FrontendDidClose', address),
    };
    this.#targets.set(id, target);
    this.emit(type, target);
  }
}
