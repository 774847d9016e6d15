/*
 * Lists the clips that give the export its picture or sound, in the order in which they start.
 * Clips of the played tracks are paired with their track and source, sorted, and then freed of
 * sounds that lead straight into a picture of the same file. What remains is drawn with its times
 * in the Cut and in the source.
 */
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { trackDisplayName } from '@/frontend/lib/films/cut-document/clips-in-view'
import type { Timeline, TimelineClip, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import { playedTracks, visibleClips } from '@/frontend/lib/films/cut-document/film-content'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Where the film comes to a moment of a file. */
const joint = ({ mediaId }: TimelineClip, at: number, moment: number) =>
  `${mediaId} ${at.toFixed(2)} ${moment.toFixed(2)}`

/** Which files the film is made of, in their order. A Take that is heard before it is seen is one of them, not two. */
export function ExportTakesList({
  timeline,
  media,
}: {
  timeline: Timeline
  media: readonly TimelineMedia[]
}) {
  const copy = useStudioCopy()
  // A muted clip is dropped only from audio tracks, since a muted video clip still shows its
  // picture. The source stays undefined when no medium has the clip's id; its row then shows the
  // bare mediaId and "Source unavailable".
  const played = playedTracks(timeline)
    .filter(({ kind }) => kind === 'video' || kind === 'audio')
    .flatMap((track) =>
      visibleClips(track)
        .filter((clip) => track.kind === 'video' || !clip.muted)
        .map((clip) => ({ track, clip, source: media.find(({ id }) => id === clip.mediaId) })),
    )
    .sort((one, other) => one.clip.start - other.clip.start)
  // Holds the key of each video clip's start: a clip of file m that starts at 5s in the Cut and 2s
  // in the source gives "m 5.00 2.00".
  const pictures = new Set(
    played.flatMap(({ track, clip }) => (track.kind === 'video' ? joint(clip, clip.start, clip.in) : [])),
  )
  // A sound of m that ends at 5s in the Cut and 2s in the source has that same key, so it is left
  // out as the lead-in of the picture. A sound that carries on after its picture still gets a row.
  const takes = played.filter(
    ({ track, clip }) => track.kind === 'video' || !pictures.has(joint(clip, clipEnd(clip), clip.out)),
  )
  return (
    <EmptyStatePanel
      summary={copy('Takes in this export')}
      meta={takes.length > 0 && takes.length}
      className="-mx-2"
    >
      <ul className="flex max-h-64 flex-col gap-2 overflow-y-auto px-2 py-1 text-ui-12 text-ink-2">
        {takes.map(({ track, clip, source }) => (
          <li key={clip.id} className="wrap-anywhere">
            <p className="text-ink">{source?.sourceName || source?.id || clip.mediaId}</p>
            <p className="tabular-nums">
              {trackDisplayName(track, timeline.tracks)} · {copy('{0}s in cut', clip.start.toFixed(2))} ·{' '}
              {copy('{0}–{1}s in source', clip.in.toFixed(2), clip.out.toFixed(2))}
            </p>
            {source?.assetId && (
              <p>
                {copy('Media asset')} {source.assetId}
              </p>
            )}
            {(!source?.url || source.sourceStatus === 'missing_source') && (
              <p className="text-fault">{copy('Source unavailable')}</p>
            )}
          </li>
        ))}
      </ul>
    </EmptyStatePanel>
  )
}
