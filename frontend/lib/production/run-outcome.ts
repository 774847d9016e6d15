/*
 * Decides what a person is told about a run and what they can do next. deriveRunOutcome goes
 * through the facts in a fixed order, and the first that applies gives the whole outcome: the
 * exported edit, a canceled or complete run, a waiting Sequence, an edit that needs someone, ready
 * deliverables, and last what statusOutcome makes of plan, status and stuck task. Nothing is
 * fetched, kept or changed here. Actions are plain data: a link has its address, while a command
 * has only a name, and carrying it out is left to whoever shows it.
 */
import { buyCreditsAddress, isInsufficientCreditsError } from '../making/generations/insufficient-credits'
import type { StatusTone } from '../styling/tones'
import type { MovieEditState } from './movie-edit-state'
import type { ProductionRun } from './production-run'
import { productionStageLabel } from './production-stages'
import type { ProductionTask } from './production-task'
import type { ProductionReviewItem } from './review-item'

export type OutcomeCommand = 'approve-edit' | 'review' | 'publish' | 'start'

/**
 * Check kind before reading href, which only links have. Here gateId is set for “approve-edit”
 * alone.
 */
export type OutcomeAction =
  | { kind: 'link'; id: string; label: string; href: string }
  | { kind: 'command'; id: OutcomeCommand; label: string; gateId?: string }

/** What a run is doing, and whether it needs a person. In English, as it is shown in every language. */
export interface RunOutcome {
  /**
   * State and tone are set apart from each other: a run in “needs_review” is “paused” but has the
   * tone “attention”.
   */
  state: 'exported' | 'stopped' | 'done' | 'attention' | 'draft' | 'paused' | 'working'
  /**
   * Takes only tones that StatusTone knows, and leaves out “error”: even a stuck task is shown as
   * “attention”.
   */
  tone: Extract<StatusTone, 'ready' | 'neutral' | 'attention' | 'busy'>
  kicker: string
  title: string
  /** May be empty. */
  detail: string
  /** The first matters most. */
  actions: OutcomeAction[]
}

/** Where the clips of a movie wait for a person. */
export const SEQUENCE_REVIEW_STATES: Readonly<Record<string, { title: string; detail: string }>> = {
  WAITING_FOR_KEYFRAME_SHEETS: {
    title: 'Create and review keyframes',
    detail:
      'Prepare the Sequence’s sheets, review crops and insert start/end frames. Factory resumes when both frames are selected for each Shot. Sheet and upscale costs are quoted separately outside this run’s budget.',
  },
  WAITING_FOR_SEQUENCE_REVIEW: {
    title: 'Review the Sequence plan',
    detail: 'Factory has proposed Shots. Review and apply the plan before any frames or clips are generated.',
  },
  WAITING_FOR_SHOT_CHANGES: {
    title: 'Change what can’t be filmed',
    detail: 'Some Shots are set to something that their models don’t make.',
  },
  WAITING_FOR_KEYFRAME_APPROVAL: {
    title: 'Approve a frame for each Shot',
    detail: 'Generated frames are candidates. Approve one per Shot before Factory can make clips.',
  },
}

/**
 * Approving goes before the links, as the first action matters most. A link's address is also its
 * id, so two links to one address would share an id.
 */
export function outcomeActionsFromEditState({ approveGateId, actions }: MovieEditState): OutcomeAction[] {
  const links = actions.map(({ label, href }): OutcomeAction => ({ kind: 'link', id: href, label, href }))
  if (!approveGateId) return links
  return [{ kind: 'command', id: 'approve-edit', label: 'Approve the edit', gateId: approveGateId }, ...links]
}

export interface SequenceReview {
  /**
   * Any text may come; one that SEQUENCE_REVIEW_STATES doesn't list has no effect on the outcome.
   */
  state: string
  /** Says more than the state does by itself. */
  reason?: string
  href: string
  /**
   * Adds a second action where it is given, whichever of the listed states it is.
   */
  atlasHref?: string
}

