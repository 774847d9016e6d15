/*
 * Converts the timeline and media of the open Cut to OTIO and hands them to saveFile as indented
 * JSON. Without an open project it does nothing.
 */
import { text } from '@/frontend/lib/language/text'
import { saveFile } from '@/frontend/lib/media/save-file'
import { exportTimelineToOtio } from '../cut-document/otio-timeline'
import { readCutEditor } from '../cut-editor/cut-editor-store'
import type { CutExporter } from './cut-exporter'

/** Saves the edit of the open Cut for other editing programs. */
export function saveTimeline({ setFailure }: Pick<CutExporter, 'setFailure'>): void {
  const { project, projectFormat, cutName, cutId = '' } = readCutEditor()
  if (!project) return
  const { timeline, media } = project
  try {
    const edit = exportTimelineToOtio(cutName || 'Tembrel cut', timeline, media, undefined, projectFormat)
    const file = new Blob([JSON.stringify(edit, null, 2)], { type: 'application/json' })
    saveFile(file, `tembrel-${cutId}.otio`)
    // Takes away the message of an earlier attempt, and only once nothing above has thrown.
    setFailure(undefined)
  } catch (reason) {
    // An Error shows its own message; anything else that was thrown gets the general one.
    setFailure(reason instanceof Error ? reason.message : text('Could not download this timeline.'))
  }
}
