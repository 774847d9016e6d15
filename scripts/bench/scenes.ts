import { startTestCloud } from '@/cloud/test-cloud'
import { within } from '../limits'
import { makeMovieWithShots } from '../movie-with-shots'

const runs = 25

/** The movie page and all pickers of pictures read a movie's scenes with the frames of their shots: at most 50 ms. */
export async function scenes(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const medium = { role: 'start_frame' }
    const movie = await makeMovieWithShots(send, { scenes: 100, shotsOfEach: 20, medium })

    const times: number[] = []
    for (let run = 0; run < runs; run++) {
      const begin = performance.now()
      const { body: list } = await send('GET', `${movie}/scenes`)
      times.push(performance.now() - begin)
      if (list[0].shot_frame_urls.length === 0) throw new Error('The scenes came without their frames.')
    }
    times.sort((one, other) => one - other)
    console.log(
      `List of 100 scenes with 2,000 frames, in ms: ${within(50, times[Math.floor(runs / 2)] ?? 0, 1)}`,
    )
  } finally {
    await cloud.close()
  }
}
