/*
 * Lays out the technical view of one run: costs, scheduler, tasks, outputs, operations, workers
 * and log. Most panels get their data from the `data` prop; only the chosen task is fetched here,
 * by `selectedTaskId`. Choosing a task on the board goes up through `onSelectTask` and comes back
 * as a new `selectedTaskId`, which loads the detail panel and starts the effect that scrolls to
 * it.
 */
import { useEffect, useRef } from 'react'
import { bringToTop } from '@/frontend/components/studio-frame/studio-layout/bring-into-view'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { useProductionRunTask } from '@/frontend/lib/production/use-production-queries'
import type { ProductionWorkspaceData } from '@/frontend/lib/production/use-production-run-monitor'
import { ActivityLogPanel } from '../technical/activity-log-panel'
import { CostUsageCard } from '../technical/cost-usage-card'
import { OperationsPanel } from '../technical/operations-panel'
import { RecentActivityCard } from '../technical/recent-activity-card'
import { RunOutputsGallery } from '../technical/run-outputs-gallery'
import { SchedulerCard } from '../technical/scheduler-card'
import { TaskBoard } from '../technical/task-board'
import { TaskDetailPanel } from '../technical/task-detail-panel'
import { WorkerRosterPanel } from '../technical/worker-roster-panel'
import type { RunPlace } from './run-place'
import type { RunCommands } from './use-run-commands'

interface TechnicalTabProps {
  place: RunPlace
  run: ProductionRun
  data: ProductionWorkspaceData
  /**
   * Handed on to the task board as they are; nothing else in this tab reads them.
   */
  stages: readonly string[]
  commands: RunCommands
  /**
   * An empty string means that no task is chosen. The effect then does nothing, and the detail
   * panel is told so through `isSelected`.
   */
  selectedTaskId: string
  onSelectTask: (taskId: string) => void
}

/** All of a run, for whoever wants to know how it works. */
export function TechnicalTab({
  place,
  run,
  data,
  stages,
  commands,
  selectedTaskId,
  onSelectTask,
}: TechnicalTabProps) {
  const copy = useStudioCopy()
  const { universeId, projectId, runId, shelf } = place
  const task = useProductionRunTask(universeId, projectId, runId, selectedTaskId, shelf)
  // The task panel and the operations panel edit this same note, so text typed in one shows up in
  // the other and goes along with whichever command is sent next.
  const { note, setNote } = commands
  const detail = useRef<HTMLDivElement>(null)
  // Brings the task's details into view after a choice. It depends on `selectedTaskId` alone, so
  // fresh data for the same task neither scrolls the page nor moves the focus again.
  useEffect(() => {
    // A tab that has just been opened has no room yet.
    const frame = requestAnimationFrame(() => {
      const panel = detail.current
      const focus = document.activeElement
      // Whoever opens the tab itself begins at its top.
      if (!panel || !selectedTaskId || focus?.role === 'tab') return
      // Tells a click on the board from a choice made elsewhere, such as a link or a menu. If the
      // focus already sits inside a tab panel, it stays there, so that keyboard users keep their
      // place in the list.
      const isChosenHere = focus?.closest('[role=tabpanel]')
      // In a narrow window, it may lie far below the list.
      const { top } = panel.getBoundingClientRect()
      // A choice from elsewhere always scrolls. One made here scrolls only if the panel's top is
      // out of comfortable sight: in a window 800 pixels high, a top at 700 exceeds 650 and
      // scrolls, while one at 600 stays put.
      if (!isChosenHere || top < -50 || top > innerHeight - 150) bringToTop(panel)
      // The panel can take this focus because it has a `tabIndex` of -1. Scrolling is suppressed
      // because `bringToTop` has just taken care of the position, and the browser's own jump would
      // compete with it.
      if (!isChosenHere) panel.focus({ preventScroll: true })
    })
    // Drops the pending frame on unmount or on the next choice, so only the latest choice moves
    // the page.
    return () => cancelAnimationFrame(frame)
  }, [selectedTaskId])
  // Sets the dot's colour and its resting label. While events are being fetched, the label reads
  // as syncing instead, but the colour still follows the connection.
  const isLive = data.streamConnected
  return (
    <div className="space-y-4">
      <p className="flex flex-wrap items-center gap-x-4 gap-y-1 text-ui-13 text-ink-2">
        <StatusDot
          tone={isLive ? 'ready' : 'attention'}
          label={
            (data.events.isFetching && copy('Syncing')) || (isLive ? copy('Live') : copy('Polling fallback'))
          }
        />
        {copy('Workers, leases, cost and every task, for when you need to look under the hood.')}
      </p>
      <CostUsageCard
        cost={data.costSummary}
        budgetUSD={run.budget_usd}
        isEstimating={commands.isEstimating}
        onEstimate={() => void commands.estimate()}
        forecast={commands.lastEstimate}
      />
      <div className="grid gap-4 @3xl:grid-cols-2">
        <SchedulerCard diagnostics={data.diagnostics} />
        <RecentActivityCard events={data.events} />
      </div>
      <div className="grid items-start gap-4 @4xl:grid-cols-[minmax(0,3fr)_minmax(0,2fr)]">
        <TaskBoard
          tasks={data.tasks}
          stages={stages}
          kind={run.production_kind}
          selectedTaskId={selectedTaskId}
          onSelectTask={onSelectTask}
        />
        <div
          ref={detail}
          tabIndex={-1}
          className="rounded-surface scroll-mt-[calc(var(--page-top,0px)+1rem)] @4xl:sticky @4xl:top-[calc(var(--page-top,0px)+1rem)]"
        >
          <TaskDetailPanel
            isSelected={selectedTaskId !== ''}
            task={task}
            cost={data.costLedger.data?.filter(({ task_id }) => task_id === selectedTaskId)}
            note={note}
            setNote={setNote}
            onAction={(action) => void commands.changeTask(selectedTaskId, action)}
            pending={commands.isChanging}
          />
        </div>
      </div>
      <RunOutputsGallery data={data} place={place} />
      <OperationsPanel
        operations={data.operations}
        note={note}
        setNote={setNote}
        onResolve={(operationId, status) => void commands.resolveOperation(operationId, status)}
        pending={commands.isChanging}
      />
      <WorkerRosterPanel workers={data.agents} leases={data.leases} />
      <ActivityLogPanel events={data.events} decisions={run.decision_log} />
    </div>
  )
}
