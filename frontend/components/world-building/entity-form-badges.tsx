/*
 * Turns the labels worked out from a form's kind and parameters into a row of badges.
 */
import { Badge } from '@/frontend/components/ui/badge'
import type { FormKind, ParamsState } from '@/frontend/lib/entity-forms/entity-form'
import { badgeLabels } from '@/frontend/lib/entity-forms/badge-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** What a form says of its entity beside the name. */
export function EntityFormBadges<Kind extends FormKind>({
  kind,
  state,
}: {
  /**
   * Kind ties the two props together, so the state of one kind cannot be passed with another.
   */
  kind: Kind
  state: ParamsState<Kind>
}) {
  const copy = useStudioCopy()
  // The label doubles as the key, so the labels of one entity have to differ from each other. An
  // empty list draws nothing.
  return badgeLabels(kind, state, copy).map((label) => (
    <Badge key={label} variant="secondary">
      <span className="truncate">{label}</span>
    </Badge>
  ))
}
