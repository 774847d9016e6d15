/*
 * Gives a page the exporter of its save target, leaves that exporter when the page goes, and
 * announces a finished online export with a toast.
 */
import { useEffect } from 'react'
import { useStore } from 'zustand'
import { toast } from '@/frontend/components/ui/toast'
import type { SaveTarget } from '@/frontend/lib/films/cut-editor/save-cut-copy'
import { cutExporterOf } from '@/frontend/lib/films/cut-exports/cut-exporter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

const shownFor = 3000

/** The exports of a Cut for as long as its page is shown. */
export function useCutExporter(target: SaveTarget) {
  const copy = useStudioCopy()
  const exporter = cutExporterOf(target)
  // Selecting a boolean keeps progress updates from redrawing the page and lets the toast effect
  // run when the value turns true, not on each status.
  const hasFilm = useStore(
    exporter,
    ({ status, location }) => location === 'cloud' && status?.status === 'complete',
  )
  // The cleanup also runs when the target leads to a different exporter.
  useEffect(() => () => exporter.leave(), [exporter])
  useEffect(() => {
    if (hasFilm) toast.success(copy('Export successful!'), { shownFor })
  }, [hasFilm, copy])
  return exporter
}
