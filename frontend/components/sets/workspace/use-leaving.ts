import { useRef, useState } from 'react'
import { dropUnsavedLayout } from '@/frontend/lib/sets/building/open-layout'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import { dropCameraWork } from '@/frontend/lib/sets/stages/camera-work'
import { dropFailedSplatWork, flushSplatWorkspaceSaves } from '@/frontend/lib/sets/stages/splat-work'
import { useLeaveQuestion } from './leave-question'

/** What would be lost if the workspace closed now. */
interface Unsaved {
  layout: boolean
  stage: boolean
}

const nothing: Unsaved = { layout: false, stage: false }

/** Lets nobody leave a workspace, or the set in it, before all is saved or they agree to lose the rest. */
export function useLeaving(scope: SetBuildScope, mediaId: string | undefined) {
  const { ask, asked } = useLeaveQuestion()
  const [unsaved, setUnsaved] = useState(nothing)
  const [isSaving, setSaving] = useState(false)
  /** The same as `unsaved`, also for whoever has waited for saves: people go on working meanwhile. */
  const now = useRef(nothing)
  const isLeaving = useRef(false)
  const tellUnsaved = (changes: Partial<Unsaved>) => {
    now.current = { ...now.current, ...changes }
    setUnsaved(now.current)
  }

  const isStageSafe = async () => {
    if (now.current.stage) return false
    if (!mediaId) return true
    setSaving(true)
    const isSaved = await flushSplatWorkspaceSaves(mediaId)
    setSaving(false)
    return isSaved && !now.current.stage
  }
  const dropStage = () => {
    if (!mediaId) return
    dropFailedSplatWork(mediaId)
    dropCameraWork(scope, mediaId)
  }

  return {
    ask,
    asked,
    unsaved,
    isSaving,
    tellUnsaved,
    /** Once it is closed, all was stored or discarded. */
    forget: () => tellUnsaved(nothing),
    async mayOpenOther() {
      if (await isStageSafe()) return true
      if (!(await ask('version'))) return false
      dropStage()
      return true
    },
    /** Goes where the person wants to, once. */
    async leave(go: () => unknown) {
      if (isLeaving.current) return
      isLeaving.current = true
      try {
        const isSafe = !now.current.layout && (await isStageSafe()) && !now.current.layout
        if (!isSafe && !(await ask('close'))) return
        await go()
        if (isSafe) return
        dropUnsavedLayout(scope)
        dropStage()
      } finally {
        isLeaving.current = false
      }
    },
  }
}
