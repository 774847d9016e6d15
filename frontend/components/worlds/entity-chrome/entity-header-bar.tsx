import type { ReactNode } from 'react'
import { EntityTypeIcon } from '@/frontend/components/entity-marks/entity-type-icon'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { EntityPortrait } from './entity-portrait'

/** What both forms of the header show. */
export interface EntityHeaderFormProps {
  name: string
  entityType: string
  /** Empty where there is no picture. */
  picture: string
  focalPoint?: FocalPoint | null
  isGenerating: boolean
  isUploading: boolean
  badge: ReactNode
  backLink: ReactNode
  menu: ReactNode
}

/** The names of universes and scenes stand alone. */
export const typesWithIcon: ReadonlySet<string> = new Set(['character', 'place', 'item', 'movie', 'book'])

interface EntityHeaderBarProps extends EntityHeaderFormProps {
  showImage: boolean
  onView?: () => void
  tabBar: ReactNode
}

/** One row; in a narrow window the tabs take a second one. A long name gives way to the tabs. */
export function EntityHeaderBar({
  name,
  entityType,
  picture,
  focalPoint,
  isGenerating,
  isUploading,
  badge,
  backLink,
  menu,
  showImage,
  onView,
  tabBar,
}: EntityHeaderBarProps) {
  return (
    <div className="flex items-center gap-x-2.5 border-b border-hairline max-sm:flex-wrap sm:h-13">
      {backLink}
      {showImage && (
        <EntityPortrait
          name={name}
          picture={picture}
          focalPoint={focalPoint}
          isBusy={isGenerating || isUploading}
          onOpen={onView}
        />
      )}
      <div className="flex min-w-12 shrink-999 items-center gap-2 max-sm:h-13 max-sm:flex-1">
        {typesWithIcon.has(entityType) && (
          <EntityTypeIcon type={entityType} className="shrink-0 text-ink-2" />
        )}
        <h1 title={name} className="truncate text-ui-15">
          {name}
        </h1>
      </div>
      {badge && (
        // A universe with a long name leaves room for who lives in it.
        <div className="flex shrink-0 items-center gap-1.5 *:max-w-40 max-lg:hidden">{badge}</div>
      )}
      <div
        data-onboarding-target={onboardingTargets.entityTabs}
        className="min-w-0 max-sm:order-last max-sm:h-11 max-sm:w-full sm:h-full sm:grow"
      >
        {tabBar}
      </div>
      {menu}
    </div>
  )
}
