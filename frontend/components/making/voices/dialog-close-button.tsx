/*
 * Calls onClose from an icon-only button; the icon is hidden from assistive technology, so the
 * translated word Close serves as both its name and its tooltip.
 */
import { X } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Stands in the corner of its dialog. */
export function DialogCloseButton({ onClose }: { onClose: () => void }) {
  const copy = useStudioCopy()
  return (
    <StudioButton
      variant="ghost"
      iconOnly
      title={copy('Close')}
      aria-label={copy('Close')}
      className="absolute top-5 right-5"
      onClick={onClose}
    >
      <X aria-hidden />
    </StudioButton>
  )
}
