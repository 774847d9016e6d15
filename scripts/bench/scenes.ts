import { startTestCloud } from '@/cloud/test-cloud'
import { within } from '../limits'
import { makeMovieWithShots } from '../movie-with-shots'
import { usualTime } from '../usual-time'

const runs = 25

/** The movie page and all pickers of pictures read a movie's scenes with the frames of their shots: at most 50 ms. */
export async function scenes(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const medium = { role: 'start_frame' }
    const movie = await makeMovieWithShots(send, { scenes: 100, shotsOfEach: 20, medium })

    const time = await usualTime(runs, async () => {
      const { body: list } = await send('GET', `${movie}/scenes`)
      if (list[0].shot_frame_urls.length === 0) throw new Error('The scenes came without their frames.')
    })
    console.log(`List of 100 scenes with 2,000 frames, in ms: ${within(50, time, 1)}`)
  } finally {
    await cloud.close()
  }
}
