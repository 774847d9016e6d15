/*
 * Puts off loading the export dialog until it is first opened, then keeps it mounted.
 */
import { useState } from 'react'
import { useStore } from 'zustand'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { CutExportDialogProps } from './cut-export-dialog'

const CutExportDialog = lazyScreen(() => import('./cut-export-dialog'), 'CutExportDialog', '')

/** The dialog, once it was opened. It stays to move out. */
export function CutExport(props: CutExportDialogProps) {
  const isOpen = useStore(props.exporter, (exporting) => exporting.isOpen)
  const [wasOpened, setWasOpened] = useState(isOpen)
  // Set while drawing, so React draws again at once without waiting for an effect. The second
  // condition ends the loop.
  if (isOpen && !wasOpened) setWasOpened(true)
  return wasOpened && <CutExportDialog {...props} />
}
