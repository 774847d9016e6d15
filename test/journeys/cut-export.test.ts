/*
 * Checks three ways in which footage becomes a film file on the person's own computer: a saved Cut
 * exported with a local original, camera footage cut to a clip, and a Cut rendered from the
 * browser's editor. Films of plain red stand in for footage, so the colour of a single point tells
 * which source or layer a frame shows. The Cut comes from openCut, which stores it through the
 * page's own API and then changes the address, so a signed-in page is needed first.
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import { buildRenderProgram } from '@/cut-renderer/build-program'
import { buildLocalMediaPage } from '@/scripts/build-local-media-page'
import { createRecord } from '../support/create-record'
import { confirmSignIn } from '../support/sign-in'
import { startStudio } from '../support/studio'

// Both builds have to be finished before the first studio starts. They run side by side, and if
// one fails, no test here runs.
beforeAll(() => Promise.all([buildRenderProgram(), buildLocalMediaPage()]))

const localMedia = { TEMBREL_DESKTOP_MEDIA_PROTOTYPE: 'true' }
/**
 * The output of `which` ends in a line break, which would make a wrong path. A program that isn't
 * installed makes the call throw while the module loads.
 */
const pathOf = (program: string) => execFileSync('which', [program], { encoding: 'utf8' }).trim()

/** A Mac has them elsewhere than this machine. */
const mediaTools = { TEMBREL_FFMPEG_PATH: pathOf('ffmpeg'), TEMBREL_FFPROBE_PATH: pathOf('ffprobe') }

/**
 * Poses as a Mac on whatever machine runs the tests, with the paths of the tools really installed
 * here.
 */
const asMac = {
  system: { platform: 'darwin' as const, release: '24.1.0' },
  environment: { ...localMedia, ...mediaTools },
}

function filmRed(path: string, seconds: number) {
  // The size and length chosen here come back in the text that the app shows: 320 × 180 and 1.00 s
  // for a film of one second.
  const picture = `color=red:size=320x180:rate=30:duration=${seconds}`
  execFileSync('ffmpeg', ['-v', 'error', '-f', 'lavfi', '-i', picture, '-pix_fmt', 'yuv420p', path])
}

/** The colour of one point of a frame; the place is given in percent. */
function colourAt(film: string, seconds: number, x: number, y: number): number[] {
  // For a film of 640 × 360, the point 10, 10 gives a square of 4 × 4 pixels at 64, 36. Scaling it
  // to one pixel averages it, so noise from encoding counts less.
  const point = `crop=4:4:iw*${x / 100}:ih*${y / 100},scale=1:1`
  const frame = ['-ss', `${seconds}`, '-i', film, '-frames:v', '1', '-vf', point]
  // One pixel as rgb24 is three bytes: red, green, blue. Past the end of the film no frame comes
  // out, and the array is empty.
  return [...execFileSync('ffmpeg', ['-v', 'error', ...frame, '-f', 'rawvideo', '-pix_fmt', 'rgb24', '-'])]
}

/**
 * Encoding shifts pure red a little, so there is room on each side. Missing channels count as 0,
 * which makes an empty answer not red.
 */
const isRed = ([red = 0, green = 0, blue = 0]: number[]) => red > 200 && green < 50 && blue < 50

/** A second of a source. */
const clip = (mediaId: string | undefined, start: number) => ({ id: `at-${start}`, mediaId, start, out: 1 })

/** Two clips of a second each; a picture lies over the second one. Shows its page. */
async function openCut(web: Page): Promise<void> {
  // The request is made inside the page, so it goes to the page's own origin with the cookies of
  // the signed-in person.
  const read = <Answer>(path: string) =>
    web.evaluate(async (path) => (await (await fetch(`/api${path}`)).json()) as Answer, path)
  const [universe] = await read<{ id: string }[]>('/universes')
  const [movie] = await read<{ id: string }[]>(`/universes/${universe?.id}/movies`)
  const cuts = `/universes/${universe?.id}/movies/${movie?.id}/cuts`
  const [sample] = await read<{ id: string }[]>(cuts)
  const { data } = await read<{ data: { media: { id: string; metadata: { thumbnailUrl: string } }[] } }>(
    `${cuts}/${sample?.id}`,
  )
  const [first, second] = data.media
  const picture = { id: 'picture', type: 'image', url: first?.metadata.thumbnailUrl }
  // With start 1 and a length of 1, the picture lies over the film from second 1 to second 2,
  // exactly as long as the second clip.
  const tracks = [
    { id: 'pictures', kind: 'video', clips: [clip(first?.id, 0), clip(second?.id, 1)] },
    { id: 'over', kind: 'overlay', clips: [clip('picture', 1)] },
  ]
  const format = { id: 'small', width: 640, height: 360, aspectRatio: 16 / 9 }
  const cut = await createRecord(web, cuts, {
    id: crypto.randomUUID(),
    name: 'Two looks',
    data: { format, media: [first, second, picture], timeline: { tracks } },
  })
  // pushState changes the address without loading anything and fires no popstate event. A page
  // that has to react to the new address at once needs that event sent by hand, as the last test
  // does.
  await web.evaluate((path) => history.pushState(null, '', path), `/studio${cuts}/${cut}`)
}

