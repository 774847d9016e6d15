/*
 * Reads the keyframe sheets of one storyboard again and again, and sends the steps that change
 * them. Every step goes through one action function, which holds a lock, posts the step, puts a
 * returned list into the cache and notes a failure. While the dialog is open and frames are being
 * inserted, a timer sends syncs through the same function. Each new list is also compared with the
 * one before, so that other views are read again when pictures or frames have arrived. The shown
 * error is worked out from the noted failure and the latest list.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { text } from '@/frontend/lib/language/text'
import { rereadSpending } from '@/frontend/lib/making/generations/after-generation'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { isRecord } from '@/frontend/lib/values/json-record'
import { refreshContinuity, refreshStoryboard } from '../shots/cached-shots'
import { storyboardPath } from '../shots/direct-shot-addresses'
import { directShotKeys } from '../shots/direct-shot-keys'
import { directShotFetch } from '../shots/direct-shot-request'
import type { KeyframeSheetList, KeyframeSheetVersion } from './keyframe-sheet'
import { keyframeStepErrorText, stepFailure } from './keyframe-step-error'

const betweenReads = 4000
const betweenSyncs = 5000

export type SheetAction =
  | 'preview'
  | 'generate'
  | 'inspect'
  | 'review'
  | 'process'
  | 'requote'
  | 'approve-frames'
  | 'sync'

/**
 * A failure of these two doesn't prove that nothing has begun, so the list is read again after it.
 */
const isPaid = (name: SheetAction) => name === 'generate' || name === 'process'

const isBeingDrawn = ({ url, status = '' }: KeyframeSheetVersion) => !url && /^(queued|running)$/.test(status)
const isBeingInserted = ({ sheet, frames }: KeyframeSheetVersion) =>
  sheet.processing && frames.some(({ status }) => status === 'upscaling')

/**
 * Keeps the step and its sheet beside the text, so that a later list can show that the work has
 * begun after all.
 */
interface Failure {
  of: SheetAction
  /** Of the sheet that it was about. */
  id?: string
  text: string
}

/** Whether paid work has begun although its answer was lost. */
function hasBegun({ of, id }: Failure, versions: readonly KeyframeSheetVersion[]): boolean {
  // Without an id no sheet is found, and the failure stays.
  const frames = versions.find(({ sheet }) => sheet.id === id)?.frames
  if (!frames || !isPaid(of)) return false
  return of === 'generate' || !frames.some(({ status }) => status === 'cropped')
}

/** The sheets of a sequence, and what can be done with them: one thing at a time. */
export function useKeyframeSheets(
  universeId: string,
  projectId: string,
  storyboardId: string,
  open: boolean,
) {
  const client = useQueryClient()
  const { isSignedIn } = useSessionGate()
  const base = `${storyboardPath({ universeId, projectId, storyboardId })}/keyframe-sheets`
  const queryKey = ['keyframe-sheets', universeId, projectId, storyboardId]
  const [busy, setBusy] = useState<SheetAction>()
  const [failure, setFailure] = useState<Failure>()
  // A ref changes at once, while busy only changes with the next render; two calls in the same
  // moment would both pass a check of busy.
  const isRunning = useRef(false)

  const query = useQuery({
    queryKey,
    queryFn: () => directShotFetch<KeyframeSheetList>(base, undefined, keyframeStepErrorText),
    // Frames still reach their Shots when the dialog was closed meanwhile.
    enabled: ({ state }) => isSignedIn && (open || (state.data?.versions.some(isUnderWay) ?? false)),
    refetchInterval: betweenReads,
  })

  // Gives back the answer, or notes the failure and throws it again, so callers have to catch it.
  const action = async <Answer>(
    name: SheetAction,
    body: object,
    /** Comes first, as part of the action. */
    prepare?: () => Promise<void>,
  ): Promise<Answer> => {
    // Thrown outside the try, so that a refused call neither frees the lock of the running step
    // nor replaces the shown failure.
    if (isRunning.current) throw new Error(text('Please wait for the current step to finish.'))
    isRunning.current = true
    setBusy(name)
    // What comes by itself mustn't take away the reason why something else failed.
    setFailure((shown) => (name === 'sync' && shown?.of !== 'sync' ? shown : undefined))
    // A failing preparation is noted as a failure of the step, and the lock is freed.
    try {
      await prepare?.()
      const answer = await directShotFetch<Answer>(
        `${base}/${name}`,
        { method: 'POST', body },
        keyframeStepErrorText,
      )
      if (isRecord(answer) && 'versions' in answer) {
        // A list that was asked for before would bring back what was there then.
        await client.cancelQueries({ queryKey })
        client.setQueryData(queryKey, answer)
      }
      if (isPaid(name)) rereadSpending()
      await client.invalidateQueries({
        queryKey: directShotKeys.storyboard(universeId, projectId, storyboardId),
      })
      return answer
    } catch (error) {
      // Waits for the new list before the failure is set, so that an error isn't shown first for
      // work that has begun.
      if (isPaid(name)) await client.invalidateQueries({ queryKey })
      const { id } = body as { id?: string }
      const said = { of: name, id, text: stepFailure(error) }
      // A failed sync only shows its reason when no other step's reason is there.
      setFailure((shown) => (name === 'sync' && shown && shown.of !== 'sync' ? shown : said))
      throw error
    } finally {
      isRunning.current = false
      setBusy(undefined)
    }
  }

  const versions = query.data?.versions ?? []
  const isInserting = open && versions.some(isBeingInserted)
  // Sees the values of the latest render without starting the timer anew. A sync that would meet a
  // running step is left out, and the next tick tries again.
  const sync = useEffectEvent(() => {
    if (!isRunning.current) void action('sync', {}).catch(() => undefined)
  })
  // Depends on the yes or no alone; if it depended on the list, each read after 4 seconds would
  // reset the 5 seconds and no sync would ever come.
  useEffect(() => {
    if (!isInserting) return undefined
    const timer = setInterval(sync, betweenSyncs)
    return () => clearInterval(timer)
  }, [isInserting])

  const arrived = query.data && countArrived(versions)
  const known = useRef(arrived)
  const tellOthers = useEffectEvent(() => {
    refreshStoryboard(client, { universeId, projectId, storyboardId })
    refreshContinuity(client, projectId)
    rereadWhenOpened()
    rereadSpending()
  })
  useEffect(() => {
    // The first list only sets the starting point. After that, one sheet goes from "0,0" to "1,0"
    // with its picture and to "1,3" with three inserted frames, and each change tells the others.
    if (known.current !== undefined && arrived !== known.current) tellOthers()
    known.current = arrived
  }, [arrived])

  // Worked out at each render, so the message goes away by itself once a read shows the work.
  const error = failure && !hasBegun(failure, versions) ? failure.text : ''
  return { query, action, busy, error, clearError: () => setFailure(undefined) }
}

const isUnderWay = (version: KeyframeSheetVersion) => isBeingDrawn(version) || isBeingInserted(version)

/** Pictures and frames come without anybody doing something on this page. */
const countArrived = (versions: readonly KeyframeSheetVersion[]): string =>
  versions
    .map(({ url, frames }) => [url ? 1 : 0, frames.filter(({ status }) => status === 'inserted').length])
    .join()