interface RunSituation {
  kind: ProductionRun['production_kind']
  runStatus: ProductionRun['status']
  /** Missing until the plan was read. */
  planStatus?: string
  stage: string
  editState?: MovieEditState
  sequenceReview?: SequenceReview
  /**
   * Items in any status may be passed, as the ready ones are picked out here.
   */
  reviewItems: readonly Pick<ProductionReviewItem, 'review_status' | 'title'>[]
  /** What doesn't go on by itself. */
  stuckTask?: ProductionTask
  /**
   * Goes without a slash at its end, since “/production” is appended to it.
   */
  projectPath: string
}

/** The first task that lacks money, or has failed as often as it may. */
export const findStuckTask = (tasks: readonly ProductionTask[]): ProductionTask | undefined =>
  tasks.find(
    ({ status, error, attempt_count, max_attempts }) =>
      (status === 'blocked' && error !== undefined) || (status === 'failed' && attempt_count >= max_attempts),
  )

/**
 * The check looks for a message, so the error of the task is handed over under that name.
 */
const lacksCredits = ({ error: message }: ProductionTask) => isInsufficientCreditsError({ message })

/**
 * Missing credits are told in our own words, whatever the error says. The last text is for a task
 * that used up its attempts without leaving an error; a blocked task counts as stuck only with
 * one.
 */
const reasonOf = (task: ProductionTask) =>
  lacksCredits(task)
    ? 'Your credits don’t cover this step. Buy credits, then continue the production.'
    : (task.error ?? 'It has failed as often as it may.')

/**
 * Spread first, so that what follows can replace a part of it. The const keeps the exact words,
 * which the types of state and tone ask for.
 */
const needsYou = { state: 'attention', tone: 'attention', kicker: 'Needs you' } as const

const start = (label: string): OutcomeAction => ({ kind: 'command', id: 'start', label })

/** What keeps a task from going on is often settled elsewhere, and only then does it help to continue. */
function waysOn(task: ProductionTask, projectPath: string): OutcomeAction[] {
  const goOn = start('Continue production')
  // Asked before the status, because a blocked task may lack credits too, and then the other runs
  // are no help.
  if (lacksCredits(task)) {
    return [{ kind: 'link', id: 'credits', label: 'Buy credits', href: buyCreditsAddress }, goOn]
  }
  // It has reached the limit of its run, or waits for another one.
  if (task.status === 'blocked') {
    return [{ kind: 'link', id: 'runs', label: 'Open all runs', href: `${projectPath}/production` }, goOn]
  }
  return [goOn]
}

/**
 * The order of the questions is the rule here: moving one changes what is told whenever two facts
 * hold at once. Each answer stands alone, except that a stuck task is also mentioned beside ready
 * deliverables.
 */
export function deriveRunOutcome(run: RunSituation): RunOutcome {
  const { kind, runStatus, editState, reviewItems } = run
  // Comes before the status of the run, so a finished film can still be opened after the run was
  // canceled.
  if (editState?.state === 'COMPLETE') {
    return {
      state: 'exported',
      tone: 'ready',
      kicker: 'Done',
      title: `Your ${kind} is ready`,
      detail: '',
      actions: outcomeActionsFromEditState(editState),
    }
  }
  if (runStatus === 'canceled') {
    return {
      state: 'stopped',
      tone: 'neutral',
      kicker: 'Canceled',
      title: 'This run was canceled',
      detail: 'Nothing more will be made. What was produced is kept.',
      actions: [],
    }
  }
  // Also ends the matter for deliverables still marked as ready: they are no longer asked about.
  if (runStatus === 'complete') {
    return {
      state: 'done',
      tone: 'ready',
      kicker: 'Done',
      title: 'Production complete',
      detail: `Your ${kind} outputs are ready in the project.`,
      actions: [{ kind: 'link', id: 'project', label: 'Open the project', href: run.projectPath }],
    }
  }
  // A Sequence in a state that needs nobody gives undefined, and the questions go on below.
  const sequence = run.sequenceReview && sequenceOutcome(run.sequenceReview)
  if (sequence) return sequence
  // An edit that is merely at work isn't caught here; statusOutcome shows its title and links if
  // nothing else comes first.
  if (editState && (editState.approveGateId || editState.tone === 'attention')) {
    return {
      ...needsYou,
      title: editState.approveGateId ? 'Approve the edit' : editState.title,
      detail: editState.detail,
      actions: outcomeActionsFromEditState(editState),
    }
  }
  const ready = reviewItems.filter(({ review_status }) => review_status === 'ready_for_review')
  // Comes before the draft and the pause, so ready work is offered for review even if the plan
  // isn't published. The stuck task goes along, as it would otherwise stay unmentioned.
  if (ready.length > 0) return reviewOutcome(ready, run.stuckTask)
  return statusOutcome(run)
}

