/*
 * Lists the audio effects of a clip in order, adds new ones from presets and changes their order.
 * Adding and sorting happen through the editor store, and the cards handle the edits within one
 * effect. The menu and the quick button share the same add function.
 */
import { Plus } from 'lucide-react'
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { audioEffectPresets, createAudioEffect } from '@/frontend/lib/films/cut-document/audio-effects'
import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AudioEffectCard } from './audio-effect-card'
import { PanelGroup } from './panel-section'

/** What the sound of a clip passes through. */
export function ClipAudioEffectsPanel({
  clip,
  disabled = false,
}: {
  clip: TimelineClip
  disabled?: boolean
}) {
  const copy = useStudioCopy()
  // Positions below count audio effects only, so they can differ from those in the clip's full
  // list.
  const effects = clip.effects.filter(({ kind }) => kind === 'audio')
  const add = (presetId: string) => {
    // An id without a preset adds nothing.
    const preset = audioEffectPresets.find(({ id }) => id === presetId)
    if (preset) readCutEditor().addClipEffect(clip.id, createAudioEffect(preset))
  }
  const swap = (index: number, other: number) => {
    // The ids are a new array, so swapping within it leaves the clip untouched. With a, b and c,
    // moving b up calls swap with 1 and 0 and sends b, a, c.
    const ids = effects.map(({ id }) => id)
    const [moved, passed] = [ids[index], ids[other]]
    // Either position may lie outside the list, in which case the order stays as it was.
    if (moved === undefined || passed === undefined) return
    ids[index] = passed
    ids[other] = moved
    readCutEditor().reorderClipEffects(clip.id, ids)
  }
  return (
    <PanelGroup title={copy('Audio Effects')} help={copy('Applied in preview and export')}>
      <CompactSelect
        label={copy('Add effect')}
        placeholder={copy('Add effect')}
        // It adds, and stays ready for the next one.
        value=""
        options={audioEffectPresets.map(({ id, name }) => ({ value: id, label: copy(name) }))}
        disabled={disabled}
        onChange={add}
      />
      {effects.length === 0 && (
        <p className="text-ui-12 text-ink-2">{copy('No effects yet. Add gain, EQ, reverb, or filters.')}</p>
      )}
      {effects.map((effect, index) => (
        <AudioEffectCard
          key={effect.id}
          clipId={clip.id}
          effect={effect}
          disabled={disabled}
          onMoveUp={index > 0 ? () => swap(index, index - 1) : undefined}
          onMoveDown={index < effects.length - 1 ? () => swap(index, index + 1) : undefined}
        />
      ))}
      <StudioButton size="sm" className="w-full" disabled={disabled} onClick={() => add('gain')}>
        <Plus aria-hidden />
        {copy('Quick add Gain')}
      </StudioButton>
    </PanelGroup>
  )
}
