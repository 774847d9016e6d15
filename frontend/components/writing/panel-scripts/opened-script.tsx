/*
 * Chooses between the editor, a skeleton and an error. An open script comes first, so a failed
 * read doesn't hide what is already being written in. Only a script that is neither open nor
 * unread counts as still loading.
 */
import type { ReactNode } from 'react'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { Skeleton } from '@/frontend/components/ui/skeleton'
import { ScriptConflict } from '@/frontend/components/writing/texts/script-conflict'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { WrittenScript } from '@/frontend/lib/writing/scripts/use-script-draft'

interface OpenedScriptProps {
  writing: Pick<WrittenScript, 'isOpen' | 'hasConflict' | 'choose'> & {
    isUnread: boolean
    /**
     * Called by the retry button, which ignores whatever it returns.
     */
    readAgain: () => unknown
  }
  children: ReactNode
}

/** Shows a script from the moment on when it may be written in. */
export function OpenedScript({ writing, children }: OpenedScriptProps) {
  const copy = useStudioCopy()
  if (writing.isOpen) {
    return (
      <>
        <ScriptConflict {...writing} />
        {children}
      </>
    )
  }
  if (!writing.isUnread) return <ScriptSkeleton />
  return (
    <ErrorStateBlock
      title={copy('The script couldn’t be read')}
      reason={copy('Nothing was lost. Try again.')}
      onRetry={() => void writing.readAgain()}
    />
  )
}

/**
 * The inset of 2.25rem equals a panel's number column of 1.75rem plus its gap of 0.5rem. The two
 * line counts double as keys and must differ.
 */
export function ScriptSkeleton() {
  return (
    <div className="flex flex-col gap-8 pl-9">
      {[3, 2].map((lines) => (
        <div key={lines} className="flex flex-col gap-3">
          <Skeleton className="h-5 w-2/5" />
          {Array.from({ length: lines }, (_, line) => (
            // oxlint-disable-next-line react/no-array-index-key
            <Skeleton key={line} className="h-4 w-full" />
          ))}
        </div>
      ))}
    </div>
  )
}
