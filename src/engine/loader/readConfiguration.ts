import type { Resource, ResourceConfiguration, ResourceGroup } from './Resource';
import { readResource } from './readResource';

/**
 * Checks the content of a resource configuration file. Throws when it is none; an entry that is broken is named
 * in the log and left out, so that it costs no more than itself.
 */
export function readConfiguration(content: unknown, file: string): ResourceConfiguration {
  const { groups, resources } = (content ?? {}) as Partial<ResourceConfiguration>;
  if (!Array.isArray(groups) || !Array.isArray(resources)) {
    throw new Error(`${file} is no resource configuration: it needs the lists "groups" and "resources"`);
  }
  return {
    groups: groups.filter((group, index) => isSound(isGroup(group), `${file}: group ${index}`, group)),
    resources: resources.filter((resource, index) =>
      isSound(isResource(resource), `${file}: resource ${index}`, resource),
    ),
  };
}

function isGroup(group: Partial<ResourceGroup> | undefined): boolean {
  return typeof group?.name === 'string' && Array.isArray(group.keys);
}

function isResource(resource: Partial<Resource> | undefined): boolean {
  const { name, url, type } = resource ?? {};
  return typeof name === 'string' && typeof url === 'string' && Object.hasOwn(readResource, type ?? '');
}

function isSound(sound: boolean, where: string, entry: unknown): boolean {
  if (!sound) console.error(`${where} is broken: ${JSON.stringify(entry)}`);
  return sound;
}
