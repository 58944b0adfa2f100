import type { ModelClass } from './data';

/**
 * Two models turn up again inside their own children: a store's brand and menu list stores, and a
 * group's items have groups. A child cannot import its container without a circle of files, so the
 * container enters itself here.
 */
type ContainerName = 'Store' | 'ItemGroup';

const containers = new Map<ContainerName, ModelClass>();

export function registerContainer(name: ContainerName, type: ModelClass): void {
  containers.set(name, type);
}

export function containerClass(name: ContainerName): ModelClass {
  const type = containers.get(name);
  if (!type) throw new Error(`Import ${name} before building a record that holds one.`);
  return type;
}
