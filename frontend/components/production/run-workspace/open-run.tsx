/*
 * Puts together the page of a run that has been read: header, failures, hero, and the tabs for
 * overview, plan and technical details. The open tab and the chosen task live here, because the
 * menu, the commands, the review panels and the tabs all move them. Actions pressed in the hero
 * come in through obey, which passes them to useRunCommands or scrolls to the review queue.
 * Leaving and ending the run have hooks of their own, whose dialogs have to be rendered at the end
 * of the page.
 */
import { useRef, useState } from 'react'
import { glideToTop } from '@/frontend/components/studio-frame/studio-layout/bring-into-view'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/frontend/components/ui/tabs'
import { UnreadNotice } from '@/frontend/components/ui/unread-notice'
import { joinReadings } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import type { ProductionRun } from '@/frontend/lib/production/production-run'
import { productionStagesForPlan } from '@/frontend/lib/production/production-stages'
import { isMadeAnew } from '@/frontend/lib/production/review-texts'
import type { OutcomeAction } from '@/frontend/lib/production/run-outcome'
import { useOpenPlan } from '@/frontend/lib/production/use-open-plan'
import { useProductionReview } from '@/frontend/lib/production/use-production-queries'
import type { ProductionWorkspaceData } from '@/frontend/lib/production/use-production-run-monitor'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { readAmount } from '@/frontend/lib/values/stored-record'
import { ProductionPlanEditor } from '../plan/production-plan-editor'
import { PlanStepReviewPanel } from '../review/plan-step-review-panel'
import { ProductionReviewQueue } from '../review/production-review-queue'
import { RunFailure } from './run-failure'
import { RunHeader } from './run-header'
import { RunHero } from './run-hero'
import { RunMenu } from './run-menu'
import type { RunPlace } from './run-place'
import { TechnicalTab } from './technical-tab'
import { useEndingRun } from './use-ending-run'
import { useLeavingRun } from './use-leaving-run'
import { type RunTab, useRunCommands } from './use-run-commands'
import { useRunOverview } from './use-run-overview'

/**
 * The labels are translated with copy at render, as no language is known up here.
 */
const tabs: readonly { tab: RunTab; label: string }[] = [
  { tab: 'progress', label: text('Overview') },
  { tab: 'plan', label: text('Plan') },
  { tab: 'technical', label: text('Technical') },
]

/**
 * Shared by the queue's section and the review command, which looks it up in the document; the two
 * must stay the same. The heading's id is made from it.
 */
const queueId = 'factory-review'

interface OpenRunProps {
  place: RunPlace
  run: ProductionRun
  data: ProductionWorkspaceData
  onBack?: () => void
}

