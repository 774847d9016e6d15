/*
 * Keeps one language code in a small file under the user data folder. A write goes to a
 * neighbouring .tmp file that is then renamed over the real one, so a reader meets the old code or
 * the new one, not half of it.
 */
import { readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

const studioLanguages = ['en', 'fr', 'pt', 'es', 'it', 'de', 'ja'] as const
export type StudioLanguage = (typeof studioLanguages)[number]

const isStudioLanguage = (value: unknown): value is StudioLanguage =>
  studioLanguages.some((code) => code === value)

/** The chosen interface language, in a file of its own: what the Studio stores itself ends with the run. */
export function studioLanguagePreference(userDataFolder: string) {
  const file = join(userDataFolder, 'studio-language')
  const unfinished = `${file}.tmp`

  return {
    read(): StudioLanguage | null {
      try {
        const stored = readFileSync(file, 'utf8')
        return isStudioLanguage(stored) ? stored : null
      } catch {
        // A file that does not exist yet, or cannot be read, means that no language was chosen.
        return null
      }
    },

    write(code: unknown): void {
      if (!isStudioLanguage(code)) throw new Error('Unsupported Studio language.')
      rmSync(unfinished, { force: true })
      // The flag wx refuses an existing file, so the removal above has to come first.
      writeFileSync(unfinished, code, { mode: 0o600, flag: 'wx' })
      renameSync(unfinished, file)
    },
  }
}
