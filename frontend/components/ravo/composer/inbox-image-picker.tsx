/*
 * Shows the inbox panel, limited to images, in an inline sheet and passes on the address of each
 * one that is chosen. It keeps no selection itself: the picked ones come in through
 * `selectedUrls`, which the caller has to update.
 */
import { Image } from 'lucide-react'
import { InboxPickerPanel } from '@/frontend/components/media/pickers/inbox-picker-panel'
import { SheetModal } from '@/frontend/components/ui/sheet-modal'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'

interface InboxImagePickerProps {
  isOpen: boolean
  onClose: () => void
  /** The addresses of what is picked already. */
  selectedUrls: readonly string[]
  /**
   * Gets the address in its proxy form. `selectedUrls` are brought to the same form before they
   * are compared, so the caller can keep what it gets here.
   */
  onSelectImage: (url: string) => void
  /** In a narrow panel. */
  compact?: boolean
}

/**
 * Here pictures are marked by address, not by id. One shared set also spares the panel a new
 * object on each render.
 */
const none: ReadonlySet<string> = new Set()

/** Picks pictures of the inbox for a message. It stays open for more of them. */
export function InboxImagePicker({
  isOpen,
  onClose,
  selectedUrls,
  onSelectImage,
  compact = false,
}: InboxImagePickerProps) {
  const copy = useStudioCopy()
  return (
    <SheetModal
      isOpen={isOpen}
      onClose={onClose}
      presentation="inline"
      icon={<Image aria-hidden />}
      title={copy(compact ? 'Inbox images' : 'Browse Inbox Images')}
      description={compact ? undefined : copy('Select an image from your inbox media library')}
    >
      <InboxPickerPanel
        mediaTypeFilter="image"
        compact={compact}
        denseGrid
        linkedMediaIds={none}
        linkedUrls={new Set(selectedUrls.map(toProxyMediaUrl).filter(Boolean))}
        onSelectAsset={({ canonical_url }) => onSelectImage(toProxyMediaUrl(canonical_url))}
      />
    </SheetModal>
  )
}
