/*
 * Compares the time to the first paint of a packaged Studio with that of one run from its sources.
 * It builds the Studio, packs it for Linux into a temporary folder, and starts the two programs in
 * turn, seven times each. Every start is timed from the spawning of the process to the paint that
 * its page reports, and the medians are printed side by side. All files of both programs are kept
 * below the temporary folder, which is removed at the end.
 */
import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { applicationFolder } from '@/src/main/invocation'
import { pathWithOpenChromium } from '@/test/support/open-chromium'
import { buildStudio } from '../build-studio'
import { connectToPage } from '../connected-page'
import { firstPaintTime } from '../measured-studio'
import { packForLinux } from '../package/linux-package'
import { signingKey } from '../package/signed-zip'
import { median } from '../usual-time'

const starts = 7
/** Nobody answers there, for either of them. */
const studioOrigin = 'https://localhost:9'

/** An installed Studio shows its first page sooner than one that starts from the project's folder. */
export async function packagedStart(): Promise<void> {
  await buildStudio()
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  try {
    const desktopConfig = join(folder, 'desktop-config.json')
    await writeFile(desktopConfig, JSON.stringify({ studioOrigin }))
    const key = signingKey(join(folder, 'key.pem'))
    await packForLinux({ version: '1.0.0', settings: { studioOrigin, desktopConfig }, key, folder })

    const folders = { application: applicationFolder, userData: join(folder, 'project'), downloads: folder }
    const options = JSON.stringify({ studioOrigin, folders, deepLink: '' })
    // With HOME in the temporary folder and the XDG variables empty, the installed program falls
    // back to folders below HOME. That is why its windows are looked for under .cache further
    // down; a cache folder set on the machine would lead elsewhere.
    const env = {
      ...process.env,
      DISPLAY: '',
      WAYLAND_DISPLAY: '',
      HOME: folder,
      XDG_CONFIG_HOME: '',
      XDG_CACHE_HOME: '',
      XDG_DATA_HOME: '',
    }
    const fromProject = () =>
      spawn(process.execPath, ['--import', 'tsx', 'test/support/desktop-program.ts', options], {
        cwd: applicationFolder,
        env,
      })
    const installedEnv = { ...env, PATH: pathWithOpenChromium(join(folder, 'programs')) }
    const installed = () => spawn(join(folder, 'tembrel-studio/tembrel-studio'), { env: installedEnv })

    const times: { project: number[]; installed: number[] } = { project: [], installed: [] }
    // Taking turns spreads a slow spell of the machine over both programs instead of charging it
    // to one.
    for (let start = 0; start < starts; start++) {
      times.project.push(await timeStart(fromProject, join(folder, 'project/windows')))
      times.installed.push(await timeStart(installed, join(folder, '.cache/Tembrel Desktop/windows')))
    }
    console.log(
      `From the start to the first paint, in ms: installed ${median(times.installed).toFixed(0)}, ` +
        `from the project's folder ${median(times.project).toFixed(0)}`,
    )
  } finally {
    // Removal is tried again when the folder is busy or not yet empty, as it can be just after a
    // program has ended.
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

async function timeStart(start: () => ChildProcess, windows: string): Promise<number> {
  // Wall-clock time, because the paint is reported by another process: performance.now() counts
  // from a different start in each.
  const begin = Date.now()
  const program = start()
  const page = await connectToPage(windows)
  const time = (await page<number>(firstPaintTime)) - begin
  program.kill('SIGINT')
  // The next start of the same program uses the same user data, so this one has to be gone first.
  await once(program, 'exit')
  return time
}
