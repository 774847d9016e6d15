/*
 * Puts the track, colour and clip sections together from what useInspected finds, and renders
 * nothing without a timeline. The clip section is keyed by clip id, so selecting another clip
 * mounts it afresh.
 */
import { useEffect } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ensureDisplayFontsLoaded } from '@/frontend/lib/styling/display-fonts'
import { ClipSection } from './clip-section'
import { ColorSection } from './color-section'
import { useInspected } from './inspected-clip'
import { PanelSection } from './panel-section'
import { TrackSection } from './track-section'

/** Shows and changes the selected track and the selected clip. */
export function CutInspector() {
  const copy = useStudioCopy()
  const { timeline, track, inspected } = useInspected()
  // React takes what an effect returns for its cleanup, so void discards the result of the call.
  useEffect(() => void ensureDisplayFontsLoaded(), [])
  if (!timeline) return null
  // The clip's own track goes first, because the selected track catches up with it only in an
  // effect after the render.
  const kind = (inspected?.track ?? track)?.kind
  return (
    <>
      <TrackSection tracks={timeline.tracks} track={track} />
      {kind === 'video' && <ColorSection track={track} inspected={inspected} />}
      <PanelSection title={copy('Clip')}>
        {inspected ? (
          <ClipSection key={inspected.clip.id} {...inspected} />
        ) : (
          <p className="text-ui-13 text-ink-2">{copy('Select a clip in the timeline.')}</p>
        )}
      </PanelSection>
    </>
  )
}
