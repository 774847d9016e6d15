/*
 * Talks to Ravo over HTTP, in a test cloud that is started once, and checks both the replies and
 * what the records hold afterwards. The tests share Ada and her universe Emberlane and run in the
 * order in which they stand. Several expect exact lists or counts, so some delete what they made,
 * and others begin a universe or sign in another user. Within a chat the order of the messages
 * matters too, since a reply leans on what was said before it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { openDatabase } from '../records/database'
import { Store } from '../records/store'
import { signInUser } from '../sessions/users'
import { startTestCloud, type TestCloud } from '../test-cloud'
import { addMessage, createChat } from './chats'

let cloud: TestCloud
let ada: Awaited<ReturnType<TestCloud['signIn']>>
let universe: { id: string }

beforeAll(async () => {
  cloud = await startTestCloud()
  ada = await cloud.signIn()
  // The first test quotes the second sentence of this description word for word, so the two change
  // together.
  const fields = { name: 'Emberlane', description: 'A street of lamps. Vesper lights them at dusk.' }
  universe = (await ada('POST', '/universes', fields)).body
})
afterAll(() => cloud.close())

/**
 * `more` is spread last and may replace the universe. The status is dropped here; tests that need
 * it call `ada` themselves.
 */
const ask = async (message: string, more = {}) =>
  (await ada('POST', '/agent/chat', { message, universeId: universe.id, ...more })).body

test('a question is answered from what stands in its universe, and the chat is kept', async () => {
  // The Studio's preamble and the mention at the end of the message are for Ravo to read. The
  // title expected below contains neither.
  const page = 'Current context: Emberlane\n\n'
  const { conversationId, message } = await ask(
    `${page}Who lights the lamps? @entity:universe:${universe.id}`,
  )
  expect(message.content).toContain(
    `Vesper lights them at dusk. ([Emberlane](/studio/universes/${universe.id}))`,
  )

  // What is answered here doesn't matter. It is the second turn in the same chat, which makes four
  // messages in the order of the talk.
  await ask('And who puts them out?', { conversationId })
  const { body: chat } = await ada('GET', `/agent/conversations/${conversationId}`)
  expect(chat).toMatchObject({ title: 'Who lights the lamps?', universe_id: universe.id })
  expect(chat.messages.map(({ role }: { role: string }) => role)).toEqual([
    'user',
    'assistant',
    'user',
    'assistant',
  ])
})

test('a chat is called by the first sentences of what was asked', async () => {
  // The message has 19 + 20 × 17 = 359 characters, far more than a title may have. The pattern
  // below also demands that the cut falls at the end of a sentence, not within one.
  const { conversationId } = await ask(`Describe the pier. ${'It lies far out. '.repeat(20)}`)
  const { title } = (await ada('GET', `/agent/conversations/${conversationId}`)).body
  expect(title).toMatch(/^Describe the pier\. .*It lies far out\.$/)
  expect(title.length).toBeLessThanOrEqual(160)
})

test('a chat is renamed, pinned and laid into the trash without becoming a newer one', async () => {
  const { conversationId } = await ask('Who lights the lamps?')
  const chats = async () => (await ada('GET', '/agent/conversations')).body
  const chat = (await chats()).find(({ id }: { id: string }) => id === conversationId)
  // Pinning is taken back at the end, so that the title and the trash are the only differences
  // left to expect.
  for (const change of [{ title: ' Lamps ' }, { pinned: true }, { trashed: true }, { pinned: false }]) {
    expect((await ada('PATCH', `/agent/conversations/${conversationId}`, change)).status).toBe(200)
  }
  const changed = (await chats()).find(({ id }: { id: string }) => id === conversationId)
  // The whole record is compared, so a time of last change that moved along with one of these
  // edits would fail here. The title has lost its outer blanks, and a chat in the trash is still
  // listed.
  expect(changed).toEqual({ ...chat, title: 'Lamps', deleted_at: expect.any(String) })
  expect((await ada('PATCH', `/agent/conversations/${conversationId}`, { title: ' ' })).status).toBe(400)

  // To another user the chat answers as if it didn't exist, not as if it were forbidden.
  const eve = await cloud.signIn('eve@example.com')
  expect((await eve('GET', `/agent/conversations/${conversationId}`)).status).toBe(404)
})

