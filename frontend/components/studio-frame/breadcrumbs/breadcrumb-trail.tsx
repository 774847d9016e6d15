/*
 * Draws the header's path: at most two crumbs, and a menu with the whole path where something may
 * be out of sight. The crumbs are first narrowed down, then each is drawn as a switcher, plain
 * text or a link, depending on whether its siblings can be listed and whether it is the last.
 * Every menu reports its opening and closing through the same callback.
 */
import { ChevronDown } from 'lucide-react'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import type { Breadcrumb } from './breadcrumb-list'
import { BreadcrumbSwitcher } from './breadcrumb-switcher'

/** The crumbs that stand in the header: the outermost and the innermost record, or the section. */
export function shownCrumbs(items: readonly Breadcrumb[]): Breadcrumb[] {
  // For Universes / A / Movies / B / Scenes / C the records are A, B and C, and A and C are shown.
  // A lone record is first and last at once and appears once. Without records only the last
  // section remains, and an empty path gives an empty list.
  const records = items.filter((item) => !item.isCategory)
  return (records.length > 0 ? records : items).filter(
    (_item, index, list) => index === list.length - 1 || (index === 0 && records.length > 0),
  )
}

interface BreadcrumbTrailProps {
  items: readonly Breadcrumb[]
  ariaLabel?: string
  /** One of the menus opened or closed. */
  onOpenChange?: (open: boolean) => void
}

export function BreadcrumbTrail({ items, ariaLabel = 'Breadcrumb', onOpenChange }: BreadcrumbTrailProps) {
  if (items.length === 0) return null
  const shown = shownCrumbs(items)
  // Two shown crumbs call for the menu even if none was left out, because narrow windows hide all
  // but the last. A single section such as Settings has nothing more to show and gets no menu.
  const hidesSome = items.length > shown.length || shown.length > 1
  return (
    <nav aria-label={ariaLabel} className="flex min-w-0 items-center gap-0.5 text-ui-13 whitespace-nowrap">
      {shown.map((crumb, index) => {
        const isCurrent = index === shown.length - 1
        return (
          <div
            key={index}
            className={cn('min-w-0 items-center gap-0.5', isCurrent ? 'flex' : 'hidden sm:flex')}
          >
            {index > 0 && (
              <span aria-hidden className="hidden text-ink-2/60 sm:inline">
                /
              </span>
            )}
            <TrailCrumb crumb={crumb} isCurrent={isCurrent} onOpenChange={onOpenChange} />
          </div>
        )
      })}
      {hidesSome && <FullPathMenu items={items} onOpenChange={onOpenChange} />}
    </nav>
  )
}

function TrailCrumb({
  crumb,
  isCurrent,
  onOpenChange,
}: { crumb: Breadcrumb; isCurrent: boolean } & Pick<BreadcrumbTrailProps, 'onOpenChange'>) {
  const { label, href, switcher } = crumb
  const width = isCurrent ? 'max-w-56 sm:max-w-80' : 'max-w-40 sm:max-w-56'
  // This comes first, so the current record opens its siblings too instead of becoming plain text.
  if (switcher) {
    return (
      <BreadcrumbSwitcher
        {...switcher}
        label={label}
        href={href}
        isCurrent={isCurrent}
        onOpenChange={onOpenChange}
        className={width}
      />
    )
  }
  // The page the person is on needs no link to itself.
  if (isCurrent) {
    return (
      <span aria-current="page" className={cn('truncate px-2 py-1 font-medium text-ink', width)}>
        {label}
      </span>
    )
  }
  return (
    <Link
      href={href}
      className={cn('truncate rounded-[8px] px-2 py-1 text-ink-2 hover:bg-ink/7 hover:text-ink', width)}
    >
      {label}
    </Link>
  )
}

/**
 * Leaves its open state to the menu and only passes changes on, unlike the switcher, which has to
 * close itself.
 */
function FullPathMenu({ items, onOpenChange }: Pick<BreadcrumbTrailProps, 'items' | 'onOpenChange'>) {
  const copy = useStudioCopy()
  const label = copy('Show full path')
  // The path is listed with its sections, and Studio is put in front because the parsed address
  // leaves it out. Each level is indented by 10 pixels more: Studio starts at 8, the first crumb
  // at 18, the second at 28.
  return (
    <DropdownMenu modal={false} onOpenChange={onOpenChange}>
      <DropdownMenuTrigger
        aria-label={label}
        title={label}
        className="grid size-7 shrink-0 place-items-center rounded-full text-ink-2 transition-colors duration-150 hover:bg-ink/7 hover:text-ink data-popup-open:bg-ink/10 data-popup-open:text-ink"
      >
        <ChevronDown aria-hidden className="size-3.5" />
      </DropdownMenuTrigger>
      <DropdownMenuContent className="w-64">
        {[{ label: 'Studio', href: '/studio' }, ...items].map(({ label, href }, level) => (
          <DropdownMenuItem
            key={level}
            render={<Link href={href} />}
            style={{ paddingLeft: 8 + 10 * level }}
            className="gap-1.5"
          >
            {level > 0 && (
              <span aria-hidden className="text-ink-2/60">
                └
              </span>
            )}
            <span className="truncate">{label}</span>
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
