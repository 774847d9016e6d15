/*
 * Lets the user pick a track and change its name, visibility, lock and, for audio, its mute, solo
 * and volume. The chosen track comes from outside: picking one only tells the store, and the
 * fields follow when the new track is passed in. Switches and volume write at once, whereas the
 * name is held back until its field is left.
 */
import { Eye, EyeOff, Headphones, Lock, LockOpen, Volume2, VolumeX } from 'lucide-react'
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import { Input } from '@/frontend/components/ui/input'
import { trackDisplayName } from '@/frontend/lib/films/cut-document/clips-in-view'
import type { TimelineTrack } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTrackVolume } from '@/frontend/lib/films/cut-document/levels'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { leaveOnEnter } from './number-fields'
import { PanelSection } from './panel-section'
import { PanelSwitch } from './panel-switch'
import { SliderRow } from './slider-row'
import { useTypedText } from './typed-text'

interface TrackSectionProps {
  /**
   * All tracks are needed even for one label, since trackDisplayName works out a name from the
   * track and the whole list.
   */
  tracks: readonly TimelineTrack[]
  /**
   * Undefined while no track is chosen; then the select shows alone, without fields.
   */
  track: TimelineTrack | undefined
}

export function TrackSection({ tracks, track }: TrackSectionProps) {
  // The fields are keyed by track id, so choosing another track builds them anew. Without the key,
  // a half-typed name would stay in the field and be stored under the newly chosen track.
  const copy = useStudioCopy()
  return (
    <PanelSection title={copy('Track')}>
      <CompactSelect
        label={copy('Select track')}
        placeholder={copy('Select track')}
        value={track?.id ?? ''}
        options={tracks.map((one) => ({ value: one.id, label: trackDisplayName(one, tracks) }))}
        onChange={readCutEditor().selectTrack}
      />
      {track && <TrackFields key={track.id} track={track} shownName={trackDisplayName(track, tracks)} />}
    </PanelSection>
  )
}

/**
 * One instance serves one track for its whole life, because its parent keys it by id.
 */
function TrackFields({ track, shownName }: { track: TimelineTrack; shownName: string }) {
  const copy = useStudioCopy()
  const editor = readCutEditor()
  // A lock disables mute, solo and volume. The name, the visibility and the lock itself stay
  // usable, or a locked track could not be unlocked here. Mute and solo may be missing, so they
  // are turned into booleans for the pressed state.
  const { id, kind, hidden, locked, muted, solo } = track
  // Nothing is typed at first, so the field shows the display name; leaving it untouched stores
  // nothing, and a name that was only worked out does not become a fixed one. If the track is
  // switched while somebody types, the text is stored as these fields go, still under the id they
  // were made with.
  const name = useTypedText((text) => editor.setTrackName(id, text))
  // The slider and the percentage both use the normalized volume, so they agree: 0.8 is shown as
  // 80%.
  const volume = normalizeTrackVolume(track.volume)
  return (
    <>
      <Input
        aria-label={copy('Track name')}
        placeholder={copy('Track name')}
        value={name.typed ?? shownName}
        onChange={({ target }) => name.type(target.value)}
        onBlur={name.leave}
        onKeyDown={leaveOnEnter}
        className="h-8"
      />
      <div className="flex gap-1">
        <PanelSwitch
          label={copy(hidden ? 'Show track' : 'Hide track')}
          onClick={() => editor.setTrackHidden(id, !hidden)}
        >
          {hidden ? <EyeOff aria-hidden /> : <Eye aria-hidden />}
        </PanelSwitch>
        <PanelSwitch
          label={copy(locked ? 'Unlock track' : 'Lock track')}
          onClick={() => editor.setTrackLocked(id, !locked)}
        >
          {locked ? <Lock aria-hidden /> : <LockOpen aria-hidden />}
        </PanelSwitch>
        {kind === 'audio' && (
          <>
            <PanelSwitch
              label={copy('Toggle mute')}
              pressed={Boolean(muted)}
              disabled={locked}
              onClick={() => editor.setTrackMute(id, !muted)}
            >
              {muted ? <VolumeX aria-hidden /> : <Volume2 aria-hidden />}
            </PanelSwitch>
            <PanelSwitch
              label={copy('Solo')}
              pressed={Boolean(solo)}
              disabled={locked}
              onClick={() => editor.toggleTrackSolo(id)}
            >
              <Headphones aria-hidden />
            </PanelSwitch>
          </>
        )}
      </div>
      {kind === 'audio' && (
        <SliderRow
          label={copy('Track Volume')}
          shown={`${Math.round(volume * 100)}%`}
          value={volume}
          min={0}
          max={1}
          step={0.01}
          disabled={locked}
          onChange={(value) => editor.setTrackVolume(id, value)}
        />
      )}
    </>
  )
}
