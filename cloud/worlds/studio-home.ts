/*
 * Gathers the studio's home feed from the store in one request. Records are fetched by their
 * latest change, placed in their universe and project, and only then turned into cards, since a
 * card takes its link, names and fallback picture from what surrounds it. Work on a script counts
 * for the scene or chapter it belongs to. Nothing is written.
 */
import { newEntityHref } from '@/frontend/lib/worlds/entities/new-entity-href'
import type { QuickAction, StudioHome } from '@/frontend/lib/worlds/universes/studio-home'
import type { Store, StoredRecord } from '../records/store'
import type { Call, RouteGroup } from '../requests/family'
import { homeCard, type PlacedRecord } from './home-cards'

export const studioHome: RouteGroup = {
  routes: [{ method: 'GET', path: '/studio/home', run: homeFeed }],
}

const quickActions: QuickAction[] = [
  {
    id: 'assets',
    label: 'Assets',
    description: 'Everything you have made or uploaded',
    href: '/studio/assets',
  },
  { id: 'movies', label: 'Movies', description: 'The movies of all universes', href: '/studio/movies' },
  { id: 'books', label: 'Books', description: 'The books of all universes', href: '/studio/books' },
]

const createActions = ['movie', 'book', 'character', 'place', 'item']

function homeFeed({ store }: Call): StudioHome {
  const universes = latestUniverses(store)
  // Lets each card find its universe without asking the store again.
  const byId = new Map(universes.map((universe) => [universe.id, universe]))
  const placed = (record: StoredRecord): PlacedRecord => ({
    record,
    universe: byId.get(record.universeId ?? ''),
    project: projectAround(record, store),
  })
  const latest = (kinds: readonly string[], count: number) => latestRecords(store, kinds, count).map(placed)

  // Only the single latest record is looked at. If it is a script whose scene or chapter can't be
  // found, the list ends up empty and the newest universe is offered instead.
  const [work] = latestRecords(store, [...writtenKinds, ...scriptKinds, 'cut', 'movie', 'book'], 1)
    .flatMap((record) => writtenIn(record, store) ?? [])
    .map(placed)
  const [newest] = universes
  // Without any work the newest universe is the thing to continue, and without a universe this
  // stays undefined, which the feed gives as null.
  const continued = work ?? (newest && placed(newest))

  return {
    latestUniverses: universes.slice(0, 8).map(placed).map(homeCard),
    inProgress: latestWriting(store).map(placed).filter(isInProgress).slice(0, 8).map(homeCard),
    recentMovies: latest(['movie'], 10).map(homeCard),
    recentBooks: latest(['book'], 10).map(homeCard),
    recentAssets: latest(['character', 'place', 'item'], 12).map(homeCard),
    continueCreating: continued ? homeCard(continued) : null,
    quickActions,
    createEntityActions: [
      { id: 'new-universe', label: 'New universe', href: '/studio/universes/new' },
      ...createActions.map((kind) => ({
        id: `new-${kind}`,
        label: `New ${kind}`,
        href: newEntityHref({ selectedUniverse: 'all', universes, entityRoute: `${kind}s` }),
      })),
    ],
    universes: universes.map(({ id, fields }) => ({ id, name: fields.name as string })),
    errors: [],
  }
}

/** Work on anything in a universe brings it to the front. */
function latestUniverses(store: Store): StoredRecord[] {
  const lastChange = ({ id, updatedAt }: StoredRecord) => {
    // For a universe that holds no records max gives null, so its own time counts.
    const row = store.database
      .sql('SELECT max(updated_at) AS time FROM records WHERE universe_id = ?')
      .get(id)
    const time = row?.time
    // Times are compared as text, which needs them all to be written in the same format.
    return typeof time === 'string' && time > updatedAt ? time : updatedAt
  }
  return store
    .all('universe')
    .map((universe) => ({ universe, time: lastChange(universe) }))
    .sort((one, other) => other.time.localeCompare(one.time))
    .map(({ universe }) => universe)
}

function latestRecords(store: Store, kinds: readonly string[], count: number): StoredRecord[] {
  // Each kind is asked for the full count, because the latest records may all be of one kind. The
  // merged rows are then sorted again and cut, so three kinds with a count of 12 read up to 36
  // rows and keep 12.
  const rows = kinds.flatMap((kind) =>
    store.database
      .sql(
        'SELECT id, updated_at FROM records WHERE user_id = ? AND kind = ? ORDER BY updated_at DESC LIMIT ?',
      )
      .all(store.userId, kind, count),
  )
  // Cutting comes before the lookup, so a record that can't be found leaves the list shorter
  // instead of being replaced.
  return rows
    .sort((one, other) => (other.updated_at as string).localeCompare(one.updated_at as string))
    .slice(0, count)
    .flatMap(({ id }) => store.find(kinds, id as string) ?? [])
}

const writtenKinds = ['scene', 'chapter']
const scriptKinds = ['scriptDraft', 'scriptRevision']

/** Work on a script is work on its scene or chapter. */
function writtenIn(record: StoredRecord, store: Store): StoredRecord | undefined {
  return scriptKinds.includes(record.kind) ? store.find(writtenKinds, record.parentId ?? '') : record
}

/** The scenes and chapters that were worked on last. */
function latestWriting(store: Store): StoredRecord[] {
  // Far more are read than the 8 cards shown, since several scripts may lead to one scene and
  // finished projects drop out later.
  const written = latestRecords(store, [...writtenKinds, ...scriptKinds], 60)
    .flatMap((record) => writtenIn(record, store) ?? [])
    .map((record): [string, StoredRecord] => [record.id, record])
  // A Map keeps a key where it was first set. Work on scene A, then B, then A again gives A, B, so
  // each text stands at its latest work.
  return [...new Map(written).values()]
}

function projectAround({ kind, parentId }: StoredRecord, store: Store): StoredRecord | undefined {
  // Other kinds get no project, so their cards link straight to the universe.
  const isWithin = kind === 'cut' || writtenKinds.includes(kind)
  return isWithin ? store.find(['movie', 'book'], parentId ?? '') : undefined
}

/** Nobody goes on with the scenes of a finished film. */
function isInProgress({ project }: PlacedRecord): boolean {
  // A text whose project isn't found has no status here and so counts as in progress.
  return project?.fields.status !== 'completed' && project?.fields.status !== 'on_hold'
}
