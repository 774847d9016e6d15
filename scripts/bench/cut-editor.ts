/*
 * Makes a ten-second film with FFmpeg, uploads it through the studio's own page, and builds a Cut
 * of 2,000 clips that all draw on it. The functions handed to `page` run inside the browser, so
 * they take their input as strings and use nothing else from this module. The Cut is opened a few
 * times from another page, then left to settle, and then dragged, edited, scrolled and played.
 * Opening is timed by the clock; the steps are measured by the work time that the page reports.
 */
import { execFileSync } from 'node:child_process'
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildStudio } from '../build-studio'
import type { ConnectedPage } from '../connected-page'
import { within } from '../limits'
import { showPage, signInToStudio, visit, withStudio } from '../measured-studio'
import { median } from '../usual-time'

/**
 * Lays clips of two seconds end to end, with source ranges that shift from clip to clip. Clip 9
 * starts at 18 and shows 1 to 3 of its source. The latest range is 7 to 9, which stays inside the
 * ten seconds of the film.
 */
const clips = (kind: string, count: number, more: object) =>
  Array.from({ length: count }, (_, index) => {
    const times = { start: index * 2, in: index % 8, out: (index % 8) + 2, duration: 2 }
    return { id: `${kind}-${index}`, ...times, ...more }
  })

const tracks = [
  { id: 'pictures', kind: 'video', clips: clips('video', 1000, { mediaId: 'video' }) },
  { id: 'titles', kind: 'text', clips: clips('text', 500, { text: { content: 'A line of text' } }) },
  { id: 'sounds', kind: 'audio', clips: clips('audio', 500, { mediaId: 'audio' }) },
]

const openings = 3
const steps = 60
/** What a frame leaves for work, in ms. */
const limit = 16