test('a task is gone on with after the service went down, and never done twice', async () => {
  const asked = { message: 'Create the character Odo Finch', universeId: universe.id }
  const database = openDatabase(cloud.dataFolder)
  // The store has to belong to the same user as `ada`; otherwise the requests below wouldn't find
  // the chat.
  const store = new Store(database, signInUser(database, { name: 'Ada', email: 'ada@example.com' }).id)
  const chat = createChat(store, universe.id, asked.message)
  addMessage(chat, { role: 'user', content: asked.message }, store)
  // Together with the message above, this is what `answerIn` has stored when it begins to work:
  // the question and its task, but no reply. `heard` is 0 because the chat was empty before the
  // question.
  store.change(chat, { task: { asked, heard: 0, finished: {} } })
  database.close()

  const path = `/agent/conversations/${chat.id}`
  const lastMessage = async () => (await ada('GET', path)).body.messages.at(-1)
  // No reply was ever stored, yet the chat shows a failed one in its place.
  expect(await lastMessage()).toMatchObject({ role: 'assistant', taskOutcome: 'failed' })
  // With `resume`, the work comes from the `asked` of the kept task, not from the words sent here.
  // Once answered, the task is set to null; a second call then finds a reply at the end of the
  // chat and gives it back without adding a message or doing anything.
  const goOn = () => ask('Continue my last request', { conversationId: chat.id, resume: true })
  const { message } = await goOn()
  // The end of a reply may not have arrived.
  expect((await goOn()).message).toEqual(message)
  expect(await lastMessage()).toMatchObject(message)
  const { body } = await ada('GET', `/universes/${universe.id}/characters`)
  expect(body.filter(({ name }: { name: string }) => name === 'Odo Finch')).toHaveLength(1)

  await ada('PATCH', path, { trashed: true })
  // A chat in the trash refuses new messages before any work begins, so no second Odo comes of
  // this.
  expect((await ada('POST', '/agent/chat', { ...asked, conversationId: chat.id })).status).toBe(409)
  // Odo is the only character so far, hence `body[0]`. If he stayed, the exact list of names in
  // the test about Ana would fail.
  await ada('DELETE', `/universes/${universe.id}/characters/${body[0].id}`)
})

test('whoever listens hears of the chat first, and of the whole reply last', async () => {
  const answer = await fetch(`${cloud.origin}/api/agent/chat/stream`, {
    method: 'POST',
    headers: { cookie: ada.cookie, 'content-type': 'application/json' },
    body: JSON.stringify({
      conversationId: 'new',
      message: 'Who lights the lamps?',
      universeId: universe.id,
    }),
  })
  // Takes just the names of the events from the stream. The exact list below also says that a
  // plain question reports no other steps on the way.
  const events = (await answer.text()).matchAll(/^event: (\w+)$/gm)
  expect(Array.from(events, ([, type]) => type)).toEqual(['conversation', 'status', 'done'])
})

const places = async () => (await ada('GET', `/universes/${universe.id}/places`)).body.length

test('nothing is deleted unless the next message agrees', async () => {
  const { conversationId } = await ask('Create a place called the Pier')
  // A question in between lets the offer to delete lapse, so the first “Yes” agrees to nothing.
  // The wish has to be repeated, and only the “Yes, please.” right behind it removes the place.
  for (const [message, left] of [
    ['Delete the Pier', 1],
    ['Who lights the lamps?', 1],
    ['Yes', 1],
    ['Delete the place “the Pier”', 1],
    ['Yes, please.', 0],
  ] as const) {
    await ask(message, { conversationId })
    // The message is compared along with the count so that a failure tells at which step it
    // happened; the same is done in other loops below.
    expect([message, await places()]).toEqual([message, left])
  }
})

test('a yes means the question that stands before the person, whatever another window has asked since', async () => {
  const { conversationId } = await ask('Create the places Mole and Quay')
  // `shown` is what the first window has on its screen: four messages, ending with the question
  // about Mole.
  const { messages: shown } = await ask('Delete Mole', { conversationId })
  // Plays the second window. It sends no list of messages, so the whole chat counts as seen.
  await ask('Delete Quay', { conversationId })
  // The chat now holds six messages, but the last reply that this window shows is at index 3. As
  // another reply follows it, `countSeen` gives 4, and “Yes” is read against the question about
  // Mole. Taken against the whole chat, it would delete Quay.
  await ask('Yes', { conversationId, messages: [...shown, { role: 'user', content: 'Yes' }] })
  const { body } = await ada('GET', `/universes/${universe.id}/places`)
  expect(body.map(({ name }: { name: string }) => name)).toEqual(['Quay'])
  // The last test expects exactly one Quay in this universe.
  await ada('DELETE', `/universes/${universe.id}/places/${body[0].id}`)
})

