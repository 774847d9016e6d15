import { ChevronRight } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import {
  DropdownMenuItem,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
} from '@/frontend/components/ui/dropdown-menu'
import { useHasRoomBeside } from '@/frontend/components/ui/menu-levels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'

/** The size of every breadcrumb menu. */
export const breadcrumbMenuClass = 'max-h-[min(28rem,70dvh)] w-[min(19rem,100vw-2rem)]'

interface BreadcrumbBranchProps {
  /** Names the row: people find it by typing that. */
  name: string
  /** Without it the row only opens its list. */
  href?: string
  isActive?: boolean
  /** What the row shows. */
  label: ReactNode
  /** The list below it, rendered only while it is open. */
  children: ReactNode
}

/** A menu row that leads to a page and holds a further list: beside it, or in narrow windows below it. */
export function BreadcrumbBranch(props: BreadcrumbBranchProps) {
  return useHasRoomBeside() ? <BranchBeside {...props} /> : <BranchBelow {...props} />
}

function BranchBeside({ name, href, isActive, label, children }: BreadcrumbBranchProps) {
  return (
    <DropdownMenuSub>
      <DropdownMenuSubTrigger
        render={href ? <Link href={href} rel="noreferrer" /> : undefined}
        label={name}
        aria-current={isActive ? 'page' : undefined}
        className={cn(isActive && 'bg-ink/7')}
      >
        {label}
      </DropdownMenuSubTrigger>
      <DropdownMenuSubContent className={breadcrumbMenuClass}>{children}</DropdownMenuSubContent>
    </DropdownMenuSub>
  )
}

function BranchBelow({ name, href, isActive, label, children }: BreadcrumbBranchProps) {
  const copy = useStudioCopy()
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <div className={cn('flex rounded-control', isActive && 'bg-ink/7')}>
        {href ? (
          <DropdownMenuItem
            render={<Link href={href} />}
            label={name}
            aria-current={isActive ? 'page' : undefined}
            className="min-w-0 grow"
          >
            {label}
          </DropdownMenuItem>
        ) : (
          <span className="flex min-w-0 grow items-center px-2 text-[14px]/[20px] text-ink-2">{label}</span>
        )}
        <DropdownMenuItem
          closeOnClick={false}
          aria-label={copy('Browse {0}', name)}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
          className="w-9 shrink-0 justify-center"
        >
          <ChevronRight
            aria-hidden
            className={cn(
              'transition-transform duration-150 motion-reduce:transition-none',
              isOpen && 'rotate-90',
            )}
          />
        </DropdownMenuItem>
      </div>
      {isOpen && <div className="ml-3 border-l border-hairline pl-1">{children}</div>}
    </>
  )
}
