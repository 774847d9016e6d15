import { ChevronLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { WorkspaceTitleRename } from '@/frontend/components/ui/title-rename'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { splitHref } from '@/frontend/lib/navigation/back-links'
import { Link } from '@/frontend/lib/navigation/navigation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { ArtDirectionControl } from './art-direction-control'
import type { ArtDirection } from './use-art-direction'
import type { useSequenceName } from './use-sequence-name'

/** Places a control among those of the open Shot. */
export type BuildShotControls = (artDirection: ReactNode) => ReactNode

interface SequenceToolbarProps {
  name: ReturnType<typeof useSequenceName>
  artDirection: ArtDirection
  backHref: string
  shotControls?: BuildShotControls
}

export function SequenceToolbar({ name, artDirection, backHref, shotControls }: SequenceToolbarProps) {
  const copy = useStudioCopy()
  // Other pages lead to a sequence, too: its film, for one.
  const isStoryboardTab = new URLSearchParams(splitHref(backHref).query).get('tab') === 'storyboard'
  const back = copy(isStoryboardTab ? 'Back to storyboards' : 'Go back')
  const artControl = <ArtDirectionControl {...artDirection} />
  return (
    <header className="@container/toolbar">
      <div className="flex min-h-12 flex-wrap items-center gap-x-3 @min-[1100px]/toolbar:flex-nowrap">
        <div
          data-onboarding-target={onboardingTargets.pageHeader}
          className="flex min-w-0 items-center gap-1 @min-[1100px]/toolbar:max-w-1/4"
        >
          <Link
            href={backHref}
            aria-label={back}
            title={back}
            className={studioButtonVariants({ variant: 'ghost', size: 'sm', iconOnly: true })}
          >
            <ChevronLeft aria-hidden />
          </Link>
          <WorkspaceTitleRename kind="sequence" {...name} />
        </div>
        {shotControls ? shotControls(artControl) : <div className="ml-auto">{artControl}</div>}
      </div>
    </header>
  )
}
