import { createHash } from 'node:crypto'
import type { ScriptDraft, ScriptRevision } from '@/frontend/lib/records/script-records'
import { isGeneratedRevision } from '@/frontend/lib/writing/texts/proposal-source'
import { notFound, Refusal } from '../records/refusal'
import { sentText } from '../records/sent-values'
import type { Fields, Store, StoredRecord } from '../records/store'
import { expectSeen } from '../requests/expect-seen'
import { type Call, type Family, shownRecord } from '../requests/family'
import { newRecordFields } from '../requests/sent-fields'

/** Scenes and chapters have scripts: one working draft, and the versions saved from it. */
const owners = [
  '/universes/:universe/movies/:movie/scenes/:scene',
  '/universes/:universe/books/:book/chapters/:chapter',
]
const below = (rest: string) => owners.map((owner) => owner + rest)

/**
 * A version keeps its number; its position tells which one is current: the one that was saved or approved last.
 * So a person who approves an earlier version goes on from that one. What the assistant wrote stands behind all others
 * until a person approves it.
 */
export const scripts: Family<ScriptRevision> = {
  kind: 'scriptRevision',
  path: below('/script-revisions'),
  offers: [],
  routes: [
    { method: 'GET', path: below('/script-revisions'), run: readScript },
    { method: 'POST', path: below('/script-revisions'), run: saveVersion },
    { method: 'PUT', path: below('/script-draft'), run: saveDraft },
    { method: 'POST', path: below('/script-revisions/:scriptRevision/promote'), run: approveVersion },
  ],
}

const versionsOfScript = "WHERE parent_id = ? AND kind = 'scriptRevision'"

/** The ids of a script's current and approved versions, found without reading any text. */
export function scriptVersionIds({ id }: StoredRecord, { database }: Store) {
  const idOf = (query: string) => database.sql(`SELECT id FROM records ${query}`).get(id)?.id ?? null
  return {
    script_current_revision_id: idOf(`${versionsOfScript} ORDER BY position DESC LIMIT 1`),
    // Left to itself, the database looks for the status in the text of every version.
    script_approved_revision_id: idOf(
      `INDEXED BY one_approved_script ${versionsOfScript} AND data ->> 'status' = 'approved'`,
    ),
  }
}

function readScript({ store, record: owner }: Call) {
  const versions = store.children('scriptRevision', owner)
  const shown = (version: StoredRecord | undefined) => (version ? shownScript(version, owner) : null)
  const approved = shown(versions.find(isApproved))
  return {
    [`${owner.kind}_id`]: owner.id,
    draft: shown(draftOf(owner, store)),
    current_revision: shown(versions.at(-1)),
    approved_revision: approved,
    // Storyboards are made from the approved text.
    selected_revision: approved,
    revisions: versions.toSorted((one, other) => numberOf(other) - numberOf(one)).map(shown),
  }
}

function saveDraft(call: Call) {
  const { store, record: owner, body } = call
  const draft = draftOf(owner, store)
  const script = sentScript(body)
  const held = draft ?? store.children('scriptRevision', owner).at(-1)
  // Whoever builds on the newest version has seen it.
  if (draft || !held || held.id !== script.base_revision_id)
    expectSeen(call, () => held && shownScript(held, owner))
  markWrittenOn(owner, store)
  return shownScript(
    draft ? store.replace(draft, script) : store.create('scriptDraft', script, { parent: owner }),
    owner,
  )
}

function saveVersion({ store, record: owner, body, reply }: Call) {
  const version = saveScriptVersion(owner, body, store)
  reply.code(201)
  return shownScript(version, owner)
}

/** Keeps a text as the next version of a script. */
export function saveScriptVersion(owner: StoredRecord, body: Fields, store: Store): StoredRecord {
  const script = sentScript(body)
  markWrittenOn(owner, store)
  const version = store.create(
    'scriptRevision',
    {
      ...script,
      revision_number: numberOfVersions(owner, store) + 1,
      status: 'draft',
      content_hash: createHash('sha256').update(script.content).digest('hex'),
    },
    { parent: owner, position: isGeneratedRevision(body) ? placeBehindAll(owner, store) : undefined },
  )
  dropDraftOf(version, owner, store)
  return version
}

/** People go on with the scene that they wrote on last. A chapter's time tells savers of its pages what they build on. */
function markWrittenOn(owner: StoredRecord, store: Store): void {
  if (owner.kind === 'scene') store.change(owner, {})
}

function placeBehindAll(owner: StoredRecord, store: Store): number {
  const [last] = store.children('scriptRevision', owner)
  return last ? last.position - 1 : 0
}

/** No version is ever deleted. */
function numberOfVersions({ id }: StoredRecord, { database }: Store): number {
  return database.sql(`SELECT count(*) AS versions FROM records ${versionsOfScript}`).get(id)
    ?.versions as number
}

function approveVersion({ store, record: version }: Call) {
  const owner = store.find(['scene', 'chapter'], version.parentId ?? '')
  if (!owner) throw notFound('script')
  return shownScript(approveScript(version, owner, store), owner)
}

/** Makes a version the one that counts. */
export function approveScript(version: StoredRecord, owner: StoredRecord, store: Store): StoredRecord {
  const versions = store.children('scriptRevision', owner)
  const before = versions.find(isApproved)
  if (before && before.id !== version.id) store.change(before, { status: 'superseded' })

  markWrittenOn(owner, store)
  const last = versions.at(-1)?.position ?? 0
  const approved = store.change(version, { status: 'approved' }, last + 1)
  dropDraftOf(approved, owner, store)
  return approved
}

/**
 * What people have written of a script, or approved, in its `content`: the draft, or else the newest such version. Older
 * scenes hold their text themselves.
 */
export function writtenByPeople(owner: StoredRecord, store: Store): StoredRecord | undefined {
  const versions = store.children('scriptRevision', owner).toReversed()
  const own = versions.filter((version) => isApproved(version) || !isGeneratedRevision(version.fields))
  return [draftOf(owner, store), ...own, owner].find((one) => one && sentText(one.fields.content) !== '')
}

/** A draft that says the same as a version that a person saved holds no work of its own. */
function dropDraftOf(version: StoredRecord, owner: StoredRecord, store: Store): void {
  const draft = isGeneratedRevision(version.fields) ? undefined : draftOf(owner, store)
  if (draft && draft.fields.content === version.fields.content) store.remove(draft)
}

const scriptFields: Partial<ScriptDraft> = {
  content: '',
  blocks: [],
  schema_version: 1,
  base_revision_id: '',
}

/** Chapters call the version that a script builds on its source. */
function sentScript({ source_revision_id: source = null, ...body }: Fields): Fields & { content: string } {
  const { content } = body
  if (typeof content !== 'string') throw new Refusal(400, 'Send the text of the script.')
  return { ...newRecordFields({ base_revision_id: source, ...body }, { defaults: scriptFields }), content }
}

function shownScript(script: StoredRecord, owner: StoredRecord): Fields {
  return { ...shownRecord(script), [`${owner.kind}_id`]: owner.id, project_id: owner.parentId }
}

const draftOf = (owner: StoredRecord, store: Store) => store.children('scriptDraft', owner).at(0)
const isApproved = ({ fields }: StoredRecord) => fields.status === 'approved'
const numberOf = ({ fields }: StoredRecord) => fields.revision_number as number
