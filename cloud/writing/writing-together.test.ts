/*
 * Lets three drafts edit one chapter through the script routes and a database, while requests and
 * answers get lost, and checks that all end with the stored text and that each typed word survives
 * in the draft or a revision. A seeded generator makes the choices and the clock is faked, so long
 * waits cost no time. Forty random steps are followed by a calm phase in which nothing gets lost
 * and the drafts can settle.
 */
import { rm } from 'node:fs/promises'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import type { ScriptDraft as StoredDraft, ScriptRevision } from '@/frontend/lib/records/script-records'
import { wait } from '@/frontend/lib/values/wait'
import { normalizeScriptBundle } from '@/frontend/lib/writing/scripts/script-bundle'
import { createScriptDraft } from '@/frontend/lib/writing/scripts/script-draft'
import { type Database, openDatabase } from '../records/database'
import { asRefusal } from '../records/refusal'
import { Store, type StoredRecord } from '../records/store'
import type { Call } from '../requests/family'
import { signInUser } from '../sessions/users'
import { newDataFolder } from '../test-cloud'
import { scripts } from './scripts'

let folder: string
let database: Database
let store: Store
let book: StoredRecord
beforeAll(async () => {
  folder = await newDataFolder()
  database = openDatabase(folder)
  store = new Store(database, signInUser(database, { email: 'ada@example.com', name: 'Ada' }).id)
  book = store.create('book', {}, { parent: store.create('universe', {}) })
})
afterAll(async () => {
  database.close()
  await rm(folder, { recursive: true })
})

/** The same numbers each time, so that what fails can be looked into. */
function createChance(seed: number) {
  // The seed must not be a multiple of the modulus, or the state would stay 0. Otherwise draw
  // stays between 0 and 1 without reaching either, so below(3) gives 0, 1 or 2.
  let state = seed
  const draw = () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647
  return { draw, below: (end: number) => Math.floor(draw() * end) }
}

const asSent = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value)) as Value

function ask(method: string, end: string, chapter: StoredRecord, sent = {}): unknown {
  const route = scripts.routes?.find(
    ({ method: known, path }) => known === method && [path].flat()[0]?.endsWith(end),
  )
  // What is sent replaces the empty query and body, but can’t replace the store, record or reply
  // that follow it.
  const call = { query: {}, body: {}, ...asSent(sent), store, record: chapter, reply: { code() {} } }
  try {
    return asSent(route?.run?.(call as unknown as Call))
  } catch (failure) {
    // Failures take the shape of a request error with status and details, as a caller across the
    // network would get them.
    const { message, status, details } = asRefusal(failure)
    throw new RequestError(message, { status, details })
  }
}

test.each(Array.from({ length: 60 }, (_, seed) => seed + 1))(
  'three who write in one chapter end with the same text, and no word is gone (%i)',
  async (seed) => {
    vi.useFakeTimers()
    const { draw, below } = createChance(seed * 7919)
    const chapter = store.create('chapter', {}, { parent: book })
    const typed = new Set<string>()
    let isCalm = false

    /** Slow, and now and then a request or its answer gets lost. */
    const send = async <Answer>(request: () => Answer): Promise<Answer> => {
      // One number decides the fate: below 0.07 the route never runs; from there to 0.2 it has
      // run, yet the sender hears of a failure and may send the same again. When calm, it is 1 and
      // nothing gets lost.
      const luck = isCalm ? 1 : draw()
      await wait(luck * 300)
      if (luck < 0.07) throw new Error('The request got lost.')
      const answer = request()
      // Some answers take up to five seconds, so later ones can overtake them.
      await wait(!isCalm && draw() < 0.4 ? draw() * 5000 : 50)
      if (luck < 0.2) throw new Error('The answer got lost.')
      return answer
    }
    const readAgain = () =>
      send(() => normalizeScriptBundle('chapter', chapter.id, ask('GET', 'script-revisions', chapter)))
    const writers = ['ada', 'bo', 'cy'].map((name) => ({
      name,
      draft: createScriptDraft({
        delay: 900,
        retries: true,
        saveDraft: ({ content, baseId, seen }) =>
          send(
            () =>
              ask('PUT', 'script-draft', chapter, {
                query: { seen: seen === '' ? 'none' : seen },
                body: { content, base_revision_id: baseId },
              }) as StoredDraft,
          ),
        saveVersion: (content) =>
          send(() => ask('POST', 'script-revisions', chapter, { body: { content } }) as ScriptRevision),
        approve: async () => {},
        readAgain,
      }),
    }))

    function edit({ name, draft }: (typeof writers)[number]) {
      const paragraphs = draft.read().text.split('\n\n')
      const place = below(paragraphs.length)
      // The count of words typed so far makes each word unique, like ada0 and then bo1, so a lost
      // one can be told by name.
      const [kind, word] = [draw(), `${name}${typed.size}`]
      // Moves a paragraph and types nothing. The new place is drawn before the paragraph is taken
      // out, so it can also be the end of the shortened list.
      if (kind < 0.1) paragraphs.splice(below(paragraphs.length), 0, ...paragraphs.splice(place, 1))
      else {
        typed.add(word)
        if (kind < 0.4) paragraphs.splice(place, 0, word)
        else paragraphs[place] = `${paragraphs[place]} ${word}`.trim()
      }
      draft.write(paragraphs.join('\n\n'))
    }

    async function write() {
      for (const { draft } of writers) draft.receive(normalizeScriptBundle('chapter', chapter.id, {}))
      for (let step = 0; step < 40; step++) {
        const writer = writers[below(3)] as (typeof writers)[number]
        // A choice isn’t waited for, so the others go on writing while it is under way.
        if (writer.draft.read().hasConflict) void writer.draft.choose(draw() < 0.5 ? 'own' : 'theirs')
        else edit(writer)
        for (const { draft } of writers) if (draw() < 0.2) void readAgain().then(draft.receive, () => {})
        await wait(draw() * 1500)
      }
      isCalm = true
      // Three rounds, because what a later writer saves reaches the earlier ones only when they
      // read again. The five seconds outlast the 900 ms by which a draft delays saving.
      for (const { draft } of [...writers, ...writers, ...writers]) {
        await wait(5000)
        draft.receive(await readAgain())
        await draft.choose('own')
      }
    }
    const isDone = write()
    // The writing is started without waiting for it: its pauses end only as this runs the faked
    // clock.
    await vi.runAllTimersAsync()
    await isDone

    const { draft, revisions } = await vi.waitFor(() =>
      normalizeScriptBundle('chapter', chapter.id, ask('GET', 'script-revisions', chapter)),
    )
    expect(writers.map((writer) => writer.draft.read().text)).toEqual(writers.map(() => draft?.content))
    // Choosing one side of a conflict can drop words from the current text, so revisions count as
    // well.
    const kept = [draft, ...revisions].flatMap((text) => text?.content.split(/\s+/) ?? [])
    expect([...typed].filter((word) => !kept.includes(word))).toEqual([])
  },
)
