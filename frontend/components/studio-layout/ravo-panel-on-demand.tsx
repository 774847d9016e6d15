import { useState } from 'react'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { usePathname } from '@/frontend/lib/navigation/navigation'

// oxlint-disable-next-line no-restricted-imports -- it lies above, and loads lazily
const RavoPanel = lazyScreen(() => import('@/frontend/components/ravo/ravo-panel'), 'RavoPanel', '')
const LastWorkspaceKeeper = lazyScreen(
  // oxlint-disable-next-line no-restricted-imports -- the same
  () => import('@/frontend/components/ravo/last-workspace-keeper'),
  'LastWorkspaceKeeper',
  '',
)

/** The assistant beside the page. It is fetched when it first opens, and stays from then on. */
export function RavoPanelOnDemand({ open, onClose }: { open: boolean; onClose: () => void }) {
  const [wasOpen, setWasOpen] = useState(open)
  if (open && !wasOpen) setWasOpen(true)

  // What somebody looked at last is asked for on the assistant's own page, also if the panel has never been open.
  const [wasInWorld, setWasInWorld] = useState(false)
  const isInWorld = usePathname().startsWith('/studio/universes/')
  if (isInWorld && !wasInWorld) setWasInWorld(true)
  return (
    <>
      {wasInWorld && <LastWorkspaceKeeper />}
      {wasOpen && <RavoPanel open={open} onClose={onClose} />}
    </>
  )
}
