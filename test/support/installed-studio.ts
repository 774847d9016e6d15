import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { Browser, Page } from 'playwright-core'
import { onTestFinished, vi } from 'vitest'
import { pathWithOpenChromium } from './open-chromium'
import { reachWindow } from './reach-window'
import { standInPrograms } from './stand-ins'

/** A packaged Studio, run as its person runs it: all folders of theirs lie in `home`. */
export class InstalledStudio {
  readonly programs: ReturnType<typeof standInPrograms>
  readonly #program: string
  readonly #home: string
  readonly #environment: NodeJS.ProcessEnv
  #window: { browser: Browser; page: Page } | undefined

  constructor(program: string, home: string, environment: NodeJS.ProcessEnv) {
    this.#program = program
    this.#home = home
    this.programs = standInPrograms(join(home, 'programs'))
    this.#environment = {
      ...process.env,
      // Journeys never show a window.
      DISPLAY: '',
      WAYLAND_DISPLAY: '',
      HOME: home,
      XDG_CONFIG_HOME: '',
      XDG_CACHE_HOME: '',
      XDG_DATA_HOME: '',
      PATH: pathWithOpenChromium(this.programs.folder),
      ...environment,
    }
    onTestFinished(() => this.end())
  }

  get page(): Page {
    if (!this.#window) throw new Error('The Studio is not running.')
    return this.#window.page
  }

  /** Starts the program. What it is asked for goes to the running copy, if there is one. */
  run(...asked: string[]): ChildProcess {
    return spawn(this.#program, asked, { stdio: 'inherit', env: this.#environment })
  }

  async reachWindow(): Promise<void> {
    this.#window = await reachWindow(join(this.#home, '.cache/Tembrel Desktop/windows'))
  }

  /** Follows the Studio into a start that it makes by itself. */
  async restarted(former: ChildProcess): Promise<void> {
    if (former.exitCode === null) await once(former, 'exit')
    await this.reachWindow()
  }

  /** Closes the window, with which the Studio ends. */
  async end(): Promise<void> {
    await this.#window?.page.close()
    await vi.waitFor(() => {
      if (existsSync(join(this.#home, '.config/Tembrel Desktop/running')))
        throw new Error('The Studio still runs.')
    }, 20_000)
  }
}
