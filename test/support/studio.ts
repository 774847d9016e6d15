import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { copyFileSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Browser, Page } from 'playwright-core'
import { onTestFinished } from 'vitest'
import { type CloudOptions, type RunningCloud, startCloud } from '@/cloud/server'
import { createCertificate } from '@/shell/certificate'
import { reachWindow } from './reach-window'
import { standInPrograms } from './stand-ins'

const project = fileURLToPath(new URL('../..', import.meta.url))

interface StudioOptions {
  /** Reaches the service over https. */
  isSecure?: boolean
  /** The system that the desktop takes this machine for. */
  system?: { platform: NodeJS.Platform; release: string }
  environment?: NodeJS.ProcessEnv
  /** Holds the service's long work back, or lets it fail. */
  beforeJob?: CloudOptions['beforeJob']
}

/** The whole product in fresh folders: the service, the host and its window. */
export async function startStudio(options: StudioOptions = {}): Promise<Studio> {
  const folder = mkdtempSync(join(tmpdir(), 'tembrel-journey-'))
  // Trusted by the desktop under test and by nothing else.
  const certificate = createCertificate('localhost')
  writeFileSync(join(folder, 'authority.pem'), certificate.cert)
  const cloud = await startCloud({
    port: 0,
    dataFolder: join(folder, 'cloud'),
    beforeJob: options.beforeJob,
    ...(options.isSecure && { tls: certificate }),
  })
  const studio = new Studio(folder, cloud, options)
  onTestFinished(() => studio.end())
  await studio.start()
  return studio
}

export class Studio {
  readonly folder: string
  readonly origin: string
  /** What the desktop keeps from run to run. */
  readonly userData: string
  readonly programs: ReturnType<typeof standInPrograms>
  readonly #cloud: RunningCloud
  readonly #options: StudioOptions
  #desktop: ChildProcess | undefined
  readonly #browsers: Browser[] = []
  #page: Page | undefined

  constructor(folder: string, cloud: RunningCloud, options: StudioOptions) {
    this.folder = folder
    this.origin = cloud.origin.replace('https://127.0.0.1', 'https://localhost')
    this.userData = join(folder, 'desktop')
    this.programs = standInPrograms(join(folder, 'programs'))
    this.#cloud = cloud
    this.#options = options
  }

  /** The page in the window. Every start brings a new one. */
  get page(): Page {
    if (!this.#page) throw new Error('The Studio is not running.')
    return this.#page
  }

  async start(): Promise<void> {
    this.#desktop = this.#run()
    await this.connect()
  }

  /** Reaches the page in the window anew, as after a crash. */
  async connect(): Promise<void> {
    this.#page = await this.#reachWindow(0)
  }

  /** The page in the window that was opened second. */
  secondPage(): Promise<Page> {
    return this.#reachWindow(1)
  }

  async #reachWindow(number: number): Promise<Page> {
    const { browser, page } = await reachWindow(join(this.userData, 'windows'), number)
    this.#browsers.push(browser)
    return page
  }

  /** Another device, which reaches the same service. */
  async startDevice(): Promise<Studio> {
    const folder = join(this.folder, 'device')
    mkdirSync(folder)
    copyFileSync(join(this.folder, 'authority.pem'), join(folder, 'authority.pem'))
    const device = new Studio(folder, this.#cloud, this.#options)
    onTestFinished(() => device.quit())
    await device.start()
    return device
  }

  /** A second start beside the running one. Settles when it has ended. */
  async startAgain(deepLink = ''): Promise<void> {
    await once(this.#run(deepLink), 'exit')
  }

  /** Ends the desktop as Ctrl+C does. */
  async quit(): Promise<void> {
    await Promise.all(this.#browsers.splice(0).map((browser) => browser.close()))
    if (this.#desktop?.exitCode === null) {
      this.#desktop.kill('SIGINT')
      await this.ended()
    }
  }

  /** Settles when the desktop has ended by itself. */
  async ended(): Promise<void> {
    if (this.#desktop?.exitCode === null) await once(this.#desktop, 'exit')
  }

  async end(): Promise<void> {
    await this.quit()
    await this.#cloud.close()
    rmSync(this.folder, { recursive: true, force: true })
  }

  #run(deepLink = ''): ChildProcess {
    const options = {
      studioOrigin: this.origin,
      folders: { application: project, userData: this.userData, downloads: this.folder },
      deepLink,
      ...this.#options.system,
    }
    return spawn(
      process.execPath,
      ['--import', 'tsx', 'test/support/desktop-program.ts', JSON.stringify(options)],
      {
        cwd: project,
        stdio: 'inherit',
        env: {
          ...process.env,
          // Journeys never show a window.
          DISPLAY: '',
          WAYLAND_DISPLAY: '',
          PATH: [this.programs.folder, process.env.PATH].join(delimiter),
          NODE_EXTRA_CA_CERTS: join(this.folder, 'authority.pem'),
          ...this.#options.environment,
        },
      },
    )
  }
}
