import { Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { expectCurrentVersion } from '@/cloud/requests/expected-version'
import type { Call, Family, FieldRules } from '@/cloud/requests/family'
import { inProject } from '@/cloud/requests/in-project'
import { newRecordFields } from '@/cloud/requests/sent-fields'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import { assembleCut } from './assemble-cut'
import { shownCut, withSummary } from './stored-cuts'

const fieldRules: FieldRules<Cut> = {
  required: { name: 'A Cut needs a name.' },
  defaults: { name: '', data: { timeline: {}, media: [] } },
  examples: { source_composition_id: '', source_compile_record_id: '' },
}

export const cuts: Family<Cut> = {
  kind: 'cut',
  path: inProject('cuts'),
  offers: ['read', 'change', 'remove'],
  ...fieldRules,
  before: {
    /** A new name needs no version: it overwrites nobody's edits. */
    change({ expected_version: expected, ...sent }, cut, { store }) {
      if ('data' in sent) {
        expectCurrentVersion({
          sent: expected,
          current: cut.version,
          currentValues: {
            current_version: cut.version,
            current_content_hash: cut.fields.content_hash,
            // Who saves their own edits over it has to say what those are made of.
            current_compile_record_id: cut.fields.source_compile_record_id,
          },
          codes: { stale: 'cut_version_conflict', missing: 'cut_version_required' },
        })
      }
      return withSummary({ data: cut.fields.data, ...withCompileBase(sent, cut, store) })
    },
  },
  show: shownCut,
  routes: [
    { method: 'GET', path: inProject('cuts'), run: listCuts },
    { method: 'POST', path: inProject('cuts'), run: createCut },
    { method: 'POST', path: inProject('cuts/assemble'), answer: 'envelope', runAsync: assembleCut },
  ],
}

/**
 * Who edits a Cut on while it takes up a newer composition says which one it is made of from now on. A save that
 * doesn't know of the latest update is refused.
 */
function withCompileBase(
  { base_compile_record_id: base, expected_base_compile_record_id: expected, ...fields }: Fields,
  cut: StoredRecord,
  store: Store,
): Fields {
  if (base === undefined && expected === undefined) return fields
  const { source_compile_record_id: current, source_composition_id: composition } = cut.fields
  if (expected !== current) {
    throw new Refusal(409, 'This was changed elsewhere.', { error: 'cut_base_changed' })
  }
  if (base === undefined) return fields
  if (store.find('renderComposition', sentText(base))?.parentId !== composition) {
    throw new Refusal(422, 'This Cut wasn’t made from that composition.')
  }
  return { ...fields, source_compile_record_id: base }
}

/**
 * The last changed first: people go on with that one. Lists show cards; the timelines of many Cuts would be slow to
 * send and are read one by one.
 */
function listCuts({ store, record: project }: Call) {
  return store
    .children('cut', project)
    .sort((one, other) => other.updatedAt.localeCompare(one.updatedAt) || other.position - one.position)
    .map((cut) => ({ ...shownCut(cut), data: undefined }))
}

const uuid = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i

/** The editor gives a Cut its id, so that it can open before it is stored. */
function createCut({ store, record: project, body, reply }: Call) {
  const { id } = body
  if (typeof id !== 'string' || !uuid.test(id)) throw new Refusal(400, 'A new Cut needs an id of its own.')
  if (store.database.sql('SELECT 1 FROM records WHERE id = ?').get(id)) {
    throw new Refusal(409, 'A Cut with this id already exists.', { error: 'cut_exists' })
  }
  const fields = withSummary(newRecordFields(body, fieldRules))
  reply.code(201)
  return shownCut(store.create('cut', fields, { parent: project, id }))
}
