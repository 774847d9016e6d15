/*
 * Draws the head of one track: a name that selects it, and a row of switches for what holds for
 * the whole track. The values come from the track in props, and each switch asks the store for the
 * opposite of the present one, so nothing is kept here. A locked track refuses solo, mute and
 * removal, while hiding and unlocking stay possible. Solo and mute exist only for audio.
 */
import { Eye, EyeOff, Headphones, Lock, LockOpen, Trash2, Volume2, VolumeX } from 'lucide-react'
import type { ReactNode } from 'react'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { TimelineTrack } from '@/frontend/lib/cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

/** A track's name, and what holds for all of it. */
export function TrackHeader({
  track,
  name,
  isOnly,
}: {
  track: TimelineTrack
  name: string
  /**
   * Matters for video alone: the last video track gets no button to remove it, so one is left.
   */
  isOnly: boolean
}) {
  const copy = useStudioCopy()
  // The selector gives a boolean, so selecting another track draws only the heads whose answer
  // changes.
  const isSelected = useCutEditorStore((editor) => editor.selectedTrackId === track.id)
  const editor = readCutEditor()
  const { id, kind, hidden, locked, muted, solo } = track
  // Kinds that aren't listed, audio among them, are removed with removeAudioTrack.
  const removeTrack: Partial<Record<string, (trackId: string) => void>> = {
    video: editor.removeVideoTrack,
    text: editor.removeTextTrack,
  }
  // The labels of the first two switches say what a press will do, while their icons show what
  // holds now: a hidden track has the crossed eye and the label “Show track”. A value that was
  // never set counts as false, so the first press on hide sends true.
  return (
    <div
      className={cn(
        'flex flex-col justify-center gap-0.5 border-b border-hairline px-2',
        isSelected && 'bg-ink/6',
        rowHeight(kind),
      )}
    >
      <button
        type="button"
        aria-label={copy('Select {0}', name)}
        onClick={() => editor.selectTrack(id)}
        className="truncate px-1 text-left text-ui-13 font-medium"
      >
        {name}
      </button>
      <div className="flex">
        <Switch
          label={copy(hidden ? 'Show track' : 'Hide track')}
          onClick={() => editor.setTrackHidden(id, !hidden)}
        >
          {hidden ? <EyeOff aria-hidden /> : <Eye aria-hidden />}
        </Switch>
        <Switch
          label={copy(locked ? 'Unlock track' : 'Lock track')}
          onClick={() => editor.setTrackLocked(id, !locked)}
        >
          {locked ? <Lock aria-hidden /> : <LockOpen aria-hidden />}
        </Switch>
        {kind === 'audio' && (
          <>
            <Switch
              label={copy(solo ? 'Disable solo (hear all audio tracks)' : 'Solo (only this audio track)')}
              pressed={Boolean(solo)}
              disabled={locked}
              onClick={() => editor.toggleTrackSolo(id)}
            >
              <Headphones aria-hidden />
            </Switch>
            <Switch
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
            label={copy('Remove track')}
            disabled={locked}
            onClick={() => (removeTrack[kind] ?? editor.removeAudioTrack)(id)}
          >
            <Trash2 aria-hidden />
          </Switch>
        )}
      </div>
    </div>
  )
}

/**
 * The height class of a row by its kind: 5rem for video and 4rem for the others. Whatever is drawn
 * beside a head must use the same one to stay level with it.
 */
export const rowHeight = (kind: string) => (kind === 'video' ? 'h-20' : 'h-16')

interface SwitchProps {
  label: string
  /**
   * Left out by the switches that tell their state by label and icon, and given by solo and mute,
   * whose value may be undefined and is made a boolean first.
   */
  pressed?: boolean
  disabled?: boolean
  onClick: () => void
  children: ReactNode
}

/**
 * The button shows only an icon, so the label serves twice: as the tooltip and as the name for
 * screen readers. The other props go on to the button unchanged, and disabled is also given to the
 * tooltip.
 */
function Switch({ label, children, ...button }: SwitchProps) {
  return (
    <Tooltip label={label} disabled={button.disabled}>
      <StudioButton variant="ghost" size="sm" iconOnly aria-label={label} className="size-7" {...button}>
        {children}
      </StudioButton>
    </Tooltip>
  )
}
