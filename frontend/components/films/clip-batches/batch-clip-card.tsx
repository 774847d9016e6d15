/*
 * Shows one clip of a batch as a list item: the finished video or, until there is one, its frames,
 * then its name, model, price limit and progress. The wording of the progress comes from
 * batchItemWords, which looks at the item together with its batch. The card keeps no state: the
 * tick for approval is held by the parent and changed through onToggle.
 */
import { Check } from 'lucide-react'
import { CustomVideoPlayer } from '@/frontend/components/media/players/custom-video-player'
import { cardClass } from '@/frontend/components/ui/card'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { Spinner } from '@/frontend/components/ui/spinner'
import { batchItemWords } from '@/frontend/lib/films/clip-batches/batch-words'
import type { ClipBatch, ClipBatchItem } from '@/frontend/lib/films/clip-batches/clip-batch'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { stripModelProvider } from '@/frontend/lib/making/generations/model-names'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { cn } from '@/frontend/lib/styling/cn'
import { BatchFrames } from './batch-frames'

interface BatchClipCardProps {
  item: ClipBatchItem
  batch: ClipBatch
  /** The place of its Shot, from 0. */
  index: number
  /**
   * While it is missing, the card shows the model's own name without its provider.
   */
  modelLabel?: string
  /** Whether it is ticked to be approved. */
  isApproving: boolean
  onToggle: () => void
}

export function BatchClipCard({ item, batch, index, modelLabel, isApproving, onToggle }: BatchClipCardProps) {
  const copy = useStudioCopy()
  // An empty label counts as none, which ?? would let through.
  const label = item.label || copy('Untitled')
  const { status, error, generation_inputs: inputs } = item
  const words = batchItemWords(item, batch)
  // Only these two statuses get the spinner; the others are told in words alone.
  const isUnderWay = status === 'dispatching' || status === 'running'
  // Compares the English words before they are translated, so this text must stay the same as the
  // one batchItemWords returns. Otherwise the line loses its attention colour without any error.
  const needsAttention = words === 'Needs attention'
  // The tick sign and the checkbox exclude each other: an approved clip shows the sign, one that
  // is ready but not approved shows the box, and the rest show neither. An error is shown in
  // addition to the progress words, and the inputs fold out below when the item has them.
  return (
    <li aria-label={copy('Clip for {0}', label)} className={cn(cardClass, 'overflow-hidden')}>
      <div className="aspect-video bg-black">
        {item.result_url ? (
          <CustomVideoPlayer
            src={toProxyMediaUrl(item.result_url)}
            poster={toProxyMediaUrl(item.start_image ?? '')}
            className="size-full"
          />
        ) : (
          <BatchFrames start={item.start_image} end={item.end_image} isMarked />
        )}
      </div>
      <div className="flex flex-col gap-1 p-3 text-ui-13">
        <div className="flex items-center gap-2">
          <p className="min-w-0 flex-1 truncate font-medium" title={label}>
            {formatShotNumber(index)} · {label}
          </p>
          {item.approved && <Check role="img" aria-label={copy('Approved')} className="size-4" />}
          {status === 'ready' && !item.approved && (
            <label className="flex cursor-pointer items-center gap-2 text-ui-12 text-ink-2">
              <span aria-hidden>{copy('Approve')}</span>
              <CheckboxInput
                aria-label={copy('Approve {0}', label)}
                checked={isApproving}
                onChange={onToggle}
              />
            </label>
          )}
        </div>
        <p className="text-ui-12 text-ink-2 tabular-nums">
          {modelLabel ?? stripModelProvider(item.model)} ·{' '}
          {copy('{0}s · up to {1}', item.duration, formatDollars(item.max_cost_usd, copy))}
        </p>
        <p
          className={cn('flex items-center gap-2 text-ui-12 text-ink-2', needsAttention && 'text-attention')}
        >
          {isUnderWay && <Spinner size="sm" />}
          {copy(words)}
        </p>
        {error && <p className="text-ui-12 text-fault">{copy(error)}</p>}
        {inputs && (
          <EmptyStatePanel summary={copy('Generation inputs')} className="-mx-2">
            <div className="flex flex-col gap-2 px-2 pt-1 text-ui-12 text-ink-2">
              <p>{inputFacts(inputs.settings).map(copy).join(' · ')}</p>
              {inputs.prompt && <p className="whitespace-pre-line wrap-anywhere">{inputs.prompt}</p>}
            </div>
          </EmptyStatePanel>
        )}
      </div>
    </li>
  )
}

type Inputs = NonNullable<ClipBatchItem['generation_inputs']>

/**
 * Lists the settings in a fixed order and leaves out those that aren't set. '720p', '16:9' and
 * false give "720p", "16:9" and "Audio off".
 */
function inputFacts({ resolution, aspect_ratio, generate_audio }: Inputs['settings']): string[] {
  // Undefined means that nothing is known of the sound, so it must not read as off.
  const audio = generate_audio === undefined ? undefined : generate_audio ? 'Audio on' : 'Audio off'
  return [resolution, aspect_ratio, audio].filter((fact) => fact !== undefined)
}
