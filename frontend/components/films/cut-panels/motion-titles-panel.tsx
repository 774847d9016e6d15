/*
 * Shows a button that adds a title at the playhead and, below it, the motion settings of the
 * selected title. It reads the timeline, selection and time from the store, so it renders again as
 * the playhead moves. The settings are keyed by clip id and start afresh for another title.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { formatTimecode, snapToFrame } from '@/frontend/lib/films/cut-document/frame-times'
import { useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { locateClip } from '@/frontend/lib/films/cut-editor/edit-timeline'
import { addTitle } from '@/frontend/lib/films/cut-editor/show-clip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { TitleMotion } from './title-motion'

/** Adds animated titles, and moves the selected one. */
export function MotionTitlesPanel() {
  const copy = useStudioCopy()
  const timeline = useCutEditorStore((editor) => editor.project?.timeline)
  const selectedClips = useCutEditorStore((editor) => editor.selectedClips)
  const currentTime = useCutEditorStore((editor) => editor.currentTime)
  const [isRefused, setIsRefused] = useState(false)
  // Without a project there is no frame rate to work with, so nothing is shown; the hooks above
  // have run by then, as they must.
  if (!timeline) return null

  const [clipId = ''] = selectedClips
  // The settings apply to one title, so two selected clips count as none. The length check also
  // keeps the '' that stands for an empty selection from being looked up.
  const found = selectedClips.length === 1 ? locateClip(timeline, clipId) : undefined
  // The clip has to lie on a text track and carry text; otherwise the hint to select a title is
  // shown instead.
  const title = found?.track.kind === 'text' && found.clip.text ? found : undefined
  // Used both for the timecode shown and for adding, so a new title is asked for at the frame the
  // user reads there.
  const playhead = snapToFrame(currentTime, timeline.fps)
  // A falsy answer from addTitle brings up the notice about a free lane, which stays until a later
  // press succeeds.
  const add = () => setIsRefused(!addTitle(playhead, copy('Your title'), undefined, 'rise'))
  return (
    <div className="space-y-4 p-4">
      <div className="flex items-baseline justify-between">
        <h2 className="text-ui-15 font-semibold">{copy('Motion titles')}</h2>
        <span className="text-ui-12 text-ink-2 tabular-nums">{formatTimecode(playhead, timeline.fps)}</span>
      </div>
      <StudioButton size="sm" className="w-full" onClick={add}>
        <Plus aria-hidden />
        {copy('Add title at playhead')}
      </StudioButton>
      {isRefused && (
        <p role="status" className="text-ui-12 text-attention">
          {copy('Free a text lane at the playhead to add another title.')}
        </p>
      )}
      {title ? (
        <TitleMotion
          key={title.clip.id}
          clip={title.clip}
          timeline={timeline}
          isLocked={title.track.locked || Boolean(title.clip.locked)}
          currentTime={currentTime}
        />
      ) : (
        <p className="text-ui-13 text-ink-2">
          {copy('Select one text clip to animate it, or add a two-second title here.')}
        </p>
      )}
    </div>
  )
}
