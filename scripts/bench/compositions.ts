/*
 * Builds a movie of 20 scenes with 20 shots each in a test cloud, seeds and compiles its main
 * composition, and then times two reads of it. The seeding and compiling go first, outside the
 * measured time, because both reads ask for what they leave behind.
 */
import { startTestCloud } from '@/cloud/test-cloud'
import { within } from '../limits'
import { makeMovieWithShots } from '../movie-with-shots'
import { usualTime } from '../usual-time'

const runs = 25

/** Each return to the window reads a film's composition and whether it can be rendered: at most 30 ms each. */
export async function compositions(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const medium = { role: 'clip_candidate', status: 'approved' }
    const movie = await makeMovieWithShots(send, { scenes: 20, shotsOfEach: 20, medium })
    await send('POST', `${movie}/compositions/seed`)
    await send('POST', `${movie}/compositions/main/compile`)

    const time = async (path: string) => {
      // An answer other than 200 stops the bench, so a quick error can't pass for a quick read.
      const read = async () => {
        const answer = await send('GET', `${movie}/compositions/main${path}`)
        if (answer.status !== 200) throw new Error(answer.body.message)
      }
      return within(30, await usualTime(runs, read), 1)
    }
    console.log(
      `Composition of 400 items, in ms: ${await time('')}, its readiness ${await time('/render-readiness')}`,
    )
  } finally {
    await cloud.close()
  }
}
