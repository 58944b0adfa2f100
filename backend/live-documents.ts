type LiveDocument = Record<string, unknown>;

/** Documents under paths such as "Inventory/S-5", and those who follow them. */
export class LiveDocuments {
  readonly #documents = new Map<string, LiveDocument>();
  readonly #listeners = new Set<() => void>();

  publish(path: string, document: LiveDocument): void {
    this.#documents.set(path, document);
    for (const listener of this.#listeners) listener();
  }

  document(path: string): LiveDocument | null {
    return this.#documents.get(path) ?? null;
  }

  query(collection: string, field: string, value: string): LiveDocument[] {
    return [...this.#documents]
      .filter(([path, found]) => path.startsWith(`${collection}/`) && `${found[field]}` === value)
      .map(([, found]) => found);
  }

  /** Calls the listener after every change, until the answered function is called. */
  follow(listener: () => void): () => void {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  }
}
