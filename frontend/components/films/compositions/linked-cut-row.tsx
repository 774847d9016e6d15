/*
 * Draws one row for a cut, with its name, a status on how it relates to the composition and a link
 * to open it. The status comes from a compatibility request made per row, so each cut loads and
 * settles by itself.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { describeCompositionLink } from '@/frontend/lib/films/compositions/describe-composition-update'
import { useCutCompositionCompatibility } from '@/frontend/lib/films/compositions/use-cut-composition-update'
import type { CutSummary } from '@/frontend/lib/films/cuts/use-cuts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'

/**
 * Translates the tones of a described link into those of StatusDot: 'warn' becomes 'attention',
 * for example. The const assertion keeps the values as literal types rather than plain strings.
 */
const linkTones = { good: 'ready', warn: 'attention', neutral: 'neutral' } as const

/** A Cut that was made of the composition, and whether it still matches. */
export function LinkedCutRow({
  universeId,
  projectId,
  cut,
}: {
  universeId: string
  projectId: string
  cut: CutSummary
}) {
  const copy = useStudioCopy()
  const { data, isLoading } = useCutCompositionCompatibility(universeId, projectId, cut.id)
  // This runs before data arrives as well, so link can be empty. The dot then gets no tone, and
  // the label reads "Checking…" during loading or "Linked to Composition" once loading ends
  // without a description.
  const link = describeCompositionLink(data)
  // The name and the link don't depend on the compatibility data, so the cut can be opened while
  // its status is still being checked.
  return (
    <li
      data-testid="composition-linked-cut"
      data-state={data?.state}
      className="flex min-w-0 flex-wrap items-center gap-x-3 gap-y-1 text-ui-13"
    >
      <span className="text-ink-2">{copy('Timeline')}</span>
      <span title={cut.name} className="max-w-56 truncate font-medium">
        {cut.name}
      </span>
      <StatusDot
        data-testid="composition-linked-cut-status"
        tone={link && linkTones[link.tone]}
        label={copy(link?.label ?? (isLoading ? 'Checking…' : 'Linked to Composition'))}
      />
      <Link
        data-testid="composition-linked-cut-open"
        href={`/studio/universes/${universeId}/movies/${projectId}/cuts/${cut.id}`}
        className={studioButtonVariants({ size: 'sm', className: 'ml-auto' })}
      >
        {copy('Open the timeline')}
      </Link>
    </li>
  )
}
