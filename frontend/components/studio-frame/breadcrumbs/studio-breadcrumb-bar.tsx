/*
 * Hands the crumbs of the current address to the trail that draws them.
 */
import { BreadcrumbTrail } from './breadcrumb-trail'
import { useStudioBreadcrumbs } from './use-studio-breadcrumbs'

export function StudioBreadcrumbBar({ onOpenChange }: { onOpenChange: (open: boolean) => void }) {
  return <BreadcrumbTrail items={useStudioBreadcrumbs().items} onOpenChange={onOpenChange} />
}
