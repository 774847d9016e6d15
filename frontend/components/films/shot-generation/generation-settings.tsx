/*
 * Lays out the choices for the next take in one card: the model, then for a clip its boundary
 * frames and audio, then the output settings. `generation` supplies the current values and
 * `choose`, through which a new model is handed back as a patch. The remaining props are only
 * passed through to `ClipFrames`. The headers of the inner sections sum up their settings, so
 * these can be read without looking inside.
 */
import { AudioLines, SlidersHorizontal } from 'lucide-react'
import { useId } from 'react'
import { InspectorSection } from '@/frontend/components/films/shot-inspector/inspector-section'
import { useOpenSections } from '@/frontend/components/films/shot-inspector/use-open-sections'
import { ModelChoiceCards } from '@/frontend/components/making/studios/model-choice-cards'
import { Card } from '@/frontend/components/ui/card'
import { ReadList } from '@/frontend/components/ui/read-list'
import { joinReadings } from '@/frontend/lib/cache/reading'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { hasSound } from '@/frontend/lib/films/takes/take-choices'
import { takeKindLabel } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { type BoundaryActions, ClipFrames } from './clip-frames'
import { OutputSettings } from './output-settings'
import { ShotAudioDirection } from './shot-audio-direction'
import type { ShotGeneration } from './use-shot-generation'

/**
 * Everything declared here except `generation` reaches `ClipFrames` through a rest spread, so a
 * prop added to this interface goes there too.
 */
interface GenerationSettingsProps extends BoundaryActions {
  storyboard: StoryboardAddress
  shot: Shot
  generation: ShotGeneration
  resolvedMedia: ResolvedMedia
}

/** With which model a take is made, from which frames, with what sound and how large. */
export function GenerationSettings({ generation, ...props }: GenerationSettingsProps) {
  // `model` is the value given to the cards and also the name printed in the notice when the saved
  // model is unavailable.
  const { target, model, models, preferences, unavailableModel, choose, audioMode, audioEnabled } = generation
  const copy = useStudioCopy()
  // Serves twice: it ties the card to its heading, and it makes the name of the model choices
  // unique, so that two such cards on one page don't share a group.
  const id = useId()
  const section = useOpenSections('audio', 'output')
  // Also decides which field a chosen model is written to. Choosing x for a clip passes `{
  // generation_model: 'x' }`, otherwise `{ frame_generation_model: 'x' }`, so the patch for one
  // kind of take doesn't mention the other's model.
  const isClip = target === 'video'
  // Empty while there is no data as well as when no model is offered. `ReadList` therefore gets
  // the joined query of models and preferences besides `isEmpty`.
  const offered = models.data ?? []
  // Holds only the two modes that leave nothing to switch. `toggle` has no entry and must be
  // handled before the lookup, as the audio section's header does with On or Off.
  const soundSummary = { always: copy('Included'), none: copy('Unavailable') }
  // The header of the output section joins only the parts that apply, since `filter(Boolean)`
  // drops the `false` ones. A clip with sound and a known cost reads "Audio on · " and then the
  // cost; a frame shows just the cost; without an estimate and with audio mode `none` nothing is
  // left.
  return (
    <Card aria-labelledby={id} className="flex flex-col gap-4 p-4">
      <h3 id={id} className="text-ui-15">
        {copy('Generation')}
      </h3>
      <div className="flex flex-col gap-2">
        <p className="text-ui-12 font-medium text-ink-2">{copy('Model')}</p>
        {unavailableModel && (
          <p className="text-ui-13 text-attention">
            {copy('Saved model unavailable:')} {model}
          </p>
        )}
        <ReadList
          query={joinReadings(models, preferences)}
          room="lines"
          isEmpty={offered.length === 0}
          waiting={copy('Loading models…')}
          failed={copy('The models could not be loaded.')}
          empty={copy('No models available for this output.')}
        >
          <ModelChoiceCards
            label={copy('{0} model', copy(takeKindLabel(target)))}
            name={`${id}-model`}
            value={model}
            onChange={(next) =>
              choose(isClip ? { generation_model: next } : { frame_generation_model: next })
            }
            choices={offered.map((one) => ({ ...one, value: one.model }))}
          />
        </ReadList>
      </div>
      {isClip && <ClipFrames {...props} generation={generation} />}
      <div>
        {isClip && (
          <InspectorSection
            isInner
            icon={AudioLines}
            title={copy('Audio direction')}
            meta={audioMode === 'toggle' ? copy(audioEnabled ? 'On' : 'Off') : soundSummary[audioMode]}
            {...section('audio')}
          >
            <ShotAudioDirection generation={generation} />
          </InspectorSection>
        )}
        <InspectorSection
          isInner
          icon={SlidersHorizontal}
          title={copy('Output settings')}
          meta={[
            isClip && audioMode !== 'none' && copy(hasSound(generation) ? 'Audio on' : 'Audio off'),
            generation.estimatedCost !== undefined && generation.formattedCost,
          ]
            .filter(Boolean)
            .join(' · ')}
          {...section('output')}
        >
          <OutputSettings generation={generation} />
        </InspectorSection>
      </div>
    </Card>
  )
}
