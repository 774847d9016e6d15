import type { ReactNode } from 'react'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { ResolvedMedia } from '@/frontend/lib/films/takes/media-asset-view'
import { newTakeHint } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BoundaryActions } from './clip-frames'
import { GenerationInputs } from './generation-inputs'
import { GenerationSettings } from './generation-settings'
import { ShotDirectionCard } from './shot-direction-card'
import type { ShotGeneration } from './use-shot-generation'

interface ShotGenerationPanelProps extends BoundaryActions {
  storyboard: StoryboardAddress
  shot: Shot
  generation: ShotGeneration
  /** What happens in the shot, as it is being written. */
  direction: string
  onDirectionChange: (text: string) => void
  /** Somebody has done with it for now. */
  onFlushDirection: () => void
  resolvedMedia: ResolvedMedia
  /** Whether the shot has an approved take of the kind that is made next. */
  hasApproved: boolean
  /** What most takes need besides. */
  shotSetup: ReactNode
  renderAdvanced: () => ReactNode
  variationExpanded: boolean
  onVariationExpandedChange: (isExpanded: boolean) => void
}

/** All that a person decides before a shot's next take is made. */
export function ShotGenerationPanel(props: ShotGenerationPanelProps) {
  const { storyboard, shot, generation, resolvedMedia } = props
  const copy = useStudioCopy()
  return (
    <div className="flex flex-col gap-3">
      <p className="text-ui-12 text-ink-2">{newTakeHint(generation.target, props.hasApproved, copy)}</p>
      <ShotDirectionCard
        shot={shot}
        direction={props.direction}
        onDirectionChange={props.onDirectionChange}
        onFlushDirection={props.onFlushDirection}
        variation={generation.variation}
        onVariationChange={generation.setVariation}
        variationExpanded={props.variationExpanded}
        onVariationExpandedChange={props.onVariationExpandedChange}
      />
      {props.shotSetup}
      <GenerationSettings
        {...props}
        storyboard={storyboard}
        generation={generation}
        resolvedMedia={resolvedMedia}
      />
      <GenerationInputs generation={generation} />
      {props.renderAdvanced()}
      {generation.problem && (
        <p role="alert" className="text-ui-13 text-attention">
          {generation.problem}
        </p>
      )}
    </div>
  )
}
