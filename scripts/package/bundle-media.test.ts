/*
 * Tries `bundleMedia` on plain text files in a temporary folder, so that no Mac and no real FFmpeg
 * are needed. The first line of such a file is its own name and the others are what it loads. The
 * tools given to `bundleMedia` read and rewrite these lines, and the tests then read the copies to
 * see where their links lead.
 */
import {
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  realpathSync,
  rmSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'
import { bundleMedia } from './bundle-media'

/** Stand-ins for programs and libraries: each file names what it loads, a line for each. */
const tools = {
  linkedLibraries: async (file: string) => readFileSync(file, 'utf8').split('\n').slice(1),
  nameLibrary: async (file: string, name: string) =>
    writeFileSync(file, [name, ...readFileSync(file, 'utf8').split('\n').slice(1)].join('\n')),
  // Replaces the first match only, which is enough while a file names each library once.
  changeLibrary: async (file: string, from: string, to: string) =>
    writeFileSync(file, readFileSync(file, 'utf8').replace(from, to)),
  seal: async () => {},
}

/** A machine with these files, each with what it loads. `~` is the folder of its packages. */
function machine(files: Record<string, string[]>) {
  // Resolved, because the temporary folder can itself be a link and `bundleMedia` works with
  // resolved paths.
  const root = realpathSync(mkdtempSync(join(tmpdir(), 'media-')))
  onTestFinished(() => rmSync(root, { recursive: true }))
  const packages = join(root, 'packages')
  for (const [name, loads] of Object.entries(files)) {
    mkdirSync(dirname(join(packages, name)), { recursive: true })
    writeFileSync(join(packages, name), [name, ...loads].join('\n').replaceAll('~', packages))
  }
  const folder = join(root, 'media')
  const [ffmpeg, ffprobe] = [join(packages, 'bin/ffmpeg'), join(packages, 'bin/ffprobe')]
  return { folder, run: () => bundleMedia({ folder, ffmpeg, ffprobe, packages, tools }) }
}

test('nothing in the folder loads a library from outside, but for those of the system', async () => {
  const system = '/usr/lib/libSystem.B.dylib'
  const { folder, run } = machine({
    'bin/ffmpeg': ['~/Cellar/x264/1/lib/libx264.dylib', system],
    'bin/ffprobe': ['@rpath/libz.dylib'],
    'Cellar/x264/1/lib/libx264.dylib': ['@rpath/libz.dylib'],
    'Cellar/x264/1/COPYING': [],
    'lib/libz.dylib': [system],
  })
  // `libz.dylib` is loaded by both ffprobe and `libx264.dylib` but counts once, and the system's
  // library doesn't count.
  expect((await run()).libraries).toBe(2)
  const loadedBy = (name: string) => readFileSync(join(folder, name), 'utf8').split('\n').slice(1)
  expect(loadedBy('ffmpeg')).toEqual(['@executable_path/lib/libx264.dylib', system])
  expect(loadedBy('ffprobe')).toEqual(['@executable_path/lib/libz.dylib'])
  expect(loadedBy('lib/libx264.dylib')).toEqual(['@loader_path/libz.dylib'])
  // `libz.dylib` lies outside `Cellar`, so no package is known for it and no license is copied.
  expect(readdirSync(join(folder, 'licenses'))).toEqual(['x264-1-COPYING'])
})

// In the second case the files differ although neither loads anything: their first lines are
// `a/libz.dylib` and `b/libz.dylib`, which gives them different digests.
test.each([
  [
    'a library from elsewhere',
    { 'bin/ffmpeg': ['/usr/local/lib/libz.dylib'], 'bin/ffprobe': [] },
    'Resolve native dependency before packaging: /usr/local/lib/libz.dylib',
  ],
  [
    'two libraries of one name',
    {
      'bin/ffmpeg': ['~/a/libz.dylib'],
      'bin/ffprobe': ['~/b/libz.dylib'],
      'a/libz.dylib': [],
      'b/libz.dylib': [],
    },
    'Conflicting native library: libz.dylib',
  ],
])('%s stops the packing', async (_, files, sentence) => {
  await expect(machine(files).run()).rejects.toThrow(sentence)
})