test('a whole universe is only deleted by the word that its page asks for, too', async () => {
  const { id } = (await ada('POST', '/universes', { name: 'Ash' })).body
  const { conversationId } = await ask('Delete Ash')
  // “Yes” is enough for a place, but not for a universe. It doesn't spoil the offer either: the
  // word sent right after it still counts.
  for (const [message, status] of [
    ['Yes', 200],
    ['DELETE', 404],
  ] as const) {
    await ask(message, { conversationId })
    expect([message, (await ada('GET', `/universes/${id}`)).status]).toEqual([message, status])
  }
})

test('“this shot” never means the scene around it', async () => {
  const fields = { name: 'Ferry' }
  const { id: movie } = (await ada('POST', `/universes/${universe.id}/movies`, fields)).body
  const path = `/universes/${universe.id}/movies/${movie}/scenes`
  const { id: scene } = (await ada('POST', path, { title: 'Arrival' })).body
  const focusContext = { universeId: universe.id, entityType: 'scene', entityId: scene }
  const answers = []
  // These go to four separate chats, so no pending question carries over from one to the next.
  // Nobody agrees to any of them, and the scene lives on to be asked about again.
  for (const what of ['this shot', 'this scene', 'this film', 'the scene Arrival from Ferry']) {
    answers.push((await ask(`Delete ${what}`, { focusContext })).message.content)
  }
  // On the page of a scene, no shot is known, so the first reply points elsewhere instead of
  // falling back to the scene. “This film” does reach outwards, to the movie that holds the scene.
  // A scene may also be named with its movie, wherever one is.
  expect(answers).toEqual([
    expect.stringContaining('look under “Actions”'),
    expect.stringContaining('the scene [Arrival]'),
    expect.stringContaining('the movie [Ferry]'),
    expect.stringMatching(/^Shall I delete the scene \[Arrival\]\S+\? /),
  ])
})

test('whoever is meant by two names is asked for, and the answer completes the wish', async () => {
  const { conversationId } = await ask('Create the characters Ana Holt and Ana Reyes')
  const { message } = await ask('Rename Ana to Anna', { conversationId })
  expect(message.content).toMatch(/^Which one do you mean: .*Ana Holt.* or .*Ana Reyes/)
  // The answer takes the place of the unclear “Ana”, so the wish becomes “Rename Ana Reyes to
  // Anna”. The other Ana keeps her name.
  await ask('Ana Reyes', { conversationId })
  const { body } = await ada('GET', `/universes/${universe.id}/characters`)
  expect(body.map(({ name }: { name: string }) => name)).toEqual(['Ana Holt', 'Anna'])
})

test('whoever has several universes is asked in which one something is to lie', async () => {
  const eve = await cloud.signIn('eve@example.com')
  const [, nova] = [
    await eve('POST', '/universes', { name: 'Ash' }),
    await eve('POST', '/universes', { name: 'Nova' }),
  ]
  // Sent without `ask`, which would add the id of Ada's universe. With two universes of her own
  // and none named, Eve has to be asked, and her “Nova” completes the first message.
  const { conversationId } = (await eve('POST', '/agent/chat', { message: 'Create a place called Quay' }))
    .body
  await eve('POST', '/agent/chat', { message: 'Nova', conversationId })
  const { body } = await eve('GET', `/universes/${nova.body.id}/places`)
  expect(body.map(({ name }: { name: string }) => name)).toEqual(['Quay'])
})

