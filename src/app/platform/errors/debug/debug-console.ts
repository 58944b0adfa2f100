import { DELAYS } from '../../../util/delays';
import { Draggable } from './draggable';

/** What is used of the console that is drawn over the page. */
export interface ConsolePanel {
  log: { log(...values: unknown[]): void };
  destroy(): void;
}

async function createPanel(): Promise<ConsolePanel> {
  const { VConsole } = await import('./console-client');
  return new VConsole();
}

const find = (selector = '') => document.querySelector<HTMLElement>(`#__vconsole ${selector}`);

/** The console over the page: loaded on demand, and only once at a time. */
export class DebugConsole {
  private panel?: ConsolePanel;
  private loading?: Promise<boolean>;

  constructor(private readonly create = createPanel) {}

  get loaded(): boolean {
    return this.panel !== undefined;
  }

  /** Answers whether the console is there. A failure is written to the browser's console. */
  load(): Promise<boolean> {
    if (this.loaded) return Promise.resolve(true);
    return (this.loading ??= this.open().finally(() => (this.loading = undefined)));
  }

  write(label: string, text: string): void {
    try {
      this.panel?.log.log(label, text);
    } catch {
      // The console is an aid; it must not add errors of its own.
    }
  }

  hide(): void {
    try {
      this.panel?.destroy();
    } catch {
      // Its element is hidden all the same.
    }
    this.panel = undefined;
    find()?.style.setProperty('display', 'none');
  }

  private async open(): Promise<boolean> {
    try {
      this.panel = await this.create();
      setTimeout(makePanelMovable, DELAYS.debugPanelReady);
      return true;
    } catch (error) {
      console.error('[DebugService] The debug console could not be loaded.', error);
      return false;
    }
  }
}

function makePanelMovable(): void {
  const [panel, tabBar] = [find('.vc-panel'), find('.vc-tabbar')];
  if (panel && tabBar) new Draggable(panel, tabBar);
}
