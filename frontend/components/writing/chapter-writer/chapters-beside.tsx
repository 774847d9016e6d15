import type { ReactNode } from 'react'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import { OutlineHeader } from '@/frontend/components/writing/outlines/outline-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { useNewChapter } from './use-new-chapter'

interface ChaptersBesideProps {
  /** Whether they stand beside the text. */
  hasRail: boolean
  /** Whether they lie over it, where there is no room. */
  hasSheet: boolean
  onCloseSheet: () => void
  count: number
  creation: ReturnType<typeof useNewChapter>
  /** Draws the outline of the book; told what to do when a link in it is followed. */
  children: (onNavigate?: () => void) => ReactNode
}

/** The chapters of the book beside the one that is written. */
export function ChaptersBeside({ hasRail, hasSheet, onCloseSheet, ...props }: ChaptersBesideProps) {
  const { count, creation, children } = props
  const copy = useStudioCopy()
  return (
    <>
      {/* It comes after the text, which people reach by keyboard before all the chapters. */}
      {hasRail && (
        <aside className="order-first w-60 shrink-0 overflow-y-auto overscroll-contain border-r border-hairline pt-2 pr-2 pb-6">
          <ListHeader title={copy('Chapters')} creation={creation} />
          {children()}
        </aside>
      )}
      <WorkspaceSheet
        open={hasSheet}
        onClose={onCloseSheet}
        title={copy('Chapters')}
        side="left"
        width={320}
        modal
      >
        <ListHeader title={copy(count === 1 ? '{0} chapter' : '{0} chapters', count)} creation={creation} />
        {children(onCloseSheet)}
      </WorkspaceSheet>
    </>
  )
}

function ListHeader({ title, creation }: Pick<ChaptersBesideProps, 'creation'> & { title: string }) {
  const copy = useStudioCopy()
  const { isCreating, isReady, hasFailed, create } = creation
  return (
    <>
      <OutlineHeader
        title={title}
        addLabel={copy('New chapter')}
        isAdding={isCreating}
        isDisabled={!isReady}
        onAdd={() => void create()}
      />
      {hasFailed && (
        <p role="alert" className="px-2 pb-2 text-ui-12 text-fault">
          {copy('Couldn’t create chapter. Try again.')}
        </p>
      )}
    </>
  )
}
