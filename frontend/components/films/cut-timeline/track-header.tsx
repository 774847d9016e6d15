/*
 * Draws the head of one track: its name, its switches and, for audio, its volume. Each control
 * writes straight to the editor store by the track's id, and the new state comes back through the
 * track prop; only whether the track is selected is subscribed to here. A locked track can still
 * be hidden and unlocked, but solo, mute, volume and removal are disabled until then. The last
 * video track offers no removal at all.
 */
import { Eye, EyeOff, Headphones, Lock, LockOpen, Trash2, Volume2, VolumeX } from 'lucide-react'
import { memo, type ReactNode, useId } from 'react'
import { useCutEditRun } from '@/frontend/components/films/cut-panels/cut-edit-run'
import { EditorSlider } from '@/frontend/components/films/cut-panels/editor-slider'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import type { TimelineTrack } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTrackVolume } from '@/frontend/lib/films/cut-document/levels'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import type { ClipHandlers } from './clip-block'

/**
 * Text is only marked here, outside of any component; copy turns it into the reader's language
 * when the header is drawn. The removal title under “other” can speak of audio, because text
 * tracks get theirs from removalTitle.
 */
const titles = {
  video: {
    show: text('Show video track'),
    hide: text('Hide video track'),
    lock: text('Lock video track'),
    unlock: text('Unlock video track'),
    remove: text('Remove video track'),
  },
  other: {
    show: text('Show track'),
    hide: text('Hide track'),
    lock: text('Lock track'),
    unlock: text('Unlock track'),
    remove: text('Remove audio track'),
  },
}

/**
 * A text track names its clips in the title as long as it has some, since they go with it. For the
 * other kinds the title doesn't depend on the clips.
 */
function removalTitle({ kind, clips }: TimelineTrack) {
  if (kind !== 'text') return titles[kind === 'video' ? 'video' : 'other'].remove
  return clips.length > 0
    ? text('Remove text track and its clips (Undo to restore)')
    : text('Remove text track')
}

interface TrackHeaderProps {
  track: TimelineTrack
  name: string
  /** Of its kind. */
  isOnly: boolean
  onMenu: ClipHandlers['onMenu']
}

/** A track's name, and what holds for all of it. While clips are moved, it isn't drawn anew. */
export const TrackHeader = memo(function TrackHeader({ track, name, isOnly, onMenu }: TrackHeaderProps) {
  const copy = useStudioCopy()
  // Compared inside the selector, so that choosing another track redraws just the headers whose
  // answer changes, not all of them.
  const isSelected = useCutEditorStore((editor) => editor.selectedTrackId === track.id)
  // Serves only for its actions. State read from it here wouldn't be followed, as this is no
  // subscription.
  const editor = readCutEditor()
  // Ties the switches to the name drawn below: each is described by it, so that “Lock track” can
  // be told apart from the same switch of another track.
  const nameId = useId()
  const { id, kind, hidden, locked, muted, solo } = track
  const said = titles[kind === 'video' ? 'video' : 'other']
  // Gives undefined for audio, and the click then falls back to removeAudioTrack. A further kind
  // of track would be removed as audio too, unless it is entered here.
  const remove = { video: editor.removeVideoTrack, text: editor.removeTextTrack }[String(kind)]
  return (
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-static-element-interactions -- Whatever is pressed of a track, also by key, it becomes the selected one.
    <div
      onClick={() => editor.selectTrack(id)}
      onContextMenu={(event) => onMenu(event, id)}
      className={cn(
        'flex flex-col justify-center gap-0.5 border-b border-hairline px-2',
        isSelected && 'bg-ink/6',
        rowHeight(kind),
      )}
    >
      <button
        type="button"
        aria-label={copy('Select {0}', name)}
        className="truncate px-1 text-left text-ui-13 font-medium"
      >
        <span id={nameId}>{name}</span>
      </button>
      <div className="flex">
        <Switch
          nameId={nameId}
          label={copy(hidden ? said.show : said.hide)}
          onClick={() => editor.setTrackHidden(id, !hidden)}
        >
          {hidden ? <EyeOff aria-hidden /> : <Eye aria-hidden />}
        </Switch>
        <Switch
          nameId={nameId}
          label={copy(locked ? said.unlock : said.lock)}
          onClick={() => editor.setTrackLocked(id, !locked)}
        >
          {locked ? <Lock aria-hidden /> : <LockOpen aria-hidden />}
        </Switch>
        {kind === 'audio' && (
          <>
            <Switch
              nameId={nameId}
              label={copy(solo ? 'Disable solo (hear all audio tracks)' : 'Solo (only this audio track)')}
              pressed={Boolean(solo)}
              disabled={locked}
              onClick={() => editor.toggleTrackSolo(id)}
            >
              <Headphones aria-hidden />
            </Switch>
            <Switch
              nameId={nameId}
              label={copy('Toggle mute')}
              pressed={Boolean(muted)}
              disabled={locked}
              onClick={() => editor.setTrackMute(id, !muted)}
            >
              {muted ? <VolumeX aria-hidden /> : <Volume2 aria-hidden />}
            </Switch>
          </>
        )}
        {!(kind === 'video' && isOnly) && (
          <Switch
            nameId={nameId}
            label={copy(removalTitle(track))}
            disabled={locked}
            onClick={() => (remove ?? editor.removeAudioTrack)(id)}
          >
            <Trash2 aria-hidden />
          </Switch>
        )}
      </div>
      {kind === 'audio' && <TrackVolume track={track} />}
    </div>
  )
})

/**
 * Every change of the slider passes through run.edit, and the handlers in run.begins are spread
 * onto it, so the edits of the volume belong to one run. The setter is read from the store at the
 * time of the change.
 */
function TrackVolume({ track: { id, volume: stored, locked } }: Pick<TrackHeaderProps, 'track'>) {
  const copy = useStudioCopy()
  const run = useCutEditRun()
  // The slider and the percentage share the normalized value and so can't disagree. The rounding
  // below is needed because 0.55 times 100 gives slightly more than 55 in floating point.
  const volume = normalizeTrackVolume(stored)
  return (
    <div className="flex items-center gap-2 px-1 text-ui-11 text-ink-2 tabular-nums">
      <EditorSlider
        aria-label={copy('Track Volume')}
        min={0}
        max={1}
        step={0.05}
        value={volume}
        disabled={locked}
        {...run.begins}
        onChange={({ target }) => run.edit(() => readCutEditor().setTrackVolume(id, target.valueAsNumber))}
        className="min-w-0 flex-1"
      />
      <span className="w-8 text-right">{Math.round(volume * 100)}%</span>
    </div>
  )
}

/** With room around the clips. */
export const rowHeight = (kind: string) => (kind === 'video' ? 'h-24' : 'h-20')

interface SwitchProps {
  /** Of the name of the track, since each has the same switches. */
  nameId: string
  label: string
  /**
   * Left out where the label itself changes, as for hiding and locking. Mute keeps one label, so
   * its state is told by this alone; Boolean turns a missing value into a plain “not pressed”.
   */
  pressed?: boolean
  disabled?: boolean
  onClick: () => void
  children: ReactNode
}

/**
 * The tooltip is told of the disabled state as well as the button. The remaining props are spread
 * last and would win over those set here, which SwitchProps prevents by allowing only pressed,
 * disabled and onClick.
 */
function Switch({ nameId, label, children, ...button }: SwitchProps) {
  return (
    <Tooltip label={label} disabled={button.disabled}>
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        aria-label={label}
        aria-describedby={nameId}
        className="size-7"
        {...button}
      >
        {children}
      </StudioButton>
    </Tooltip>
  )
}
