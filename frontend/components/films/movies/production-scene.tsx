/*
 * Draws one scene as a row with its number, title, script mark, a line of totals and a link to its
 * storyboard, then its sequences in a card below. The sequences come from a query that the parent
 * made, and their state decides between the loading text, the totals and the error notice. What
 * the sequences need to assemble a cut is only passed through. The totals are added up from the
 * summaries of the sequences at each render.
 */
import type { UseQueryResult } from '@tanstack/react-query'
import { ArrowRight, Circle, CircleCheck } from 'lucide-react'
import { useId } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { sceneTitle } from '@/frontend/lib/films/scenes/scene-title'
import type { SceneSequence } from '@/frontend/lib/films/storyboards/scene-sequences'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { Scene } from '@/frontend/lib/records/scene'
import { ProductionSequence, type SequenceAssembly } from './production-sequence'

/**
 * The members of SequenceAssembly are collected by the rest parameter and spread into each
 * sequence, so one added there arrives without a change here.
 */
interface ProductionSceneProps extends SequenceAssembly {
  scene: Scene
  /** Counted from 1. */
  number: number
  /** Unknown until its script was read. */
  isScripted: boolean | undefined
  /**
   * Comes complete from the parent, with the tab to return to already in it.
   */
  storyboardHref: string
  /**
   * The whole query result, not just its data, because the notice needs it too.
   */
  reading: UseQueryResult<SceneSequence[]>
}

/** One scene on its way into the film: its script, and its sequences shot by shot. */
export function ProductionScene({
  scene,
  number,
  isScripted,
  storyboardHref,
  reading,
  ...assembly
}: ProductionSceneProps) {
  const copy = useStudioCopy()
  // Used three times: to name the section, as the visible heading, and as the first half of the
  // name of a cut assembled from here.
  const title = sceneTitle(scene, copy)
  // Every scene has a link with the same words, so the link points to the title as its
  // description. The id must be unique to this scene, as many of them share the page.
  const titleId = useId()
  // Data and an error can be there together: when a later reading fails, the query keeps what it
  // had. The notice then appears above the older sequences, and only the line of totals is hidden.
  const { data: sequences } = reading
  return (
    <section
      aria-label={title}
      // Lays out only the scenes in the window. The rings of their buttons lie a little outside.
      className="border-t border-hairline py-5 [contain-intrinsic-height:auto_2.5rem] [content-visibility:auto] [overflow-clip-margin:0.5rem]"
    >
      <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
        <span className="text-ui-13 text-ink-2 tabular-nums">{String(number).padStart(2, '0')}</span>
        <div className="min-w-0 grow basis-60">
          <h3 className="flex items-center gap-2 text-ui-15 font-medium">
            <span id={titleId} className="truncate">
              {title}
            </span>
            {isScripted !== undefined && <ScriptMark isScripted={isScripted} />}
          </h3>
          {!reading.isError && (
            <p className="mt-0.5 text-ui-12 text-ink-2 tabular-nums">
              {sequences ? describeSequences(sequences, copy) : copy('Loading sequences…')}
            </p>
          )}
        </div>
        <Link
          href={storyboardHref}
          aria-describedby={titleId}
          className={studioButtonVariants({ size: 'sm' })}
        >
          {copy('Open storyboard')}
          <ArrowRight aria-hidden />
        </Link>
      </div>
      {reading.isError && (
        <UnreadNotice query={reading} className="mt-3">
          {copy('Could not load storyboard details.')}
        </UnreadNotice>
      )}
      {sequences && sequences.length > 0 && (
        <Card className="mt-4">
          <ul className="divide-y divide-hairline">
            {sequences.map(({ sequence, summary }) => (
              <ProductionSequence
                key={sequence.id}
                {...assembly}
                sequence={sequence}
                summary={summary}
                sceneTitle={title}
              />
            ))}
          </ul>
        </Card>
      )}
    </section>
  )
}

/**
 * Rendered only once the answer is known, so an unread script does not look like a missing one.
 * The span carries the label for screen readers, and the icon inside is hidden from them.
 */
function ScriptMark({ isScripted }: { isScripted: boolean }) {
  const copy = useStudioCopy()
  const label = copy(isScripted ? 'Script present' : 'No script')
  // Needs its capital letter: JSX would take a lower-case name for an HTML element.
  const Icon = isScripted ? CircleCheck : Circle
  return (
    <span role="img" aria-label={label} title={label} className="text-ink-2">
      <Icon aria-hidden className="size-4" />
    </span>
  )
}

/**
 * Expects sequences that were read. An empty list gets a sentence of its own instead of a row of
 * zeros.
 */
function describeSequences(sequences: readonly SceneSequence[], copy: StudioCopy): string {
  if (sequences.length === 0) return copy('No storyboard sequences yet.')
  // Adds up one number from each summary. Sequences with 3 and 5 panels give 0 + 3 + 5 = 8.
  const sum = (count: (summary: SceneSequence['summary']) => number) =>
    sequences.reduce((total, { summary }) => total + count(summary), 0)
  const panels = sum((summary) => summary.panels.length)
  const clips = sum(({ clipIds }) => clipIds.length)
  // Each part picks singular or plural by its own count, so 1 sequence can stand beside 8 panels.
  return [
    copy(sequences.length === 1 ? '{0} sequence' : '{0} sequences', sequences.length),
    `${panels} ${copy(panels === 1 ? 'panel' : 'panels')}`,
    copy('{0} approved', clips),
    copy(clips === 1 ? '{0} clip ready' : '{0} clips ready', clips),
  ].join(' · ')
}
