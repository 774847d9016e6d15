/*
 * Measures reading characters from a test cloud, in a universe with one character and in another
 * with 5,000. Both are filled through the API under the same session, and the reads use its
 * cookie. The list has a limit, while the times for a single character are printed side by side
 * for comparison.
 */
import { startTestCloud } from '@/cloud/test-cloud'
import { within } from '../limits'
import { usualTime } from '../usual-time'

const manyCharacters = 5000
const runs = 25

/** What a well-described character holds: two pages of lore, its parameters and a gallery. */
const character = (number: number) => ({
  name: `Character ${number}`,
  description: 'She keeps the lamp of the northern harbour and never speaks of the war. '.repeat(30),
  role: 'supporting',
  traits: ['patient', 'dry humour', 'afraid of deep water'],
  visual_identity: { hair: 'grey braid', clothing: 'oilskin coat', color_palette: ['slate', 'amber'] },
  profile_image: `/images/${number}.webp`,
  gallery_images: Array.from({ length: 8 }, (_, picture) => `/images/${number}-${picture}.webp`),
})

/** Listing 5,000 characters takes at most 100 ms; one of them is read as fast as one in a small universe. */
export async function records(): Promise<void> {
  const cloud = await startTestCloud()
  try {
    const send = await cloud.signIn()
    const add = async (path: string, fields: object) =>
      ((await send('POST', path, fields)).body as { id: string }).id

    // Makes a new universe with this many characters and returns the path of its list and of the
    // character added last. For 5,000 that is Character 4999; for one, it is the only one.
    const fill = async (count: number) => {
      const list = `/universes/${await add('/universes', { name: 'World' })}/characters`
      let id = ''
      for (let number = 0; number < count; number++) id = await add(list, character(number))
      return { list, one: `${list}/${id}` }
    }
    const [small, large] = [await fill(1), await fill(manyCharacters)]

    // Uses fetch directly and takes the raw bytes, so that parsing a long list here doesn't count
    // as time of the service.
    const read = async (path: string) =>
      (await fetch(`${cloud.origin}/api${path}`, { headers: { cookie: send.cookie } })).arrayBuffer()
    const time = (path: string) => usualTime(runs, () => read(path))
    console.log(`List of 5,000 characters, in ms: ${within(100, await time(large.list), 1)}`)
    console.log(
      `One character, in ms: ${(await time(small.one)).toFixed(1)} in a small universe, ` +
        `${(await time(large.one)).toFixed(1)} among 5,000`,
    )
    // Both universes belong to the signed-in user, so this is read with all 5,001 characters in
    // place.
    console.log(`Home feed over both, in ms: ${(await time('/studio/home')).toFixed(1)}`)
  } finally {
    await cloud.close()
  }
}
