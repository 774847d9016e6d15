/*
 * Turns a record's crumb into a button that opens a menu of its siblings, with a link to the
 * record itself on top unless it is the current page. The open state is held here, because the
 * menu must also close when a link in a nested row is followed. Both ways of closing run through
 * one function, which tells the parent too.
 */
import { type MouseEvent, useState } from 'react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { breadcrumbMenuClass } from './breadcrumb-branch'
import { breadcrumbKindLabels } from './breadcrumb-kinds'
import type { Breadcrumb } from './breadcrumb-list'

/**
 * The list and what it imports load separately, when a menu first renders it, so the header
 * doesn't wait for them.
 */
const BreadcrumbSiblingList = lazyScreen(
  () => import('./breadcrumb-sibling-list'),
  'BreadcrumbSiblingList',
  '',
)

/**
 * Takes the fields of a crumb's switcher as they are, so the trail can spread them into it.
 */
interface BreadcrumbSwitcherProps extends NonNullable<Breadcrumb['switcher']> {
  label: string
  href: string
  isCurrent: boolean
  onOpenChange?: (open: boolean) => void
  className?: string
}

/** A record's crumb: it opens the list of its siblings. */
export function BreadcrumbSwitcher({
  entityType,
  ancestors,
  currentId,
  label,
  href,
  isCurrent,
  onOpenChange,
  className,
}: BreadcrumbSwitcherProps) {
  const { copy, language } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  const change = (open: boolean) => {
    setOpen(open)
    onOpenChange?.(open)
  }
  // A row that opens a further list leads to a page as well, and doesn't close the menu by itself.
  const closeAfterLink = ({ target }: MouseEvent) => {
    // Clicks in nested menus reach this handler too, since React events bubble along the component
    // tree. The target may be an icon or a label inside the link, hence the search upwards.
    // Buttons that unfold a list or try again lie in no link and leave the menu open.
    if (target instanceof Element && target.closest('a')) change(false)
  }
  return (
    <DropdownMenu modal={false} open={isOpen} onOpenChange={change}>
      <DropdownMenuTrigger
        aria-label={copy('Switch {0}', labelWithinSentence(copy(breadcrumbKindLabels[entityType]), language))}
        aria-description={label}
        aria-current={isCurrent ? 'page' : undefined}
        className={cn(
          'truncate rounded-[8px] px-2 py-1 transition-colors duration-150',
          'hover:bg-ink/7 hover:text-ink data-popup-open:bg-ink/10 data-popup-open:text-ink',
          isCurrent ? 'font-medium text-ink' : 'text-ink-2',
          className,
        )}
      >
        {label}
      </DropdownMenuTrigger>
      <DropdownMenuContent sideOffset={7} className={breadcrumbMenuClass} onClick={closeAfterLink}>
        {!isCurrent && (
          <>
            <DropdownMenuItem render={<Link href={href} />}>
              <span className="truncate">{copy('Open {0}', label)}</span>
            </DropdownMenuItem>
            <DropdownMenuSeparator />
          </>
        )}
        <BreadcrumbSiblingList entityType={entityType} ancestors={ancestors} currentId={currentId} />
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
