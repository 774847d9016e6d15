/*
 * Collects the path, the breadcrumbs and what is selected or under review in the workspace, and
 * hands them to `buildRavoPanelContext` as one object. The hooks are called inside that object, so
 * none of them may be made conditional.
 */
import { useStudioBreadcrumbs } from '@/frontend/components/breadcrumbs/use-studio-breadcrumbs'
import { buildRavoPanelContext } from '@/frontend/lib/assistant/panel-context'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import {
  useCompositionContext,
  useCompositionProposalReview,
  useDocumentContext,
  useProposalReview,
  useSelectedShot,
} from '@/frontend/lib/workspace-selection/workspace-selection'

/** What Ravo knows of the open page. */
export function useRavoPanelContext() {
  // Of each crumb, three fields are passed on; `entityType` is undefined where a crumb has no
  // switcher.
  const { items } = useStudioBreadcrumbs()
  return buildRavoPanelContext({
    path: usePathname(),
    trail: items.map(({ label, isCategory, switcher }) => ({
      label,
      isCategory,
      entityType: switcher?.entityType,
    })),
    shot: useSelectedShot(),
    composition: useCompositionContext(),
    compositionReview: useCompositionProposalReview(),
    sequenceReview: useProposalReview(),
    document: useDocumentContext(),
  })
}
