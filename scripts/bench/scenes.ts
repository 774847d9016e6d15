import sharp from 'sharp'
import { startTestCloud } from '@/cloud/test-cloud'

const manyScenes = 100
const shotsOfEach = 20
const runs = 25

/** The movie page and all pickers of pictures read a movie's scenes with the frames of their shots: at most 50 ms. */
export async function scenes(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const make = async (path: string, fields: object) => {
      const { body } = await send('POST', path, fields)
      return ((body.data ?? body) as { id: string }).id
    }
    const plain = { width: 8, height: 8, channels: 3, background: 'teal' } as const
    const picture = (await sharp({ create: plain }).png().toBuffer()).toString('base64')
    const gallery_images = [`data:image/png;base64,${picture}`]
    const universe = `/universes/${await make('/universes', { name: 'World', gallery_images })}`
    const { body } = await send('GET', `/media?universe_id=${universe.split('/').at(-1)}`)
    const [frame] = body.assets as { id: string }[]

    const movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
    for (let scene = 0; scene < manyScenes; scene++) {
      const path = `${movie}/scenes/${await make(`${movie}/scenes`, { title: `Scene ${scene}` })}`
      const storyboard = `${movie}/storyboards/${await make(`${path}/storyboards`, { name: 'Sequence' })}`
      for (let shot = 0; shot < shotsOfEach; shot++) {
        const id = await make(`${storyboard}/shots`, { label: `${shot}` })
        await send('POST', `${movie}/shots/${id}/media`, { media_asset_id: frame?.id, role: 'start_frame' })
      }
    }

    const times: number[] = []
    for (let run = 0; run < runs; run++) {
      const begin = performance.now()
      const { body: list } = await send('GET', `${movie}/scenes`)
      times.push(performance.now() - begin)
      if (list[0].shot_frame_urls.length === 0) throw new Error('The scenes came without their frames.')
    }
    times.sort((one, other) => one - other)
    console.log(
      `List of 100 scenes with 2,000 frames, in ms (limit 50): ${(times[Math.floor(runs / 2)] ?? 0).toFixed(1)}`,
    )
  } finally {
    await cloud.close()
  }
}
