import { scriptElement } from '../../util/page/csp-nonce';

export type ElementAttributes = Record<string, string | number | boolean>;

/** The card gateway's script holds one payment session, so it is fetched anew for each. */
const FETCHED_ANEW = 'session.js';

/** Adds outside scripts and style sheets to the page. */
export class ResourceLoader {
  readonly loaded: Record<string, boolean> = {};
  readonly loadedElement: Record<string, HTMLScriptElement> = {};
  private readonly loading = new Map<string, Promise<true>>();

  /** Whether the script is there and need not be fetched again. */
  hasScript(url: string): boolean {
    return !!this.loaded[url] && !url.includes(FETCHED_ANEW);
  }

  /** Callers that come while the script loads share that load. After a failure, the next tries again. */
  loadScript(url: string, attributes?: ElementAttributes): Promise<true> {
    if (this.hasScript(url)) return Promise.resolve(true);
    this.removeSessionScript(url);
    const load = this.loading.get(url) ?? this.addScript(url, attributes);
    this.loading.set(url, load);
    return load;
  }

  removeSessionScript(url: string): void {
    if (this.loaded[url] && url.includes(FETCHED_ANEW)) this.forget(url);
  }

  loadStyleSheet(url: string, onLoad?: () => void, attributes?: ElementAttributes): void {
    const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href: url });
    link.onload = () => {
      this.loaded[url] = true;
      onLoad?.();
    };
    addToHead(link, attributes);
  }

  private addScript(url: string, attributes?: ElementAttributes): Promise<true> {
    return new Promise((resolve, reject) => {
      const script = scriptElement(url);
      script.onload = () => {
        this.loading.delete(url);
        this.loaded[url] = true;
        resolve(true);
      };
      script.onerror = () => {
        this.forget(url);
        reject(new Error(`Failed to load script ${url}`));
      };
      this.loadedElement[url] = script;
      addToHead(script, attributes);
    });
  }

  /** Takes the script off the page; the next request fetches it again. */
  forget(url: string): void {
    this.loadedElement[url]?.remove();
    this.loading.delete(url);
    delete this.loadedElement[url];
    delete this.loaded[url];
  }
}

function addToHead(element: HTMLElement, attributes?: ElementAttributes): void {
  for (const [name, value] of Object.entries(attributes ?? {})) {
    element.setAttribute(name, String(value));
  }
  document.head.append(element);
}
