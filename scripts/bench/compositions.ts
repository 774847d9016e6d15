import sharp from 'sharp'
import { startTestCloud } from '@/cloud/test-cloud'

const manyScenes = 20
const shotsOfEach = 20
const runs = 25

/** Each return to the window reads a film's composition and whether it can be rendered: at most 30 ms each. */
export async function compositions(): Promise<void> {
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
    const [still] = body.assets as { id: string }[]
    const take = { media_asset_id: still?.id, role: 'clip_candidate', status: 'approved' }

    const movie = `${universe}/movies/${await make(`${universe}/movies`, { name: 'Film' })}`
    for (let scene = 0; scene < manyScenes; scene++) {
      const path = `${movie}/scenes/${await make(`${movie}/scenes`, { title: `Scene ${scene}` })}`
      const storyboard = `${movie}/storyboards/${await make(`${path}/storyboards`, { name: 'Sequence' })}`
      for (let shot = 0; shot < shotsOfEach; shot++) {
        const id = await make(`${storyboard}/shots`, { label: `Shot ${scene}.${shot}` })
        await send('POST', `${movie}/shots/${id}/media`, take)
      }
    }
    await send('POST', `${movie}/compositions/seed`)
    await send('POST', `${movie}/compositions/main/compile`)

    const time = async (path: string) => {
      const times: number[] = []
      for (let run = 0; run < runs; run++) {
        const begin = performance.now()
        const answer = await send('GET', `${movie}/compositions/main${path}`)
        times.push(performance.now() - begin)
        if (answer.status !== 200) throw new Error(answer.body.message)
      }
      times.sort((one, other) => one - other)
      return (times[Math.floor(runs / 2)] ?? 0).toFixed(1)
    }
    console.log(
      `Composition of 400 items, in ms (limit 30): ${await time('')}, its readiness ${await time('/render-readiness')}`,
    )
  } finally {
    await cloud.close()
  }
}
