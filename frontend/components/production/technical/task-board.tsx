/*
 * Lists the tasks of a run by role, with three selects and a text field to narrow them down. The
 * filter is the board's own state; groupTasks turns tasks and filter into a map from role to
 * tasks, and both the count in the subtitle and the sections are drawn from that map. Each section
 * has its own TileWall, which learns the height of a row from taskRowHeight. Which task is
 * selected is kept by the parent: a press only reports the id.
 */
import { useMemo, useState } from 'react'
import { TileWall } from '@/frontend/components/media/tiles/tile-wall'
import { CompactSelect } from '@/frontend/components/ui/compact-select'
import { Input } from '@/frontend/components/ui/input'
import { ReadList } from '@/frontend/components/ui/read-list'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { anyTask, groupTasks, type TaskFilter } from '@/frontend/lib/production/group-tasks'
import { productionStatusLabel, roleLabel } from '@/frontend/lib/production/production-labels'
import { productionStageLabel } from '@/frontend/lib/production/production-stages'
import type { ProductionTask } from '@/frontend/lib/production/production-task'
import { Panel } from './panel'
import { TaskRow, taskRowHeight } from './task-row'

/**
 * The choices of the role filter, in the order shown. The satisfies clause rejects a word that is
 * no role of a task, but doesn't notice one that is absent: a role added to ProductionTask has to
 * be added here as well to be offered.
 */
const roles = [
  'writer',
  'continuity',
  'asset_prep',
  'shot_director',
  'page_director',
  'letterer',
  'editor',
] as const satisfies ProductionTask['role'][]

/**
 * Checked in the same way as the roles: wrong words fail to compile, left out ones don't.
 */
const statuses = [
  'pending',
  'running',
  'succeeded',
  'failed',
  'blocked',
  'needs_review',
  'canceled',
  'skipped',
] as const satisfies ProductionTask['status'][]

interface TaskBoardProps {
  tasks: Reading & { data?: ProductionTask[] }
  /** Those of the plan. */
  stages: readonly string[]
  /** What the run makes. */
  kind: string
  /**
   * Compared with the id of each task to mark its row. An id that no task has simply marks none.
   */
  selectedTaskId: string
  onSelectTask: (taskId: string) => void
}

/**
 * One shared array for the time without data. A new [] in each render would be a new dependency
 * for useMemo each time, and the grouping would run again for nothing. As never[] it fits where
 * tasks are expected.
 */
const noTasks: never[] = []

/** All that has to be done for a run. There may be thousands of tasks. */
export function TaskBoard({ tasks, stages, kind, selectedTaskId, onSelectTask }: TaskBoardProps) {
  const copy = useStudioCopy()
  const [filter, setFilter] = useState(anyTask)
  const all = tasks.data ?? noTasks
  // With thousands of tasks this is worth keeping: a render caused by a new selection alone, with
  // the same tasks and filter, reuses the groups.
  const groups = useMemo(() => groupTasks(all, filter), [all, filter])
  // Groups of 3 and 4 tasks give 7, shown as "7 of 10 tasks" if there are 10 in all. It also
  // decides whether the list counts as empty, because a filter can leave nothing although tasks
  // were read.
  const passing = Array.from(groups.values()).reduce((count, group) => count + group.length, 0)
  // Gives a select its value and its handler for one field of the filter, to be spread into its
  // props.
  const choice = (name: keyof TaskFilter) => ({
    value: filter[name],
    // The other fields are copied along, so that the filters work together and a change of one
    // doesn't reset the rest.
    onChange: (value: string) => setFilter({ ...filter, [name]: value }),
  })
  return (
    <Panel
      title={copy('Task board')}
      subtitle={tasks.data && copy('{0} of {1} tasks, grouped by role', passing, all.length)}
    >
      <div className="grid grid-cols-[repeat(auto-fit,minmax(8.5rem,1fr))] gap-2">
        <CompactSelect
          label={copy('Filter by stage')}
          options={[
            { value: 'all', label: 'All stages' },
            ...stages.map((stage) => ({ value: stage, label: productionStageLabel(stage, kind, copy) })),
          ]}
          {...choice('stage')}
        />
        <CompactSelect
          label={copy('Filter by role')}
          options={[
            { value: 'all', label: 'All roles' },
            ...roles.map((role) => ({ value: role, label: roleLabel(role, copy) })),
          ]}
          {...choice('role')}
        />
        <CompactSelect
          label={copy('Filter by status')}
          options={[
            { value: 'all', label: 'All statuses' },
            ...statuses.map((status) => ({ value: status, label: productionStatusLabel(status, copy) })),
          ]}
          {...choice('status')}
        />
        <Input
          aria-label={copy('Filter by target')}
          placeholder={copy('Filter target…')}
          value={filter.target}
          onChange={(event) => setFilter({ ...filter, target: event.target.value })}
          className="h-8 text-ui-12"
        />
      </div>
      <ReadList query={tasks} isEmpty={passing === 0} empty="No tasks match the current filters.">
        <div className="-mx-1 max-h-[min(44rem,75dvh)] space-y-5 overflow-y-auto px-1">
          {Array.from(groups, ([role, group]) => (
            <section key={role} aria-label={roleLabel(role, copy)}>
              <h3 className="mb-2 flex gap-2 text-ui-13">
                {roleLabel(role, copy)}
                <span className="font-normal text-ink-2 tabular-nums">{group.length}</span>
              </h3>
              <TileWall
                items={group}
                heightOf={taskRowHeight}
                className="grid-cols-1 gap-2"
                renderTile={(task) => (
                  <TaskRow
                    task={task}
                    selected={task.id === selectedTaskId}
                    onClick={() => onSelectTask(task.id)}
                  />
                )}
              />
            </section>
          ))}
        </div>
      </ReadList>
    </Panel>
  )
}
