/*
 * Measures in a real page how long a long sequence takes to open and to move on by one Shot. It
 * builds the Studio, signs in to a temporary folder, and then runs the functions at the end in the
 * page, where they use only their arguments and what the browser offers. The sequence is made
 * first through the API, since its address is what every opening needs. The times come back as
 * numbers, and their medians are held against the limits.
 */
import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { buildStudio } from '../build-studio'
import { within } from '../limits'
import { signInToStudio, visit, withStudio } from '../measured-studio'
import { median } from '../usual-time'

const openings = 5
const steps = 20

/** A sequence of 48 Shots with ten Takes each opens within a second, and the next Shot shows within a tenth of one. */
export async function sequences(): Promise<void> {
  await buildStudio()
  const folder = await mkdtemp(join(tmpdir(), 'tembrel-bench-'))
  try {
    await withStudio(folder, await signInToStudio(folder), async (page) => {
      const address = await page<string>(makeSequence)
      const opened: number[] = []
      for (let opening = 0; opening < openings; opening++) {
        // Leaves the sequence before each opening, outside the measured time. Shots still on the
        // page would otherwise end the wait in openSequence at once.
        await page(visit, '/studio/universes')
        opened.push(await page<number>(openSequence, address))
      }
      await page(visit, address)
      const stepped: number[] = []
      for (let step = 0; step < steps; step++) stepped.push(await page<number>(showNextShot))
      console.log(
        `A sequence of 48 Shots, in ms: opened in ${within(1000, median(opened))}, ` +
          `the next Shot in ${within(100, median(stepped))}`,
      )
    })
  } finally {
    await rm(folder, { recursive: true, maxRetries: 10 })
  }
}

/** Gives the address of its page. */
async function makeSequence(): Promise<string> {
  // The page may still be starting, so requests wait until its main element is there.
  while (!document.querySelector('main')) await new Promise(requestAnimationFrame)
  const headers = { 'content-type': 'application/json' }
  const send = async (path: string, body?: object) => {
    // Without a body the request stays undefined and fetch sends a GET, as for the list of media.
    const request = body && { method: 'POST', headers, body: JSON.stringify(body) }
    const answer = (await (await fetch(`/api${path}`, request)).json()) as { data?: object }
    return (answer.data ?? answer) as { id: string; assets: { id: string }[] }
  }
  const canvas = Object.assign(document.createElement('canvas'), { width: 320, height: 180 })
  const surface = canvas.getContext('2d')
  // The same canvas is painted over for each picture, in a hue three degrees further on, so that
  // the 96 pictures differ.
  const gallery_images = Array.from({ length: 96 }, (_, index) => {
    if (surface) surface.fillStyle = `hsl(${index * 3} 60% 50%)`
    surface?.fillRect(0, 0, 320, 180)
    return canvas.toDataURL()
  })
  const { id } = await send('/universes', { name: 'World', gallery_images })
  const { assets } = await send(`/media?universe_id=${id}&limit=96`)

  const movies = `/universes/${id}/movies`
  const movie = `${movies}/${(await send(movies, { name: 'Film' })).id}`
  const scene = `${movie}/scenes/${(await send(`${movie}/scenes`, { title: 'Scene' })).id}`
  const sequence = await send(`${scene}/storyboards`, { name: 'Sequence' })
  for (let shot = 0; shot < 48; shot++) {
    const made = await send(`${movie}/storyboards/${sequence.id}/shots`, { label: `Shot ${shot}` })
    for (let take = 0; take < 10; take++) {
      // Takes of one Shot lie 11 pictures apart: with 96 assets, Shot 0 gets 0, 11, 22 and so on
      // to 88, then 99 % 96 = 3, so no picture comes twice in a Shot.
      const media_asset_id = assets[(shot + take * 11) % assets.length]?.id
      await send(`${movie}/shots/${made.id}/media`, { media_asset_id, role: 'illustration_candidate' })
    }
  }
  return `/studio${scene}/storyboards/${sequence.id}`
}

/** Until the Shots show their pictures. */
async function openSequence(address: string): Promise<number> {
  const begin = performance.now()
  history.pushState({}, '', address)
  dispatchEvent(new PopStateEvent('popstate', { state: {} }))
  // Looks once per frame, so the time is exact to about one frame. One ready picture in any Shot
  // is enough to end it.
  while (!document.querySelector('[data-shot-id] [data-media-status=ready]')) {
    await new Promise(requestAnimationFrame)
  }
  return performance.now() - begin
}

async function showNextShot(): Promise<number> {
  const current = document.querySelector('[data-shot-id]:has([aria-current])')
  const next = current?.nextElementSibling?.querySelector('button')
  const begin = performance.now()
  next?.click()
  // This ends only if there is a next Shot with a button, so the number of steps must stay below
  // the 48 Shots.
  while (!next?.hasAttribute('aria-current')) await new Promise(requestAnimationFrame)
  const time = performance.now() - begin
  // The pause comes after the time was taken. It lets work that the step set off settle before the
  // next click.
  await new Promise((resolve) => setTimeout(resolve, 200))
  return time
}
