import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'

const project = fileURLToPath(new URL('..', import.meta.url))
const sources = ['studio', 'frontend', 'settings', 'vite.config.ts', 'package-lock.json']

/** Builds the Studio unless the last build was made from the same sources. */
export async function buildStudio(): Promise<void> {
  const finished = join(project, 'studio-build')
  const stamp = join(finished, '.sources')
  const now = fingerprint()
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === now) return

  console.log('Building the Studio…')
  // A test runner names its own environment, in which React is built half as large again, and slow.
  process.env.NODE_ENV = 'production'
  const [{ build }, { default: config }] = await Promise.all([import('vite'), import('@/vite.config')])
  // A Studio that is open meanwhile, or a test, still finds the files of the last build.
  const outDir = join(project, '.local', `studio-build-${process.pid}`)
  await build({ ...config, build: { ...config.build, outDir }, configFile: false, logLevel: 'warn' })
  rmSync(finished, { recursive: true, force: true })
  renameSync(outDir, finished)
  writeFileSync(stamp, now)
}

/** Changes with every file that is added, removed or written; reading them all would take longer. */
function fingerprint(): string {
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
