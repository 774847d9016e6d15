/*
 * Renders the lazily loaded drawer, with its props unchanged, once `useWasOpen` answers true for
 * the `open` flag.
 */
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { BrowseDrawerProps } from './browse-drawer'
import { useWasOpen } from './use-was-open'

const BrowseDrawer = lazyScreen(() => import('./browse-drawer'), 'BrowseDrawer', '')

export function BrowseDrawerOnDemand(props: BrowseDrawerProps) {
  return useWasOpen(props.open) && <BrowseDrawer {...props} />
}