function sequenceOutcome({ state, reason, href, atlasHref }: SequenceReview): RunOutcome | undefined {
  // A plain lookup would also find what every object inherits, such as “constructor”, and take it
  // for texts.
  const texts = Object.hasOwn(SEQUENCE_REVIEW_STATES, state) && SEQUENCE_REVIEW_STATES[state]
  if (!texts) return undefined
  const label = state === 'WAITING_FOR_KEYFRAME_SHEETS' ? 'Create keyframes' : 'Open Sequence'
  const actions: OutcomeAction[] = [{ kind: 'link', id: 'sequence', label, href }]
  if (atlasHref) actions.push({ kind: 'link', id: 'atlas', label: 'Use Atlas frames', href: atlasHref })
  // The detail has to follow the spread texts to replace theirs. An empty reason counts as none.
  return { ...needsYou, ...texts, detail: reason || texts.detail, actions }
}

function reviewOutcome(ready: RunSituation['reviewItems'], stuck?: ProductionTask): RunOutcome {
  // One deliverable is named by its title, or as “the deliverable” if that is empty. With three,
  // the title gives the number and the button opens the queue.
  const isOne = ready.length === 1
  // Whoever reviews one thing after the other would never hear of it.
  const stopped = stuck ? ` “${stuck.name}” has stopped: ${reasonOf(stuck)}` : ''
  return {
    ...needsYou,
    title: isOne
      ? `Review “${ready[0]?.title || 'the deliverable'}”`
      : `${ready.length} things are ready for your review`,
    detail: `Approve or ask for changes. Work that depends on it waits for you.${stopped}`,
    actions: [{ kind: 'command', id: 'review', label: isOne ? 'Review' : 'Open the review queue' }],
  }
}

/**
 * What is left once nothing waits for a decision. The draft is asked about first, then the pause,
 * then the stuck task, then “needs_review”; any other status counts as working.
 */
function statusOutcome({
  kind,
  runStatus,
  planStatus,
  stage,
  editState,
  stuckTask,
  projectPath,
}: RunSituation): RunOutcome {
  // A draft that is also paused is told to publish, not to start. A plan that wasn't read yet is
  // no draft, so the status speaks meanwhile.
  if (planStatus === 'draft') {
    return {
      state: 'draft',
      tone: 'neutral',
      kicker: 'Draft',
      title: 'Publish the plan to begin',
      detail: 'Publishing prepares the work. Cost is estimated before anything is made.',
      actions: [{ kind: 'command', id: 'publish', label: 'Publish plan' }],
    }
  }
  // Comes before the stuck task: in a paused run the only thing offered is to start it.
  if (runStatus === 'paused') {
    return {
      state: 'paused',
      tone: 'neutral',
      kicker: 'Paused',
      title: 'Production is paused',
      detail: 'Start it when you are ready for the work to begin.',
      actions: [start('Start production')],
    }
  }
  // Whoever goes on gives it another chance, also while everything else is at work.
  if (stuckTask) {
    return {
      ...needsYou,
      title: stuckTask.name || stuckTask.kind,
      detail: reasonOf(stuckTask),
      actions: waysOn(stuckTask, projectPath),
    }
  }
  if (runStatus === 'needs_review') {
    return {
      ...needsYou,
      state: 'paused',
      title: 'Production needs a look',
      detail: 'Check the plan and the deliverables, then continue.',
      actions: [start('Continue production')],
    }
  }
  // The stage is named only if the edit has no detail to tell; an empty one counts as none.
  const now = productionStageLabel(stage, kind)
  return {
    state: 'working',
    tone: 'busy',
    kicker: 'In progress',
    title: editState?.title ?? `Making your ${kind}`,
    detail: editState?.detail || `Now: ${now}. It will tell you here when it needs you.`,
    actions: editState ? outcomeActionsFromEditState(editState) : [],
  }
}
