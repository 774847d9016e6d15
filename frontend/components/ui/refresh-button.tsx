/*
 * Draws an icon button that passes its press to `onRefresh`. While the caller says that it is
 * refreshing, a spinner replaces the icon and the button is disabled, so it can't start a second
 * refresh.
 */
import { RefreshCw } from 'lucide-react'
import { Spinner } from './spinner'
import { StudioButton } from './studio-button'
import { Tooltip } from './tooltip'

/** Reads a page's list again, and turns while it does. */
export function RefreshButton({
  label,
  isRefreshing,
  onRefresh,
}: {
  label: string
  isRefreshing: boolean
  onRefresh: () => unknown
}) {
  return (
    <Tooltip label={label} disabled={isRefreshing}>
      <StudioButton
        variant="ghost"
        iconOnly
        aria-label={label}
        disabled={isRefreshing}
        onClick={() => void onRefresh()}
      >
        {isRefreshing ? <Spinner size="sm" /> : <RefreshCw aria-hidden />}
      </StudioButton>
    </Tooltip>
  )
}
