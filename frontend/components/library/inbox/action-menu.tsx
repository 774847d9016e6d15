/*
 * Draws a button that opens a dropdown and hands the picked entry back whole. The owner holds the
 * open state: the menu only reports a wish to open or close. The type parameter lets entries carry
 * more than a label and an icon, and onChoose gets them back with their full type.
 */
import type { LucideIcon } from 'lucide-react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton, type StudioButtonLook } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface MenuEntry {
  /** In English. */
  label: string
  icon: LucideIcon
}

interface ActionMenuProps<Entry> extends Pick<StudioButtonLook, 'variant'> {
  isOpen: boolean
  onOpenChange: (isOpen: boolean) => void
  labelled: boolean
  /**
   * Shown as it is, so the caller translates it; the labels of entries go through copy here.
   */
  label: string
  /** Names a button that has no label. */
  title: string
  icon: LucideIcon
  disabled: boolean
  /**
   * Only swaps the icon for a spinner; the button is blocked by disabled alone.
   */
  isBusy?: boolean
  /**
   * Their labels are also the keys of the rows, so no two in a menu may be equal.
   */
  entries: readonly Entry[]
  onChoose: (entry: Entry) => void
}

/** A button that asks first what kind of medium is meant. */
export function ActionMenu<Entry extends MenuEntry>({
  isOpen,
  onOpenChange,
  labelled,
  label,
  title,
  icon: Icon,
  variant,
  disabled,
  isBusy = false,
  entries,
  onChoose,
}: ActionMenuProps<Entry>) {
  const copy = useStudioCopy()
  return (
    <DropdownMenu open={isOpen} onOpenChange={onOpenChange}>
      <DropdownMenuTrigger
        disabled={disabled}
        render={labelled ? <StudioButton variant={variant} /> : <ActionClusterButton title={title} />}
      >
        {isBusy ? <Spinner size="sm" /> : <Icon aria-hidden />}
        {labelled && label}
      </DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        {entries.map((entry) => (
          <DropdownMenuItem key={entry.label} onClick={() => onChoose(entry)}>
            <entry.icon aria-hidden />
            {copy(entry.label)}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
