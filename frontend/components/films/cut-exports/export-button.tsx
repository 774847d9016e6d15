/*
 * The header's way into the export dialog, which also shows that an export is running. Its spinner
 * and words follow the exporter's store, its lock the editor store.
 */
import { Download } from 'lucide-react'
import { useStore } from 'zustand'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import type { CutExporter } from '@/frontend/lib/films/cut-exports/cut-exporter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function ExportButton({ exporter }: { exporter: CutExporter }) {
  const copy = useStudioCopy()
  const isExporting = useStore(exporter, (exporting) => exporting.isExporting)
  // Only a missing project locks the button. It stays usable during an export, so that a closed
  // dialog can be opened again to see the progress.
  const isOpen = useCutEditorStore((editor) => editor.project !== undefined)
  return (
    <Tooltip label={copy(isExporting ? 'Exporting final cut...' : 'Export final cut')}>
      <StudioButton variant="primary" size="sm" disabled={!isOpen} onClick={exporter.openExportDialog}>
        {isExporting ? <Spinner size="xs" /> : <Download aria-hidden />}
        {copy(isExporting ? 'Exporting…' : 'Export')}
      </StudioButton>
    </Tooltip>
  )
}
