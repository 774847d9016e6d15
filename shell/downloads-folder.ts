import { existsSync, readFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { join } from 'node:path'

/** Where people look for what they saved; Linux desktops name the folder in their own language. */
export function downloadsFolder(environment: NodeJS.ProcessEnv, home = homedir()): string {
  const settings = join(environment.XDG_CONFIG_HOME || join(home, '.config'), 'user-dirs.dirs')
  const named = existsSync(settings)
    ? /^XDG_DOWNLOAD_DIR="(.+)"/m.exec(readFileSync(settings, 'utf8'))?.[1]?.replace('$HOME', home)
    : undefined
  return [named, join(home, 'Downloads')].find((folder) => folder && existsSync(folder)) ?? home
}
