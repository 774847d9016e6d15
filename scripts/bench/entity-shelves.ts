/*
 * Fills a universe in a test cloud with 20 characters, 20 films and 2,000 scenes, then times how
 * long the list of one character's movies takes. Characters and films come first, because the
 * scenes refer to both by id.
 */
import { startTestCloud } from '@/cloud/test-cloud'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const manyScenes = 2000
const runs = 25

/** The movies of a character, in a universe of 2,000 written scenes that mostly tell of others: at most 50 ms. */
export async function entityShelf(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const make = async (path: string, fields: object) =>
      ((await send('POST', path, fields)).body as { id: string }).id
    const world = `/universes/${await make('/universes', { name: 'World' })}`
    const cast = await Promise.all(
      Array.from({ length: 20 }, async (_, index) => ({
        id: await make(`${world}/characters`, { name: `Character ${index}` }),
        name: `Character ${index}`,
      })),
    )
    const movies = await Promise.all(
      Array.from({ length: 20 }, (_, index) => make(`${world}/movies`, { name: `Film ${index}` })),
    )
    const content = 'She counts the lamps along the quay, and one is missing. '.repeat(100)
    for (let index = 0; index < manyScenes; index++) {
      // The two characters of a scene always differ. The first one is in the scenes whose index
      // leaves 0 or 11 when divided by 20: 200 of the 2,000, all in films 0 and 11.
      const characters = [cast[index % 20], cast[(index * 7 + 3) % 20]]
      await make(`${world}/movies/${movies[index % 20]}/scenes`, {
        title: `Scene ${index}`,
        content,
        context: { characters },
      })
    }

    const time = await usualTime(runs, async () => {
      const { body } = await send('GET', `${world}/characters/${cast[0]?.id}/movies`)
      // An empty list would be quick to send, so it must not count as a result.
      if (body.length === 0) throw new Error('The shelf came empty.')
    })
    console.log(`Shelf of a character among 2,000 scenes, in ms: ${within(50, time, 1)}`)
  } finally {
    await cloud.close()
  }
}
