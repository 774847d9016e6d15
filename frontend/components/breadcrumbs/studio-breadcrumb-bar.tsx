/*
 * Draws the studio's current breadcrumbs, taken from a hook, as a trail.
 */
import { BreadcrumbTrail } from './breadcrumb-trail'
import { useStudioBreadcrumbs } from './use-studio-breadcrumbs'

export function StudioBreadcrumbBar() {
  return <BreadcrumbTrail items={useStudioBreadcrumbs().items} />
}
