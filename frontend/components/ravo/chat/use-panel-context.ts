/*
 * Gathers the path, the breadcrumbs, the selected shot, the compositions and their proposals and
 * the open document into one object, from which `buildRavoPanelContext` makes the context,
 * together with the copy function of the current language.
 */
import { useStudioBreadcrumbs } from '@/frontend/components/studio-frame/breadcrumbs/use-studio-breadcrumbs'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { buildRavoPanelContext } from '@/frontend/lib/ravo/chat/panel-context'
import {
  useCompositionContext,
  useCompositionProposalReview,
  useDocumentContext,
  useProposalReview,
  useSelectedShot,
} from '@/frontend/lib/ravo/workspace-selection/workspace-selection'

/** What Ravo knows of the open page. */
export function useRavoPanelContext() {
  const { items } = useStudioBreadcrumbs()
  // The hooks run while this object is written. React needs them in the same order on each render,
  // so none of these properties may become conditional. A breadcrumb without a switcher gets an
  // `entityType` of undefined.
  const page = {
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
  }
  return buildRavoPanelContext(page, useStudioCopy())
}
