/*
 * Runs a whole test cloud and signs in over HTTP as a browser's form would, then reads the sample
 * back through the API. The first half shows that repeated sign-ins leave a single universe; the
 * second, that lists across the app are filled and that the records of the built set refer to each
 * other. One cloud serves the file and is closed at the end.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

/**
 * The redirect isn't followed, so that the test sees the 303 itself and not the page behind it.
 */
const signIn = (email: string) =>
  fetch(`${cloud.origin}/login`, {
    method: 'POST',
    body: new URLSearchParams({ name: 'Ada', email, sample: 'on' }),
    redirect: 'manual',
  })
/**
 * Tells by its wording whether the login page offers the sample, so a new wording there has to be
 * repeated here.
 */
const offer = async () => (await (await fetch(`${cloud.origin}/login`)).text()).includes('sample universe')

test('a first sign-in makes one sample, in which every kind of list holds something', async () => {
  expect(await offer()).toBe(true)
  // Two sign-ins at once, as after a double click: both may find no sample yet, and still only one
  // may be made.
  const [first] = await Promise.all([signIn('ada@example.com'), signIn('ada@example.com')])
  expect(first?.status).toBe(303)
  // A later sign-in mustn't add another either; the single universe expected below covers all
  // three.
  await signIn('ada@example.com')
  expect(await offer()).toBe(false)

  const send = await cloud.signIn('ada@example.com')
  const read = async (path: string) => (await send('GET', path)).body
  const universes = await read('/universes')
  expect(universes).toHaveLength(1)
  const universe = `/universes/${universes[0].id}`
  const characters: { id: string; name: string; updated_at: string }[] = await read(`${universe}/characters`)
  // Dates in ISO form sort correctly as text. Tove has to be first in the list as it comes and
  // also the one changed last.
  const newest = characters.toSorted((one, other) => other.updated_at.localeCompare(one.updated_at))
  expect([characters[0]?.name, newest[0]?.name]).toEqual(['Tove Aldern', 'Tove Aldern'])
  const [movie] = await read(`${universe}/movies`)
  const [book] = await read(`${universe}/books`)
  const [scene] = await read(`${universe}/movies/${movie.id}/scenes`)
  const [chapter] = await read(`${universe}/books/${book.id}/chapters`)
  // Some answers are bare arrays and others wrap theirs, hence the different ways to unpack them.
  const lists = [
    chapter.pages,
    ...(await Promise.all(
      [
        ...['characters', 'places', 'items', 'relationships'].map((kind) => `${universe}/${kind}`),
        `${universe}/movies/${movie.id}/cuts`,
        `${universe}/movies/${movie.id}/final-cuts`,
        `${universe}/movies/${movie.id}/compositions/main/proposals`,
        `${universe}/books/${book.id}/chapters`,
        `${universe}/books/${book.id}/versions`,
      ].map(read),
    )),
    (await read(`${universe}/movies/${movie.id}/scenes/${scene.id}/storyboards`)).data.items,
    (await read(`${universe}/movies/${movie.id}/production-runs`)).data.items,
    (await read('/inbox')).items,
    (await read('/collections')).collections,
    (await read('/ai/generations')).generations,
    (await read('/user/custom-voices')).customVoices,
    await read('/workflow-templates'),
    await read(`/workflows?universeId=${universes[0].id}&entityType=character&entityId=${characters[0]?.id}`),
    (await read(`/ai/generations?promptTemplateKey=custom:${(await read('/user/prompts'))[0].id}`))
      .generations,
  ]
  // Keeps the empty lists, so a failure shows how many there are but not which.
  expect(lists.filter((list) => list.length === 0)).toEqual([])
  const place = (await read(`${universe}/places`)).find(
    ({ name }: { name: string }) => name === 'The Violet Side',
  )
  const scope = new URLSearchParams({
    universe_id: universes[0].id,
    entity_type: 'place',
    entity_id: place.id,
  })
  // The order matters: the finished set comes first, then the job for the views it was built from.
  const [set, views] = await read(`/ai/stage/atlas/jobs?${scope}`)
  const layout = await read(`/ai/stage/atlas/scene?${scope}`)
  // Follows the chain backwards: the set names the job of its views, and that job names the layout
  // it was drawn from.
  expect([set.status, set.source_job_id, views.scene_revision]).toEqual(['completed', views.id, layout.id])
  expect(place.gallery_3d).toMatchObject([{ kind: 'splat', url: set.output.splat_url }])
  expect(universes[0]).toMatchObject({ gallery_audios: [expect.stringMatching(/\.wav$/)] })
}, 60_000)
