/**
 * Makes the folder of media programs that a Mac package can contain, of what is installed on this Mac. The folder is the
 * first argument.
 */
import { execFileSync } from 'node:child_process'
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { applicationFolder } from '@/src/main/invocation'
import { findMediaTools } from '@/src/media/media-tools'
import { bundleMedia } from './package/bundle-media'
import { fetchMacPrograms } from './package/mac-programs'
import { macTools } from './package/mac-tools'
import { layRenderer } from './package/portable-renderer'

/**
 * Without an argument the programs go to out/native/media within the application folder.
 */
const folder = process.argv[2] ?? join(applicationFolder, 'out', 'native', 'media')
const { ffmpeg, ffprobe } = findMediaTools('darwin', process.env, applicationFolder)
const packages = '/opt/homebrew'
const { libraries, origins } = await bundleMedia({ folder, ffmpeg, ffprobe, packages, tools: macTools() })

/**
 * What is fetched only passes through this temporary folder: layRenderer gets what
 * fetchMacPrograms gives back, and lays it into the folder that bundleMedia was given before.
 */
const fetched = await mkdtemp(join(tmpdir(), 'tembrel-media-'))
try {
  await layRenderer(folder, await fetchMacPrograms(fetched))
} finally {
  // Runs after a failure too, so no fetched programs stay behind.
  await rm(fetched, { recursive: true })
}

/**
 * Asks the ffmpeg that was found on this Mac, not a copy in the folder. The first three lines of
 * its answer go into the notices. Should it fail, execFileSync throws and no notices are written.
 */
const version = execFileSync(ffmpeg, ['-version'], { encoding: 'utf8' }).split('\n').slice(0, 3)
const notices = `Films are made by FFmpeg's tools, which run as separate programs.
Their source: https://ffmpeg.org/releases/ffmpeg-7.1.1.tar.xz

${version.join('\n')}

The folder "licenses" holds the licences, and tells where the sources lie: its recipes record the exact source packages and
build options of

${origins.join('\n')}
`
await writeFile(join(folder, 'NOTICES.txt'), notices)
console.log(`Bundled native renderer with ${libraries} portable libraries at ${folder}`)
