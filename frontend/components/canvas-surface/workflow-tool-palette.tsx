import { Plus, X } from 'lucide-react'
import { type DragEventHandler, type KeyboardEvent, useEffect, useRef, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { PaletteHeader, type PaletteHeaderProps } from './palette-header'
import { getPaletteItemIds, type PaletteContent, searchPaletteGroups, toPaletteGroups } from './palette-item'
import { PaletteList, type PaletteVariant } from './palette-list'

interface PaletteProps extends PaletteHeaderProps {
  paletteId: string
  /** On the button that opens it. */
  triggerLabel: string
  isOpen: boolean
  onOpen: () => void
  onClose: () => void
  onItemDragStart: (id: string) => DragEventHandler<HTMLElement>
  /** Without it, things can only be dragged. */
  onItemClick?: (id: string) => void
  /** Only the workflow look has a header. */
  variant?: PaletteVariant
}

/** For buttons that lie on a canvas, whatever passes below them. */
export const floatingButtonClass = 'border border-hairline bg-popover shadow-raised hover:bg-surface-2'

/** Floats over a canvas and holds what can be put on it. */
export function WorkflowToolPalette({
  paletteId,
  triggerLabel,
  isOpen,
  onOpen,
  onClose,
  groups,
  items,
  onItemDragStart,
  onItemClick,
  variant = 'default',
  ...header
}: PaletteProps & PaletteContent) {
  const copy = useStudioCopy()
  const isWorkflow = variant === 'workflow'
  const [query, setQuery] = useState('')
  const toggle = useRef<HTMLButtonElement>(null)
  const panel = useRef<HTMLElement>(null)
  const wasOpen = useRef(isOpen)
  // The pressed button gives way to the panel, and would take the focus with it.
  useEffect(() => {
    const search = panel.current?.querySelector<HTMLElement>('[type=search]')
    if (wasOpen.current !== isOpen) (search ?? toggle.current)?.focus()
    wasOpen.current = isOpen
  }, [isOpen])

  if (!isOpen) {
    return (
      <StudioButton
        ref={toggle}
        aria-expanded={false}
        aria-controls={paletteId}
        onClick={() => {
          setQuery('')
          onOpen()
        }}
        className={floatingButtonClass}
      >
        <Plus aria-hidden />
        {triggerLabel}
      </StudioButton>
    )
  }
  const shown = searchPaletteGroups(toPaletteGroups(groups ? { groups } : { items }), query)
  /** Who looks for something by its name has it with Enter. */
  const addFound = (event: KeyboardEvent) => {
    const isSearch = event.target instanceof HTMLInputElement && !event.nativeEvent.isComposing
    const [found] = getPaletteItemIds(shown)
    if (!isSearch || !query.trim() || !found) return
    event.preventDefault()
    onItemClick?.(found)
  }
  const onKeyDown = (event: KeyboardEvent) => {
    if (event.defaultPrevented) return
    if (event.key === 'Enter') addFound(event)
    if (event.key !== 'Escape') return
    // Each press closes one thing, and not the dialog around the canvas.
    event.preventDefault()
    if (query) setQuery('')
    else onClose()
  }
  const closing = { ref: toggle, 'aria-controls': paletteId, onClick: onClose }
  return (
    <section
      ref={panel}
      id={paletteId}
      aria-label={triggerLabel}
      onKeyDown={onKeyDown}
      className={cn(
        'flex max-w-[calc(100vw-2rem)] flex-col overflow-clip rounded-surface border border-hairline bg-popover text-ink shadow-floating',
        isWorkflow ? 'w-80' : 'w-60',
      )}
    >
      {isWorkflow ? (
        <PaletteHeader
          {...header}
          query={query}
          onQueryChange={setQuery}
          closeButton={
            <StudioButton
              variant="ghost"
              size="sm"
              iconOnly
              aria-label={copy('Close {0}', triggerLabel)}
              {...closing}
            >
              <X aria-hidden />
            </StudioButton>
          }
        />
      ) : (
        <StudioButton variant="ghost" className="m-1 justify-start rounded-control px-2" {...closing}>
          <X aria-hidden />
          {triggerLabel}
        </StudioButton>
      )}
      {/* The buttons of the canvas stay free below it. */}
      <div
        className={cn(
          'overflow-y-auto overscroll-contain p-1 pt-0',
          isWorkflow ? 'max-h-[min(70vh,32rem,100cqh-15rem)]' : 'max-h-[min(70vh,32rem,100cqh-11rem)]',
        )}
      >
        {shown.length > 0 ? (
          <PaletteList groups={shown} {...{ variant, onItemDragStart, onItemClick }} />
        ) : (
          <p className="px-3 py-6 text-center text-ui-13 text-ink-2">{copy('No tools found')}</p>
        )}
      </div>
    </section>
  )
}
