/*
 * Draws the row of small buttons with which a media input is filled or emptied. It holds no state:
 * a button appears only if its callback was passed, and the kind decides the icon for browsing and
 * the wording of each title.
 */
import { Link, Upload, X } from 'lucide-react'
import type { MouseEvent } from 'react'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { MediumKind } from '@/frontend/lib/making/pick-targets/pick-target'
import { mediaKinds } from './media-kinds'

interface MediaInputActionsProps {
  kind: MediumKind
  /** Each is missing where it leads nowhere. */
  onBrowse?: () => void
  onUpload?: () => void
  /**
   * Disables the upload button alone and turns its icon into a spinner; the other ways stay open
   * meanwhile.
   */
  isUploading?: boolean
  /**
   * Receives the event so the caller can remember the pressed button, as MediaInput does to return
   * the focus there when the address panel closes.
   */
  onEnter?: (event: MouseEvent<HTMLButtonElement>) => void
  isEntering?: boolean
  onRemove?: () => void
  className?: string
}

/** The ways to fill an input, and to empty it. */
export function MediaInputActions(props: MediaInputActionsProps) {
  const { kind, onBrowse, onUpload, isUploading, onEnter, isEntering, onRemove, className } = props
  const copy = useStudioCopy()
  // Renamed with a capital because JSX would take a lower-case name for an HTML element.
  const { browseIcon: BrowseIcon, ...texts } = mediaKinds[kind]
  return (
    <ActionCluster tone="reference" className={className}>
      {onBrowse && (
        <ActionClusterButton tone="reference" title={copy(texts.browse)} onClick={onBrowse}>
          <BrowseIcon aria-hidden />
        </ActionClusterButton>
      )}
      {onUpload && (
        <ActionClusterButton
          tone="reference"
          title={copy(isUploading ? texts.uploading : texts.upload)}
          disabled={isUploading}
          onClick={onUpload}
        >
          {isUploading ? <Spinner size="sm" /> : <Upload aria-hidden />}
        </ActionClusterButton>
      )}
      {onEnter && (
        <ActionClusterButton
          tone="reference"
          title={copy(texts.enter)}
          aria-expanded={isEntering}
          onClick={onEnter}
        >
          <Link aria-hidden />
        </ActionClusterButton>
      )}
      {onRemove && (
        <ActionClusterButton tone="reference" title={copy(texts.remove)} onClick={onRemove}>
          <X aria-hidden />
        </ActionClusterButton>
      )}
    </ActionCluster>
  )
}
