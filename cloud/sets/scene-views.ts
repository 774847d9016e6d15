/*
 * Chooses between two ways to scene views: a layout is photographed as a world, while other
 * requests change existing views.
 */
import { type EditTask, editViews, orderEditedViews } from './edited-views'
import { type LayoutTask, orderLayoutViews } from './layout-views'
import { photographAll } from './photograph-all'
import type { SetTask } from './set-task'

/** Finishes what a layout only outlines, or changes views that are there. */
export const sceneViews: SetTask<LayoutTask | EditTask> = {
  kind: 'set_scene_views',
  order: async (call, owner) =>
    call.body.edit_mode === 'layout' ? orderLayoutViews(call, owner) : orderEditedViews(call, owner),
  // The task itself holds no mode, so its cameras tell a layout from an edit.
  make: async (task, work) =>
    'cameras' in task
      ? { views: await photographAll(task.world, task.cameras, work), world: task.world }
      : editViews(task, work),
}
