/*
 * Compares how long a large set takes to draw under several conditions, in a browser started for
 * this alone. The measuring program is bundled into a temporary page, the set and a model are
 * handed over as text, and the page returns its times. These are then printed mostly as ratios to
 * the bare drawing.
 */
import { once } from 'node:events'
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { build } from 'esbuild'
import { connectToPage, startBrowser } from '../connected-page'
import { within } from '../limits'
import type { StageTimes } from '../measured-stage'
import { splatRoom } from '../splat-room'

const project = fileURLToPath(new URL('../..', import.meta.url))
const model = join(project, 'cloud/sample-universe/media/tove-in-her-coat.glb')

/**
 * A set of 250,000 splats. Without a graphics card, each drawing takes seconds, so that only their ratio tells
 * something.
 */
export async function stage(): Promise<void> {
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  await build({
    entryPoints: [join(project, 'scripts/measured-stage.ts')],
    bundle: true,
    format: 'esm',
    outfile: join(folder, 'program.js'),
  })
  const start = join(folder, 'start.html')
  // Chromium doesn't load module scripts from file addresses, so the bundle is written into the
  // page itself.
  await writeFile(
    start,
    `<script type="module">${await readFile(join(folder, 'program.js'), 'utf8')}</script>`,
  )
  const browser = startBrowser(pathToFileURL(start).href, join(folder, 'browser'))
  try {
    const run = await connectToPage(folder, 'browser')
    // Only text passes through JSON, so both files travel as Base64 and become bytes again in the
    // page.
    const files = [splatRoom(250_000), await readFile(model)].map((file) => file.toString('base64'))
    const times = await run(measure, JSON.stringify(files))
    const { bare, furnished, moving, still, hidden, sorting, picking } = times
    // If a bare drawing takes 2,000 ms and a furnished one 2,500, the ratio is 1.25, within 1.3.
    // The limit of 0 for a still or hidden stage means that it isn't drawn at all. The first
    // search for points has no limit and is only told.
    console.log(
      `A set of 250,000 splats: with ten models and guides, a drawing takes ${within(1.3, furnished / bare, 2)} times ` +
        `as long, while the camera moves ${within(0.2, moving / bare, 2)} times; drawn while ` +
        `still ${within(0, still)}, while hidden ${within(0, hidden)} times; 56 points of the floor found in ` +
        `${within(50, picking)} ms, the first time in ${sorting.toFixed(0)}`,
    )
  } finally {
    browser.kill('SIGINT')
    // The browser's profile lies in the folder, so the folder is removed only once the browser has
    // gone.
    await once(browser, 'exit')
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

/** Run in the page, which may still be opening. */
async function measure(given: string) {
  type Measure = (set: string, model: string) => Promise<StageTimes>
  const tools = window as { measureStage?: Measure }
  while (!tools.measureStage) await new Promise((resolve) => setTimeout(resolve, 20))
  // atob gives one character per byte, whose code is the byte. The object addresses let the stage
  // load both files as if they were fetched.
  const [set = '', model = ''] = (JSON.parse(given) as string[]).map((file) =>
    URL.createObjectURL(new Blob([Uint8Array.from(atob(file), (letter) => letter.charCodeAt(0))])),
  )
  return tools.measureStage(set, model)
}
