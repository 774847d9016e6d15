/*
 * Joins the stage and the tray around one shared edit state, so that a drag on the picture and a
 * button in the tray act on the same object. UnsavedHere is mounted while a step runs or a
 * selected object has no saved version, and Escape leaves through the slip.
 */
import { useRef } from 'react'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { UnsavedHere, useLeaveBySlip } from '@/frontend/components/ui/unsaved-here'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { StudioStageLayout } from '../stage-layout'
import { ObjectStage } from './object-stage'
import { ObjectTray } from './object-tray'
import { useObjectEdit } from './use-object-edit'

interface ObjectEditorProps {
  sourceUrl: string
  /** Whose gallery the changed picture joins. */
  target: MediaTarget
  onBack: () => void
  onContinue: (savedUrl: string) => void
}

/** Changes, moves or removes one object of a picture. Another picture needs another editor. */
export function ObjectEditor({ sourceUrl, target, onBack, onContinue }: ObjectEditorProps) {
  const edit = useObjectEdit(sourceUrl, target)
  const leave = useLeaveBySlip()
  const view = useRef<HTMLDivElement>(null)
  // Escape is ignored while a step runs, since the hook aborts its running step on unmount.
  useEscapeLayer(view, () => !edit.isBusy && leave(onBack))
  return (
    <div ref={view} className="flex min-h-0 w-full flex-1 flex-col">
      {(edit.isBusy || (edit.object && !edit.savedUrl)) && <UnsavedHere />}
      <StudioStageLayout
        stage={<ObjectStage edit={edit} onBack={onBack} />}
        tray={<ObjectTray edit={edit} onContinue={onContinue} />}
      />
    </div>
  )
}
