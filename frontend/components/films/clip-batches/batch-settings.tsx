/*
 * Draws four selects for model, resolution, format and audio, whose values are meant for the whole
 * batch instead of for one Shot. No value is kept here: a change builds a new ClipBatchOptions and
 * passes it to onChange, and the owner sends the result back as props. An empty select value means
 * that nothing is overridden, and for the three settings it is turned into a missing key. The
 * chosen model also decides which resolutions are offered.
 */
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { DirectSelect } from '@/frontend/components/films/shot-inspector/direct-select'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import type { ClipBatchOptions, ClipBatchSettings } from '@/frontend/lib/films/clip-batches/clip-batch'
import { useDirectShotVideoCapabilities } from '@/frontend/lib/films/shots/use-shot-generation'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { formatVideoResolutionLabel } from '@/frontend/lib/making/models/video-capabilities'

/**
 * The labels are translated by copy while the options are built, because a hook can't run at
 * module level.
 */
const formats = [
  { value: '9:16', label: text('9:16 · Portrait') },
  { value: '16:9', label: text('16:9 · Landscape') },
  { value: '1:1', label: text('1:1 · Square') },
]

interface BatchSettingsProps {
  options: ClipBatchOptions
  onChange: (options: ClipBatchOptions) => void
}

/** What all clips of the batch have alike, whatever is saved for their Shots. */
export function BatchSettings({ options: { model, settings }, onChange }: BatchSettingsProps) {
  const copy = useStudioCopy()
  // Until the capabilities arrive the list is empty, so the model and resolution selects offer
  // just the saved choice.
  const capabilities = useDirectShotVideoCapabilities().data ?? []
  const models = capabilities.filter(({ supports_end_frame }) => supports_end_frame)
  // Without a model, the resolutions of all offered models are pooled. The map below is keyed in
  // lower case, so '1080P' and '1080p' give one option, in the place of the first and with the
  // spelling of the last.
  const offering = model ? models.filter((one) => one.model === model) : models
  // Some models write them in capitals.
  const resolutions = new Map(
    offering.flatMap((one) => one.resolutions ?? []).map((name) => [name.toLowerCase(), name]),
  )
  const saved = { value: '', label: copy('Saved for each Shot') }

  // Passing undefined removes the key: {resolution: '720p', generate_audio: false} without its
  // resolution becomes {generate_audio: false}. The test is against undefined because false is a
  // real choice for audio.
  const set = (name: keyof ClipBatchSettings, value: string | boolean | undefined) => {
    const { [name]: _previous, ...others } = settings
    onChange({ model, settings: value === undefined ? others : { ...others, [name]: value } })
  }
  // The two strings fall back to '' to match the saved option. Audio stays undefined when unset,
  // which keeps it apart from false.
  const { resolution = '', aspect_ratio = '', generate_audio } = settings
  // Used when the model changes, since the next model may not offer the old resolution. Format and
  // audio are carried over.
  const { resolution: _resolution, ...withoutResolution } = settings
  return (
    <EmptyStatePanel summary={copy('Change settings for selected Shots')} className="-mx-2">
      <div className="grid grid-cols-[repeat(auto-fit,minmax(13rem,1fr))] gap-4 px-2 pt-2">
        <DirectField label={copy('Model')}>
          {(id) => (
            <DirectSelect
              id={id}
              aria-label={copy('Batch model')}
              value={model}
              onChange={(next) => onChange({ model: next, settings: withoutResolution })}
              options={[saved, ...models.map((one) => ({ value: one.model, label: one.label }))]}
            />
          )}
        </DirectField>
        <DirectField label={copy('Resolution')}>
          {(id) => (
            <DirectSelect
              id={id}
              aria-label={copy('Batch resolution')}
              value={resolution}
              onChange={(next) => set('resolution', next || undefined)}
              options={[
                saved,
                ...[...resolutions.values()].map((value) => ({
                  value,
                  label: formatVideoResolutionLabel(model, value),
                })),
              ]}
            />
          )}
        </DirectField>
        <DirectField
          label={copy('Format')}
          hint={copy(
            'Kling V3 uses the start frame’s shape. To change it, prepare a Frame in the format you want before generating.',
          )}
        >
          {(id) => (
            <DirectSelect
              id={id}
              aria-label={copy('Batch format')}
              value={aspect_ratio}
              onChange={(next) => set('aspect_ratio', next || undefined)}
              options={[saved, ...formats.map(({ value, label }) => ({ value, label: copy(label) }))]}
            />
          )}
        </DirectField>
        <DirectField label={copy('Audio')}>
          {(id) => (
            <DirectSelect
              id={id}
              aria-label={copy('Batch audio')}
              value={generate_audio === undefined ? '' : String(generate_audio)}
              onChange={(next) => set('generate_audio', next ? next === 'true' : undefined)}
              options={[
                saved,
                { value: 'true', label: copy('Generate audio') },
                { value: 'false', label: copy('No generated audio') },
              ]}
            />
          )}
        </DirectField>
      </div>
    </EmptyStatePanel>
  )
}
