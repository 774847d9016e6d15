/*
 * Renders the button for a details sheet, with an icon for the kind of record, a label and a mark
 * at the end. Opening and closing is left to the caller, who passes the state in `open` and the
 * handler among the button attributes.
 */
import { Clapperboard, PanelRight } from 'lucide-react'
import type { ComponentProps } from 'react'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { EntityTypeIcon } from './entity-type-icon'

interface DetailsSheetButtonProps extends ComponentProps<'button'> {
  /** The kind of record, or `shot`. */
  entityKind: string
  /** Whether the sheet is open. */
  open: boolean
  /**
   * Puts a dot in the place of the panel icon, not beside it.
   */
  attention?: boolean
  /**
   * Shown as given, so it has to be translated already; only the default goes through `copy`.
   */
  label?: string
}

/** Opens and closes a page's details, and tells when something waits there. */
export function DetailsSheetButton({
  entityKind,
  open,
  attention = false,
  label,
  ...attributes
}: DetailsSheetButtonProps) {
  const copy = useStudioCopy()
  // The attributes are spread last, so a caller can override the two ARIA values.
  return (
    <StudioButton aria-haspopup="dialog" aria-expanded={open} {...attributes}>
      {entityKind === 'shot' ? (
        <Clapperboard aria-hidden className="size-4 text-ink-2" />
      ) : (
        <EntityTypeIcon type={entityKind} className="text-ink-2" />
      )}
      {label ?? copy('Details')}
      {attention ? (
        <StatusDot tone="attention" title={copy('Needs attention')} />
      ) : (
        <PanelRight aria-hidden className="size-3.5 text-ink-2" />
      )}
    </StudioButton>
  )
}