test('a saved Cut becomes an MP4 on a Mac, with a local original in place of one source', async () => {
  const studio = await startStudio(asMac)
  const { page, programs } = studio
  const films = join(studio.folder, 'films')
  mkdirSync(films)
  const press = (name: string) => page.getByRole('button', { name }).click()

  await press('Connect account')
  await confirmSignIn((await programs.question('open'))[0] ?? '', { hasSample: true })
  await page.getByText('Studio is connected.').waitFor()
  const web = await studio.secondPage()
  await web.waitForURL('**/studio')
  await openCut(web)
  await page.getByText('A Cut is open in Studio.').waitFor()
  await press('Read saved Cut')
  await page.getByText('Two looks · version 1').waitFor()

  const original = join(studio.folder, 'red.MOV')
  filmRed(original, 1)
  // The answer to the file dialog is set before the press that opens it, here and at each later
  // dialog.
  programs.dialogs.accept(original)
  await press('Open video')
  await page.getByText('red.MOV · 320 × 180 · 1.00 s').waitFor()
  // The third option replaces the second source. The colours below depend on it: red at 1.5 s, but
  // not at 0.5 s.
  await page.getByLabel('Use local original for').selectOption({ index: 2 })

  const film = join(films, 'film.mp4')
  programs.dialogs.accept(film)
  await press('Export saved Cut')
  await page.getByText('Saved Cut exported and verified.').waitFor()
  // Only the finished film may lie in the folder, with no partial file beside it.
  expect(readdirSync(films)).toEqual(['film.mp4'])
  const format = execFileSync('ffprobe', ['-v', 'error', '-show_entries', 'format=duration', film])
  // One digit of precision allows a difference of less than 0.05 s from the two seconds of the
  // Cut.
  expect(Number(/[\d.]+/.exec(String(format)))).toBeCloseTo(2, 1)
  expect(isRed(colourAt(film, 0.5, 10, 10))).toBe(false)
  expect(isRed(colourAt(film, 1.5, 10, 10))).toBe(true)
  // At the same moment the corner is red and the middle isn't, because the picture covers the
  // middle only. This shows that the overlay was drawn above the local original.
  expect(isRed(colourAt(film, 1.5, 50, 50))).toBe(false)

  // The name is taken now, whatever the dialog let the person choose.
  const before = readFileSync(film)
  await press('Export saved Cut')
  await page.getByText('That output already exists. Choose a new filename.').waitFor()
  expect(readFileSync(film).equals(before)).toBe(true)

  // Quitting in the middle of an export must leave neither a second.mp4 nor a temporary file
  // behind.
  programs.dialogs.accept(join(films, 'second.mp4'))
  await press('Export saved Cut')
  await page.getByText('Exporting saved Cut').waitFor()
  await studio.quit()
  expect(readdirSync(films)).toEqual(['film.mp4'])
  // The full command lines of all processes are searched for the folder, so a renderer or ffmpeg
  // that outlived the app would be found.
  expect(execFileSync('ps', ['-axww', '-o', 'args'], { encoding: 'utf8' })).not.toContain(films)
})

test('camera footage is previewed and cut to a clip', async () => {
  const studio = await startStudio({ environment: localMedia })
  const { page, programs } = studio
  const original = join(studio.folder, 'red.mp4')
  filmRed(original, 2)

  programs.dialogs.accept(original)
  await page.getByRole('button', { name: 'Open video' }).click()
  await page.getByRole('button', { name: 'Build preview' }).click()
  await page.getByText('Preview ready.').waitFor()
  // A time above 0 shows that the preview really plays, which the message alone doesn't.
  await expect
    .poll(() => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0)

  const clip = join(studio.folder, 'clip.mp4')
  programs.dialogs.accept(clip)
  // From 0.5 to 1.5 s of a film of two seconds leaves one second, and the point checked below lies
  // in its middle.
  await page.getByLabel('In (s)').fill('0.5')
  await page.getByLabel('Out (s)').fill('1.5')
  await page.getByRole('button', { name: 'Export clip' }).click()
  await page.getByText('Export saved and verified.').waitFor()
  expect(statSync(clip).size).toBeGreaterThan(0)
  expect(isRed(colourAt(clip, 0.5, 50, 50))).toBe(true)
})

test('the open Cut becomes a film on the person’s own Mac', async () => {
  // This environment replaces the one in asMac as a whole, so the tools stay set but the flag for
  // local media is gone.
  const { page, programs, folder } = await startStudio({ ...asMac, environment: mediaTools })
  await page.getByRole('button', { name: 'Continue in browser' }).click()
  await confirmSignIn((await programs.question('open'))[0] ?? '', { hasSample: true })
  await page.getByRole('button', { name: 'Ada Byron' }).waitFor()
  await openCut(page)
  await page.evaluate(() => dispatchEvent(new PopStateEvent('popstate')))

  const film = join(folder, 'film.mp4')
  programs.dialogs.accept(film)
  await page.getByRole('button', { name: 'Export', exact: true }).click()
  await page.getByRole('button', { name: 'On this Mac' }).click()
  await page.getByRole('button', { name: 'Render on this Mac' }).click()
  await page.getByText('Video saved on your Mac').waitFor({ timeout: 90_000 })
  // Three bytes mean that a frame could be decoded at 1.5 s, so the film reaches into the second
  // clip. Its colour isn't compared.
  expect(colourAt(film, 1.5, 50, 50)).toHaveLength(3)
})