export function OpenRun({ place, run, data, onBack }: OpenRunProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const { universeId, projectId, runId, shelf } = place
  const [tab, setTab] = useState<RunTab>('progress')
  const tabList = useRef<HTMLDivElement>(null)
  // Kept here and not in the technical tab, so that a review panel can choose a task before that
  // tab is opened.
  const [taskId, setTaskId] = useState('')
  const review = useProductionReview(universeId, projectId, runId, shelf)
  // Until the review has been read this is an empty list, so the queue stays hidden.
  const items = review.data?.items ?? []
  // Decides whether the queue is shown at all. With one item ready and one being made anew, both
  // are listed; once the ready one is judged, the other alone doesn't keep the section open.
  const isReady = items.some(({ review_status }) => review_status === 'ready_for_review')
  // What is made anew keeps its place, or all others would move under the pointer.
  const shown = items.filter((item) => item.review_status === 'ready_for_review' || isMadeAnew(item))
  // Without one of these, nobody knows for sure what the run needs.
  const reading = joinReadings(data.run, data.plan, data.tasks, data.gates, review)
  // One open plan for the whole page: the editor changes it, the commands work with it, and
  // leaveRun gets it before the run is left.
  const plan = useOpenPlan(universeId, projectId, runId, shelf, data.plan.data)
  const overview = useRunOverview(place, run, data, review)
  // The glide waits for the next frame, so that the chosen tab can be rendered before the position
  // is measured. The overview tab opens without any scrolling.
  const openTab = (next: RunTab) => {
    setTab(next)
    // Below a finished film, nobody would see that anything has opened.
    if (next !== 'progress') requestAnimationFrame(() => tabList.current && glideToTop(tabList.current))
  }
  // The two callbacks let a command move the view, since the tab and the chosen task belong to
  // this component.
  const commands = useRunCommands({ place, run, data, plan, onOpenTab: openTab, onSelectTask: setTaskId })

  const runsHref = `${place.projectPath}/production`
  // The question is rendered at the bottom of this page; without it there, nobody could answer
  // what leaveRun asks.
  const { leaveRun, question } = useLeavingRun()
  // Where to go once the run has ended. This goes straight back and not through leaveRun, so no
  // question about the plan comes up on the way.
  const ending = useEndingRun(place, run, () => {
    if (onBack) onBack()
    else router.push(runsHref)
  })
  // Empty entries fall out, as flatMap drops the empty array put in their place, and the Set
  // merges equal texts. From undefined, A and A one line A is left, which also keeps the text
  // unique as a React key.
  const failures = new Set([ending.failure, ...commands.failures].flatMap((said) => said || []))

  // Carries out a command from the hero by its id. An id that isn't named here does nothing, so a
  // new command needs a branch of its own.
  const obey = (action: Extract<OutcomeAction, { kind: 'command' }>) => {
    if (action.id === 'publish') void commands.publish()
    if (action.id === 'start') void commands.changeStatus('active')
    if (action.id === 'approve-edit' && action.gateId) void commands.approveGate(action.gateId)
    if (action.id === 'review') {
      // Not openTab, which wouldn't scroll for this tab.
      setTab('progress')
      // The queue may not be in the document until the tab has rendered, hence the wait for a
      // frame. When nothing is ready for review there is no queue, and the tab just opens.
      requestAnimationFrame(() => {
        const queue = document.getElementById(queueId)
        if (queue) glideToTop(queue)
      })
    }
  }
  // Handed to both the review queue and the review panel inside the plan, so that a note begun in
  // one and the pending marks are the same in the other.
  const controls = {
    note: commands.note,
    setNote: commands.setNote,
    pendingItemId: commands.pendingItemId,
    pendingTaskId: commands.pendingTaskId,
    // Takes its parameters from judge, so a change there is checked at the callers too; the
    // promise is dropped on purpose.
    onAction: (...decision: Parameters<typeof commands.judge>) => void commands.judge(...decision),
    onOpenAdvanced(id: string) {
      // The id is that of a task; it is set together with the tab, so the technical tab opens with
      // it selected.
      setTaskId(id)
      openTab('technical')
    },
  }
  // Before the plan is read there are no nodes, and the kind of production is all that the stages
  // can be worked out from.
  const stages = productionStagesForPlan(data.plan.data?.nodes ?? [], run.production_kind)
  return (
    <div data-run className="@container space-y-6">
      <RunHeader
        run={run}
        runsHref={runsHref}
        onBack={onBack}
        onLeave={(leave) => leaveRun(plan, leave)}
        menu={
          <RunMenu
            run={run}
            planStatus={data.plan.data?.status}
            commands={commands}
            onOpenTab={openTab}
            onCancel={ending.askCancel}
            onDelete={ending.askDelete}
          />
        }
      />
      {reading.error ? <UnreadNotice query={reading}>{copy('This may be out of date.')}</UnreadNotice> : null}
      {Array.from(failures, (said) => (
        <RunFailure key={said} text={copy(said)} />
      ))}
      <RunHero
        place={place}
        run={run}
        // What still ran when its run was canceled is paid later, and no event has the run read again.
        spent={Math.max(run.spent_usd, data.costSummary.data?.spent_usd ?? 0)}
        stages={stages}
        overview={overview}
        busy={commands.isBusy}
        estimate={commands.lastEstimate}
        softLimit={readAmount(data.plan.data?.config.soft_limit_usd)}
        onCommand={obey}
      />
      <Tabs value={tab} onValueChange={(next) => openTab(next as RunTab)}>
        <TabsList
          ref={tabList}
          aria-label={copy('Run surfaces')}
          className="mb-5 scroll-mt-[calc(var(--page-top,0px)+1rem)]"
        >
          {tabs.map((one) => (
            <TabsTrigger key={one.tab} value={one.tab}>
              {copy(one.label)}
            </TabsTrigger>
          ))}
        </TabsList>
        <div data-onboarding-target={onboardingTargets.pagePrimary}>
          <TabsContent value="progress" tabIndex={isReady ? 0 : -1}>
            {isReady && (
              <section id={queueId} aria-labelledby={`${queueId}-title`} className="scroll-mt-20">
                <h2 id={`${queueId}-title`} className="mb-4 text-ui-18">
                  {copy('Waiting on you')}
                </h2>
                <ProductionReviewQueue
                  compact
                  deliverables={shown}
                  guidance={overview.outcome.title}
                  {...controls}
                />
              </section>
            )}
          </TabsContent>
          <TabsContent value="plan">
            <ProductionPlanEditor
              data={data}
              plan={plan}
              reviewItems={items}
              renderReview={(work) => <PlanStepReviewPanel matches={work} {...controls} />}
            />
          </TabsContent>
          <TabsContent value="technical">
            <TechnicalTab
              place={place}
              run={run}
              data={data}
              stages={stages}
              commands={commands}
              selectedTaskId={taskId}
              onSelectTask={setTaskId}
            />
          </TabsContent>
        </div>
      </Tabs>
      {ending.dialogs}
      {question}
    </div>
  )
}
