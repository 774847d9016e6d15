import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** All code whose texts people may read. */
export const readCode = () =>
  ['frontend', 'studio', 'cloud', 'src'].flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      // The shell's own messages hold every language themselves.
      .filter((path) => /(?<!\.test|\.d|translated-messages)\.tsx?$/.test(path))
      .map((path) => ({ path: join(folder, path), code: readFileSync(join(folder, path), 'utf8') })),
  )

export const readCatalogue = (language: string) =>
  readFileSync(`frontend/copy/studio-copy-${language}.json`, 'utf8')