test('nothing is renamed, deleted or made again on a mere resemblance', async () => {
  const saved = async () =>
    (await ada('GET', `/universes/${universe.id}/characters`)).body.map(({ name }: { name: string }) => name)
  const { conversationId } = await ask('Create the characters Lisa Brown and Bert')
  const before = await saved()
  // All of these go to one chat, and the order is part of the test. “Yes” follows a wish to delete
  // something that isn't Bert himself, so it must find no offer to agree to. Bert exists already
  // and isn't made twice, and a character without a name isn't made at all.
  for (const message of [
    'Rename Lisa Meyer to Storm',
    'Bert is great',
    'Rename Bert’s dog to Rex',
    'Delete Bert’s letter',
    'Yes',
    'Remove Bert from the scene',
    'Create a character called Bert',
    'Create a character',
    'You choose',
    'Create a character',
    'List my places',
    'Undo that',
    'A fisherman',
  ]) {
    await ask(message, { conversationId })
    expect([message, await saved()]).toEqual([message, before])
  }
  const { id: lisa } = (await ada('GET', `/universes/${universe.id}/characters`)).body.find(
    ({ name }: { name: string }) => name === 'Lisa Brown',
  )
  // On Lisa's page, after Bert was spoken of, "her" may be both, and "this character" is Lisa.
  const focusContext = { universeId: universe.id, entityType: 'character', entityId: lisa }
  await ask('Rename Bert to Bertram', { conversationId })
  const { message } = await ask('Rename her to Liz', { conversationId, focusContext })
  expect(message.content).toContain('Which one do you mean')
  // Ravo's question is still open here. A message that is a complete wish is carried out as such,
  // not taken for the answer.
  await ask('Rename this character to Liz', { conversationId, focusContext })
  // Names without an entry stay as they are. Ana Holt and Anna, from an earlier test, pass through
  // unchanged, while Bert and Lisa Brown get their new names in the same places of the list.
  expect(await saved()).toEqual(
    before.map((name: string) => ({ 'Lisa Brown': 'Liz', Bert: 'Bertram' })[name] ?? name),
  )
})

test('people talk as with somebody: they agree, change their mind and point without names', async () => {
  const own = (await ada('POST', '/universes', { name: 'Bellmere' })).body
  let conversationId: string | undefined
  // Carries the chat from one call to the next. The first call has no id yet, which begins the
  // chat; from then on, “it”, “her” and “back” can refer to what was said earlier.
  const say = async (message: string, focusContext = {}) => {
    const answer = await ask(message, { universeId: own.id, conversationId, focusContext })
    conversationId = answer.conversationId
    return answer.message.content as string
  }
  await say('Let’s start a film called The Bell')
  expect(await say('No, call it The Drowned Bell instead.')).toMatch(
    /^The Bell is called \[The Drowned Bell\]/,
  )
  expect(await say('Actually, change it back')).toMatch(/^The Drowned Bell is called \[The Bell\]/)
  await say('Create a scene called The Dive')
  await say('Create a scene called The Climb')
  // Scenes are counted in the order of the film: The Dive is 1 and The Climb is 2.
  expect(await say('Rename scene 2 to The Way Up')).toMatch(/^The Climb is called \[The Way Up\]/)
  // This is never agreed to. The steps below rely on The Dive still being there and still being
  // scene 1.
  expect(await say('Delete the first scene')).toMatch(/^Shall I delete the scene \[The Dive\]/)
  expect(await say('Rename the world to Saltmere')).toMatch(/^Bellmere is called \[Saltmere\]/)
  expect(await say('What is missing?')).toContain('Still to be written: [The Dive]')
  // “It” is the scene that the reply before has just named as unwritten.
  expect(await say('Write it')).toMatch(/a script of \d+ panels.* for \[The Dive\]/)
  // Given a string, `toMatch` looks for it as it stands, so the bracket needs no escape, unlike in
  // the patterns around it.
  expect(await say('Write the next scene: Ysolde hears her brother ringing')).toMatch(
    'for [Ysolde hears her brother',
  )
  // The script was written a few steps above, so the reply points to it.
  expect(await say('Write the script of The Dive')).toContain('has [its script]')
  // Ravo makes up the name, so it is read from the bold part of the reply and used in the steps
  // that follow.
  const suggested = /\*\*(.+?)\*\*/.exec(await say('Who should live there?'))?.[1]
  expect(await say('Yes, add her')).toMatch(`I created [${suggested}]`)
  expect(await say('And her brother Quimby, who rings the bells. Also Old Zebulon')).toMatch(
    /^I created \[Quimby\].* and \[Old Zebulon\]/,
  )
  expect(await say(`Add ${suggested} to scene 1`)).toMatch(/belongs to \[The Dive\]/)
  expect(await say(`Quimby is ${suggested}'s brother`)).toMatch(
    /^I noted it: \[Quimby\].* is .*’s brother\.$/,
  )
  // The replies from here on are recognised by the place to which they send the person, such as a
  // page, the production factory or a tab.
  expect(await say('Make Quimby older')).toMatch(/changes on that page/)
  expect(await say('Make a one-minute film of the story in which Quimby rings the bells')).toMatch(
    /production factory makes a whole film/,
  )
  expect(await say('Delete my old chats')).toMatch(/behind the clock/)
  expect(await say('Great, thanks!')).toMatch(/welcome/)
  expect(await say('Cut the film')).toMatch(/\[the Cuts of the film\]\(.*tab=edition\)/)
  // The same words twice in one chat must not get the same reply twice.
  expect(await say('Sing for me')).not.toBe(await say('Sing for me'))
  const [tie] = (await ada('GET', `/universes/${own.id}/relationships`)).body
  expect(tie).toMatchObject({ type: 'Brother', source_type: 'character', target_type: 'character' })
})

