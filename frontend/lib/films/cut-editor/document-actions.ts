import { text } from '@/frontend/lib/language/text'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { normalizeColorGrading } from '../cut-document/color-grading'
import type { ColorGrading, CutFormat, StoredTimeline, TimelineMedia } from '../cut-document/cut-types'
import { normalizeTimeline } from '../cut-document/normalize-timeline'
import {
  type CutEditorState,
  type CutProject,
  type EditorStore,
  feedback,
  initialCutEditorState,
} from './cut-editor-state'
import { changeDocument, historyWithStep, noHistory } from './history'
import type { StoredVersion } from './save-cut-copy'

export type GivenProject = Omit<CutProject, 'timeline'> & { timeline: StoredTimeline }

interface StoredCut extends StoredVersion {
  id: string
  name?: string
}

export interface DocumentOptions {
  colorGrading?: Partial<ColorGrading>
  projectFormat?: CutFormat
}

export interface SetProjectOptions extends DocumentOptions {
  /** For a document that came from the service, which it then holds as it is. */
  cut?: StoredCut
  resetHistory?: boolean
  recordHistory?: boolean
}

interface Saving {
  markStored: (version: StoredVersion) => void
  detachSaving: () => void
}

const given = (project: GivenProject, options: DocumentOptions): Partial<CutEditorState> => ({
  project: { ...project, timeline: normalizeTimeline(project.timeline) },
  ...(options.colorGrading && { colorGrading: normalizeColorGrading(options.colorGrading) }),
  ...(options.projectFormat && { projectFormat: options.projectFormat }),
})

/** The open document as a whole. */
export function documentActions(store: EditorStore, saving: Saving) {
  const { getState, setState } = store

  function markStored({ id, name, ...version }: StoredCut) {
    setState({
      edits: getState().edits + 1,
      cutId: id,
      ...(name !== undefined && { cutName: name }),
      cutVersion: version.version,
      cutContentHash: version.contentHash,
      cutBaseRecordId: version.baseRecordId,
      cutServerBaseRecordId: version.baseRecordId,
      hasUnsavedChanges: false,
      saveConflict: undefined,
    })
    saving.markStored(version)
  }

  return {
    /**
     * Puts a document in place of the shown one. With `recordHistory` this is an edit with a step of its own. Without
     * it there is none, such as before clips that use new media; it is unsaved if the timeline changed.
     */
    setProject: (project: GivenProject, options: SetProjectOptions = {}) => {
      const { cut, resetHistory, recordHistory = false } = options
      const state = getState()
      const next = given(project, options)
      const tracks = next.project?.timeline.tracks ?? []
      const track =
        tracks.find(({ id }) => id === state.selectedTrackId) ??
        tracks.find(({ kind }) => kind === 'video') ??
        tracks[0]
      const changes = { ...next, selectedTrackId: track?.id }
      const isEdit = recordHistory || (state.project && next.project?.timeline !== state.project.timeline)
      if (!cut && !resetHistory && isEdit) changeDocument(store, changes, { recordHistory })
      else setState({ ...changes, ...(resetHistory && { ...noHistory, hasUnsavedChanges: false }) })
      if (cut) markStored(cut)
    },

    /** Adds what was learned of media: lengths, thumbnails, better addresses. That is no edit, and Undo keeps it. */
    learnMedia: (learn: (entry: TimelineMedia) => TimelineMedia) => {
      const { project } = getState()
      const next = project && withFields(project, { media: mapItems(project.media, learn) })
      if (next && next !== project) setState({ project: next })
    },

    /** Takes over a change that was made on the service. Undo leads back to the document before it. */
    adoptCompositionUpdate: (
      project: GivenProject,
      options: DocumentOptions & { cut: StoredCut; feedbackMessage?: string },
    ) => {
      const { feedbackMessage = text('Composition update applied — undo to go back') } = options
      setState({
        ...historyWithStep(getState()),
        ...given(project, options),
        ...feedback(feedbackMessage),
        selectedClips: [],
        isPlaying: false,
      })
      markStored(options.cut)
      setState({ autosaveStatus: 'saved', lastSavedAt: new Date() })
    },

    /** For an editor that closes. What isn't stored yet goes on being saved. */
    resetEditorStore: () => {
      saving.detachSaving()
      // Counting goes on, so that no two documents ever have the same number.
      setState({ ...initialCutEditorState, edits: getState().edits })
    },
  }
}
