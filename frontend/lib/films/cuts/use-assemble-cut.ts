/*
 * Orders a Cut made of clips and has the project's list of Cuts read again once that succeeds. The
 * sign-in check comes before anything is sent. orderOnce then supplies a key for the path and the
 * order, so that a repeat after a lost answer is sent as the same order.
 */
import { useMutation } from '@tanstack/react-query'
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { orderOnce } from '@/frontend/lib/making/generations/order-once'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { type FilmProject, useFilmService } from './use-film-service'

interface AssembledCut extends FilmProject {
  name: string
  /** As stored, in the order in which they are to play. */
  mediaUrls: readonly string[]
  fps?: number
  width?: number
  height?: number
  aspectRatio?: string
}

interface Answer {
  success: boolean
  message?: string
  data?: { id?: string }
}

const failure = 'Failed to assemble cut'

/** Has the service make a Cut of clips. */
export function useAssembleCut(shelf?: Shelf) {
  const { listPath } = useFilmService('cuts', 'cut', shelf)
  const { requireSignedIn } = useSessionGate()
  return useMutation({
    async mutationFn({ name, mediaUrls, fps, width, height, aspectRatio, ...project }: AssembledCut) {
      requireSignedIn('assemble a cut')
      const path = `${listPath(project)}/assemble`
      // The path and these fields together identify the order. The key is added only to the body,
      // since it must not be part of what it stands for.
      const order = { name, media_urls: mediaUrls, fps, width, height, aspect_ratio: aspectRatio }
      const answer = await orderOnce([path, order], (key) =>
        changeRecord<Answer>(path, {
          method: 'POST',
          body: { ...order, idempotency_key: key },
          failure: saidIn(['message'], failure),
        }),
      )
      // An answer can arrive without an HTTP error and still say that it failed. Throwing keeps
      // onSuccess from running.
      if (!answer.success) throw new Error(answer.message || failure)
      return answer
    },
    // This has to stay the same key as cutsKey in use-cuts, or the list would not be refreshed.
    onSuccess: (_answer, { universeId, projectId }, _shown, { client }) =>
      void client.invalidateQueries({ queryKey: ['cuts', universeId, projectId] }),
  })
}
