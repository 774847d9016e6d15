import { createStore } from 'zustand/vanilla'
import { queryClient, rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { text } from '@/frontend/lib/language/text'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import { readCutEditor } from '../cut-editor/cut-editor-store'
import { followCut } from '../cut-editor/load-cut'
import { pauseAtPicture } from '../cut-editor/pause-at-picture'
import { cutPath, type SaveTarget } from '../cut-editor/save-cut-copy'
import type {
  CutExportQuote,
  CutExportStatus,
  ExportQuality,
  ExportSettings,
  RenderLocation,
} from './cut-export'
import { findExportBlocker } from './export-blocker'
import { friendlyExportError } from './export-wording'
import { checkActiveExport, pollExportStatus, requestExportStatus } from './follow-export'
import { renderOnMac } from './render-on-mac'
import { type ExportOrder, ExportRefusal, orderExport } from './start-export'

export interface CutExportState {
  isOpen: boolean
  location: RenderLocation
  quality: ExportQuality
  /** From the order until the film is there. */
  isExporting: boolean
  /** Whether a film of this Cut is in the making already isn't known yet. */
  isChecking: boolean
  status?: CutExportStatus
  /** What keeps the progress from being read. */
  connection?: string
  /** Why there is no film, or no timeline. */
  failure?: string
  /** The document whose preview-only effects the person gives up, by its count of edits. */
  acceptedEdits?: number
}

const initialState: CutExportState = {
  isOpen: false,
  location: 'cloud',
  quality: 'standard',
  isExporting: false,
  isChecking: false,
}

export const exportSettings = ({ quality }: Pick<CutExportState, 'quality'>): ExportSettings => ({
  format: 'mp4',
  codec: 'h264',
  quality,
})

function rereadPaid() {
  rereadSpending()
  void queryClient.invalidateQueries({ queryKey: ['storage-plan'] })
}

export type CutExporter = ReturnType<typeof createCutExporter>

const exporters = new Map<string, CutExporter>()

/** One for each Cut: what a Mac renders goes on beside the editing of another. */
export function cutExporterOf(target: SaveTarget): CutExporter {
  const exporter = exporters.get(target.cutId) ?? createCutExporter(target)
  exporters.set(target.cutId, exporter)
  return exporter
}

/** Makes films of one Cut, and tells how far they are. */
function createCutExporter(target: SaveTarget) {
  const store = createStore<CutExportState>()(() => initialState)
  const { getState, setState } = store
  const path = cutPath(target)
  /** Whatever asks for the progress. What comes next takes its place. */
  let asking = new AbortController()

  function askAnew(): AbortSignal {
    asking.abort()
    asking = new AbortController()
    return asking.signal
  }

  const fail = (failure: string) =>
    setState(({ status }) => ({ failure, status: { ...status, status: 'failed', error: failure } }))

  function show(read: CutExportStatus) {
    const { status, message } = read
    setState({ status: read })
    if (status !== 'complete' && status !== 'failed') return
    rereadPaid()
    if (status === 'complete') {
      rereadWhenOpened()
      const finalCuts = ['finalCuts', target.universeId, target.projectId]
      void queryClient.invalidateQueries({ queryKey: finalCuts })
    } else {
      fail(friendlyExportError(read.error) ?? (message || text('Export failed. Please try again.')))
    }
  }

  /** Follows a film in the making until it is there, or nobody looks any more. */
  async function trackExport(exportId: string): Promise<void> {
    const signal = askAnew()
    setState({ isExporting: true, connection: undefined })
    await pollExportStatus({
      signal,
      fetchStatus: () => requestExportStatus(path, signal, exportId),
      onConnection: (connection) => setState({ connection }),
      onStatus: show,
    })
    if (!signal.aborted) setState({ isExporting: false })
  }

  /** A film that was ordered before goes on, also when the page was left. */
  async function findActiveExport(): Promise<void> {
    const signal = askAnew()
    setState({ isChecking: true, connection: undefined })
    try {
      const active = await checkActiveExport(() => requestExportStatus(path, signal))
      if (signal.aborted) return
      setState({ isChecking: false })
      if (!active) return
      setState({ location: 'cloud', status: active, failure: undefined })
      await trackExport(active.export_id)
    } catch {
      if (signal.aborted) return
      const connection = text(
        'Cannot check existing exports right now. Reconnect before starting another export.',
      )
      setState({ isChecking: false, connection })
    }
  }

  /** The film that was ordered last may be there already. Otherwise there may be another one in the making. */
  function reconnect() {
    const { export_id: id } = getState().status ?? {}
    void (id ? trackExport(id) : findActiveExport())
  }

  async function orderFilm(order: ExportOrder, signal: AbortSignal): Promise<void> {
    const { export_id: id, expected_filename } = await orderExport(path, order)
    rereadPaid()
    if (signal.aborted) return
    setState({ status: { export_id: id, expected_filename, status: 'queued', progress: 2 } })
    if (id) await trackExport(id)
    else fail(text('Export started, but progress tracking did not return an export id.'))
  }

  async function renderFilm(): Promise<void> {
    const isSaved = await renderOnMac(target, readCutEditor().cutVersion, (progress) =>
      setState({ status: { status: 'rendering', progress } }),
    )
    setState({ status: isSaved ? { status: 'complete', progress: 100 } : undefined })
  }

  async function makeFilm(order: ExportOrder | undefined, signal: AbortSignal): Promise<void> {
    try {
      if (!(await readCutEditor().flushAutosave(target.cutId))) {
        const unsaved = text(
          'Could not save the latest cut changes. Resolve the save issue before exporting.',
        )
        throw new ExportRefusal(unsaved)
      }
      if (getState().location === 'mac') await renderFilm()
      else if (order) await orderFilm(order, signal)
    } catch (reason) {
      if (signal.aborted) return
      console.error('Export failed:', reason)
      // Perhaps somebody else has changed the Cut.
      void followCut({ target })
      fail(
        reason instanceof ExportRefusal
          ? reason.message
          : text(
              'Could not confirm that the export started. Check Final Cuts before starting another export.',
            ),
      )
    }
  }

  return {
    ...store,
    target,

    openExportDialog: () => {
      pauseAtPicture()
      setState({ isOpen: true, acceptedEdits: undefined })
      const { isExporting, isChecking, status, connection } = getState()
      if (!isExporting && !isChecking && (!status?.export_id || connection)) reconnect()
    },
    /** A film in the making goes on. */
    closeExportDialog: () => {
      readCutEditor().pause()
      const isComplete = getState().status?.status === 'complete'
      setState({ isOpen: false, ...(isComplete && { status: undefined }) })
    },
    reconnect,
    /** Back to the settings after a film. */
    exportAgain: () => setState({ status: undefined }),

    setLocation: (location: RenderLocation) => setState({ location, status: undefined, failure: undefined }),
    setQuality: (quality: ExportQuality) => setState({ quality }),
    acceptEffects: (isAccepted: boolean) =>
      setState({ acceptedEdits: isAccepted ? readCutEditor().edits : undefined }),
    setFailure: (failure?: string) => setState({ failure }),

    startExport: async (quote?: CutExportQuote): Promise<void> => {
      const { isExporting, isChecking, location, acceptedEdits } = getState()
      if (isExporting || isChecking || (location === 'cloud' && !quote)) return
      const { project, projectFormat: format, colorGrading, edits, pause } = readCutEditor()
      const obstacle = project
        ? findExportBlocker(project, location, acceptedEdits === edits)?.message
        : text('No project data available for export')
      if (obstacle) {
        setState({ failure: obstacle })
        return
      }
      pause()
      // Whoever leaves the page at once still gets the film that was shown.
      const order = quote && {
        expected_cut_version: quote.cut_version,
        max_credit_cost_usd: quote.cost_usd,
        format,
        colorGrading,
        settings: exportSettings(getState()),
      }
      const signal = askAnew()
      setState({
        isExporting: true,
        connection: undefined,
        failure: undefined,
        status: { status: 'queued', progress: 1 },
      })
      await makeFilm(order, signal)
      // Following the film has taken the place of this signal.
      if (asking.signal === signal) setState({ isExporting: false })
    },

    /** For a page that closes. A film in the making is followed on, so that the movie's final cuts show it at once. */
    leave: () => {
      if (getState().isExporting) {
        setState({ isOpen: false })
      } else {
        asking.abort()
        setState(initialState, true)
      }
    },
  }
}
