/*
 * Shows the model, settings, media and prompt that a preview returns for the take being prepared.
 * `generation.wantedPreview` carries a version; once that has stayed the same for a moment, the
 * preview is asked with it, and until then with an empty version. The answer is flattened by
 * `mediaOf` into one list, which gives both the count in the section's header and the tiles in
 * `SentInputs`. An error takes precedence over data, and data over the waiting text.
 */
import { ListChecks } from 'lucide-react'
import { useEffect, useState } from 'react'
import { InspectorSection } from '@/frontend/components/films/shot-inspector/inspector-section'
import { useOpenSections } from '@/frontend/components/films/shot-inspector/use-open-sections'
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { ShotGenerationPreview } from '@/frontend/lib/films/shots/shot-generation'
import { usePreviewShotGeneration } from '@/frontend/lib/films/shots/use-shot-generation'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { ShotGeneration } from './use-shot-generation'

/**
 * Milliseconds a version has to stay unchanged before it is passed on to the preview.
 */
const pause = 450

/** What the service is going to send to the model, asked anew after each change. */
export function GenerationInputs({ generation }: { generation: ShotGeneration }) {
  const copy = useStudioCopy()
  const section = useOpenSections()
  const { version } = generation.wantedPreview
  // Lags behind `version` after each change and is empty on the first render, so the two must be
  // compared before `version` is used.
  const settled = useSettled(version)
  const preview = usePreviewShotGeneration({
    ...generation.wantedPreview,
    version: settled === version ? version : '',
  })
  // Covers the wait before the request as well as the request itself; with `isFetching` alone the
  // section would look idle during the pause. An empty version never counts as checking, even
  // while `settled` still holds the one before it.
  const isChecking = version !== '' && (settled !== version || preview.isFetching)
  // Empty until data arrives. The header shows the count only together with `preview.data`, so
  // missing data doesn't read as "0 media".
  const media = preview.data ? mediaOf(preview.data) : []
  return (
    <InspectorSection
      icon={ListChecks}
      title={copy('Generation inputs')}
      meta={isChecking ? copy('Checking…') : preview.data && copy('{0} media', media.length)}
      {...section('inputs')}
    >
      {preview.error ? (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(humanizeError(preview.error, text('Could not check the inputs')))}
        </p>
      ) : preview.data ? (
        <SentInputs preview={preview.data} media={media} />
      ) : (
        <p className="text-ui-12 text-ink-2">
          {isChecking ? copy('Checking…') : copy('Inputs appear once the Shot is ready.')}
        </p>
      )}
    </InspectorSection>
  )
}

/** A value once it has rested for a moment. */
function useSettled(value: string): string {
  const [settled, setSettled] = useState('')
  // Each change clears the timer of the value before it. If a value goes from a to b to c within
  // 450 ms, only c is ever settled.
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), pause)
    return () => clearTimeout(timer)
  }, [value])
  return settled
}

interface SentMedium {
  url: string
  kind: 'image' | 'video'
  label: string
  /**
   * Left out for the start and end frames, whose labels have no placeholder to fill.
   */
  number?: number
}

/**
 * Puts the media in a fixed order: start frame, end frame, references, source clips. Counting
 * starts at 1 in each of the two lists, so a start image with two references and one video gives
 * Start Frame, Reference 1, Reference 2 and Source Clip 1. Absent fields add nothing.
 */
function mediaOf({ start_image, end_image, image_urls = [], video_urls = [] }: ShotGenerationPreview) {
  // The cast at the end is needed because the `kind` literals widen to `string` inside these
  // spreads. It also means that the compiler won't catch a misspelt kind here.
  return [
    ...(start_image ? [{ url: start_image, kind: 'image', label: text('Start Frame') }] : []),
    ...(end_image ? [{ url: end_image, kind: 'image', label: text('End Frame') }] : []),
    ...image_urls.map((url, index) => ({
      url,
      kind: 'image',
      label: text('Reference {0}'),
      number: index + 1,
    })),
    ...video_urls.map((url, index) => ({
      url,
      kind: 'video',
      label: text('Source Clip {0}'),
      number: index + 1,
    })),
  ] as SentMedium[]
}

/**
 * The label is still the template here, the same text for every reference, so the list key joins
 * it with the number to stay unique. The template is filled by `copy` only when it is rendered.
 */
function SentInputs({ preview, media }: { preview: ShotGenerationPreview; media: readonly SentMedium[] }) {
  // Duration and audio are compared with `undefined` instead of being tested for truth: audio that
  // is `false` has to show as "Off", while audio that isn't mentioned shows nothing.
  const { model, prompt, duration, generate_audio } = preview
  const copy = useStudioCopy()
  return (
    <>
      <div className="flex flex-wrap gap-x-4 gap-y-1 text-ui-12 text-ink-2">
        <span className="wrap-anywhere">{model}</span>
        {duration !== undefined && (
          <span>
            {copy('Requested duration:')} {duration}s
          </span>
        )}
        {generate_audio !== undefined && (
          <span>
            {copy('Audio:')} {generate_audio ? copy('On') : copy('Off')}
          </span>
        )}
      </div>
      {media.length === 0 ? (
        <p className="text-ui-12 text-ink-2">
          {copy('No media inputs. The model uses the resolved direction.')}
        </p>
      ) : (
        <ul className="grid grid-cols-[repeat(auto-fill,minmax(7rem,1fr))] gap-3">
          {media.map(({ url, kind, label, number = 0 }) => (
            <li key={label + number} className="flex flex-col gap-1 text-ui-12 text-ink-2">
              <MediaFrame
                src={url}
                kind={kind}
                live={kind === 'video'}
                sizes="120px"
                rounded="none"
                className="rounded-control"
              />
              {copy(label, number)}
            </li>
          ))}
        </ul>
      )}
      <p
        tabIndex={0}
        role="region"
        aria-label={copy('Prompt')}
        className="max-h-64 overflow-y-auto rounded-control border border-hairline p-3 text-ui-12 whitespace-pre-line"
      >
        {prompt}
      </p>
    </>
  )
}
