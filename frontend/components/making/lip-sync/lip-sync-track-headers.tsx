/*
 * Draws the column beside the tracks, with each face's colour, its number of clips and a mute
 * button. It holds no state: the muted set comes from the timeline, and a click only reports the
 * track's id. The row height is imported from the track row, so a header stays level with its
 * track.
 */
import { Volume2, VolumeX } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { faceColor } from '@/frontend/lib/making/lip-sync/face-boxes'
import type { LipSyncTracks } from '@/frontend/lib/making/lip-sync/lip-sync-tracks'
import { cn } from '@/frontend/lib/styling/cn'
import { trackRowHeight } from './lip-sync-track-row'

/** The faces beside their tracks. A muted one still speaks in the finished film. */
export function LipSyncTrackHeaders({
  tracks,
  mutedTrackIds,
  onToggleTrackMute,
}: {
  /**
   * The timeline passes the tracks as shown during a drag, so the counts follow whatever those
   * tracks hold at that moment.
   */
  tracks: LipSyncTracks
  mutedTrackIds: ReadonlySet<string>
  onToggleTrackMute: (trackId: string) => void
}) {
  const copy = useStudioCopy()
  // Sticks to the left edge while the tracks scroll sideways. Its z-20 must stay above the z-10 of
  // a clip being dragged, or the clip would slide over the names.
  return (
    <div className="sticky left-0 z-20 w-32 shrink-0 border-r border-hairline bg-surface-1 max-sm:w-26">
      <p className="sticky top-0 z-10 flex h-7 items-center border-b border-hairline bg-surface-1 px-3 text-ui-11 text-ink-2">
        {copy('Time on the timeline')}
      </p>
      {tracks.map(({ id, faceId, clips }) => {
        const isMuted = mutedTrackIds.has(id)
        // Names what a click will do, not the present state: a muted track offers "Unmute track".
        const muteLabel = copy(isMuted ? 'Unmute track' : 'Mute track')
        // All mute buttons share the same two labels. Through aria-describedby this id adds the
        // face's name, so a screen reader can tell them apart.
        const nameId = `face-${id}`
        return (
          <div
            key={id}
            className={cn('flex items-center gap-1 border-b border-hairline pr-1 pl-3', trackRowHeight)}
          >
            <div className="min-w-0 flex-1">
              <p id={nameId} className="flex items-center gap-2 text-ui-13 font-medium whitespace-nowrap">
                <span className="size-2 shrink-0 rounded-full" style={{ background: faceColor(faceId) }} />
                {copy('Face {0}', faceId)}
              </p>
              <p className="text-ui-11 text-ink-2 tabular-nums">
                {clips.length} {copy(clips.length === 1 ? 'clip' : 'clips')}
              </p>
            </div>
            <Tooltip label={muteLabel}>
              <StudioButton
                variant="ghost"
                size="sm"
                iconOnly
                aria-label={muteLabel}
                aria-describedby={nameId}
                onClick={() => onToggleTrackMute(id)}
              >
                {isMuted ? <VolumeX aria-hidden /> : <Volume2 aria-hidden />}
              </StudioButton>
            </Tooltip>
          </div>
        )
      })}
    </div>
  )
}
