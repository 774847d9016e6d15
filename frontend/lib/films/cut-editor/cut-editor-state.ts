import { neutralColorGrading } from '../cut-document/color-grading'
import { defaultCutFormat } from '../cut-document/cut-formats'
import type { ColorGrading, CutFormat, Timeline, TimelineMedia } from '../cut-document/cut-types'
import type { SaveConflict } from './save-conflict'

/** The movie whose Cut is edited, with the Cut's timeline and all media that it can use. */
export interface CutProject {
  id: string
  name?: string
  timeline: Timeline
  media: readonly TimelineMedia[]
  /** What the movie offers besides couldn’t be read. */
  lacksLibrary?: boolean
}

/** The document at one moment. All parts are references: documents are replaced, never changed. */
export interface CutHistoryStep {
  project: CutProject
  projectFormat: CutFormat
  colorGrading: ColorGrading
  selectedClips: readonly string[]
  currentTime: number
  cutBaseRecordId?: string
}

export interface EditFeedback {
  /** When it was said, so that the same words can be said twice. */
  id: number
  message: string
}

export interface CutEditorState {
  project?: CutProject
  projectFormat: CutFormat
  colorGrading: ColorGrading
  /** Counts edits and loads of the document, to tell whether it is still the same. What was learned of media is none. */
  edits: number

  cutId?: string
  cutName: string
  /** None while the service has no such Cut: the next save creates it. */
  cutVersion?: number
  cutContentHash?: string
  /** The compile record of the composition on which the document builds, and the one that the service knows of. */
  cutBaseRecordId?: string
  cutServerBaseRecordId?: string

  hasUnsavedChanges: boolean
  autosaveStatus: 'idle' | 'saving' | 'saved' | 'error' | 'conflict'
  lastSavedAt?: Date
  /** While it stands, nothing is saved. */
  saveConflict?: SaveConflict

  historyPast: readonly CutHistoryStep[]
  historyFuture: readonly CutHistoryStep[]
  /** Of the last change, while others may still join its step. */
  historyKey?: string
  /** What `edits` was after the last Undo or Redo. */
  travelledTo?: number
  /** Files that were deleted. Clips that Undo brings back show that theirs is missing. */
  deletedMediaIds: readonly string[]

  /** In the order in which they were selected. */
  selectedClips: readonly string[]
  selectedClipId?: string
  /** Where new clips go. */
  selectedTrackId?: string

  /** Seconds. It ticks ten times a second during playback, so clips, lanes and panels don't subscribe to it. */
  currentTime: number
  /** The same in pixels of the timeline. */
  playhead: number
  isPlaying: boolean
  isDraggingPlayhead: boolean

  /** Pixels per second. */
  zoom: number
  /** What the timeline scrolls to. Each wish is a new object, since the same place may be wished again. */
  soughtPlace?: { time?: number; trackId?: string }
  isRightMenuOpen: boolean
  /** Fades are edited on the clips. */
  automationMode: boolean
  /** A short flash of the preview. */
  isPreviewMode: boolean
  /** The clip whose visible part is being chosen. */
  croppedClipId?: string
  editFeedback?: EditFeedback
}

export const initialCutEditorState: CutEditorState = {
  project: undefined,
  projectFormat: defaultCutFormat,
  colorGrading: neutralColorGrading,
  edits: 0,
  cutId: undefined,
  cutName: '',
  cutVersion: undefined,
  cutContentHash: undefined,
  cutBaseRecordId: undefined,
  cutServerBaseRecordId: undefined,
  hasUnsavedChanges: false,
  autosaveStatus: 'idle',
  lastSavedAt: undefined,
  saveConflict: undefined,
  historyPast: [],
  historyFuture: [],
  historyKey: undefined,
  travelledTo: undefined,
  deletedMediaIds: [],
  selectedClips: [],
  selectedClipId: undefined,
  selectedTrackId: undefined,
  currentTime: 0,
  playhead: 0,
  isPlaying: false,
  isDraggingPlayhead: false,
  zoom: 100,
  soughtPlace: undefined,
  isRightMenuOpen: true,
  automationMode: false,
  isPreviewMode: false,
  croppedClipId: undefined,
  editFeedback: undefined,
}

/** What a group of actions needs of the store. */
export interface EditorStore {
  getState: () => CutEditorState
  setState: (changes: Partial<CutEditorState>) => void
}

export const feedback = (message: string) => ({ editFeedback: { id: Date.now(), message } })
