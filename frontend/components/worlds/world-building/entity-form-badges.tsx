import { Badge } from '@/frontend/components/ui/badge'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { badgeLabels } from '@/frontend/lib/worlds/entity-forms/badge-labels'
import type { FormKind, ParamsState } from '@/frontend/lib/worlds/entity-forms/entity-form'

/** What a form says of its entity beside the name. Each leads to the details, where it is changed. */
export function EntityFormBadges<Kind extends FormKind>({
  kind,
  state,
  onOpenDetails,
}: {
  kind: Kind
  state: ParamsState<Kind>
  onOpenDetails: () => void
}) {
  const copy = useStudioCopy()
  return badgeLabels(kind, state, copy).map((label) => (
    <button key={label} type="button" onClick={onOpenDetails} className="max-w-full rounded-full">
      <Badge variant="secondary" className="transition-colors hover:bg-ink/12">
        <span className="truncate">{label}</span>
      </Badge>
    </button>
  ))
}
