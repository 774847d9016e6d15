/*
 * Plays whole conversations about drawing against a running test cloud, from the request to the
 * finished picture. A request first yields an offer with pending pictures and models to choose
 * from; a further message with a model turns the offer into generation jobs. One account serves
 * all tests, so money spent in one is missing in the next, while every test that needs records
 * makes a universe of its own. Jobs wait until the first test releases them, which makes the order
 * matter: the cover at the end can't be finished before.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { isCurrentImageEditModel } from '@/frontend/lib/making/models/image-models'
import { NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import type { AgentAction, AgentChatResult } from '@/frontend/lib/ravo/chat/agent-records'
import { Refusal } from '../records/refusal'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let ada: Awaited<ReturnType<TestCloud['signIn']>>
let isHeldBack = true
/**
 * A promise runs its callback at once, so this empty function is replaced by `resolve` before a
 * test can call it.
 */
let goOn = () => undefined as void
const held = new Promise<void>((resolve) => (goOn = resolve))

const onlyHeld = 'Only to hold money'

beforeAll(async () => {
  cloud = await startTestCloud({
    async beforeJob(job) {
      // Waiting comes before refusing: a filler job that was refused at once would be over, and
      // its dollar would no longer be held while the first test counts on an almost empty account.
      if (isHeldBack) await held
      // What only holds money needn't be drawn.
      if (JSON.stringify(job).includes(onlyHeld)) throw new Refusal(409, 'Nobody needs this picture.')
    },
  })
  ada = await cloud.signIn()
})
afterAll(() => cloud.close())

const ask = async (message: string, more = {}): Promise<AgentChatResult> =>
  (await ada('POST', '/agent/chat', { message, ...more })).body

interface Offer {
  options: { model: string }[]
  pending_generations: { request_id: string; prompt: string }[]
}

/** As the Studio's card answers, with words of its own for what is to be drawn. */
function choose({ pending_generations: pending }: Offer, model: string): string {
  // “A goat” must not win: the first test sends this choice and still expects “Mara at the sea”
  // and “Oren” as the prompts.
  const actions = pending.map(({ request_id }) => ({
    type: 'generate',
    entity: 'image',
    arguments: { request_id, prompt: 'A goat', model },
  }))
  return `Use model: Any\n\nContinue all pending image generations with this exact model:\n\`\`\`json\n${JSON.stringify({ actions })}\n\`\`\``
}

/**
 * A missing action gives an empty object, so a failed expectation shows `undefined` where a
 * property access would throw. The cast checks nothing: values that aren't strings, such as an
 * offer, have to be cast once more.
 */
const dataOf = (action: AgentAction | undefined) => (action?.data ?? {}) as Record<string, string>

