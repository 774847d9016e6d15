/*
 * Asks for the directing intent of the scene and, when the loaded sequence is empty, creates its
 * first Shot with it. Creation waits for both answers, in whichever order they come, and a ref
 * keeps it to one request at a time.
 */
import { useEffect, useEffectEvent, useRef } from 'react'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { useEnsureDirectingIntent } from '@/frontend/lib/films/shots/use-direct-shot'
import { useCreateShot } from '@/frontend/lib/films/shots/use-shots'
import type { useStoryboard } from '@/frontend/lib/films/storyboards/use-storyboards'

interface FirstShotOptions {
  storyboard: StoryboardAddress
  sceneId: string
  query: ReturnType<typeof useStoryboard>
  onAdded: (shotId: string) => void
}

/** Finds what is to be directed in the scene, and gives a new sequence its first Shot. */
export function useFirstShot({ storyboard, sceneId, query, onAdded }: FirstShotOptions) {
  const { universeId, projectId } = storyboard
  const { mutate: createShot, isError: hasFailed, reset } = useCreateShot()
  const { mutate: ensureIntent, data: intent, isError: hasNoIntent } = useEnsureDirectingIntent()
  const isAsked = useRef(false)

  useEffect(() => {
    ensureIntent({ universeId, projectId, sceneId })
  }, [ensureIntent, universeId, projectId, sceneId])

  const add = useEffectEvent((directing_intent_id: string) => {
    // It is read again while the first answer is on its way, and would get one for each.
    if (isAsked.current) return
    isAsked.current = true
    createShot({ ...storyboard, payload: { directing_intent_id } }, { onSuccess: ({ id }) => onAdded(id) })
  })
  // A list that is being read again may be out of date, so it does not count as empty yet.
  const isEmpty = query.isSuccess && !query.isFetching && query.data.shots.length === 0
  const hasShots = (query.data?.shots.length ?? 0) > 0
  useEffect(() => {
    // With Shots present the guard is released, so a sequence that becomes empty later can get a
    // first Shot again.
    if (hasShots) isAsked.current = false
  }, [hasShots])
  useEffect(() => {
    if (isEmpty && intent && !hasFailed) add(intent.id)
  }, [isEmpty, intent, hasFailed])

  // Without an intent, only that is asked for again. Otherwise the list is reread first, since a
  // Shot may exist by now. If it is still empty, the guard must be cleared before reset, because
  // reset turns hasFailed off and so lets the effect create the Shot.
  const retry = async () => {
    if (!intent) return ensureIntent({ universeId, projectId, sceneId })
    const { isSuccess, data } = await query.refetch()
    if (!isSuccess || data.shots.length > 0) return undefined
    isAsked.current = false
    return reset()
  }
  return { intentId: intent?.id, hasFailed: hasFailed || (hasNoIntent && !intent), retry: () => void retry() }
}
