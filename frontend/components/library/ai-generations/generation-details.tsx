/*
 * Lists the facts of one generation in two rows of labelled fields. The values are prepared first,
 * and a missing one is passed on as something falsy, which makes its field vanish together with
 * the label. The entity it was made for is a link, or plain text once it is known to be deleted.
 */
import { ExternalLink } from 'lucide-react'
import type { ReactNode } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AiGeneration } from '@/frontend/lib/making/generations/ai-generation'
import { generationEntityHref } from '@/frontend/lib/making/generations/generation-entity-href'
import { formatGenerationDate } from '@/frontend/lib/making/generations/generation-labels'
import { stripModelProvider } from '@/frontend/lib/making/generations/model-names'
import { Link } from '@/frontend/lib/navigation/navigation'
import { formatSpending } from './format-spending'
import { GenerationStatus } from './generation-status'

/** The facts of one generation. */
export function GenerationDetails({ generation }: { generation: AiGeneration }) {
  const copy = useStudioCopy()
  // The default covers a missing count only, so that the comparison and the text below have
  // numbers to work with.
  const { cost, model, created_at, completed_at, total_token_count = 0 } = generation
  const { prompt_token_count = 0, output_token_count = 0 } = generation
  const { entity_type: type = '', entity_exists } = generation
  const href = generationEntityHref(generation)
  // A total of 0 makes this false, and the field is left out. Otherwise a total of 1200 with 1000
  // and 200 fills the three places in that order.
  const tokens =
    total_token_count > 0 &&
    copy('{0} ({1} in / {2} out)', total_token_count, prompt_token_count, output_token_count)
  // Cost is formatted before it is passed, so a cost of 0 arrives as text and still shows. Only an
  // explicit false in entity_exists counts as deleted; a missing value keeps the link.
  return (
    <Card aria-label={copy('Generation details')} className="divide-y divide-hairline">
      <dl className={rowClass}>
        <GenerationDetailField label={copy('Status')} value={<GenerationStatus generation={generation} />} />
        <GenerationDetailField label={copy('Cost')} value={formatSpending(cost ?? 0, copy)} />
        <GenerationDetailField label={copy('Tokens')} value={tokens} />
        <GenerationDetailField label={copy('Model')} value={stripModelProvider(model ?? '')} />
      </dl>
      <dl className={rowClass}>
        <GenerationDetailField label={copy('Created')} value={formatGenerationDate(created_at)} />
        <GenerationDetailField
          label={copy('Completed')}
          value={completed_at && formatGenerationDate(completed_at)}
        />
        <GenerationDetailField
          label={copy('Created for')}
          value={href && <CreatedFor type={type} href={entity_exists === false ? undefined : href} />}
        />
      </dl>
    </Card>
  )
}

const rowClass = 'flex flex-wrap gap-x-10 gap-y-3 px-4 py-3.5'

function GenerationDetailField({ label, value }: { label: string; value: ReactNode }) {
  // Leaves out false, null, undefined, '' and a bare 0, so callers can pass the result of an &&
  // directly. A number that should show as 0 must come as text.
  if (!value) return null
  return (
    <div className="min-w-0">
      <dt className="text-ui-12 text-ink-2">{label}</dt>
      <dd className="mt-0.5 text-ui-13 wrap-anywhere tabular-nums">{value}</dd>
    </div>
  )
}

/** Leads to the record that it was made for, unless that is gone. */
function CreatedFor({ type, href }: { type: string; href: string | undefined }) {
  const copy = useStudioCopy()
  // Capitalized before it is looked up, so 'character' is translated under 'Character'. An empty
  // type stays empty.
  const name = copy(type.charAt(0).toUpperCase() + type.slice(1))
  // The caller passes no href for a deleted record. The name stays readable, with the reason in
  // the title.
  if (!href) {
    return (
      <span title={copy('This entity no longer exists')}>
        {name} <span className="font-light text-ink-2">{copy('(deleted)')}</span>
      </span>
    )
  }
  return (
    <Link href={href} className="inline-flex items-center gap-1 underline underline-offset-3">
      {name}
      <ExternalLink aria-hidden className="size-3" />
    </Link>
  )
}
