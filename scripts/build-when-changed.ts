import { createHash } from 'node:crypto'
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs'
import { basename, dirname, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const project = fileURLToPath(new URL('..', import.meta.url))

interface Built {
  /** Where the result lies, from the project's folder. */
  folder: string
  /** Files and folders from which it is made. */
  sources: string[]
  build: (outDir: string) => Promise<unknown>
}

/** Builds unless the last build was made from the same sources. */
export async function buildWhenChanged({ folder, sources, build }: Built): Promise<void> {
  const finished = join(project, folder)
  const stamp = join(finished, '.sources')
  const now = fingerprint(sources)
  const isBuilt = () => existsSync(stamp) && readFileSync(stamp, 'utf8') === now
  if (isBuilt()) return

  // Whoever uses the last build meanwhile, such as a test, still finds its files.
  const outDir = join(project, '.local', `${basename(folder)}-${process.pid}`)
  const former = `${outDir}-former`
  await build(outDir)
  writeFileSync(join(outDir, basename(stamp)), now)
  mkdirSync(dirname(finished), { recursive: true })
  // Another run may have built the same meanwhile, such as a test beside a start.
  if (!isBuilt()) {
    if (existsSync(finished)) renameSync(finished, former)
    renameSync(outDir, finished)
  }
  for (const left of [outDir, former]) rmSync(left, { recursive: true, force: true })
}

/** Changes with every file that is added, removed or written; reading them all would take longer. */
function fingerprint(sources: string[]): string {
  const hash = createHash('sha256')
  for (const source of sources) {
    const path = join(project, source)
    const files = statSync(path).isDirectory()
      ? readdirSync(path, { recursive: true, encoding: 'utf8' })
      : ['']
    for (const file of files.sort()) {
      if (/\.test\.tsx?$/.test(file)) continue
      const { mtimeMs, size } = statSync(join(path, file))
      hash.update(`${source}/${file} ${mtimeMs} ${size}\n`)
    }
  }
  return hash.digest('hex')
}
