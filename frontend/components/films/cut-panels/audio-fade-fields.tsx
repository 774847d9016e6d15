/*
 * Edits how the sound of a clip fades in and out, and places the clip's audio effects below. The
 * fields for length and curve are built by two helpers that work for either side, and both send
 * their edits through one change function. That function writes both fades to the store at once.
 * The automation mode only alters the help text here.
 */
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { AudioFade, AudioFades, FadeCurve } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { finiteOr } from '@/frontend/lib/values/document-values'
import { ClipAudioEffectsPanel } from './clip-audio-effects-panel'
import type { InspectedClip } from './inspected-clip'
import { LiveNumber } from './number-fields'
import { Named, PanelGroup } from './panel-section'

/**
 * The values double as the labels in the menu, so they appear untranslated.
 */
const curves: readonly FadeCurve[] = ['linear', 'exponential', 'logarithmic', 'sCurve']
/**
 * Resetting stores this for both sides instead of removing the fades.
 */
const noFade: AudioFade = { duration: 0, curve: 'linear' }

export function AudioFadeFields({ clip, isLocked }: InspectedClip) {
  const copy = useStudioCopy()
  const onClips = useCutEditorStore((editor) => editor.automationMode)
  const { setClipAudioFade } = readCutEditor()
  const change = (side: keyof AudioFades, changes: Partial<AudioFade>) => {
    // Later parts win: defaults first, then what the clip has, then the edit. A fade of 1 second
    // without a bend whose curve becomes sCurve ends up with duration 1, curve sCurve and bend
    // 0.5.
    const fade = { duration: 0, curve: 'linear' as const, bend: 0.5, ...clip.audio?.[side], ...changes }
    // The store action takes both sides, so the untouched one is passed along as it is.
    setClipAudioFade(
      clip.id,
      side === 'fadeIn' ? fade : clip.audio?.fadeIn,
      side === 'fadeOut' ? fade : clip.audio?.fadeOut,
    )
  }
  // Neither fade can be set longer than the clip through its limits, and an entry that isn't a
  // finite number becomes 0.
  const length = (side: keyof AudioFades, label: string) => (
    <LiveNumber
      label={label}
      value={clip.audio?.[side]?.duration ?? 0}
      min={0}
      max={clip.duration}
      step={0.05}
      disabled={isLocked}
      onChange={(duration) => change(side, { duration: finiteOr(duration, 0) })}
    />
  )
  const curve = (side: keyof AudioFades, label: string) => (
    <Named name={label}>
      <CompactSelect
        label={label}
        value={clip.audio?.[side]?.curve ?? 'linear'}
        options={curves.map((value) => ({ value, label: value }))}
        disabled={isLocked}
        onChange={(value) => change(side, { curve: value })}
      />
    </Named>
  )
  return (
    <>
      <PanelGroup
        title={copy('Audio Fade')}
        help={copy(
          onClips
            ? 'Automation mode on — drag handles on the clip.'
            : 'Enable Automation in the toolbar (A) to edit the curve on-clip.',
        )}
      >
        <div className="grid grid-cols-2 gap-3">
          {length('fadeIn', copy('Fade In (s)'))}
          {length('fadeOut', copy('Fade Out (s)'))}
          {curve('fadeIn', copy('In Curve'))}
          {curve('fadeOut', copy('Out Curve'))}
        </div>
        <StudioButton
          size="sm"
          className="self-start"
          disabled={isLocked}
          onClick={() => setClipAudioFade(clip.id, noFade, noFade)}
        >
          {copy('Reset fades')}
        </StudioButton>
      </PanelGroup>
      <ClipAudioEffectsPanel clip={clip} disabled={isLocked} />
    </>
  )
}
