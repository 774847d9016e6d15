/*
 * Tells the user when a frame and the clip don't go together, and puts the button that settles it
 * next to the words. generation names two such cases, and only one is shown at a time: an unused
 * Frame goes before a former End Frame. With neither, nothing is drawn.
 */
import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useAttachBoundary } from './use-attach-boundary'
import type { ShotGeneration } from './use-shot-generation'

interface ClipConcernProps {
  storyboard: StoryboardAddress
  shotId: string
  generation: ShotGeneration
  onRemove: (shotMediaId: string) => void
}

/** Whoever has a Frame expects the Clip to show it and no former one, and a Clip costs much more. */
export function ClipConcern({ storyboard, shotId, generation, onRemove }: ClipConcernProps) {
  const { unusedFrame, formerEnd } = generation
  const copy = useStudioCopy()
  // Stands before the early returns because React needs hooks to run in the same order at every
  // render. Only the first case uses it.
  const { attachApproved, isPending } = useAttachBoundary(storyboard, shotId, 'start_frame')
  if (unusedFrame) {
    // Changes the wording alone; approved or not, the press attaches the same asset as the start
    // frame.
    const isApproved = unusedFrame.status === 'approved'
    return (
      <Concern
        told={copy(
          isApproved
            ? 'This Clip doesn’t begin with your approved Frame.'
            : 'This Clip doesn’t begin with your Frame.',
        )}
      >
        <StudioButton
          size="sm"
          // Apart from the button that may take its place, which a second press would meet.
          className="ml-auto"
          disabled={isPending}
          onClick={() => void attachApproved(unusedFrame.media_asset_id)}
        >
          {copy(isApproved ? 'Use approved Frame as start' : 'Use as Start Frame')}
        </StudioButton>
      </Concern>
    )
  }
  // Reached only when no Frame is unused, so the two buttons never stand side by side.
  if (!formerEnd) return null
  return (
    <Concern told={copy('This Clip still ends with the End Frame of your former start.')}>
      <StudioButton
        size="sm"
        aria-label={copy('Remove {0}', copy('End Frame'))}
        onClick={() => onRemove(formerEnd.id)}
      >
        {copy('Remove')}
      </StudioButton>
    </Concern>
  )
}

/**
 * The text and its button share a row and wrap where the room is too narrow.
 */
function Concern({ told, children }: { told: string; children: ReactNode }) {
  return (
    <div className="flex flex-wrap items-center gap-x-3 gap-y-2">
      <p className="text-ui-12 text-attention">{told}</p>
      {children}
    </div>
  )
}