test('what Ravo has asked is kept until it is answered', async () => {
  const own = (await ada('POST', '/universes', { name: 'Fenmouth' })).body
  let conversationId: string | undefined
  const say = async (...messages: string[]) => {
    for (const message of messages) {
      conversationId = (await ask(message, { universeId: own.id, conversationId })).conversationId
    }
  }
  // The description comes before the name, with a question about something else in between. Both
  // are kept until “She’s Vera” completes them: a character Vera, “A fisherman.”
  await say('Create a character', 'A fisherman', 'Who lives in Fenmouth?', 'She’s Vera')
  // Dawn could be a person or a thing, so here it is the kind that is asked for. The description
  // is kept meanwhile.
  await say('Add Dawn, a gift of the sea', 'It’s an item')
  await say('Create a movie called Thaw', 'Create a scene called Noon, in which Vera finds Dawn')
  const saved = async (list: string) => (await ada('GET', `/universes/${own.id}/${list}`)).body
  expect(await saved('characters')).toMatchObject([{ name: 'Vera', description: 'A fisherman.' }])
  expect(await saved('items')).toMatchObject([{ name: 'Dawn', description: 'A gift of the sea.' }])
  const [movie] = await saved('movies')
  const [{ context }] = await saved(`movies/${movie.id}/scenes`)
  // Whoever is named in the wish for a scene is tied to it, with characters and items kept apart.
  expect(context).toMatchObject({ characters: [{ name: 'Vera' }], places: [], items: [{ name: 'Dawn' }] })
})

test('who has several universes means the one of which they speak', async () => {
  const iris = await cloud.signIn('iris@example.com')
  // Each call begins a chat of its own, and several messages in one call share it. No universe is
  // sent, so Ravo has to find it from the words or from earlier messages.
  const say = async (...messages: string[]) => {
    let answer: { conversationId?: string; message?: { content: string } } = {}
    for (const message of messages) {
      answer = (await iris('POST', '/agent/chat', { message, conversationId: answer.conversationId })).body
    }
    return answer.message?.content
  }
  await say('Create a universe called Saltmere')
  await say('Create a character called Mara, a smith who is afraid of water')
  await say('Create a universe called Emberlane')
  // Just one universe has a Mara at this point, so her name is enough to tell which is meant.
  expect(await say('Who is Mara?')).toContain('smith')
  expect(await say('Mara')).toContain('smith')
  expect(await say('Who is Mara?', 'What is she afraid of?')).toContain('water')
  // Nothing in this question names a record, so Ravo asks. In the next line, the answer “Saltmere”
  // completes the same question.
  expect(await say('Who fears water?')).toMatch(/^About which universe/)
  expect(await say('Who fears water?', 'Saltmere')).toContain('Mara')
  expect(await say('Create a character called Mara')).toMatch(/^In which universe/)
  // The chat has been about Mara, and so about Saltmere. That still holds after a message that
  // says nothing, so Lin is created without asking.
  expect(await say('Who is Mara?', 'Hm', 'Create a character called Lin')).toContain('I created')
  // A name is taken only within its universe: Saltmere has its Mara, and Emberlane may get
  // another.
  expect(await say('Create a character called Mara in Emberlane')).toContain('I created')
  expect(await say('Create a film called Thaw in Saltmere with a scene called Noon')).toMatch(
    /^I created \[Thaw\]\S+ and \[Noon\]/,
  )
  // Within the quotes, “in Saltmere” belongs to the title; the words behind them say where the
  // film goes.
  expect(await say('Create a film called “Dusk in Saltmere” in Emberlane')).toContain('[Dusk in Saltmere]')
  // A name that nobody bears doesn't stop the film. It is made, and the reply says which words
  // were left over.
  expect(await say('Create a film called Quarry with Mara and Oren in Saltmere')).toMatch(
    /^I created \[Quarry\]\S+ I didn’t understand “Oren”\.$/,
  )
  expect(await say('What can you do?')).toContain('“Who lives in Emberlane?”')
  // Asked again in the same chat, Ravo gives further examples and repeats none about who lives
  // where. The `s` flag lets the pattern look across line breaks for that.
  expect(await say('What can you do?', 'What can you do?')).toMatch(/^You can also say:(?!.*Who lives in)/s)
  expect(await say('Was kannst du?')).toContain('nur Englisch')
  expect(await say('Apague Milo')).toContain('inglês')
})

