/*
 * Builds a drop-down for one choice out of many: a trigger that names the current choice, and
 * items that the caller passes as children. The caller holds the choice and marks the chosen item;
 * the only thing kept here is a number that decides where the focus goes on closing.
 */
import { Check, ChevronDown } from 'lucide-react'
import { type ReactNode, useRef } from 'react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { cn } from '@/frontend/lib/styling/cn'
import { useOpenRavoChat } from './use-ravo-chat'

interface ChoiceMenuProps {
  title: string
  icon?: ReactNode
  /** What is chosen. */
  label: string
  disabled?: boolean
  className?: string
  children: ReactNode
}

/** A small button below the composer that says what is chosen, with the choices above it. */
export function ChoiceMenu({ title, icon, label, disabled, className, children }: ChoiceMenuProps) {
  const { getState } = useOpenRavoChat()
  // The chat's `focusRequests` as it stood when the menu opened. If it is the same on closing, the
  // focus returns as usual; if it has changed, something asked for the focus meanwhile and the
  // menu must not take it back. With 4 on opening and 5 on closing, `finalFocus` gives false.
  const focusRequests = useRef(0)
  return (
    <DropdownMenu
      modal={false}
      onOpenChange={(isOpen) => {
        if (isOpen) focusRequests.current = getState().focusRequests
      }}
    >
      <DropdownMenuTrigger
        disabled={disabled}
        render={
          <StudioButton
            variant="ghost"
            size="sm"
            title={title}
            aria-label={`${title}: ${label}`}
            className="min-w-0 shrink gap-1 px-2 text-ui-12"
          />
        }
      >
        {icon}
        <span className="truncate">{label}</span>
        <ChevronDown aria-hidden className="size-3!" />
      </DropdownMenuTrigger>
      <DropdownMenuContent
        side="top"
        sideOffset={10}
        collisionAvoidance={{ align: 'shift' }}
        // Whoever has chosen goes on writing.
        finalFocus={() => getState().focusRequests === focusRequests.current}
        className={cn('max-h-80 w-64', className)}
      >
        {children}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/**
 * `role` and `aria-checked` tell screen readers which item is chosen, which a plain menu item
 * would not. The tick is for the eye only and hidden from them.
 */
export function ChoiceMenuItem({
  isChosen,
  onChoose,
  children,
}: {
  isChosen: boolean
  onChoose: () => void
  children: ReactNode
}) {
  return (
    <DropdownMenuItem role="menuitemradio" aria-checked={isChosen} onSelect={onChoose}>
      <span className="min-w-0 grow">{children}</span>
      {isChosen && <Check aria-hidden className="text-ink!" />}
    </DropdownMenuItem>
  )
}
