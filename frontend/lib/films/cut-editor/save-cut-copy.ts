/*
 * Saves one Cut to the service: an autosave hands over a copy of the editor's state with the
 * version last stored, and the answer becomes the stored version for the next save. A Cut without
 * a stored version is created, any other is updated on top of that version. A conflict is first
 * checked against copies whose sending failed earlier, since one of them may have arrived after
 * all; only if none matches does the conflict reach the autosave.
 */
import { exchange } from '@/frontend/lib/api/exchange'
import { plainFailure, readRecord } from '@/frontend/lib/api/record-request'
import { RequestError } from '@/frontend/lib/api/request-error'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { isRecord, parseRecord } from '@/frontend/lib/values/json-record'
import type { Cut } from '../cut-document/cut-types'
import { buildCutSavePayload, cutDataForSave } from '../cut-document/save-cut'
import type { CutEditorState, CutProject } from './cut-editor-state'
import { CutConflict, readSaveConflict } from './save-conflict'

/**
 * Milliseconds. The longest time holds for one sent change, not for a whole save, which may send
 * twice around a conflict.
 */
const quietPeriod = 2000
const longestSave = 30_000

export interface SaveTarget {
  cutId: string
  universeId: string
  projectId: string
}

/** What the service holds of a Cut. Without a version it holds none. */
export interface StoredVersion {
  /**
   * Its presence alone decides between creating (POST) and updating (PUT).
   */
  version?: number
  contentHash?: string
  baseRecordId?: string
}

/** What is saved. It outlives the editor until the service has it. */
export type CutCopy = Pick<
  CutEditorState,
  'project' | 'projectFormat' | 'colorGrading' | 'edits' | 'cutName' | 'cutBaseRecordId'
>

/**
 * The copy shares its objects with the state, so it stays as it was only while edits replace them
 * instead of changing them in place.
 */
export const copyOf = (state: CutEditorState): CutCopy => {
  const { project, projectFormat, colorGrading, edits, cutName, cutBaseRecordId } = state
  return { project, projectFormat, colorGrading, edits, cutName, cutBaseRecordId }
}

export const cutsPath = ({ universeId, projectId }: Omit<SaveTarget, 'cutId'>) =>
  `${entityDetailApiPath('movie', universeId, projectId)}/cuts`
/**
 * Encoding keeps an id with a slash within one segment of the path.
 */
export const cutPath = (target: SaveTarget) => `${cutsPath(target)}/${encodeURIComponent(target.cutId)}`

export type CutWork = ReturnType<typeof beginCutWork>

/** The saving of one Cut. Its copy is written only to this Cut, whatever the editor shows by then. */
export function beginCutWork(target: SaveTarget) {
  /** Sent without an answer. The service may have taken one of them all the same. */
  let unheard: CutCopy[] = []

  async function save(copy: CutCopy | undefined, stored?: StoredVersion): Promise<StoredVersion> {
    try {
      const next = await storeCut(target, copy, stored)
      unheard = []
      return next
    } catch (failure) {
      if (!(failure instanceof CutConflict)) {
        // Any failure but a conflict lands here, since a timeout doesn't tell whether the service
        // stored the copy.
        if (copy) unheard.push(copy)
        throw failure
      }
      // For example, a first POST times out but was stored, and the next one is refused because
      // the Cut exists. If the service's data equals the unheard copy, the newer copy is sent as a
      // PUT on the version just read.
      const own = await findOwnSave(target, unheard)
      if (!own) throw failure
      unheard = []
      return await storeCut(target, copy, own)
    }
  }

  const autosave = createAutosave<CutCopy | undefined, StoredVersion>(undefined, {
    save,
    // Only `edits` is compared, so a change that leaves it as it was isn't seen as something to
    // save.
    isSame: (one, other) => one?.edits === other?.edits,
    isValid: (copy) => copy?.project !== undefined,
    isConflict: (failure) => failure instanceof CutConflict,
    delay: quietPeriod,
  })
  return { ...autosave, target }
}

/** Where the service holds one of these copies, nobody else has changed the Cut. */
async function findOwnSave(target: SaveTarget, copies: readonly CutCopy[]) {
  if (copies.length === 0) return undefined
  const cut = await readRecord<Partial<Cut>>(cutPath(target), plainFailure()).catch(() => undefined)
  // Compared as text, so the order of keys counts too. A failed read leaves this undefined, which
  // equals no copy, and the conflict stands.
  const held = JSON.stringify(cut?.data)
  const isHeld = (copy: CutCopy) =>
    copy.project && JSON.stringify(cutDataForSave(editedCut(copy.project, copy))) === held
  // The spread turns the typed Cut into a plain record that `storedVersion` accepts.
  return cut && copies.some(isHeld) ? storedVersion({ ...cut }) : undefined
}

const editedCut = (project: CutProject, { projectFormat: format, colorGrading }: CutCopy) => ({
  timeline: project.timeline,
  media: project.media,
  format,
  colorGrading,
})

async function storeCut(
  target: SaveTarget,
  copy: CutCopy | undefined,
  stored: StoredVersion = {},
): Promise<StoredVersion> {
  if (!copy?.project) return stored
  const { project, cutName, cutBaseRecordId: base } = copy
  const cut = editedCut(project, copy)
  // The base records are sent only when the copy builds on another one than the service is known
  // to hold.
  const isRebased = base !== stored.baseRecordId
  const answer =
    stored.version === undefined
      ? await sendCut(cutsPath(target), 'POST', {
          id: target.cutId,
          name: cutName || 'Untitled Cut',
          data: cutDataForSave(cut),
        })
      : await sendCut(
          cutPath(target),
          'PUT',
          buildCutSavePayload(
            cut,
            stored.version,
            ...(isRebased ? ([base, stored.baseRecordId] as const) : []),
          ),
        )
  return storedVersion(answer, stored)
}

/**
 * A field that the answer lacks keeps its known value: version 3 and an answer with only a new
 * hash give version 3 with that hash.
 */
export function storedVersion(answer: Record<string, unknown>, known: StoredVersion = {}): StoredVersion {
  const { version, content_hash: hash, source_compile_record_id: base } = answer
  return {
    version: typeof version === 'number' ? version : known.version,
    contentHash: typeof hash === 'string' ? hash : known.contentHash,
    baseRecordId: typeof base === 'string' ? base : known.baseRecordId,
  }
}

/** Sends a change of a Cut, and gives what the service said of it. */
export async function sendCut(path: string, method: 'POST' | 'PUT', body: object) {
  const signal = AbortSignal.timeout(longestSave)
  const answer = await exchange(path, { method, body, signal })
  // An unreadable body must not hide the status, which still decides below.
  const said = parseRecord(await answer.text().catch(() => ''))
  if (!answer.ok) {
    const conflict = readSaveConflict(answer.status, said)
    if (conflict) throw new CutConflict(conflict)
    throw new RequestError('The Cut could not be saved.', { status: answer.status })
  }
  rereadWhenOpened()
  // A Cut has a `data` of its own, so `data` is taken for a wrapper only when it holds a
  // `version`.
  return isRecord(said.data) && 'version' in said.data ? said.data : said
}
