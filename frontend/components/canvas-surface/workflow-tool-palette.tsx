import { GripVertical, Plus, X } from 'lucide-react'
import { type DragEventHandler, useEffect, useRef } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { PaletteItem } from './palette-item'

interface WorkflowToolPaletteProps {
  paletteId: string
  /** On the button that opens it. */
  triggerLabel: string
  isOpen: boolean
  onOpen: () => void
  onClose: () => void
  heading: string
  description: string
  items: readonly PaletteItem[]
  onItemDragStart: (id: string) => DragEventHandler<HTMLElement>
}

/** For buttons that lie on a canvas, whatever passes below them. */
export const floatingButtonClass = 'border border-hairline bg-popover shadow-raised hover:bg-surface-2'

/** Floats over a canvas and holds what can be dragged onto it. */
export function WorkflowToolPalette({
  paletteId,
  triggerLabel,
  isOpen,
  onOpen,
  onClose,
  heading,
  description,
  items,
  onItemDragStart,
}: WorkflowToolPaletteProps) {
  const copy = useStudioCopy()
  const toggle = useRef<HTMLButtonElement>(null)
  const wasOpen = useRef(isOpen)
  // The pressed button gives way to the other one, and would take the focus with it.
  useEffect(() => {
    if (wasOpen.current !== isOpen) toggle.current?.focus()
    wasOpen.current = isOpen
  }, [isOpen])

  if (!isOpen) {
    return (
      <StudioButton
        ref={toggle}
        aria-expanded={false}
        aria-controls={paletteId}
        onClick={onOpen}
        className={floatingButtonClass}
      >
        <Plus aria-hidden />
        {triggerLabel}
      </StudioButton>
    )
  }
  return (
    <section
      id={paletteId}
      aria-label={triggerLabel}
      className="w-80 max-w-[calc(100vw-2rem)] rounded-surface border border-hairline bg-popover text-ink shadow-floating"
    >
      <header className="flex items-start gap-3 py-3 pr-2 pl-4">
        <div className="min-w-0 flex-1">
          <h3 className="text-ui-13">{heading}</h3>
          <p className="text-ui-12 text-pretty text-ink-2">{description}</p>
        </div>
        <StudioButton
          ref={toggle}
          variant="ghost"
          size="sm"
          iconOnly
          aria-controls={paletteId}
          aria-label={copy('Close {0}', triggerLabel)}
          onClick={onClose}
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      <ul className="max-h-[min(70vh,32rem)] overflow-y-auto overscroll-contain p-1 pt-0">
        {items.map(({ id, label, Icon, iconClass }) => (
          <li
            key={id}
            draggable
            onDragStart={onItemDragStart(id)}
            className="group flex cursor-grab items-center gap-3 rounded-control bg-popover p-2 text-ui-13 font-medium select-none hover:bg-surface-3 active:cursor-grabbing"
          >
            <span className={cn('grid size-9 shrink-0 place-items-center rounded-control', iconClass)}>
              <Icon className="size-4.5" aria-hidden />
            </span>
            <span className="min-w-0 flex-1 truncate">{label}</span>
            <GripVertical aria-hidden className="size-4 text-ink-2 opacity-0 group-hover:opacity-100" />
          </li>
        ))}
      </ul>
    </section>
  )
}
