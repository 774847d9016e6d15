import { homedir } from 'node:os'
import { join } from 'node:path'

/** Where programs keep what they store for a person, and what they could do without. */
export function personalFolders(platform: NodeJS.Platform, environment: NodeJS.ProcessEnv, home = homedir()) {
  if (platform === 'darwin') {
    const library = join(home, 'Library')
    return { data: join(library, 'Application Support'), cache: join(library, 'Caches') }
  }
  return {
    data: environment.XDG_CONFIG_HOME || join(home, '.config'),
    cache: environment.XDG_CACHE_HOME || join(home, '.cache'),
  }
}