/** A Cut with 2,000 clips: how soon it opens, and what the window works for each step of what people do with it. */
export async function cutEditor(): Promise<void> {
  await buildStudio()
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  try {
    const film = join(folder, 'film.mp4')
    const picture = ['-f', 'lavfi', '-i', 'testsrc2=size=640x360:rate=30:duration=10']
    const sound = ['-f', 'lavfi', '-i', 'sine=duration=10']
    execFileSync('ffmpeg', ['-v', 'error', ...picture, ...sound, '-pix_fmt', 'yuv420p', film])
    await withStudio(folder, await signInToStudio(folder), async (page) => {
      await page(showPage)
      await page.chooseFile(film)
      const address = await page<string>(makeCut, JSON.stringify(tracks))
      const opened: number[] = []
      // Going to another page first takes the Cut off the screen. Otherwise `openCut` would find
      // the clip of the previous opening at once and measure nothing.
      for (let opening = 0; opening < openings; opening++) {
        await page(visit, '/studio/universes')
        opened.push(await page<number>(openCut, address))
      }
      // The thumbnails and lengths of what isn't used come later.
      await page(rest, '5000')
      // The keys are the names that get printed. The order is that of the measurements, and all of
      // them work on the same open Cut.
      const works = { drag, 'edit with Undo': edit, scroll, 'tick while it plays': play }
      const times: string[] = []
      for (const [name, work] of Object.entries(works)) {
        times.push(`${name} ${within(limit, await workOf(page, work), 1)}`)
      }
      console.log(
        `A Cut with 2,000 clips, in ms: opened in ${median(opened).toFixed(0)}; ` +
          `a step of each: ${times.join(', ')}`,
      )
    })
  } finally {
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

/** Milliseconds for which the page works at one step, drawing included. */
async function workOf(page: ConnectedPage, work: (steps: string) => Promise<void>): Promise<number> {
  // Five steps go first unmeasured, so that what happens just at the start of such work doesn't
  // count. The page's work time is a running total in seconds, hence the difference and the factor
  // of 1000: 0.6 s of work over 60 steps gives 10 ms a step.
  await page(work, '5')
  const before = await page.workTime()
  await page(work, String(steps))
  return (((await page.workTime()) - before) * 1000) / steps
}

const rest = (time: string) => new Promise((resolve) => setTimeout(resolve, Number(time)))

/** Gives the address of its page. */
async function makeCut(tracks: string): Promise<string> {
  const json = { 'content-type': 'application/json' }
  const send = async (path: string, body: object) => {
    // A form goes without a content type of ours, since the browser has to write the one that
    // names the boundary between the form's parts.
    const isForm = body instanceof FormData
    const request = isForm ? { body } : { headers: json, body: JSON.stringify(body) }
    const answer = await fetch(`/api${path}`, { method: 'POST', ...request })
    return (await answer.json()) as { id: string; url: string }
  }
  const { id: universeId } = await send('/universes', { name: 'World' })
  const movies = `/universes/${universeId}/movies`
  const { id: entityId } = await send(movies, { name: 'Film' })
  const form = new FormData()
  const [file] = (window as unknown as { chosen: HTMLInputElement }).chosen.files ?? []
  if (file) form.append('file', file)
  const owner = { entityType: 'movie', entityId, universeId, mediaType: 'video' }
  for (const [name, value] of Object.entries(owner)) form.append(name, value)
  const { url } = await send('/upload', form)

  // One uploaded file serves as both media, as it has a picture and a sound. The ids must equal
  // the `mediaId` of the clips in `tracks`, and the duration that of the film FFmpeg made.
  const media = ['video', 'audio'].map((type) => ({ id: type, type, url, duration: 10 }))
  const cuts = `${movies}/${entityId}/cuts`
  // The id is chosen here, so the address of the Cut is known without reading it from the answer.
  const id = crypto.randomUUID()
  const timeline = { fps: 30, tracks: JSON.parse(tracks) as object[] }
  await send(cuts, { id, name: 'Cut', data: { timeline, media } })
  return `/studio${cuts}/${id}`
}

/** Until its clips are there. */
async function openCut(address: string): Promise<number> {
  const begin = performance.now()
  history.pushState({}, '', address)
  // `pushState` changes the address without telling anyone, so the event that a router listens for
  // is sent by hand.
  dispatchEvent(new PopStateEvent('popstate', { state: {} }))
  while (!document.querySelector('[data-clip="video-0"]')) await new Promise(requestAnimationFrame)
  return performance.now() - begin
}

/** Moves a clip to and fro, a few pixels at a time. */
async function drag(count: string) {
  const clip = document.querySelector('[data-clip="audio-1"]')
  const { left = 0, top = 0 } = clip?.getBoundingClientRect() ?? {}
  const fire = (target: EventTarget | null, type: string, x: number) =>
    target?.dispatchEvent(
      new PointerEvent(type, { bubbles: true, cancelable: true, clientX: left + x, clientY: top + 9 }),
    )
  fire(clip, 'pointerdown', 9)
  for (let step = 0; step < Number(count); step++) {
    // The pointer swings between 120 and 30 pixels right of the clip's left edge, 3 pixels a step:
    // step 0 gives 120, step 30 gives 30, step 59 gives 117. Waiting for a frame after each move
    // keeps the moves from being handled in one go.
    fire(window, 'pointermove', 30 + 3 * Math.abs((step % 60) - 30))
    await new Promise(requestAnimationFrame)
  }
  // The gesture ends as cancelled, not with a `pointerup`, which would be a drop.
  fire(window, 'pointercancel', 9)
}

/** Splits the clips under the playhead, and takes it back. */
async function edit(count: string) {
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight', shiftKey: true, bubbles: true }))
  // A step is two key presses, Ctrl+B and then Ctrl+Z, with a frame after each. The number of
  // presses is therefore even and the last one is an undo, and the time of a step covers both.
  for (let step = 0; step < Number(count) * 2; step++) {
    const key = step % 2 === 0 ? 'b' : 'z'
    document.dispatchEvent(new KeyboardEvent('keydown', { key, ctrlKey: true, bubbles: true }))
    await new Promise(requestAnimationFrame)
  }
}

/** A tenth of the view with each frame. */
async function scroll(count: string) {
  const view = document.querySelector('[data-timeline]')?.parentElement
  for (let step = 0; step < Number(count); step++) {
    view?.scrollBy({ left: view.clientWidth / 10 })
    await new Promise(requestAnimationFrame)
  }
  view?.scrollTo({ left: 0 })
}

/** A tick lasts a tenth of a second. */
async function play(count: string) {
  // The first press of Space starts playing and the second stops it. For 60 steps the pause
  // between them is 6,000 ms, so dividing by the steps gives the work for a tenth of a second.
  for (const pause of [Number(count) * 100, 0]) {
    document.dispatchEvent(new KeyboardEvent('keydown', { key: ' ', code: 'Space', bubbles: true }))
    await new Promise((resolve) => setTimeout(resolve, pause))
  }
}
