import { useState } from 'react'
import { CloseButton } from '@/frontend/components/ui/close-button'
import {
  StudioModalShell,
  studioModalHeaderClass,
  studioModalIconClass,
} from '@/frontend/components/ui/modal-shell'
import { WorkflowGuidePopover } from '@/frontend/components/ui/workflow-guide'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { resolveImageStoreModel } from '@/frontend/lib/making/generation-settings/image-settings'
import type { AIGenerateModalProps } from './dialog-props'
import { DialogTitle, StudioIcon } from './dialog-title'
import { chooseStudio, effectiveType, type HandOff } from './studio-choice'
import { StudioHost } from './studio-host'

interface OpenedDialogProps extends AIGenerateModalProps {
  /** Goes on from a picture to the set of its place. */
  onBuildSet?: (source: string) => void
  includeContext: boolean
  onToggleIncludeContext: (includes: boolean) => void
}

/** One opening of the dialog: which studio it shows, and where its results go on to. */
export function OpenedDialog(props: OpenedDialogProps) {
  const { isOpen, onClose, type, entityType, entityId } = props
  /** From studio to studio, the present one last. */
  const [trail, setTrail] = useState<HandOff[]>([])
  const handOff = trail.at(-1)
  const studio = handOff?.studio ?? chooseStudio(props)
  const title = { ...props, studio, type: effectiveType(type, handOff) }
  /** A picture that is to become a 3D model, which is made in a form of its own. */
  const source3D = handOff?.studio === 'model3D' ? handOff.source : undefined
  const before3D = trail.findLast((step) => step.studio !== 'model3D')
  const steps = {
    onHandOff: (next: HandOff) => setTrail((current) => [...current, next]),
    onHandBack: () => setTrail((current) => current.slice(0, -1)),
  }

  return (
    <StudioModalShell
      isOpen={isOpen}
      onClose={onClose}
      titleId="ai-generate-modal-title"
      renderHeader={({ titleId }) => <DialogHeader titleId={titleId} onClose={onClose} title={title} />}
    >
      {/* Whoever comes back from there finds the pictures as they were. */}
      <div className={source3D === undefined ? 'contents' : 'hidden'}>
        <StudioHost
          {...props}
          {...steps}
          // Another thing to make begins afresh, with its own settings and takes.
          key={[type, entityType, entityId, props.purpose].join('::')}
          studio={before3D?.studio ?? chooseStudio(props)}
          handOff={before3D}
        />
      </div>
      {source3D !== undefined && (
        <StudioHost
          {...props}
          {...steps}
          purpose="gallery_3d"
          prefillImageUrl={source3D}
          prefillImageModel={resolveImageStoreModel('', entityType, '3d')}
          studio="model3D"
          handOff={handOff}
        />
      )}
    </StudioModalShell>
  )
}

function DialogHeader({
  titleId,
  title,
  onClose,
}: {
  titleId: string
  title: Parameters<typeof DialogTitle>[0]
  onClose: () => void
}) {
  const copy = useStudioCopy()
  return (
    <header className={studioModalHeaderClass}>
      <div className="flex min-w-0 items-center gap-3">
        <span className={studioModalIconClass}>
          <StudioIcon studio={title.studio} />
        </span>
        <h2 id={titleId} className="min-w-0 text-ui-15">
          <DialogTitle {...title} />
        </h2>
      </div>
      <div className="flex shrink-0 items-center gap-2">
        <WorkflowGuidePopover kind="generation" />
        <CloseButton aria-label={copy('Close')} onClick={onClose} />
      </div>
    </header>
  )
}
