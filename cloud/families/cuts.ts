/*
 * Stores the Cuts of a project. Creating has a route of its own, because the id comes from the
 * caller; listing, reading, changing and removing are offered through the family. Creating and
 * changing both pass through `withSummary`, which refuses unreadable media or timelines and puts a
 * hash, a duration and a thumbnail beside the data. Lists leave the data out and still have these
 * fields to show.
 */
import { createHash } from 'node:crypto'
import type { Cut, CutData, Timeline } from '@/frontend/lib/cut-document/cut-types'
import { clipEnd } from '@/frontend/lib/cut-document/edit-result'
import { normalizeTimeline } from '@/frontend/lib/cut-document/normalize-timeline'
import { expectCurrentVersion } from '../records/expected-version'
import { type Call, type Family, type FieldRules, shownRecord } from '../records/family'
import { newRecordFields, sentRecords } from '../records/sent-fields'
import type { Fields, StoredRecord } from '../records/store'
import { Refusal } from '../refusal'
import { inProject } from './in-project'

const fieldRules: FieldRules<Cut> = {
  required: { name: 'A Cut needs a name.' },
  defaults: { name: '', data: { timeline: {}, media: [] } },
}

export const cuts: Family<Cut> = {
  kind: 'cut',
  path: inProject('cuts'),
  offers: ['list', 'read', 'change', 'remove'],
  ...fieldRules,
  before: {
    /** A new name needs no version: it overwrites nobody's edits. */
    change({ expected_version: expected, ...fields }, cut) {
      if ('data' in fields) {
        expectCurrentVersion({
          sent: expected,
          current: cut.version,
          currentValues: { current_version: cut.version, current_content_hash: cut.fields.content_hash },
          codes: { stale: 'cut_version_conflict', missing: 'cut_version_required' },
        })
      }
      // The stored data stands in when only other fields are sent, because the summary is worked
      // out from it; data that was sent comes later in the spread and wins.
      return withSummary({ data: cut.fields.data, ...fields })
    },
  },
  show: shownCut,
  // Lists show cards. The timelines of many Cuts would be slow to send and are read one by one.
  showInList: (cut) => ({ ...shownCut(cut), data: undefined }),
  routes: [{ method: 'POST', path: inProject('cuts'), run: createCut }],
}

const uuid = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i

/** The editor gives a Cut its id, so that it can open before it is stored. */
function createCut({ store, record: project, body, reply }: Call) {
  const { id } = body
  if (typeof id !== 'string' || !uuid.test(id)) throw new Refusal(400, 'A new Cut needs an id of its own.')
  // Looks among records of every kind and project, not just this project's Cuts, as they share one
  // table.
  if (store.database.sql('SELECT 1 FROM records WHERE id = ?').get(id)) {
    throw new Refusal(409, 'A Cut with this id already exists.', { error: 'cut_exists' })
  }
  const fields = withSummary(newRecordFields(body, fieldRules))
  reply.code(201)
  return shownCut(store.create('cut', fields, { parent: project, id }))
}

function shownCut(cut: StoredRecord): Fields {
  return { ...shownRecord(cut), version: cut.version }
}

/** Adds what cards and savers read, so that nobody has to go through the timeline for it. */
function withSummary(fields: Fields): Fields {
  const data = fields.data as CutData
  const { media = [] } = data as Partial<CutData>
  sentRecords(media, 'The media of this Cut can’t be read.')
  const clips = readTimeline(data).tracks.flatMap((track) => track.clips.map((clip) => ({ track, clip })))
  // Hidden tracks and clips give no thumbnail, yet they still count towards the duration below.
  const shownMedia = clips
    .filter(({ track, clip }) => track.kind === 'video' && !track.hidden && !clip.hidden)
    .map(({ clip }) => media.find(({ id }) => id === clip.mediaId))
  // The hash is taken over the JSON text, so the same values with their keys in another order hash
  // differently. Clips that end at 4 and 9 give a duration of 9; the 0 keeps a Cut without clips
  // from getting -Infinity.
  return {
    ...fields,
    content_hash: createHash('sha256').update(JSON.stringify(data)).digest('hex'),
    duration: Math.max(0, ...clips.map(({ clip }) => clipEnd(clip))),
    thumbnail:
      shownMedia.map((shown) => shown?.metadata?.thumbnailUrl ?? pictureOf(shown)).find(Boolean) ?? '',
  }
}

/**
 * Other media without a thumbnail give nothing, so the search moves on to the next shown clip.
 */
const pictureOf = (media: CutData['media'][number] | undefined) =>
  media?.type === 'image' ? media.url : undefined

function readTimeline({ timeline }: CutData): Timeline {
  // Whatever normalizing throws becomes a 400, since the timeline came from the caller.
  try {
    return normalizeTimeline(timeline)
  } catch {
    throw new Refusal(400, 'The timeline of this Cut can’t be read.')
  }
}
