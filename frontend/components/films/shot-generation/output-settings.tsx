/*
 * Shows a select for each output setting that fits the current target and model. The frame format
 * depends on `target`, while quality, resolution and duration depend on `videoCapability` and the
 * lists in it. Quality and resolution are handed back as patches through `choose`, whereas format
 * and duration have setters of their own on `generation`. `durationOptions` builds the list of
 * lengths so that the current one is in it even if the model doesn't offer it.
 */
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { DirectSelect } from '@/frontend/components/films/shot-inspector/direct-select'
import type { ShotGenerationPreferences } from '@/frontend/lib/films/shots/shot-generation'
import { frameSizeAspectLabels, modelDurationOptions } from '@/frontend/lib/films/takes/generation-choices'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatVideoResolutionLabel } from '@/frontend/lib/making/models/video-capabilities'
import type { ShotGeneration } from './use-shot-generation'

/** Only what the model lets somebody choose. */
export function OutputSettings({ generation }: { generation: ShotGeneration }) {
  // `choose` receives only the field that was changed. The tier needs a cast there because the
  // select hands back a plain string, although its options come from `tiers`.
  const { target, model, tier, resolution, frameSize, duration, videoCapability, choose } = generation
  const copy = useStudioCopy()
  // Heads the lists for frame format and resolution. Quality and duration go without it and list
  // only concrete values.
  const modelDefault = { value: '', label: copy('Model default') }
  // Without a video capability both lists are empty, so the length checks below hide quality and
  // resolution. The duration field tests `videoCapability` itself, because its options are derived
  // from the whole object.
  const { tiers = [], resolutions = [] } = videoCapability ?? {}
  // The selects work with strings, so the duration is turned into one for display and back with
  // `Number` before `setDuration`. The option values must be written by the same `String(...)`
  // conversion, or the current length would match none of them.
  return (
    <>
      <p className="text-ui-12 text-ink-2">
        {copy('Saved for this Shot. Available choices depend on the model.')}
      </p>
      <div className="grid grid-cols-[repeat(auto-fit,minmax(11rem,1fr))] gap-4">
        {target === 'image' && (
          <DirectField label={copy('Frame format')}>
            {(id) => (
              <DirectSelect
                id={id}
                value={frameSize}
                onChange={generation.setFrameSize}
                options={[
                  modelDefault,
                  ...Object.entries(frameSizeAspectLabels).map(([value, label]) => ({ value, label })),
                ]}
              />
            )}
          </DirectField>
        )}
        {tiers.length > 0 && (
          <DirectField label={copy('Quality')}>
            {(id) => (
              <DirectSelect
                id={id}
                value={tier}
                onChange={(next) =>
                  choose({ generation_tier: next as ShotGenerationPreferences['generation_tier'] })
                }
                options={tiers.map((value) => ({
                  value,
                  label: value === 'pro' ? copy('Pro') : copy('Standard'),
                }))}
              />
            )}
          </DirectField>
        )}
        {resolutions.length > 0 && (
          <DirectField label={copy('Resolution')}>
            {(id) => (
              <DirectSelect
                id={id}
                value={resolution}
                onChange={(generation_resolution) => choose({ generation_resolution })}
                options={[
                  modelDefault,
                  ...resolutions.map((value) => ({ value, label: formatVideoResolutionLabel(model, value) })),
                ]}
              />
            )}
          </DirectField>
        )}
        {videoCapability && (
          <DirectField
            label={copy('Shot duration')}
            hint={copy('Shared with the timeline. Used when generating the next Clip.')}
          >
            {(id) => (
              <DirectSelect
                id={id}
                value={String(duration)}
                onChange={(seconds) => generation.setDuration(Number(seconds))}
                options={durationOptions(modelDurationOptions(videoCapability), duration, copy)}
              />
            )}
          </DirectField>
        )}
      </div>
    </>
  )
}

/** A length that the model doesn't make is shown, but can't be chosen again. */
function durationOptions(offered: number[], duration: number, copy: ReturnType<typeof useStudioCopy>) {
  // Stands for the current length when the model doesn't offer it. Without it the select would
  // hold a value that has no option.
  const own = {
    value: String(duration),
    label: copy('{0}s — unsupported by this model', duration),
    disabled: true,
  }
  // With 5 and 10 offered and a duration of 7, the list is a disabled 7, then 5 and 10. The extra
  // entry comes first whatever its length. Once 5 is the duration, the list is just 5 and 10, so
  // there is no way back to 7 from here.
  return [
    ...(offered.includes(duration) ? [] : [own]),
    ...offered.map((seconds) => ({ value: String(seconds), label: `${seconds}s` })),
  ]
}
