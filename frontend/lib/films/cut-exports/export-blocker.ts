import { type ExportCheck, validateCutForExport } from '../cut-document/export-checks'
import type { CutProject } from '../cut-editor/cut-editor-state'
import type { RenderLocation } from './cut-export'

/** Whether no film may be made before this is mended, or accepted. A Mac refuses what the service only leaves out. */
export const blocksExport = (
  { level, code }: ExportCheck,
  location: RenderLocation,
  isAccepted: boolean,
): boolean => level === 'error' || (code === 'visual_effect' && (location === 'mac' || !isAccepted))

export const findExportBlocker = (
  { timeline, media }: CutProject,
  location: RenderLocation,
  isAccepted: boolean,
): ExportCheck | undefined =>
  validateCutForExport(timeline, media).find((check) => blocksExport(check, location, isAccepted))