test('no message, however long or odd, keeps Ravo busy', async () => {
  // Long runs of one beginning, such as 100,000 opening quotes, are the hard case for patterns
  // that backtrack: their time can grow with the square of the length or faster. The last entry
  // holds a null character and half of a surrogate pair.
  const odd = [
    'who? '.repeat(40_000),
    `Tell me ${'“'.repeat(100_000)}`,
    `Draw ${'Ana and '.repeat(20_000)}`,
    `Create the characters ${'Ana, '.repeat(20_000)}`,
    `Write ${', '.repeat(15_000)}`,
    `Write ${'of '.repeat(15_000)}`,
    `Write ${'delete '.repeat(9000)}`,
    `About this passage in ${'x:\n\n“'.repeat(20_000)}`,
    `Apply the selected revisions below to the exact asset you reviewed${'\nSelected changes:\n'.repeat(9000)}`,
    `Current context: ${' / '.repeat(50_000)}\n\nWrite ${'about this '.repeat(10_000)}`,
    `Use model: continue pending \`\`\`json${'{"action":'.repeat(20_000)}`,
    '@entity:character:'.repeat(9000),
    '\u0000\uD800 🜁',
  ]
  for (const message of odd) {
    const begin = performance.now()
    const { status } = await ada('POST', '/agent/chat', { message, universeId: universe.id })
    // A quick refusal wouldn't do: each has to be answered with 200 in less than 1.5 seconds. The
    // message is cut to 30 characters to keep a failure readable.
    expect([message.slice(0, 30), status, performance.now() - begin < 1500]).toEqual([
      message.slice(0, 30),
      200,
      true,
    ])
  }
  // Without a text, the request is refused before a chat is created.
  for (const body of [{ message: 7 }, { message: '' }]) {
    expect((await ada('POST', '/agent/chat', body)).status).toBe(400)
  }
  // The message is the one field that has to be right. The others, when of a wrong type, are
  // passed over; “yes”, for instance, isn't `true` and resumes nothing.
  const broken = {
    message: 'Who?',
    messages: 'x',
    focusContext: [],
    shotContext: 1,
    universeId: {},
    resume: 'yes',
  }
  expect((await ada('POST', '/agent/chat', broken)).status).toBe(200)
})

test('a request that never arrived is carried out when it is to go on, and only then', async () => {
  const goOn = 'Continue my last request from the saved results above.'
  // This is what a window shows when its first request got lost: the wish, a failure that the
  // window wrote itself, and the wish to go on. The cloud has heard none of it.
  const shown = [
    { role: 'user', content: 'Create a place called Quay' },
    { role: 'assistant', content: 'Sorry, I ran into a problem.', taskOutcome: 'failed' },
    { role: 'user', content: goOn },
  ]
  // With no chat to resume, the lost wish is taken from the list and answered in place of
  // “Continue”. That is why the new chat begins with the wish.
  const { conversationId, messages } = await ask(goOn, { messages: shown, resume: true })
  expect(messages[0].content).toBe('Create a place called Quay')
  // Now the chat knows the wish and has a reply at its end, so going on again adds no message and
  // makes no second Quay.
  const again = await ask(goOn, { conversationId, messages: [...messages, shown[2]], resume: true })
  expect(again.messages).toEqual(messages)
  const { body } = await ada('GET', `/universes/${universe.id}/places`)
  expect(body.filter(({ name }: { name: string }) => name === 'Quay')).toHaveLength(1)
})
