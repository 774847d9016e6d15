import { createAutosave } from '@/frontend/lib/autosave/autosave'
import type { SplatWork } from '@/frontend/lib/sets/stages/splat-work'
import type { SplatWorkspace } from '@/frontend/lib/sets/stages/splat-workspace'

/** The work on a set that has no record: it is never sent, and gone with the stage. */
export const beginSessionWork = (opened: SplatWorkspace): SplatWork =>
  createAutosave<SplatWorkspace, string>(opened, {
    delay: false,
    save: () => Promise.reject(new Error('This set can’t be saved.')),
  })
