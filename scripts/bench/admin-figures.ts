/*
 * Measures how long the service takes to answer for its figures with 20,000 generations stored. It
 * starts a test service, signs in, writes the rows straight into its database, then times whole
 * requests one after another.
 */
import { openDatabase } from '@/cloud/records/database'
import { startTestCloud } from '@/cloud/test-cloud'
import { within } from '../limits'
import { median } from '../usual-time'

const runs = 15

/** Each open console asks for the figures every minute, and meanwhile the service answers nobody else. */
export async function adminFigures(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const { userId } = (await send('GET', '/desktop/session')).body
    // The rows lie 13 minutes apart, so they reach back 260,000 minutes, about 180 days. One in
    // twenty has failed, which makes 1,000.
    const database = openDatabase(cloud.dataFolder)
    // As long as real ones: their prompts tell of a whole world.
    database
      .sql(
        `WITH RECURSIVE numbers (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < 20000)
         INSERT INTO generations (id, user_id, created_at, data)
         SELECT 'bench-' || n, ?, strftime('%Y-%m-%dT%H:%M:%fZ', 'now', '-' || (n * 13) || ' minutes'), json_object(
           'operation', iif(n % 3, 'image_generation', 'video_generation'), 'model', 'maker-' || (n % 7) || '/model-' || (n % 25),
           'status', iif(n % 20, 'completed', 'failed'), 'cost', n % 50 / 100.0, 'prompt', printf('%.2000c', 'x'))
         FROM numbers`,
      )
      .run(userId)
    database.close()

    const times: number[] = []
    while (times.length < runs) {
      const begin = performance.now()
      const { body } = await send('GET', '/admin/stats')
      times.push(performance.now() - begin)
      // A quick answer that leaves rows out would make the time worthless.
      if (body.generations?.total_count !== 20_000) throw new Error('The figures lack generations.')
    }
    // Only the median is held to the 50 ms; the longest is printed for comparison.
    const longest = Math.max(...times).toFixed(1)
    console.log(`Figures of 20,000 generations, in ms: ${within(50, median(times), 1)}, at most ${longest}`)
  } finally {
    await cloud.close()
  }
}
