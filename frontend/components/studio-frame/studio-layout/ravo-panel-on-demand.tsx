import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { useWasOpen } from './use-was-open'

// oxlint-disable-next-line no-restricted-imports -- it lies above, and loads lazily
const RavoPanel = lazyScreen(() => import('@/frontend/components/ravo/chat/ravo-panel'), 'RavoPanel', '')
const LastWorkspaceKeeper = lazyScreen(
  // oxlint-disable-next-line no-restricted-imports -- the same
  () => import('@/frontend/components/ravo/chat/last-workspace-keeper'),
  'LastWorkspaceKeeper',
  '',
)

/** The assistant beside the page. It is fetched when it first opens, and stays from then on. */
export function RavoPanelOnDemand({ open, onClose }: { open: boolean; onClose: () => void }) {
  const wasOpen = useWasOpen(open)
  // What somebody looked at last is asked for on the assistant's own page, also if the panel has never been open.
  const wasInWorld = useWasOpen(usePathname().startsWith('/studio/universes/'))
  return (
    <>
      {wasInWorld && <LastWorkspaceKeeper />}
      {wasOpen && <RavoPanel open={open} onClose={onClose} />}
    </>
  )
}
