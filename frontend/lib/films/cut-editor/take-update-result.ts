import type { UpdatedCut } from '../compositions/use-cut-composition-update'
import type { CutData } from '../cut-document/cut-types'
import type { CutProject } from './cut-editor-state'
import { readCutEditor } from './cut-editor-store'
import { openedCut } from './load-cut'

/** The open document as the service has updated it. What the editor knows of media stays known. */
const mergeCompositionUpdateResult = (project: CutProject, data: CutData) => ({
  ...openedCut(project, project.media, { data }).project,
  lacksLibrary: project.lacksLibrary,
})

/** Shows what the service has made of the open Cut. Whoever has edited on meanwhile chooses first. */
export function takeUpdateResult(cutId: string, answer: UpdatedCut, seenEdits: number): void {
  const { data = answer.cut?.data, version, content_hash: contentHash } = answer
  const baseRecordId = answer.base_compile_record_id ?? answer.source_compile_record_id
  const { project, edits, adoptCompositionUpdate, recordSaveConflict } = readCutEditor()
  if (project && data && edits === seenEdits) {
    const cut = { id: cutId, version, contentHash, baseRecordId }
    adoptCompositionUpdate(mergeCompositionUpdateResult(project, data), { cut })
    return
  }
  recordSaveConflict({
    kind: 'version',
    currentVersion: version,
    currentContentHash: contentHash,
    currentBaseRecordId: baseRecordId,
    message: 'The composition update was applied while you were editing.',
  })
}
