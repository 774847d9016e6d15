/*
 * Holds the state of a flow in four steps that leads from chosen Shots to inserted frames: setup
 * (0), versions (1), review (2) and insertion (3). The choices are planned into a setup, which is
 * priced and then generated under an id that is already known. Once that sheet shows up among the
 * versions, it can be opened into a `review`, which a person edits and confirms. The review names
 * its sheet by id, so `active` follows every new reading of the list. Two checks during rendering
 * move the flow on when data arrives.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import type {
  KeyframeSheetList,
  KeyframeSheetVersion,
} from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import type { SheetPanel } from '@/frontend/lib/films/keyframe-sheets/sheet-crops'
import {
  cropsOf,
  openReview,
  reviewFindings,
  type SheetReview,
  withFoundPanels,
  withPanels,
} from '@/frontend/lib/films/keyframe-sheets/sheet-review'
import {
  continuedChoices,
  initialChoices,
  planSheets,
  type SheetChoices,
  smallerSheets,
} from '@/frontend/lib/films/keyframe-sheets/sheet-setup'
import { useKeyframeSheets } from '@/frontend/lib/films/keyframe-sheets/use-keyframe-sheets'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useSheetQuote } from './use-sheet-quote'

export interface SheetWorkflowOptions {
  open: boolean
  storyboard: StoryboardAddress
  /** In their order. */
  shots: readonly Shot[]
  initialFormat?: string | null
  /** A sheet to open at once. */
  initialSheetId?: string
  /** Saves what is still being written in the Shots: a sheet is drawn from what the service knows. */
  saveShots: () => Promise<void>
}

export type SheetWorkflow = ReturnType<typeof useSheetWorkflow>

/** From the choice of Shots to their frames, in four steps. What fails stands in `sheets.error`. */
export function useSheetWorkflow(options: SheetWorkflowOptions) {
  const { open, storyboard, shots, initialSheetId, saveShots } = options
  const { universeId, projectId, storyboardId } = storyboard
  const sheets = useKeyframeSheets(universeId, projectId, storyboardId, open)
  const { action, busy } = sheets
  const versions = sheets.query.data?.versions
  const [step, setStep] = useState(0)
  // Read once, when the hook mounts: a later change of the Shots or the format doesn't reset the
  // choices.
  const [choices, setChoices] = useState(() => initialChoices(shots, options.initialFormat))
  const [review, setReview] = useState<SheetReview>()
  /** Opened because the page asked for it. */
  const [requestedId, setRequestedId] = useState<string>()
  const [approvesFrames, setApprovesFrames] = useState(true)
  const plan = planSheets(choices, shots)
  const quote = useSheetQuote({ storyboard, setup: plan.setup, shots, action, saveShots })
  const active = versions?.find(({ sheet }) => sheet.id === review?.sheetId)

  // Does nothing while no review is open.
  const changeReview = (edit: (now: SheetReview) => SheetReview) => setReview((now) => now && edit(now))
  // Clearing the quote drops its sheet id as well, so that the late arrival of that sheet no
  // longer pulls the person out of the new setup.
  const setUp = (next: SheetChoices) => {
    setChoices(next)
    quote.clear()
    setStep(0)
  }
  const openVersion = (version: KeyframeSheetVersion) => {
    setReview(openReview(version))
    // One that is still being drawn can only be waited for.
    setStep(!version.url ? 1 : version.sheet.processing ? 3 : 2)
  }

  /** Finds the panels of the open sheet. Unasked, it leaves alone what a person has reviewed. */
  const inspect = async (version: KeyframeSheetVersion, isAsked: boolean) => {
    const { id, review_hash } = version.sheet
    const { panels } = await action<{ panels: SheetPanel[] }>('inspect', { id })
    // By now another sheet may be open. Its review must not get these panels, so the ids are
    // compared first.
    setReview((now) => {
      if (now?.sheetId !== id) return now
      return isAsked ? withPanels(now, panels) : withFoundPanels(now, panels, Boolean(review_hash))
    })
  }

  // The id that was opened last is kept, so a sheet opens once and not with each new reading of
  // the versions. Closing makes `requested` undefined and resets the id, so the same sheet opens
  // again next time.
  const requested = open ? versions?.find(({ sheet }) => sheet.id === initialSheetId) : undefined
  if (requested?.sheet.id !== requestedId) {
    setRequestedId(requested?.sheet.id)
    if (requested) openVersion(requested)
  }

  // Begun, whether or not its answer came.
  if (!busy && versions?.some(({ sheet }) => sheet.id === quote.sheetId)) {
    // Without this the condition would stay true, and each render would set state again.
    quote.clear()
    setStep(1)
  }

  // A failed search sets `hasNoInspection`, which ends the wait. Without it, the search would
  // start again as soon as `busy` is over.
  const awaitsPanels =
    open &&
    step === 2 &&
    !busy &&
    Boolean(active?.url && !active.sheet.processing && review?.size) &&
    !review?.panels &&
    !review?.hasNoInspection
  // Reads the `active` of the latest render, so the effect below depends on nothing but
  // `awaitsPanels`.
  const look = useEffectEvent(() => {
    if (active)
      void inspect(active, false).catch(() => changeReview((now) => ({ ...now, hasNoInspection: true })))
  })
  useEffect(() => {
    if (!awaitsPanels) return undefined
    const timer = setTimeout(look)
    return () => clearTimeout(timer)
  }, [awaitsPanels])

  return {
    step,
    setStep,
    sheets,
    versions,
    choices,
    // Keeps the step and the held quote. The quote's key decides whether its price still counts.
    change: (changes: Partial<SheetChoices>) => setChoices({ ...choices, ...changes }),
    plan,
    quote: quote.quote,
    review,
    changeReview,
    findings: review && reviewFindings(review),
    active,
    approvesFrames,
    setApprovesFrames,
    openVersion: (version: KeyframeSheetVersion) => {
      openVersion(version)
      sheets.clearError()
    },
    startAnew: () => setUp({ ...choices, sheet_index: 0, previous_sheet_id: '', parts: undefined }),
    splitUp: (version: KeyframeSheetVersion) => setUp(smallerSheets(choices, version)),
    continueChain(version: KeyframeSheetVersion) {
      const chain = version.sheet.settings?.keyframe_chain
      if (chain) setUp(continuedChoices(version, chain))
      sheets.clearError()
    },
    checkLayout: () => active && inspect(active, true),
    askPrice: quote.ask,
    // The sheet is generated under the id held with the quote. The check above can therefore
    // recognise it even if this request fails.
    generate: async () => {
      if (!quote.quote) return
      const { sheetId: id, quote: asked } = quote.quote
      await action('generate', { ...plan.setup, id, quote_id: asked.quote_id })
    },
    // A failed request throws before anything is marked, so the flow stays at the review.
    confirmReview: async () => {
      if (!review) return
      const { sheetId: id, crops, isConfirmed } = review
      const answer = await action<KeyframeSheetList>('review', { id, crops, layout_confirmed: isConfirmed })
      const frames = answer.versions.find(({ sheet }) => sheet.id === id)?.frames
      setReview((now) =>
        now?.sheetId === id ? { ...now, crops: frames ? cropsOf(frames) : now.crops, isReviewed: true } : now,
      )
      setStep(3)
    },
    insert: () =>
      active &&
      action('process', {
        approve_frames: approvesFrames,
        id: active.sheet.id,
        review_hash: active.sheet.review_hash,
      }),
  }
}
