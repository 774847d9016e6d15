/*
 * Fills an empty studio with a sample universe by acting as the user: it begins a session, sends
 * requests to the app with its cookie, and writes through the store where a step needs that. The
 * files come first, then the universe, then the entities, whose ids are collected in the shared
 * world and read by the later steps. A failure is logged and what was made is removed, so the
 * caller’s promise still resolves. The session ends either way.
 */
import type { FastifyInstance } from 'fastify'
import type { Database } from '../records/database'
import type { MediaFolder } from '../records/media-folder'
import { Store } from '../records/store'
import type { BrowserSessions } from '../sessions/browser-sessions'
import type { User } from '../sessions/users'
import { addBooks } from './add-books'
import { addFilm } from './add-film'
import { addGenerations } from './add-generations'
import { addProductions } from './add-productions'
import { addRavoTalk } from './add-ravo-talk'
import { addSet } from './add-set'
import { addTalk } from './add-talk'
import { addWorkflow } from './add-workflow'
import { boards, marks, sampleFiles } from './sample-media'
import { mediaFields, type SampleWorld, senderFor } from './sample-world'
import { addPrompts } from './saved-prompts'
import { storeSampleFile } from './store-sample-file'
import { characters, graphOrder, items, places, relationships, universe, voice } from './story-world'

interface Service {
  app: FastifyInstance
  database: Database
  sessions: BrowserSessions
  media: MediaFolder
}

/** By user: whoever presses the button twice gets one universe all the same. */
const underWay = new Map<string, Promise<void>>()

/** Gives a person who has no universe yet a small one that fills every kind of list. */
export function createSampleUniverse(service: Service, user: User): Promise<void> {
  const begun = underWay.get(user.id)
  if (begun) return begun
  // Nothing is awaited between the lookup and `set`, so no second call can slip in between. The
  // `finally` callback runs in a later microtask even if `makeSample` returns at once, so the
  // entry is deleted after it was set and never left behind.
  const making = makeSample(service, user).finally(() => underWay.delete(user.id))
  underWay.set(user.id, making)
  return making
}

async function makeSample({ app, database, sessions, media }: Service, user: User): Promise<void> {
  const store = new Store(database, user.id)
  // Leaves before a session is begun, so there is nothing to end on this path.
  if (store.all('universe').length > 0) return
  // Only the part before the first semicolon is sent back: `a=b; Path=/` becomes `a=b`.
  const [cookie = ''] = sessions.begin(user).split(';')
  const send = senderFor(app, cookie)
  try {
    const stored = sampleFiles.map(async (name) => [name, await storeSampleFile(store, media, name)] as const)
    const files = new Map(await Promise.all(stored))
    // Throws for an unknown name, so a misspelt file stops the making instead of leaving a gap in
    // it.
    const file = (name: string) => {
      const uploaded = files.get(name)
      if (!uploaded) throw new Error(`The sample has no file “${name}”.`)
      return uploaded
    }
    const { id } = await send('POST', '/universes', { ...universe, ...mediaFields('universe', file) })
    // `ids` holds only the universe at first. `addEntities` fills in the rest, so it has to run
    // before the steps that look up Tove, the violet or the lamp.
    const world: SampleWorld = { send, path: `/universes/${id}`, ids: { universe: id }, file }
    await addEntities(world, store)
    await addSet(world, store, media)
    await addTalk(world)
    await addBooks(world)
    // The studio offers to go on with what was touched last: the film’s open end.
    await addFilm(world)
    await addBoards(world)
    await addPrompts(world)
    await addWorkflow(world)
    addGenerations(store, world)
    if (user.isAdmin) addProductions(store, world)
    await addRavoTalk(store, world)
  } catch (error) {
    // Whoever signs in gets into the studio, at worst into an empty one.
    console.error('The sample universe could not be made.', error)
    // There was no universe when this began, so all that are found now have come since.
    for (const { id } of store.all('universe')) store.remove({ id })
  } finally {
    sessions.end(cookie)
  }
}

async function addEntities({ send, path, ids, file }: SampleWorld, store: Store): Promise<void> {
  await send('POST', '/user/custom-voices', voice)
  const kinds: Record<string, string> = {}
  for (const [kind, entities] of Object.entries({ character: characters, place: places, item: items })) {
    const laid = graphOrder.filter((name) => name in entities)
    const created = await Promise.all(laid.map((name) => send('POST', `${path}/${kind}s`, { name })))
    // Requests sent side by side may get their ids in any order. Sorting them and handing them out
    // by position gives the first name in `laid` the lowest id: for `a` and `b` with the ids 7 and
    // 3, `a` gets 3. An id may thus have been created under another’s name, so the fields sent
    // below have to include the right one.
    const inOrder = created.map(({ id }) => id).sort((one, other) => one.localeCompare(other))
    // The page of a universe begins with what was changed last.
    for (const [position, [name, fields]] of [...Object.entries(entities).entries()].toReversed()) {
      const id = inOrder[laid.findIndex((one) => one === name)] ?? ''
      await send('PATCH', `${path}/${kind}s/${id}`, { ...fields, ...mediaFields(name, file) })
      // Changes no field, but passes on the place in the original list. The loop runs backwards,
      // so the first entity is touched last.
      store.change({ kind, id }, {}, position)
      ids[name] = id
      kinds[name] = kind
    }
  }
  // Waits until all three kinds are done, since either end can be of any kind.
  for (const { from, type, to, description } of relationships) {
    await send('POST', `${path}/relationships`, {
      type,
      description,
      source_type: kinds[from],
      source_id: ids[from],
      target_type: kinds[to],
      target_id: ids[to],
    })
  }
}

async function addBoards({ send, ids, file }: SampleWorld): Promise<void> {
  for (const { name, changes, tags } of marks) {
    const asset = `/media/${file(name).media_id}`
    await send('PATCH', asset, changes)
    if (tags) await send('POST', `${asset}/tags`, { tags })
  }
  // `media` and `isGeneral` are taken out so that they don’t go into the request. A general board
  // belongs to no universe.
  for (const { media, isGeneral, ...board } of boards) {
    const { id } = await send('POST', '/collections', {
      ...board,
      universe_id: isGeneral ? null : ids.universe,
    })
    // Added one after another, so that the pictures arrive in the order of the list.
    for (const name of media) {
      await send('POST', `/collections/${id}/media`, { media_id: file(name).media_id })
    }
  }
}