test('pictures begin once a model is chosen, each once, also when the money ran out on the way', async () => {
  const { id: universeId } = (await ada('POST', '/universes', { name: 'Emberlane' })).body
  const created = await ask('Create the characters Mara and Oren. Draw Mara at the sea, and draw Oren.', {
    universeId,
  })
  const { conversationId, actions = [] } = created
  expect(actions.map(({ type, entity }) => `${type} ${entity}`)).toEqual([
    'create character',
    'create character',
    'choose generation_model',
  ])
  const offer = actions[2]?.data as Offer
  expect(offer.pending_generations.map(({ prompt }) => prompt)).toEqual(['Mara at the sea', 'Oren'])

  // Each holds a dollar until it is done, and everybody begins with twenty.
  const other = { model: NANO_BANANA_MODEL, prompt: onlyHeld, settings: {}, trackProgress: true }
  // Twenty dollars less nineteen leave one, the price of a single picture. Mara's therefore begins
  // and Oren's is refused, which gives `[true, false]` below. These jobs must still be waiting by
  // then, or their money would be free again.
  for (let spent = 0; spent < 19; spent++) await ada('POST', '/ai/generate-image', other)
  const choice = choose(offer, NANO_BANANA_MODEL)
  const broken = await ask(choice, { conversationId })
  expect(broken.actions?.map(({ success }) => success)).toEqual([true, false])
  expect(broken.messages?.at(-1)).toMatchObject({
    content: expect.stringMatching(/this costs \$1.00, and you have \$0.\d+\. \[Buy credits\]/),
    taskOutcome: 'partial',
    failure: { retryable: true },
  })

  await ada('POST', '/credits/checkout-session', { amount: 5 })
  // Resuming answers with both pictures, though Mara's was begun before. The equal `operation_id`
  // below shows that hers was taken over from the broken attempt and not begun a second time.
  const whole = await ask('Continue my last request.', { conversationId, resume: true })
  expect(whole.actions?.map(({ data }) => dataOf({ data } as AgentAction).prompt)).toEqual([
    'Mara at the sea',
    'Oren',
  ])
  expect(dataOf(whole.actions?.[0]).operation_id).toBe(dataOf(broken.actions?.[0]).operation_id)
  // Every picture of this offer has begun by now, so sending the same choice again must start
  // none.
  expect((await ask(choice, { conversationId })).actions).toEqual([])

  // `goOn` frees the jobs that wait already; the flag spares later ones the wait. Without this
  // release, the polls here and in the cover test would run into their timeouts.
  isHeldBack = false
  goOn()
  const { id: mara } = dataOf(actions[0])
  const operation = `/agent/operations/${dataOf(whole.actions?.[0]).operation_id}`
  await expect
    .poll(async () => (await ada('GET', operation)).body.data, { timeout: 100_000 })
    .toMatchObject({
      status: 'succeeded',
      result: { media_type: 'image', urls: [expect.stringMatching(/^\/images\//)] },
      universe_id: universeId,
      entity_type: 'character',
      entity_id: mara,
    })
  const { urls } = (await ada('GET', operation)).body.data.result
  expect((await ada('GET', `/universes/${universeId}/characters/${mara}`)).body.gallery_images).toEqual(urls)

  // A picture that is sent along is changed, by models that can, and stays with whom it shows.
  const sent = [{ role: 'user', media: { type: 'image', urls } }]
  const change = await ask('Make it night', { conversationId, messages: sent })
  const { options } = dataOf(change.actions?.[0]) as unknown as Offer
  expect(options.filter(({ model }) => !isCurrentImageEditModel(model))).toEqual([])
  // Neither message names Mara, so a link to her page shows that the changed picture still counts
  // as hers.
  expect((await ask('Flux, please', { conversationId })).message.content).toContain(`characters/${mara})`)

  const { messages } = (await ada('GET', `/agent/conversations/${conversationId}`)).body as AgentChatResult
  expect(messages?.map(({ media }) => media)).toContainEqual({ type: 'image', urls })
})

test('the price is told for as many pictures as are drawn', async () => {
  const pier = { prompt: 'a pier' }
  const { actions, conversationId } = await ask('Draw three pictures of a pier')
  expect(actions).toMatchObject([{ data: { pending_generations: [pier, pier, pier] } }])

  // Whoever only speaks of a model pays nothing.
  for (const message of ['Is Flux expensive?', 'Don’t use Flux', 'Flux']) {
    // Each round makes a new offer for the message to answer. Naming Flux in a question or a
    // refusal starts nothing; the bare name starts the one quay.
    await ask('Draw a quay', { conversationId })
    const { actions: begun = [] } = await ask(message, { conversationId })
    expect([message, begun.filter(({ type }) => type === 'generate').length]).toEqual([
      message,
      message === 'Flux' ? 1 : 0,
    ])
  }
})

test('“her” is also who was only renamed', async () => {
  const { id: universeId } = (await ada('POST', '/universes', { name: 'Saltmere' })).body
  await ask('Create a character called Mara', { universeId })
  const { actions } = await ask('Rename Mara to Maren and draw her', { universeId })
  // The first action is the rename, the second the offer. Its prompt has to be the new name, so
  // “her” must lead to the record as it stands after the rename.
  expect(actions?.[1]?.data).toMatchObject({ pending_generations: [{ prompt: 'Maren' }] })
})

test('all who have no picture yet are drawn one by one', async () => {
  const { id: universeId } = (await ada('POST', '/universes', { name: 'Saltmere' })).body
  await ask('Create the characters Mara and Oren', { universeId })
  const { actions } = await ask('Draw all characters', { universeId })
  const offer = (actions?.[0]?.data ?? {}) as unknown as Offer
  expect(offer.pending_generations.map(({ prompt }) => prompt).toSorted()).toEqual(['Mara', 'Oren'])
})

test('of a sequence, those shots are drawn that were named, and nothing else', async () => {
  const { id: universeId } = (await ada('POST', '/universes', { name: 'Saltmere' })).body
  const universe = `/universes/${universeId}`
  const { id: movie } = (await ada('POST', `${universe}/movies`, { name: 'The Ferry' })).body
  const scenes = `${universe}/movies/${movie}/scenes`
  const { id: scene } = (await ada('POST', scenes, { title: 'Dawn' })).body
  const { id: sequence } = (await ada('POST', `${scenes}/${scene}/storyboards`, { name: 'Sequence' })).body
    .data
  const ids: string[] = []
  for (const label of ['Quay', 'Ferry', 'Letter', 'Farewell']) {
    const shot = { label, notes: `Mara sees the ${label.toLowerCase()}.` }
    const { body } = await ada('POST', `${universe}/movies/${movie}/storyboards/${sequence}/shots`, shot)
    ids.push(body.data.id)
  }
  // A second scene without shots gives “the second scene” and “The Far Bank” something to find,
  // and the reply must then say that it is empty.
  await ada('POST', scenes, { title: 'The Far Bank' })
  // Ferry, at index 1, is the shot in view: “this shot” is Ferry, “the next shot” is Letter, and
  // “the other shots” are the remaining three.
  const more = { universeId, focusContext: { entityId: scene }, shotContext: { shotId: ids[1] } }
  // Gives the prompts of the offer joined by spaces, or the text of the reply where nothing was
  // offered, so that one list can hold drawn shots and questions alike.
  const drawn = async (message: string) => {
    const { actions = [], message: reply } = await ask(message, more)
    const offer = dataOf(actions[0]) as unknown as Partial<Offer>
    return offer.pending_generations?.map(({ prompt }) => prompt).join(' ') ?? reply.content
  }
  expect([
    await drawn('Draw this shot'),
    await drawn('Draw this shot again'),
    await drawn('Draw this shot again with rain'),
    await drawn('Draw all shots at night'),
    await drawn('Draw all shots'),
    await drawn('Draw the other shots.'),
    await drawn('Draw shots 1 and 3'),
    await drawn('Draw the first shot'),
    await drawn('Draw the next shot'),
    await drawn('Draw the last two shots'),
    await drawn('Draw all shots except the last'),
    await drawn('Draw the blue shots'),
    await drawn('Draw the last shot of scene 1'),
    await drawn('Draw the shots of the second scene'),
    await drawn('Draw all shots of The Far Bank'),
  ]).toEqual([
    'Ferry',
    'Ferry',
    expect.stringContaining('Write “with rain” into it first'),
    expect.stringContaining('Write “at night” into it first'),
    'Quay Ferry Letter Farewell',
    'Quay Letter Farewell',
    'Quay Letter',
    'Quay',
    'Letter',
    'Letter Farewell',
    'Quay Ferry Letter',
    expect.stringContaining('Which shots do you mean?'),
    'Farewell',
    expect.stringContaining('The Far Bank](/'),
    expect.stringContaining('has no shots yet'),
  ])
})

test('Frames are offered at the price of models that read references, as soon as one of them has some', async () => {
  const { id: universeId } = (await ada('POST', '/universes', { name: 'Saltmere' })).body
  const universe = `/universes/${universeId}`
  const { url } = (await ada.upload('/inbox', await smallPicture())).body
  const pictured = { name: 'Mara', gallery_images: [url] }
  const { id: mara } = (await ada('POST', `${universe}/characters`, pictured)).body
  const { id: movie } = (await ada('POST', `${universe}/movies`, { name: 'The Ferry' })).body
  const scenes = `${universe}/movies/${movie}/scenes`
  const context = { characters: [{ id: mara, name: 'Mara' }] }
  const { id: scene } = (await ada('POST', scenes, { title: 'Dawn', context })).body
  const { id: sequence } = (await ada('POST', `${scenes}/${scene}/storyboards`, { name: 'Sequence' })).body
    .data
  const shots = `${universe}/movies/${movie}/storyboards/${sequence}/shots`
  const { id: shotId } = (await ada('POST', shots, { label: 'Quay', notes: 'Mara waits.' })).body.data
  const more = { universeId, focusContext: { entityId: scene }, shotContext: { shotId } }

  // The picture beside it has none, and is drawn by the same choice.
  const { actions, conversationId } = await ask('Draw this shot, and draw a pier.', more)
  const offer = dataOf(actions?.[0]) as unknown as Offer
  // The pier has no reference, yet one choice counts for both pictures, so a model that can't read
  // references may not be offered at all.
  expect(offer.options.filter(({ model }) => !isCurrentImageEditModel(model))).toEqual([])
  const { actions: begun = [] } = await ask(choose(offer, offer.options[0]?.model ?? ''), { conversationId })
  expect(begun.map(({ success }) => success)).toEqual([true, true])
})

test('a cover that was asked for is the cover once it is drawn', async () => {
  const { id: universeId } = (await ada('POST', '/universes', { name: 'Saltmere' })).body
  const { conversationId } = await ask('Make a cover for this universe', { universeId })
  await ask('Flux', { conversationId, universeId })
  // Reads the universe anew at each poll, since the cover appears only once the job is done, some
  // time after “Flux” was answered.
  const cover = async () => (await ada('GET', `/universes/${universeId}`)).body.profile_image
  await expect.poll(cover, { timeout: 100_000 }).toMatch(/^\/images\//)
})
