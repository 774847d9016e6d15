/*
 * Draws one generation as a row of the history: its type as a link, its status and model, a line
 * of facts, the prompt and the previews. One short text made from the prompt serves as the visible
 * line, as the description of the link and as the label of the previews. HistoryRow does the
 * layout, and a storage failure or a file still being saved adds a line below the prompt.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import {
  formatGenerationDateTime,
  generationTypeLabel,
} from '@/frontend/lib/making/generations/generation-labels'
import { failedDelivery, isBeingStored } from '@/frontend/lib/making/generations/generation-outcome'
import { GenerationTypeIcon } from '@/frontend/lib/making/generations/generation-type-icon'
import { stripModelProvider } from '@/frontend/lib/making/generations/model-names'
import {
  parsePromptReferenceImages,
  promptHeading,
} from '@/frontend/lib/making/generations/prompt-references'
import { wishOf } from '@/frontend/lib/making/generations/wish'
import { Link } from '@/frontend/lib/navigation/navigation'
import { truncateText } from '@/frontend/lib/values/truncate-text'
import { formatSpending } from './format-spending'
import { GenerationPreviews } from './generation-previews'
import { GenerationStatus } from './generation-status'
import { HistoryRow } from './history-row'
import type { PictureSet } from './picture-set-viewer'

interface GenerationRowProps {
  generation: AiGeneration
  onOpenPictures: (set: PictureSet) => void
}

export function GenerationRow({ generation, onOpenPictures }: GenerationRowProps) {
  const copy = useStudioCopy()
  // A token count of 0, whether given or by default, makes its fact false, and HistoryRow skips
  // falsy facts.
  const { id, operation, model, prompt, status, created_at, total_token_count = 0, cost } = generation
  const references = parsePromptReferenceImages(prompt ?? '').length
  // A prompt with two reference pictures gets the heading for two; one with none gets its own
  // words, shortened. If that text comes out empty, its paragraph is left out.
  const wish = references > 0 ? copy(promptHeading(references)) : truncateText(wishOf(prompt ?? ''))
  // The link's after layer fills the nearest positioned ancestor, which is the list item in
  // HistoryRow. Without the relative class there, the clickable area would spread beyond the row.
  return (
    <HistoryRow
      icon={<GenerationTypeIcon type={operation} />}
      title={
        // The link covers the whole row.
        <Link
          href={`/studio/ai-generations/${id}`}
          aria-description={wish}
          className="after:absolute after:inset-0"
        >
          {copy(generationTypeLabel(operation))}
        </Link>
      }
      marks={
        <>
          <GenerationStatus generation={generation} />
          <span className="min-w-0 truncate">{stripModelProvider(model ?? '')}</span>
        </>
      }
      facts={[
        formatGenerationDateTime(created_at),
        total_token_count > 0 && copy('{0} tokens', total_token_count),
        formatSpending(cost ?? 0, copy),
      ]}
      className="transition-colors hover:bg-ink/3 motion-reduce:transition-none"
      aside={<GenerationPreviews label={wish} {...{ generation, onOpenPictures }} />}
    >
      {wish && <p className="wrap-anywhere text-ink-2">{wish}</p>}
      {status === 'storage_failed' && (
        <p className="text-fault">
          {failedDelivery(generation)?.last_error ||
            copy('Generation finished, but the file could not be saved.')}
        </p>
      )}
      {isBeingStored(generation) && <p>{copy('Generation finished. Saving the file now.')}</p>}
    </HistoryRow>
  )
}
