/*
 * Frames the fields of one character or item with a numbered heading and a button that removes it.
 * The heading also names the group for assistive technology. The card holds no state: the fields
 * come as `children`, and removal is left to the caller.
 */
import { Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { SubjectKind } from '@/frontend/lib/making/prompts/subject-references'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Both tables need an entry for each `SubjectKind`, since they are read by `kind`.
 */
const headings = { character: text('Character {0}'), item: text('Item {0}') }
const removals = { character: text('Remove character {0}'), item: text('Remove item {0}') }

/** One person or thing that a prompt names. */
export function SubjectCard({
  kind,
  index,
  onRemove,
  className,
  children,
}: {
  kind: SubjectKind
  /**
   * Counts from 0, while people see it from 1: index 0 of a character reads "Character 1", and its
   * button calls `onRemove(0)`.
   */
  index: number
  onRemove: (index: number) => void
  className?: string
  children: ReactNode
}) {
  const copy = useStudioCopy()
  const heading = copy(headings[kind], index + 1)
  return (
    <div role="group" aria-label={heading} className={cn('flex flex-col gap-3', className)}>
      <div className="flex items-center justify-between gap-2">
        <h5 className="text-ui-11 font-semibold tracking-[0.08em] text-ink-2 uppercase">{heading}</h5>
        <ActionClusterButton title={copy(removals[kind], index + 1)} onClick={() => onRemove(index)}>
          <Trash2 aria-hidden />
        </ActionClusterButton>
      </div>
      {children}
    </div>
  )
}
