/*
 * Reads how a Cut relates to its composition and shows the result as an icon with a short word,
 * with the fuller wording in the tooltip. A link with the tone 'warn' is left out, because the
 * banner shows it.
 */
import { Check, Unlink2 } from 'lucide-react'
import { describeCompositionLink } from '@/frontend/lib/films/compositions/describe-composition-update'
import {
  type CutAddress,
  useCutCompositionCompatibility,
} from '@/frontend/lib/films/compositions/use-cut-composition-update'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** Says in a word how a Cut stands to its composition. What needs somebody stands above the editor instead. */
export function CompositionStatus({ universeId, projectId, cutId }: CutAddress) {
  const copy = useStudioCopy()
  const { data } = useCutCompositionCompatibility(universeId, projectId, cutId)
  const link = describeCompositionLink(data)
  const shown = link?.tone === 'warn' ? undefined : link
  // Without a link this also picks Unlink2, but then nothing is drawn.
  const Icon = shown?.tone === 'good' ? Check : Unlink2
  // The outer element stays in place even when empty, so that screen readers can announce text
  // that appears in it later.
  return (
    <span role="status" className="contents">
      {shown && (
        <span
          title={[shown.label, shown.detail].flatMap((part) => (part ? [copy(part)] : [])).join(' — ')}
          className="inline-flex min-w-0 items-center gap-1 before:mr-0.5 before:content-['·']"
        >
          <Icon aria-hidden className="size-3.5 shrink-0" />
          <span className="truncate">{copy(shown.tone === 'good' ? 'Up to date' : shown.label)}</span>
        </span>
      )}
    </span>
  )
}
