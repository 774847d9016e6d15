/*
 * Makes a folder in which ffmpeg and ffprobe find their libraries without the packages they came
 * from. Both programs are copied first, then each copy is asked what it links to, and what is
 * found is copied into `lib` and asked in turn. Links are rewritten in the copies, while the
 * installed files stay as they are. The list of copies also tells which licenses are needed and
 * what to seal, and sealing comes last because a later change would break a signature.
 */
import { createHash } from 'node:crypto'
import { chmod, copyFile, mkdir, readdir, readFile, realpath, rm } from 'node:fs/promises'
import { basename, join } from 'node:path'
import type { MacTools } from './mac-tools'

interface MediaBundle {
  /** The folder that gets the programs. */
  folder: string
  ffmpeg: string
  ffprobe: string
  /** Where this machine's packages are installed. */
  packages: string
  tools: Pick<MacTools, 'linkedLibraries' | 'nameLibrary' | 'changeLibrary' | 'seal'>
}

interface Copy {
  /** The file that was copied. */
  source: string
  file: string
  /**
   * Decides how links are written: a library finds others beside itself, a program finds them in
   * `lib`.
   */
  isLibrary: boolean
}

/**
 * Counts the two programs as well, so the 299th library stops the packing.
 */
const mostFiles = 300
const isOfSystem = (library: string) => /^\/(usr\/lib|System\/Library)\//.test(library)

/**
 * Copies FFmpeg's programs with every library that a Mac doesn't have by itself. Gives the number of libraries, and the
 * installed packages that all of it comes from.
 */
export async function bundleMedia(bundle: MediaBundle): Promise<{ libraries: number; origins: string[] }> {
  const { folder, tools } = bundle
  await mkdir(join(folder, 'lib'), { recursive: true })
  const copies: Copy[] = []
  for (const name of ['ffmpeg', 'ffprobe'] as const) {
    // The resolved path leads into the package's own folder, from which `copyLicenses` tells the
    // package and its version.
    const source = await realpath(bundle[name])
    copies.push({ source, file: await copyProgram(source, join(folder, name)), isLibrary: false })
  }

  // From a library's file name to the digest of its content. All libraries share one folder, so a
  // name can stand for one content only.
  const digests = new Map<string, string>()
  // The list grows while it is worked through.
  for (const copy of copies) {
    for (const library of await tools.linkedLibraries(copy.file, copy.isLibrary)) {
      if (isOfSystem(library)) continue
      const source = await sourceOf(library, bundle.packages)
      // A library that names itself needs no further copy.
      if (source === copy.source) continue

      const name = basename(library)
      const digest = createHash('sha256')
        .update(await readFile(source))
        .digest('hex')
      const known = digests.get(name)
      if (known && known !== digest) throw new Error(`Conflicting native library: ${name}`)
      // The same content under a known name is copied once, which also ends the walk when
      // libraries load each other.
      if (!known) {
        digests.set(name, digest)
        const file = await copyProgram(source, join(folder, 'lib', name))
        copies.push({ source, file, isLibrary: true })
        if (copies.length > mostFiles) throw new Error('Unexpected native dependency graph')
        await tools.nameLibrary(file, `@loader_path/${name}`)
      }
      const place = copy.isLibrary ? '@loader_path' : '@executable_path/lib'
      await tools.changeLibrary(copy.file, library, `${place}/${name}`)
    }
  }

  const origins = await copyLicenses(copies, bundle)
  // Libraries before the files that load them.
  for (const { file } of copies.toReversed()) await tools.seal(file)
  return { libraries: digests.size, origins }
}

async function sourceOf(library: string, packages: string): Promise<string> {
  if (library.startsWith('@rpath/')) return realpath(join(packages, 'lib', library.slice('@rpath/'.length)))
  // The slash at the end keeps out a folder whose name merely begins the same way.
  if (library.startsWith(`${packages}/`)) return realpath(library)
  throw new Error(`Resolve native dependency before packaging: ${library}`)
}

async function copyProgram(from: string, to: string): Promise<string> {
  // If a link were left in this place, copying would write to the file it points to.
  await rm(to, { force: true })
  await copyFile(from, to)
  // Installed files can be read-only, but the tools must be able to change the copy.
  await chmod(to, 0o755)
  return to
}

/** Each package lies in a folder of its own, named after it and its version. */
async function copyLicenses(copies: Copy[], { folder, packages }: MediaBundle): Promise<string[]> {
  const licenses = join(folder, 'licenses')
  await mkdir(licenses, { recursive: true })
  const cellar = `${await realpath(packages)}/Cellar/`
  // Keeps the first two parts below `Cellar`: `x264/1/lib/libx264.dylib` becomes `x264/1`. Sources
  // that lie elsewhere are passed over.
  const sources = copies
    .filter(({ source }) => source.startsWith(cellar))
    .map(({ source }) => source.slice(cellar.length).split('/').slice(0, 2).join('/'))
  const used = [...new Set(sources)].sort()
  for (const name of used) {
    const prefix = join(licenses, name.replace('/', '-'))
    for (const file of await filesIn(join(cellar, name))) {
      if (!/^(license|copying|copyright|notice)/i.test(file)) continue
      // A folder can match the pattern too, and copying it as a file fails; such an entry is
      // skipped.
      await copyFile(join(cellar, name, file), `${prefix}-${file}`).catch(() => {})
    }
    for (const file of await filesIn(join(cellar, name, '.brew'))) {
      if (file.endsWith('.rb')) await copyFile(join(cellar, name, '.brew', file), `${prefix}-source.rb`)
    }
  }
  return used.map((name) => join(cellar, name))
}

/**
 * A folder that can't be read counts as empty, so a package without `.brew` doesn't stop the
 * packing.
 */
const filesIn = (folder: string) => readdir(folder).catch(() => [] as string[])
