/*
 * Fills a test cloud with one movie by sending it requests, one after another, because each path
 * is built from the id that an earlier answer gave. A universe comes first and brings the only
 * picture with it. Each scene then gets one storyboard, and each Shot in it is linked to that same
 * picture.
 */
import sharp from 'sharp'
import type { TestCloud } from '@/cloud/test-cloud'

type Send = Awaited<ReturnType<TestCloud['signIn']>>

/** Makes a movie whose Shots all have the same picture, linked as `medium` says, and returns its address. */
export async function makeMovieWithShots(
  send: Send,
  { scenes, shotsOfEach, medium }: { scenes: number; shotsOfEach: number; medium: object },
): Promise<string> {
  // The record may come inside `data` or be the body itself.
  const make = async (path: string, fields: object) => {
    const { body } = await send('POST', path, fields)
    return ((body.data ?? body) as { id: string }).id
  }
  const plain = { width: 8, height: 8, channels: 3, background: 'teal' } as const
  const picture = (await sharp({ create: plain }).png().toBuffer()).toString('base64')
  const gallery_images = [`data:image/png;base64,${picture}`]
  const universe = `/universes/${await make('/universes', { name: 'World', gallery_images })}`
  const { body } = await send('GET', `/media?universe_id=${universe.split('/').at(-1)}`)
  const [asset] = body.assets as { id: string }[]

  const movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
  for (let scene = 0; scene < scenes; scene++) {
    const path = `${movie}/scenes/${await make(`${movie}/scenes`, { title: `Scene ${scene}` })}`
    // A storyboard is created under its scene, but its Shots are added through its path under the
    // movie.
    const storyboard = `${movie}/storyboards/${await make(`${path}/storyboards`, { name: 'Sequence' })}`
    for (let shot = 0; shot < shotsOfEach; shot++) {
      const id = await make(`${storyboard}/shots`, { label: `Shot ${scene}.${shot}` })
      // `medium` is spread last, so a `media_asset_id` in it would win.
      await send('POST', `${movie}/shots/${id}/media`, { media_asset_id: asset?.id, ...medium })
    }
  }
  return movie
}
