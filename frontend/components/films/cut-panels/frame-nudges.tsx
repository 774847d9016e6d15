/*
 * Offers buttons that slip, roll or slide the one selected clip by a frame. Which modes are
 * enabled is worked out from the track, the frame rate and the lengths of the media; the edit
 * itself is left to nudgeTrim in the store. Its answer decides whether a notice appears below the
 * buttons.
 */
import { useMemo, useState } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { type NudgeMode, trimByFrameAvailability } from '@/frontend/lib/films/cut-document/trim-clips'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { InspectedClip } from './inspected-clip'
import { PanelGroup } from './panel-section'

const modes: readonly NudgeMode[] = ['slip', 'roll', 'slide']

/** Moves the edges of a clip frame by frame, without leaving a gap. */
export function FrameNudges({ clip, track, timeline }: InspectedClip) {
  const copy = useStudioCopy()
  const [status, setStatus] = useState<string>()
  const media = useCutEditorStore((editor) => editor.project?.media)
  // With several clips selected, the panel stays away, though the inspector still shows the first
  // of them.
  const isOnly = useCutEditorStore((editor) => editor.selectedClips.length === 1)
  const available = useMemo(() => {
    // Media without a known duration goes in with a length of 0.
    const lengths = new Map(media?.map(({ id, duration = 0 }) => [id, duration]))
    return trimByFrameAvailability(track, clip.id, timeline.fps, lengths)
  }, [media, track, clip.id, timeline.fps])
  // Whatever can be done begins with slipping.
  if (!isOnly || !available.slip) return null

  const nudge = (mode: NudgeMode, frames: number) => {
    // Buttons are enabled by mode and not by direction, so a press can still find no room on one
    // side. The clip then has not moved and the notice appears; the next nudge that works removes
    // it.
    const isMoved = readCutEditor().nudgeTrim(clip.id, mode, frames)
    setStatus(isMoved ? undefined : 'Reached a source or clip boundary.')
  }
  return (
    <PanelGroup
      title={copy('Trim by frame')}
      help={copy(
        'Slip changes source frames; roll moves the next cut; slide moves this clip between its neighbors.',
      )}
    >
      {modes.map((mode) => (
        <div key={mode} className="flex items-center gap-1.5">
          <span className="flex-1 text-ui-12 capitalize">{mode}</span>
          <StudioButton
            size="sm"
            aria-label={copy('{0} one frame earlier', mode)}
            disabled={!available[mode]}
            onClick={() => nudge(mode, -1)}
          >
            − 1f
          </StudioButton>
          <StudioButton
            size="sm"
            aria-label={copy('{0} one frame later', mode)}
            disabled={!available[mode]}
            onClick={() => nudge(mode, 1)}
          >
            + 1f
          </StudioButton>
        </div>
      ))}
      <p role="status" className="text-ui-12 text-ink-2 empty:hidden">
        {status}
      </p>
    </PanelGroup>
  )
}
