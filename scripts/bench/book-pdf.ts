/*
 * Measures how long a browser takes to paint one comic page and pack it for a PDF. A small program
 * is bundled into a temporary folder with a page that loads it, a browser opens that page, and
 * `timePages` is run inside it. The sample page is made here and handed over as JSON, picture
 * included.
 */
import { once } from 'node:events'
import { mkdtemp, readFile, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { fileURLToPath, pathToFileURL } from 'node:url'
import { build } from 'esbuild'
import sharp from 'sharp'
import { connectToPage, startBrowser } from '../connected-page'
import { within } from '../limits'

const project = fileURLToPath(new URL('../..', import.meta.url))
const art = join(project, 'cloud/sample-universe/media/tove-close.webp')
const runs = 7

/** Paints and packs what a script hands over to the page. */
const program = `
  import { createCanvas, encodeCanvas } from './frontend/lib/media/canvas'
  import { readPng } from './frontend/lib/books/book-export/png-data'
  import { renderChapterPageToCanvas } from './frontend/lib/books/book-export/render-page'
  const canvas = createCanvas(1, 1)
  window.printPage = async (page) => {
    await renderChapterPageToCanvas(page, { canvas })
    const file = await encodeCanvas(canvas, 'Nothing was painted.')
    return readPng(await file.arrayBuffer()).data.length
  }`

/** A book of 80 pages with art is to take half a minute, so a page may take 0.3 s. */
export async function bookPdf(): Promise<void> {
  // As large as pictures come from the models.
  const picture = await sharp(await readFile(art))
    .resize(1024, 1536)
    .jpeg()
    .toBuffer()
  // As a data URL, the picture needs no server and no access to files from the page.
  const page = comicPage(`data:image/jpeg;base64,${picture.toString('base64')}`)

  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  // The program has no file of its own; `resolveDir` makes its './frontend/…' imports start at the
  // project's root. Stylesheets are left empty.
  await build({
    stdin: { contents: program, resolveDir: project },
    bundle: true,
    outfile: join(folder, 'program.js'),
    loader: { '.css': 'empty' },
  })
  const start = join(folder, 'start.html')
  await writeFile(start, '<script src="program.js"></script>')
  const browser = startBrowser(pathToFileURL(start).href, join(folder, 'browser'))
  try {
    const run = await connectToPage(folder, 'browser')
    const { time, size } = await run(timePages, JSON.stringify({ page, runs }))
    console.log(`A page of a comic as PDF, in ms: ${within(300, time)}, ${Math.round(size / 1024)} kB`)
  } finally {
    browser.kill('SIGINT')
    // The browser's own folder lies inside the one removed next, so it has to be gone before its
    // files are deleted.
    await once(browser, 'exit')
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

function comicPage(imageUrl: string) {
  // Four panels in two columns and two rows. The last, place 3, begins at x 1000 and y 1540 and
  // ends at 1880 and 2940, within the page of 1988 × 3056.
  const layers = [0, 1, 2, 3].flatMap((place) => {
    const box = {
      x: 100 + (place % 2) * 900,
      y: 100 + Math.floor(place / 2) * 1440,
      width: 880,
      height: 1400,
    }
    // `autoFit` adds the fitting of the text to the work that is measured.
    const words = { text: 'Who is filling the lamp, if nobody has been up here?', autoFit: true }
    return [
      { id: `panel-${place}`, type: 'placeholder', ...box, settings: { imageUrl, strokeWidth: 8 } },
      { id: `bubble-${place}`, type: 'bubble', parentId: `panel-${place}`, ...box, height: 300 },
      {
        id: `text-${place}`,
        type: 'text',
        parentId: `bubble-${place}`,
        ...box,
        height: 240,
        settings: words,
      },
    ]
  })
  return { widthPx: 1988, heightPx: 3056, layers }
}

/** Run in the page, which may still be opening. */
async function timePages(given: string) {
  // Everything comes in through `given`, as the page doesn't know this module's variables.
  const { page, runs } = JSON.parse(given) as { page: object; runs: number }
  const tools = window as { printPage?: (page: object) => Promise<number> }
  while (!tools.printPage) await new Promise((resolve) => setTimeout(resolve, 20))
  // The first print isn't timed: it bears what happens only once, such as compiling the code.
  let size = await tools.printPage(page)
  const begin = performance.now()
  for (let run = 0; run < runs; run++) size = await tools.printPage(page)
  // The mean of the timed runs, and the bytes of the last one.
  return { time: (performance.now() - begin) / runs, size }
}
