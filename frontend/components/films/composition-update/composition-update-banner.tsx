import { TriangleAlert } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { useStore } from 'zustand'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { CutCompositionCompatibility } from '@/frontend/lib/films/compositions/composition-update'
import { describeCompositionLink } from '@/frontend/lib/films/compositions/describe-composition-update'
import {
  type CutAddress,
  refreshCompositionLink,
  useCutCompositionCompatibility,
} from '@/frontend/lib/films/compositions/use-cut-composition-update'
import { createUpdateReview } from '@/frontend/lib/films/cut-editor/composition-update-review'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePublishCompositionContext } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { cn } from '@/frontend/lib/styling/cn'
import { CompositionUpdateSheet } from './composition-update-sheet'

/** The service goes through the whole Cut to tell, so that waits until somebody pauses. */
const refreshDelay = 2500

/** Wraps the editor of a Cut. Once the movie's composition has changed, it says so and offers to take that up. */
export function CompositionUpdateBanner({ cut, children }: { cut: CutAddress; children: ReactNode }) {
  const copy = useStudioCopy()
  const [review] = useState(() => createUpdateReview(cut))
  const isClosed = useStore(review.store, ({ sheet }) => sheet === 'closed')
  const { data } = useCutCompositionCompatibility(cut.universeId, cut.projectId, cut.cutId)
  const link = describeCompositionLink(data)
  useEffect(() => review.leave, [review])
  useRefreshAfterSaves(cut)
  usePublishOpenCut(cut, data?.classification)
  return (
    <>
      {link?.tone === 'warn' && (
        <div
          role="status"
          className="mx-3 my-2 flex min-h-11 items-center gap-3 rounded-control bg-attention/10 py-1.5 pr-1.5 pl-3 text-ui-13"
        >
          <TriangleAlert aria-hidden className="size-4 shrink-0 text-attention" />
          <span className="shrink-0 font-medium text-attention">{copy(link.label)}</span>
          {link.detail && <span className="min-w-0 truncate text-ink-2">{copy(link.detail)}</span>}
          {link.action && (
            <StudioButton
              variant="primary"
              size="sm"
              // It stays in its place, so that the review can give the focus back.
              className={cn('ml-auto', !isClosed && 'invisible')}
              onClick={review.open}
            >
              {link.action}
            </StudioButton>
          )}
        </div>
      )}
      <div className="flex min-h-0 flex-1">
        {children}
        {!isClosed && <CompositionUpdateSheet review={review} />}
      </div>
    </>
  )
}

/** Tells Ravo which Cut is open, and which of its clips are selected. */
function usePublishOpenCut(
  { universeId, projectId, cutId }: CutAddress,
  link: CutCompositionCompatibility['classification'],
) {
  const cutName = useCutEditorStore((editor) => editor.cutName)
  const cutClipIds = useCutEditorStore((editor) => editor.selectedClips)
  const compositionId = link?.composition_id ?? undefined
  usePublishCompositionContext({
    surface: 'cut',
    universeId,
    projectId,
    compositionId,
    selectedNodeIds: [],
    cutId,
    cutName,
    cutClipIds,
    cutLinked: compositionId !== undefined && link?.class !== 'render_only',
  })
}

/** What was edited may meet the composition’s changes, or no longer. */
function useRefreshAfterSaves({ universeId, projectId, cutId }: CutAddress) {
  const version = useCutEditorStore((editor) => editor.cutVersion)
  const known = useRef(version)
  useEffect(() => {
    if (known.current === version) return undefined
    known.current = version
    const refresh = () => void refreshCompositionLink({ universeId, projectId, cutId })
    const timer = setTimeout(refresh, refreshDelay)
    return () => clearTimeout(timer)
  }, [version, universeId, projectId, cutId])
}
