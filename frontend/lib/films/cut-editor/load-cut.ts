import { readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { isNotFound, RequestError } from '@/frontend/lib/api/request-error'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { text } from '@/frontend/lib/language/text'
import { listOf } from '@/frontend/lib/values/document-values'
import { isRecord } from '@/frontend/lib/values/json-record'
import { savedCutFormat } from '../cut-document/cut-formats'
import { mergeCutMedia, usedMediaIds } from '../cut-document/cut-media'
import type { Cut, StoredTimeline, TimelineMedia } from '../cut-document/cut-types'
import { defaultCutTimeline } from '../cut-document/starter-timelines'
import type { CutProject } from './cut-editor-state'
import { readCutEditor, useCutEditorStore } from './cut-editor-store'
import { cutPath, type CutWork, type SaveTarget, storedVersion } from './save-cut-copy'

export interface StoredMovie extends Pick<CutProject, 'id' | 'name'> {
  timeline?: StoredTimeline
}

const isMediaEntry = (entry: unknown): entry is TimelineMedia =>
  isRecord(entry) && [entry.id, entry.type, entry.url].every((value) => typeof value === 'string')

/** The document that a Cut is edited as. A stored one may lack anything. */
export function openedCut(movie: StoredMovie, library: readonly unknown[] | undefined, cut: Partial<Cut>) {
  const data: Partial<Cut['data']> = cut.data ?? {}
  return {
    project: {
      ...movie,
      timeline: data.timeline ?? movie.timeline ?? defaultCutTimeline,
      media: mergeCutMedia(listOf(data.media).filter(isMediaEntry), listOf(library).filter(isMediaEntry)),
      lacksLibrary: !library,
    },
    colorGrading: data.color_grading ?? {},
    projectFormat: savedCutFormat(data.format),
  }
}

async function readCut(target: SaveTarget) {
  const moviePath = entityDetailApiPath('movie', target.universeId, target.projectId)
  const failure = saidIn([], text('This cut could not be loaded.'))
  const [movie, library, cut] = await Promise.all([
    readRecord<StoredMovie>(moviePath, failure),
    // The Cut names all that it uses, so it can be edited without the rest.
    readRecord<unknown[]>(`${moviePath}/media`, failure).catch((error: unknown) => {
      console.error('Failed to fetch media, using empty array', error)
      return undefined
    }),
    readRecord<Cut>(cutPath(target), failure).catch((error: unknown) => {
      if (!isNotFound(error)) throw error
      throw new RequestError(text('This cut could not be found. It may have been deleted.'))
    }),
  ])
  return {
    ...openedCut(movie, library, cut),
    cut: { id: target.cutId, name: cut.name || 'Untitled Cut', ...storedVersion({ ...cut }) },
  }
}

/** Tells later whether the same Cut is open still, and nobody has changed, saved or loaded it since. */
function watchDocument() {
  const { cutId, cutVersion, edits } = readCutEditor()
  return () => {
    const now = readCutEditor()
    return now.cutId === cutId && now.cutVersion === cutVersion && now.edits === edits
  }
}

/**
 * Shows what the service holds of a Cut. What was edited before is saved first; if that can't be, it is shown instead,
 * unless the person gives it up. Rejects with a sentence when the Cut can't be read.
 */
export async function loadCut(work: CutWork, { discardsEdits = false } = {}): Promise<void> {
  if (!discardsEdits) await work.flush()
  if (readCutEditor().cutId !== work.target.cutId) return
  const { value: copy } = work.read()
  if (!discardsEdits && copy?.project && work.isDirty()) {
    const { project, edits } = readCutEditor()
    if (!project) useCutEditorStore.setState({ ...copy, edits: edits + 1 })
    return
  }
  const isUntouched = watchDocument()
  const { project, ...options } = await readCut(work.target)
  if (isUntouched()) readCutEditor().setProject(project, { ...options, resetHistory: true })
}

/**
 * Takes over what was changed elsewhere, without a word. Edits that aren't stored yet come first: saving them tells of
 * the other version. Undo never leads back behind somebody else's work.
 */
export async function followCut({ target }: Pick<CutWork, 'target'>): Promise<void> {
  const { cutId, project: shown, hasUnsavedChanges, saveConflict, cutVersion } = readCutEditor()
  if (cutId !== target.cutId || !shown || hasUnsavedChanges || saveConflict) return
  const isUntouched = watchDocument()
  const read = await readCut(target).catch(() => undefined)
  if (!read || !isUntouched()) return
  const { project, ...options } = read
  if (options.cut.version !== cutVersion) {
    readCutEditor().setProject(project, { ...options, resetHistory: true })
    return
  }
  // What was read before is better than nothing.
  if (project.lacksLibrary) return
  const { timeline, media } = readCutEditor().project ?? shown
  const wanted = new Set([...usedMediaIds(timeline), ...project.media.map(({ id }) => id)])
  const known = media.filter(({ id }) => wanted.has(id))
  readCutEditor().setProject({ ...project, timeline, media: mergeCutMedia(known, project.media) })
}

/** Whoever is to agree to something that is made of the stored Cut sees that one first. False while it isn't shown. */
export async function showVersion(target: SaveTarget, version: number): Promise<boolean> {
  if (readCutEditor().cutVersion !== version) await followCut({ target })
  return readCutEditor().cutVersion === version
}
