import { once } from 'node:events'
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { build } from 'esbuild'
import { connectToPage, startBrowser } from '../connected-page'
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
  await writeFile(
    start,
    `<script type="module">${await readFile(join(folder, 'program.js'), 'utf8')}</script>`,
  )
  const browser = startBrowser(pathToFileURL(start).href, join(folder, 'browser'))
  try {
    const run = await connectToPage(folder, 'browser')
    const files = [splatRoom(250_000), await readFile(model)].map((file) => file.toString('base64'))
    const times = await run(measure, JSON.stringify(files))
    const { bare, furnished, moving, still, hidden, sorting, picking } = times
    console.log(
      `A set of 250,000 splats: with ten models and guides, a drawing takes ${(furnished / bare).toFixed(2)} times ` +
        `as long (limit 1.3), while the camera moves ${(moving / bare).toFixed(2)} times (limit 0.2); drawn while ` +
        `still ${still}, while hidden ${hidden} times (limit 0); 56 points of the floor found in ` +
        `${picking.toFixed(0)} ms (limit 50), the first time in ${sorting.toFixed(0)}`,
    )
  } finally {
    browser.kill('SIGINT')
    await once(browser, 'exit')
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

/** Run in the page, which may still be opening. */
async function measure(given: string) {
  type Measure = (set: string, model: string) => Promise<StageTimes>
  const tools = window as { measureStage?: Measure }
  while (!tools.measureStage) await new Promise((resolve) => setTimeout(resolve, 20))
  const [set = '', model = ''] = (JSON.parse(given) as string[]).map((file) =>
    URL.createObjectURL(new Blob([Uint8Array.from(atob(file), (letter) => letter.charCodeAt(0))])),
  )
  return tools.measureStage(set, model)
}
