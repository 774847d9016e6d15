/*
 * Shows how an asset came about: the model, operation, cost and prompt of its generation, and the
 * asset from which it was derived. Facts are gathered as pairs of name and value, and those that
 * don't apply are removed before drawing. An asset with neither a generation nor a parent gets no
 * section.
 */
import { GitBranch, Sparkles } from 'lucide-react'
import { cardClass } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { generationTypeLabel } from '@/frontend/lib/making/generations/generation-labels'
import { publicModelName } from '@/frontend/lib/making/generations/model-names'
import { parsePromptReferenceImages } from '@/frontend/lib/making/generations/prompt-references'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { cn } from '@/frontend/lib/styling/cn'
import { DetailsSection } from './details-section'

export function GenerationOriginSection({ detail }: { detail: MediaAsset }) {
  const copy = useStudioCopy()
  const { generation, parent_media_id: parentId } = detail
  if (!generation && !parentId) return null
  // With only a parent, the empty object leaves all four undefined, so a single row remains and no
  // prompt.
  const { model, operation, cost, prompt } = generation ?? {}
  // Where nobody wrote anything, the history keeps the addresses of the pictures that it began with.
  const words = prompt && parsePromptReferenceImages(prompt).length === 0 ? prompt : ''
  // A condition that fails leaves a value such as undefined or 0 in the list, and the filter keeps
  // only the pairs. A generation without a model still gets its row, with a dash, while a cost of
  // 0 gets none. The name is also the row's key, so no two rows may share one.
  const rows = [
    generation && [copy('Model'), model ? publicModelName(model) : '—'],
    generation && [copy('Operation'), operation ? copy(generationTypeLabel(operation)) : '—'],
    cost && cost > 0 && [copy('Cost'), formatDollars(cost, copy, 4)],
    parentId && [copy('Derived from'), `${parentId.slice(0, 12)}…`],
  ].filter((row) => Array.isArray(row))
  return (
    <DetailsSection
      icon={generation ? Sparkles : GitBranch}
      label={copy(generation ? 'Generation' : 'Origin')}
    >
      <div className={cn(cardClass, 'px-3.5 py-2.5 text-ui-12')}>
        <dl className="flex flex-col gap-1.5">
          {rows.map(([name, value]) => (
            <div key={name} className="flex justify-between gap-4">
              <dt className="shrink-0 text-ink-2">{name}</dt>
              <dd className="min-w-0 text-right wrap-anywhere">{value}</dd>
            </div>
          ))}
        </dl>
        {words && (
          <div className="mt-2.5 border-t border-hairline pt-2">
            <p className="text-ink-2">{copy('Prompt')}</p>
            <p className="mt-1 line-clamp-4 wrap-anywhere whitespace-pre-line" title={words}>
              {words}
            </p>
          </div>
        )}
      </div>
    </DetailsSection>
  )
}
