import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'

// oxlint-disable-next-line no-restricted-imports -- it lies above, and loads lazily
const RavoPanel = lazyScreen(() => import('@/frontend/components/ravo/ravo-panel'), 'RavoPanel', '')

/** The assistant beside the page. It is fetched when it first opens, and stays from then on. */
export function RavoPanelOnDemand({ open, onClose }: { open: boolean; onClose: () => void }) {
  const [wasOpen, setWasOpen] = useState(open)
  if (open && !wasOpen) setWasOpen(true)
  return wasOpen && <RavoPanel open={open} onClose={onClose} />
}
