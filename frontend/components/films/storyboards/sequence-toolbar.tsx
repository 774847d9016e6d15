/*
 * Draws the header of a sequence with its way back, its editable name and the art direction
 * control. The control is built here and handed to shotControls, which places it among its own;
 * without that function it stands alone at the end of the bar.
 */
import type { ReactNode } from 'react'
import { WorkspaceTitleRename } from '@/frontend/components/ui/title-rename'
import { WorkspaceHeader } from '@/frontend/components/ui/workspace-header'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { splitHref } from '@/frontend/lib/navigation/back-links'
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
  // A back address such as "/scene?tab=storyboard" gets the storyboard label; another tab, or
  // none, gets the general one.
  const back = copy(isStoryboardTab ? 'Back to storyboards' : 'Go back')
  const artControl = <ArtDirectionControl {...artDirection} />
  return (
    <WorkspaceHeader
      wraps
      back={{ href: backHref, label: back }}
      title={<WorkspaceTitleRename kind="sequence" {...name} />}
    >
      {shotControls ? shotControls(artControl) : <div className="ml-auto">{artControl}</div>}
    </WorkspaceHeader>
  )
}
