/*
 * Joins the stage and the tray of image editing, which share the edit state, the view and the
 * result that are worked out here. When an object is to be edited, the object editor takes the
 * place of both. It starts from the result on show, or else from the source, and continuing with a
 * new picture mounts it afresh by its key.
 */
import { useState } from 'react'
import { isPersonalEntityType } from '@/frontend/lib/making/generations/browsing-rights'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'
import { EditStage } from './image-edit/edit-stage'
import { EditTray } from './image-edit/edit-tray'
import { useImageEdit } from './image-edit/use-image-edit'
import { ObjectEditor } from './object-editor/object-editor'
import { StudioStageLayout } from './stage-layout'
import { useSourceView } from './use-source-view'

/** Changes a picture by words, in all of it or where it is painted over; every result is a new picture. */
export function ImageEditStudio(props: DialogStudioProps) {
  // The hooks stand before the early return, as React requires, and so their state outlasts a
  // visit to the object editor.
  const edit = useImageEdit(props)
  const view = useSourceView(props.generatedOutputs, 'image')
  // Empty while the object editor is closed.
  const [objectSource, setObjectSource] = useState('')
  const target = objectTarget(props)
  const result = view.isSourceShown ? null : props.selectedOutputUrl

  if (objectSource && target) {
    return (
      <ObjectEditor
        key={objectSource}
        sourceUrl={objectSource}
        target={target}
        onBack={() => setObjectSource('')}
        onContinue={setObjectSource}
      />
    )
  }
  return (
    <StudioStageLayout
      stage={<EditStage {...props} edit={edit} view={view} result={result} />}
      tray={
        <EditTray
          {...props}
          edit={edit}
          onChooseMode={(mode) => {
            edit.chooseMode(mode)
            // The stage allows painting only while no result is shown, so a mode that needs a mask
            // brings the source to the front.
            if (mode.needsMask) view.showSource()
          }}
          onEditObject={target && (() => setObjectSource(result ?? edit.source))}
        />
      }
    />
  )
}

/** Whose gallery an object's edit joins. */
function objectTarget(props: DialogStudioProps): MediaTarget | undefined {
  const { entityType, entityId, universeId, projectId } = props
  // Without a target the tray gets no onEditObject, so the object editor cannot be opened. A
  // missing projectId does not prevent it.
  if (!entityType || !entityId || !universeId || isPersonalEntityType(entityType)) return undefined
  return { entityType, entityId, universeId, projectId }
}
